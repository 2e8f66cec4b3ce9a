#pragma once

#include <string>

namespace kirzo {

// The game server that every request goes to; ends with "/". Whoever starts the game sets it.
extern std::string serverAddress;

}
