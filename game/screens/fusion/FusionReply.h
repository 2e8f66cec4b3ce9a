#pragma once

#include "game/server/user/UserBuddyData.h"

#include <optional>
#include <vector>

namespace kirzo {

// What the server expects of a fusion: the base as it would be.
struct Anticipation {
    int compositiontype = 0;    // 0 strengthens, all else lets it evolve
    int attr = 0, rank = 0, level = 0, type = 0;
    int exp = 0, gainexp = 0;              // before the fusion, and what it brings
    int needcost = 0, originalCost = 0;    // gold; the latter without a sale
};

// What a fusion has made of the base.
struct FusionResult {
    Ptr<UserBuddyData> buddy;    // null: the player does not have it any more
    bool isEvolution = false;
    int startLevel = 1, endLevel = 1;
    int startPercent = 0, endPercent = 0;    // of the way through these levels
    std::vector<int> successes;              // of each companion used up: 2 success, 3 great success

    bool isLevelUp() const { return !isEvolution && startLevel < endLevel; }
};

// Tells the player why the server has refused. A missing reply counts as refused.
bool isFusionRefused(const Dictionary* reply);

// Both are nothing when the reply is incomplete; then nothing changes.
std::optional<Anticipation> readAnticipation(const Dictionary* reply);
std::optional<FusionResult> storeFusion(const Dictionary* reply);    // what is the player's goes into User

}
