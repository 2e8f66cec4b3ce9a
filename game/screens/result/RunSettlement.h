#pragma once

#include "game/stage/GameResultArgs.h"

namespace kirzo {

// The numbers of a finished run for the result screen.
struct RunSettlement {
    GameResultArgs run;
    int gold = 0;                               // from the run; after a roulette, its result
    int bestScore = 0, finalScore = 0;          // best before this run; final with distance and level bonus
    int levelBefore = 0, levelAfter = 0;        // 1 to 40
    int percentBefore = 0, percentAfter = 0;    // of the experience gauge
    int acquiredExp = 0;                        // the number shown, based on the final score
    bool isBonusStage = false;

    bool isNewRecord() const { return finalScore > bestScore; }
    int calcLevelBonus() const;       // extra points for the level reached
    int64_t calcLevelGems() const;    // for the levels gained
    Ptr<Dictionary> makeRequest() const;
};

// Pays for the run's offers and adds its experience and levels, all in `User`. The server comes to the same
// result from the request.
RunSettlement settleRun(const GameResultArgs& run);

}
