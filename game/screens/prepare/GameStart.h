#pragma once

#include "game/stage/GameStartArgs.h"

namespace kirzo {

// The request that starts a run, and what the stage gets from the reply.
Ptr<Dictionary> makeStartRequest(const StartItems& items, bool isGemSushi);
bool isCompleteStart(const Dictionary* reply);    // has the tickets and gold left after paying
GameStartArgs makeStartArgs(const StartItems& items, const Dictionary* reply);

// The "title" or "subTitle" of the open bonus stage, in the player's language if possible, or a default if it
// has none. Empty while no bonus stage is open.
std::string getBonusStageText(const std::string& key);

}
