#pragma once

#include "game/Engine.h"

namespace kirzo {

// What the server's answer to a run tells the result screen. Making it stores the player's new state and shows a dialog
// for each reward; every one of them calls back when it is closed.
struct FinishReply {
    FinishReply() = default;
    FinishReply(const Dictionary* reply, const Callback& onClose);

    int treasureArticleId = -1, treasureCount = 0;    // -1: no treasure was found
    int reviewRewardGold = 0;
    int dialogs = 0;    // opened
};

}
