#pragma once

#include "tests/support/WildPlayer.h"

namespace kirzo {

// A long way through the game: a wild player whom nothing stops. His app is killed at any moment, and he goes on with
// what it has left. The phone, the language, the world to begin with and all that he does follow from the seed.
struct Walk {
    unsigned seed;
    double seconds;    // of the game's time

    bool walk();                     // false: something is wrong, and has been told
    std::string describe() const;    // the seed, and what he begins with
    std::string diary() const;       // the file with all his steps
    std::string lastSteps() const;

    double walked = 0;    // seconds
    Counts visits{};
};

}
