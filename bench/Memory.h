#pragma once

namespace backend {
class World;
}

// MB used by textures in GL and by everything that C++ has allocated. That includes the game server inside,
// but not what the world records for tests. Java, C libraries and GL's own memory don't count.
float memoryInUse(backend::World& world);
