#pragma once

#include "game/Engine.h"

namespace kirzo {

// Gold or gems fly from the counter to a draw's price, which flashes. Some sparkles outlast the prices.
void playGachaPayment(Node* screen, bool isInGems, bool isFive);

}
