/*
 * Takes numbers from lrand48() by remainder, with a flag that locks the seed.
 */
#include "engine/Random.h"

#include <cstdlib>

namespace engine {

namespace {

bool isFixed = false;

}

int randomInt(int below) { return below > 0 ? int(lrand48() % below) : 0; }

void seedRandom(long seed) {
    if (!isFixed) srand48(seed);
}

void fixRandom(long seed) {
    isFixed = true;
    srand48(seed);
}

}
