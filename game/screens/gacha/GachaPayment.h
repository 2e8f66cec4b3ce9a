#pragma once

#include "game/Engine.h"

namespace kirzo {

// Gold or gems fly from their counter to the price of a draw, which flashes up. The last sparkles outlast the prices.
void playGachaPayment(Node* screen, bool isInGems, bool isFive);

}
