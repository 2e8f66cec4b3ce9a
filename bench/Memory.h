#pragma once

// MB of the textures in GL and of all that C++ has allocated, the game server inside with it. Not those of Java, of
// libraries in C, and what GL keeps for itself.
float memoryInUse();
