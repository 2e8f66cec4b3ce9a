#pragma once

#include "game/stage/GameStartArgs.h"

namespace kirzo {

// How a run is asked for, and what the stage hears of the answer.
Ptr<Dictionary> makeStartRequest(const StartItems& items, bool isGemSushi);
bool isCompleteStart(const Dictionary* reply);    // it tells what was paid
GameStartArgs makeStartArgs(const StartItems& items, const Dictionary* reply);

// Of the open bonus stage: "title" or "subTitle", in the player's language if it has one there. One without any is
// called as all are. Empty while none is open.
std::string getBonusStageText(const std::string& key);

}
