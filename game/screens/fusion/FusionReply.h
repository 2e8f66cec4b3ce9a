#pragma once

#include "game/server/user/UserBuddyData.h"

#include <optional>
#include <vector>

namespace kirzo {

// The server's forecast of a fusion: what the base would become.
struct Anticipation {
    int compositiontype = 0;    // 0 strengthens, anything else evolves
    int attr = 0, rank = 0, level = 0, type = 0;
    int exp = 0, gainexp = 0;              // before the fusion, and gained by it
    int needcost = 0, originalCost = 0;    // gold; the second is the price without a sale
};

// The outcome of a fusion.
struct FusionResult {
    Ptr<UserBuddyData> buddy;    // null if the player no longer has it
    bool isEvolution = false;
    int startLevel = 1, endLevel = 1;
    int startPercent = 0, endPercent = 0;    // of the way through these levels
    std::vector<int> successes;              // for each companion used up: 2 success, 3 great success

    bool isLevelUp() const { return !isEvolution && startLevel < endLevel; }
};

// If refused, also shows the player why. A missing reply counts as refused.
bool isFusionRefused(const Dictionary* reply);

// Both return nothing if the reply is incomplete, and then nothing changes.
std::optional<Anticipation> readAnticipation(const Dictionary* reply);
std::optional<FusionResult> storeFusion(const Dictionary* reply);    // updates User

}
