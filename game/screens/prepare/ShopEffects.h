#pragma once

#include "game/Engine.h"

namespace kirzo {

// The effects of the preparation screen.
void playStartBurst(Node* screen, bool isBonusStage);
void playTicketFlight(Node* screen, Point from, bool isGold, const Callback& arrived);
void playTreasureNotice(Node* screen);    // the next run has a treasure
void playSlotUnlock(Node* party, Point slot, int z);

}
