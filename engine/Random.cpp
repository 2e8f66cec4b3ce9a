#include "engine/Random.h"

#include <cstdlib>
#include <optional>

namespace engine {

namespace {

std::optional<long> fixedSeed;

}

int randomInt(int below) { return below > 0 ? int(lrand48() % below) : 0; }

void seedRandom(long seed) { srand48(fixedSeed.value_or(seed)); }

void fixRandom(long seed) {
    fixedSeed = seed;
    srand48(seed);
}

}
