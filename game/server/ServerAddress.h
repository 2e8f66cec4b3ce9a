#pragma once

#include <string>

namespace kirzo {

// The game server that every request goes to; ends with "/". Whoever starts the game sets it.
extern std::string serverAddress;

// What the game understands of its answers. Some requests tell it, as "sver".
constexpr int protocolVersion = 13;

}
