#pragma once

#include "game/Engine.h"

namespace kirzo {

// The title of a rank from 2 on pops in amid light: the higher, the more. It calls when the card has to come, and fades
// behind it.
void playRankIntro(Node* layer, int rank, const Callback& cardIsDue);

}
