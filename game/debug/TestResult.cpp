/*
 * Fills in the results of a run that nobody played and opens the result screen with them. The
 * caller chooses the numbers, while the boss fights come from a fixed table.
 */
#include "game/debug/TestResult.h"

#include "game/screens/result/ResultMenu.h"

namespace kirzo {

Ptr<Scene> createTestResult(int score, int distance, int coins, int bombUses, int revives,
                            bool isFinalBossKilled, int metalBossKills, int maxCombo) {
    GameResultArgs run;
    run.score = score;
    run.distance = distance;
    run.coin = coins;
    run.bombUseCount = bombUses;
    run.reviveCount = revives;
    run.isFinalBossKilled = isFinalBossKilled;
    run.metalBossKillCount = metalBossKills;
    run.maxCombo = maxCombo;
    run.bossResults = createTestBossArray();
    return ResultMenu::scene(run);
}

Ptr<Array> createTestBossArray() {
    constexpr struct {
        int bossId, result, land;
    } rows[] = {{0, 0, 0}, {7, 1, 1}, {3, 2, 2}, {2, 1, 3}, {4, 2, 4},
                {5, 1, 5}, {2, 1, 6}, {6, 1, 0}, {6, 3, 2}};
    auto bosses = Array::create();
    // The count is read before the row is appended, so idx runs from 0 to 8 in table order. The
    // results 0 to 3 each occur at least once.
    for (const auto& row : rows)
        bosses->append(Dictionary::create({{"idx", bosses->count()},
                                           {"bossId", row.bossId},
                                           {"result", row.result},
                                           {"bg_stage", row.land}}));
    return bosses;
}

}
