#pragma once

#include "game/server/user/UserWorldRanking.h"

namespace kirzo {

// Says what the player has won, and shows it.
void showPresentDialog(const std::string& message, const WorldRankingPresent& present,
                       const Callback& closed = {});

}
