#pragma once

#include "game/Engine.h"

namespace kirzo {

// The result screen after a run that nobody ran. The server settles it like any other.
Ptr<Scene> createTestResult(int score, int distance, int coins, int bombUses, int revives,
                            bool isFinalBossKilled, int metalBossKills, int maxCombo);
Ptr<Array> createTestBossArray();    // a run map with every way to part from a boss

}
