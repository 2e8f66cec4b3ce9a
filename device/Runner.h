#pragma once

#include "game/Engine.h"

#include <map>
#include <random>
#include <vector>

namespace kirzo {

class Object;

// Plays a run with one finger, about as well as a person: dodges enemies and rocks, steers toward cages and
// items, but reacts a little late, aims a little off and looks away now and then.
class Runner {
public:
    // `firepower`: hit points a second that the party should deal. An attentive runner makes no mistakes.
    Runner(unsigned seed, float firepower, bool isAttentive = false);
    void play(float dt);    // once a frame during a run

private:
    struct Threat {
        Point at;
        Point way;    // points a second
        float radius;
        float hp;
        float danger = 1;          // 0 to 1: how likely it is to reach the party alive
        bool isWaiting = false;    // a rock that may fall at any moment
    };

    struct Glimpse {
        Point at;
        float time;
    };
    struct Gift {
        Point at;
        float worth;
    };

    void look();
    void foreseeHits();
    float planWay();
    void moveFingerTo(float x);

    std::mt19937 random;
    const float firepower;
    float slowness;        // seconds until a new threat is noticed
    float carelessness;    // typical error of the aim, in points
    float distraction;     // shortest time of looking away, in seconds
    float clock = 0, nextLook = 0;
    bool isCornered = false;        // no way out unhurt: time for the frog
    std::vector<Threat> threats;    // nearest first
    std::vector<Gift> gifts;
    std::map<const Object*, Glimpse> seen;    // at the last look
};

}
