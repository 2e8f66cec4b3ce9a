#include "game/stage/bosses/Boss.h"

#include "game/screens/result/ResultMenu.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/party/PlayerController.h"
#include "tests/stage/Stage.h"

using namespace kirzo;

// What a run took from a raid boss he has lost for the next one, also when the run ends while he still falls.
TEST(Raid, ABossKeepsHisWounds) {
    constexpr int hitPoints = 100'000;
    for (const int damage : {hitPoints / 2, hitPoints}) {
        Stage run;
        RaidInfo& raid = *User::getInstance()->getRaidInfo();
        raid.isPresent = true;
        raid.raidBossId = 104;
        raid.lv = raid.encountPos = 1;
        raid.lastHp = raid.maxHp = hitPoints;
        g_initDistance = 1400;    // the first boss comes at 1500
        g_d_ImmortalityFlg = true;
        ASSERT_TRUE(run.run());
        ASSERT_TRUE(
            run.stepUntil([&] { return run.find<Boss>() && run.find<Boss>()->getPositionY() < 800; }));
        run.step(1);
        EXPECT_EQ(run.find<BossAnimationCluster>()->getOpacity(), 255) << "hit while he faded in";
        run.find<Boss>()->damage(damage);
        gameObjectManager->playerController->getLeader()->death();
        ASSERT_TRUE(run.stepUntil([&] { return run.find<ResultMenu>(); }, 60));
        EXPECT_LE(raid.lastHp, hitPoints - damage);
        EXPECT_EQ(raid.lastHp == 0, damage == hitPoints);
    }
}
