#pragma once

#include "tests/support/WildPlayer.h"

namespace kirzo {

// A long way through the game: a wild player whom nothing stops. His app is killed at any moment, and he goes on with
// what it has left. The phone, the language, the world to begin with and all that he does follow from the seed.
struct Walk {
    unsigned seed;
    double seconds;            // of the game's time
    std::string diary = "";    // a file for each of his steps; empty: none

    bool walk();    // false: something is wrong, and has been told
    std::string describe() const;

    Counts visits{};
};

}
