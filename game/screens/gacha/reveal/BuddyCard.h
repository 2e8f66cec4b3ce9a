#pragma once

#include "game/screens/gacha/reveal/GachaReveal.h"

namespace kirzo {

// The one companion of a draw: it opens out of a sliver, GET! rises over it, and the stars of its rank stamp down. It
// calls when the card can be read.
void playBuddyCard(Node* layer, const DrawnBuddy& buddy, bool isObtained, const Callback& isOpen);

}
