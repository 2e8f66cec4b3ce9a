#pragma once

#include "game/Engine.h"

namespace kirzo {

// Asks the server for the lotteries of now and opens their screen, unless the player has left this one.
void openGacha(Node* screen);

}
