#pragma once

namespace backend {
class World;
}

// MB of the textures in GL and of all that C++ has allocated, save what the world records for tests; so the game server
// inside counts, too. Not those of Java, of libraries in C, and what GL keeps for itself.
float memoryInUse(backend::World& world);
