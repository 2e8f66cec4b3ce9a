#pragma once

#include "game/Engine.h"

namespace kirzo {

// The pearls of collection quests.
struct CollectionItemNum {
    int color;    // 1 to 5
    int count;    // collected so far
};

// The items that the player takes into the next run, at most one of each.
struct StartItems {
    bool lastSpurt = false, startDash = false, kawarimi = false, multiGold = false;
};

// What the screen before a run passes to the stage.
struct GameStartArgs : StartItems {
    bool isBonusStage = false;
    int limitTime = 0;    // seconds, for a bonus stage
    bool isGoldTicket = false;
    bool isExtraDash = false;       // a second start dash
    int collectionColor = 6;        // of this run's pearl; 6: none
    int collectionDistance = -1;    // where it is, in metres
    CollectionItemNum collectionTargets[5] = {{1, 0}, {2, 0}, {3, 0}, {4, 0}, {5, 0}};
    std::string bonusTitle{}, bonusSubTitle{};
};

}
