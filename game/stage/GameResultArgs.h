#pragma once

#include "game/Engine.h"

namespace kirzo {

// How a fight with a boss ended, for the result. The first record marks the start, without a boss.
enum class BossResult { runBegins, killed, escaped, stillThere };

// What the stage passes to the result screen.
struct GameResultArgs {
    int score = 0, distance = 0, coin = 0;    // distance in metres
    int bombUseCount = 0, reviveCount = 0;
    bool isFinalBossKilled = false;
    int metalBossKillCount = 0, maxCombo = 0, changeLeaderCount = 0, lastRunCount = 0;
    bool isGoldTicket = false;
    int multiGoldCount = 0, sushiDashCount = 0, gemDashCount = 0;
    int usedGems = 0;    // on offers
    // For each boss: "bossId", "result", "bg_stage"
    Ptr<Array> bossResults = Array::create();
};

}
