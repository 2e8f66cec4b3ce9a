#pragma once

#include "game/Engine.h"

namespace kirzo {

// The lights of the bonus roulette, over its dialog's content.
Node* addPocket(Node* dialog, const Ptr<Node>& picture, int z, bool blink);    // the multiplier that was won
void showRouletteStart(Node* dialog);                                          // while the wheel gets going
void showRouletteWin(Node* dialog);                                            // while the gold counts up
Node* showDoubleChance(Node* dialog);                                          // until it is removed

}
