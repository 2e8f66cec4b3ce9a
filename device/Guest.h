#pragma once

#include "device/Runner.h"

#include <random>
#include <vector>

namespace device {

// Plays where nobody touches the glass: steers through the runs, and elsewhere taps the largest button that answers,
// once a second. It knows no single screen.
class Guest {
public:
    void play(float dt);    // once a frame

private:
    std::vector<engine::MenuItem*> findButtons();    // in the order to try them
    void press(engine::MenuItem* item);
    void lift();
    void followLesson();
    void rest();

    kirzo::Runner runner{1, 500};
    std::mt19937 dice;
    engine::Ptr<engine::MenuItem> pressed;    // null while the finger is up
    engine::Point finger;                     // pixels
    size_t tried = 0;                         // buttons, since it last rested
    int taps = 0;                             // since the last run
    float restLeft = 0;                       // seconds
};

}
