#pragma once

#include "tests/support/WildPlayer.h"

namespace kirzo {

// A wild player's long walk through the game. The app is killed again and again, and the player continues
// with what it has left. The phone, the language, the world at the start and every step follow from the seed.
struct Walk {
    unsigned seed;
    double seconds;    // of the game's time

    bool walk();                     // false: it found a fault and reported it
    std::string describe() const;    // the seed, and what the walk starts with
    std::string diary() const;       // the file with all steps
    std::string lastSteps() const;

    double walked = 0;    // seconds
    Counts visits{};
};

}
