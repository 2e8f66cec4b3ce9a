#pragma once

#include "game/Engine.h"

#include <map>
#include <random>
#include <vector>

namespace kirzo {

class Object;

// Somebody who plays a run with one finger: steers away from what falls and toward what is worth having. He sees
// a little late, aims a little beside, and now and then looks elsewhere.
class Runner {
public:
    // `firepower`: hit points a second that he expects to take. An attentive one sees and aims without fault.
    Runner(unsigned seed, float firepower, bool isAttentive = false);
    void play(float dt);    // once a frame, while the run goes on

private:
    struct Threat {
        Point at;
        Point way;    // points a second
        float radius;
        float hp;
        float danger = 1;          // how likely it stands when it arrives
        bool isWaiting = false;    // a rock that will fall, nobody knows when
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
    float slowness;        // seconds from seeing to moving
    float carelessness;    // points beside the best place
    float distraction;     // seconds
    float clock = 0, nextLook = 0;
    bool isCornered = false;        // every way hurts: time for the raygun
    std::vector<Threat> threats;    // the nearest first
    std::vector<Gift> gifts;
    std::map<const Object*, Glimpse> seen;    // at the last look
};

}
