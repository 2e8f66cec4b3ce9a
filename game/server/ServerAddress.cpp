/*
 * Holds the single definition of the server's address, which is empty until it is set.
 */
#include "game/server/ServerAddress.h"

namespace kirzo {

std::string serverAddress;

}
