#pragma once

#include "device/Runner.h"

#include <random>
#include <vector>

namespace device {

// Plays the game when nobody else does: steers through the runs, and on other screens taps the largest button
// that responds, once a second. It doesn't need to know any of the screens.
class Guest {
public:
    void play(float dt);    // once a frame

private:
    std::vector<engine::MenuItem*> findButtons();    // in the order to try them
    void press(engine::MenuItem* item);
    void lift();
    void followLesson();
    void rest();

    kirzo::Runner runner{1, 500};    // seed, firepower
    std::mt19937 dice;
    engine::Ptr<engine::MenuItem> pressed;    // null while the finger is up
    engine::Point finger;                     // pixels
    size_t tried = 0;                         // buttons since the last rest
    int taps = 0;                             // since the last run
    float restLeft = 0;                       // seconds
};

}
