#pragma once

#include "game/Engine.h"

namespace kirzo {

// What the result screen needs from the server's reply to a run.
struct FinishReply {
    int treasureArticleId = -1, treasureCount = 0;    // -1: no treasure was found
    int reviewRewardGold = 0;
    int dialogs = 0;    // how many were opened
};

// Stores the player's new state and shows a dialog for each reward; each dialog calls `onClose`.
FinishReply takeFinishReply(const Dictionary* reply, const Callback& onClose);

}
