#pragma once

#include "game/Engine.h"

namespace kirzo {

// How a boss came off, as the run's records have it. With the first record the run begins, without a boss.
enum class BossResult { runBegins, killed, escaped, stillThere };

// What the stage hands to the result screen.
struct GameResultArgs {
    int score = 0, distance = 0, coin = 0;    // distance in metres
    int bombUseCount = 0, reviveCount = 0;
    bool isFinalBossKilled = false;
    int metalBossKillCount = 0, maxCombo = 0, changeLeaderCount = 0, lastRunCount = 0;
    bool isGoldTicket = false;
    int multiGoldCount = 0, sushiDashCount = 0, gemDashCount = 0;
    int usedGems = 0;    // by the offers taken
    // Of each boss met "bossId", "result", "bg_stage"
    Ptr<Array> bossResults = Array::create();
};

}
