#pragma once

#include "game/Engine.h"

namespace kirzo {

// The title of rank 2 or higher pops in with light: the higher the rank, the more. It calls `cardIsDue`, and
// fades behind the card.
void playRankIntro(Node* layer, int rank, const Callback& cardIsDue);

}
