#pragma once

#include <string>

namespace kirzo {

// The game server that every request goes to; ends with "/". Set it before the game starts.
extern std::string serverAddress;

// The version of the protocol that the game speaks. Some requests send it, as "sver".
constexpr int protocolVersion = 13;

}
