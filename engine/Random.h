#pragma once

namespace engine {

// One stream for the whole game: the C library's 48-bit generator.
int randomInt(int below);    // 0 .. below - 1; 0 when there is nothing to choose from
void seedRandom(long seed);
void fixRandom(long seed);    // for runs that can be repeated: from now on seedRandom() changes nothing

}
