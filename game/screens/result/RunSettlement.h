#pragma once

#include "game/stage/GameResultArgs.h"

namespace kirzo {

// The numbers of a finished run for the result screen. The constructor settles the run in `User`: it pays for
// offers and adds experience and levels. The server comes to the same result from the request.
struct RunSettlement {
    explicit RunSettlement(const GameResultArgs& run);

    GameResultArgs run;
    int gold;                           // from the run; after a roulette, its result
    int bestScore, finalScore;          // best before this run; final with distance and level bonus
    int levelBefore, levelAfter;        // 1 to 40
    int percentBefore, percentAfter;    // of the experience gauge
    int acquiredExp;                    // the number shown, based on the final score
    bool isBonusStage;

    bool isNewRecord() const { return finalScore > bestScore; }
    static int calcAcquiredExp(int64_t points);    // never beyond the last level
    int calcLevelBonus() const;                    // extra points for the level reached
    int64_t calcLevelGems() const;                 // for the levels gained
    Ptr<Dictionary> makeRequest() const;
};

}
