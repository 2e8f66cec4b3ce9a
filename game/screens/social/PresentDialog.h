#pragma once

#include "game/server/user/UserWorldRanking.h"

namespace kirzo {

// Tells the player what they have won, with a picture.
void showPresentDialog(const std::string& message, const WorldRankingPresent& present,
                       const Callback& closed = {});

}
