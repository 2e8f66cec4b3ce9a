#pragma once

#include "game/Engine.h"

namespace kirzo {

// The result screen of a made-up run, which counts on the server like any other.
Ptr<Scene> createTestResult(int score, int distance, int coins, int bombUses, int revives,
                            bool isFinalBossKilled, int metalBossKills, int maxCombo);
Ptr<Array> createTestBossArray();    // a run's map with every outcome of a boss fight

}
