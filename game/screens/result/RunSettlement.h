#pragma once

#include "game/stage/GameResultArgs.h"

namespace kirzo {

// A finished run in the numbers of the result screen. Making it settles the run in `User`: offers are paid, experience
// and levels gained. The server comes to the same result from the request.
struct RunSettlement {
    explicit RunSettlement(const GameResultArgs& run);

    GameResultArgs run;
    int gold;                           // that the run brought; after a roulette what that made of it
    int bestScore, finalScore;          // before this run; with distance and level bonus
    int levelBefore, levelAfter;        // 1 to 40
    int percentBefore, percentAfter;    // of the experience gauge
    int acquiredExp;                    // as it is shown: of the final score
    bool isBonusStage;

    bool isNewRecord() const { return finalScore > bestScore; }
    static int calcAcquiredExp(int64_t points);    // never beyond the last level
    int calcLevelBonus() const;                    // points on top, for the level reached
    int64_t calcLevelGems() const;                 // what the levels gained bring
    Ptr<Dictionary> makeRequest() const;
};

}
