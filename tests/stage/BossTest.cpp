/*
 * Puts bosses through fights on a simulated stage and checks their hit points, attacks, drops and
 * what the records say afterwards. Some tests play a real run: they fill in the raid record, the
 * start distance and the debug switches, start the run and step it until something turns up on the
 * screen. Others halt the run through isRunning and drive a fight group or a bullet by hand.
 * Results are read back from shared state, mainly gameObjectManager and the user's RaidInfo, so
 * settings go in before run() and readings come after the steps that change them.
 */
#include "game/stage/bosses/BossBullet.h"
#include "game/stage/bosses/BossGroup.h"
#include "game/stage/bosses/PhantomBoss.h"
#include "game/stage/bosses/RaidBossGroup.h"
#include "game/stage/bosses/RaidBosses.h"
#include "game/stage/party/Player.h"

#include "game/phone/Conversion.h"
#include "game/screens/result/ResultMenu.h"
#include "game/server/QuestManager.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/StageExits.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/party/ThunderBuddy.h"
#include "game/stage/weapons/Thunderbolt.h"
#include "game/stage/weapons/Weapon.h"
#include "rules/Buddies.h"
#include "tests/stage/Stage.h"

#include <climits>

using namespace kirzo;

namespace {

// Runs until a raid boss has come down; the leader can't be hurt.
bool meetRaidBoss(Stage& run, int id, int hitPoints) {
    // A reference into the user's own record, not a copy, so a test can read the remaining hit
    // points there after the run.
    RaidInfo& raid = *User::getInstance()->getRaidInfo();
    raid.isPresent = true;
    raid.raidBossId = id;
    raid.lv = raid.encountPos = 1;
    raid.lastHp = raid.maxHp = hitPoints;
    raid.bulletHp = 60;
    g_initDistance = 1400;    // the first boss appears at 1500
    g_d_ImmortalityFlg = true;
    // If the run doesn't start, the stepping is skipped. The boss is looked up before his height
    // is asked for, because there is none on the first frames.
    return run.run() &&
           run.stepUntil([&] { return run.find<Boss>() && run.find<Boss>()->getPositionY() < 800; });
}

}

// An event boss starts the next run with the damage from this one, even if this one ends while he is falling.
TEST(EventBosses, StayWoundedAfterTheRun) {
    constexpr int hitPoints = 100'000;
    // Half the damage must leave at most 50,000 of 100,000, the full damage exactly 0. The third
    // case strikes between game over and the result menu.
    const struct {
        int damage;
        bool isLate;    // the last shots hit after the leader has fallen
    } cases[] = {{hitPoints / 2, false}, {hitPoints, false}, {hitPoints, true}};
    for (const auto& [damage, isLate] : cases) {
        Stage run;
        ASSERT_TRUE(meetRaidBoss(run, 104, hitPoints));
        // Gives him a second to fade in, so a boss that stays half transparent after early hits is
        // noticed.
        run.step(1);
        EXPECT_EQ(run.find<BossAnimationCluster>()->getOpacity(), 255) << "hit while he faded in";
        if (!isLate) run.find<Boss>()->damage(damage);
        // Kills the leader directly, since the immortality switch keeps him from being hurt in the
        // normal way.
        gameObjectManager->playerController->getLeader()->death();
        ASSERT_TRUE(run.reach(StateId::gameOver));
        if (isLate) run.find<Boss>()->damage(damage);
        ASSERT_TRUE(run.stepUntil([&] { return run.find<ResultMenu>(); }, 60));
        const int left = User::getInstance()->getRaidInfo()->lastHp;
        // An upper bound, because other shots of the party may have hit him too. The next check
        // makes sure that he counts as beaten only in the cases with full damage.
        EXPECT_LE(left, hitPoints - damage);
        EXPECT_EQ(left == 0, damage == hitPoints);
    }
}

// Under fire he writhes most of the time, but he must stop to attack, or the player has no warning.
TEST(EventBosses, ADragonStretchesHisNeckToBreatheFire) {
    constexpr int breathZ = 100;    // fans of fire have a lower z
    Stage run;
    // Ten million hit points let him outlast the party's fire until he attacks.
    ASSERT_TRUE(meetRaidBoss(run, 101, 10'000'000));
    ASSERT_TRUE(run.stepUntil([] {
        return std::ranges::any_of(gameObjectManager->bossBulletLayer->getChildren(),
                                   [=](const Ptr<Node>& shot) { return shot->getZOrder() == breathZ; });
    }));
    EXPECT_EQ(run.find<BossAnimationCluster>()->getState(), ENEMY_ANIME_STATE::attack);
}

TEST(EventBosses, DragonsResistOneElementAndKrakensAreWeakToOne) {
    Stage stage;
    // Boss 101 takes half the harm from thunder and boss 110 twice as much. The bonus of 50 for
    // the matching costume doesn't multiply both alike: it turns 50 into 75, but 200 into 250.
    const struct {
        int boss, element, costume, harm;
    } cases[] = {{101, FIRE, PLAIN, 100}, {101, THUNDER, PLAIN, 50},  {101, THUNDER, BEACH, 75},
                 {110, FIRE, PLAIN, 100}, {110, THUNDER, PLAIN, 200}, {110, THUNDER, BEACH, 250}};
    for (const auto& [id, element, costume, harm] : cases) {
        RaidInfo raid;
        raid.raidBossId = id;
        raid.lastHp = raid.maxHp = 1000;
        raid.weakBuddyType = BEACH;
        raid.weakAtk = 50;
        const Ptr<Boss> boss = Boss::createRaidBoss(raid);
        const auto weapon = Weapon::create("bs101_t1.png", 100, element, costume);
        boss->hasHit(weapon);
        // The harm is what is missing from the 1000 he started with: 925 left means 75.
        EXPECT_EQ(raid.lastHp - boss->getHp(), harm) << id << " " << element << " " << costume;
        // The companion below strikes with thunder, so the rows for fire have no expected value
        // for him.
        if (element != THUNDER) continue;
        const auto companion = ThunderBuddy::create({}, 5, 1, costume);
        // The weapon above has a power of 100, so its harm doubles as a percentage here: with 75,
        // a shot power of 40 would do 30. The cast to a reference throws if the factory made
        // anything but a RaidBoss.
        EXPECT_EQ(dynamic_cast<RaidBoss&>(*boss).calcDamageForThunderBuddy(companion),
                  companion->getShotPower() * harm / 100);
    }
}

TEST(EventBosses, CanBeBeatenDespiteAbsurdNumbersFromTheServer) {
    for (int number : {INT_MIN, INT_MAX}) {
        Stage run;
        ASSERT_TRUE(meetRaidBoss(run, 101, 10'000'000));
        // A copy, so the absurd numbers go to the extra boss below while the boss of the run keeps
        // his normal ones.
        RaidInfo raid = *User::getInstance()->getRaidInfo();
        raid.lastHp = raid.maxHp = raid.bulletHp = raid.score = raid.bulletScore = raid.weakAtk = number;
        const Ptr<Boss> boss = Boss::createRaidBoss(raid);
        const auto weapon = Weapon::create("bs101_t1.png", 100, FIRE, PLAIN);
        boss->hasHit(weapon);
        // One ordinary hit has to end at exactly 0 from either extreme, so a negative rest fails
        // as well.
        EXPECT_EQ(boss->getHp(), 0);

        // Now the user's own record is changed, as RaidBossGroup::create() isn't handed a raid.
        User::getInstance()->getRaidInfo()->dropCnt = number;
        gameObjectManager->addBonusScore(number, false);
        // Added twice to reach past the range of an int: a sum that wrapped around would turn two
        // INT_MAX into -2 and two INT_MIN into 0. The score must stay positive for the first and
        // must not become positive for the second.
        gameObjectManager->addBonusScore(number, false);
        EXPECT_EQ(gameObjectManager->getScore() > 0, number > 0);
        gameObjectManager->isRunning = false;
        const auto fight = RaidBossGroup::create(20, 10'000);
        run.screen()->addChild(fight);
        fight->update(1 / 60.f);
        run.find<Boss>()->explosion();
        // An update of no length lets the group react to the explosion without using up any of its
        // time.
        fight->update(0);
        // The number of drops must be capped, or INT_MAX would ask for two billion items.
        EXPECT_LT(gameObjectManager->itemController->getItemLayer()->getChildrenCount(), 1000);
    }
}

// The second ogre stands up where the first one fell. If he gets away, he comes back as wounded as he left.
TEST(Bosses, TheFinalOgreIsStillWoundedWhenHeReturns) {
    Stage run;
    g_initDistance = 14900;
    g_d_ImmortalityFlg = g_d_BuddyImmortalityFlg = true;
    ASSERT_TRUE(run.run());
    ASSERT_TRUE(run.stepUntil([&] { return run.find<Boss>() && run.find<Boss>()->getPositionY() < 800; }));
    run.step(2);
    // Read before the blow, because afterwards find() may give the second ogre, who is compared
    // with this spot.
    const float fallenAt = run.find<Boss>()->getPositionX();
    run.find<Boss>()->damage(100'000);
    run.step(0.1);
    // A counter and not a flag, so a pause that was taken twice or not given back shows up here or
    // two seconds later.
    ASSERT_EQ(gameObjectManager->pauseCount, 1) << "everything stands still";
    run.step(2);
    ASSERT_EQ(gameObjectManager->pauseCount, 0);
    // Looked up again, as the earlier boss has been replaced.
    Boss* last = run.find<Boss>();
    ASSERT_EQ(last->getEnemyNo(), BOSS_FINAL_OGRE);
    EXPECT_NEAR(last->getPositionX(), fallenAt, 50);
    last->damage(60'000);
    // He leaves alive with at most 40,000 hit points. The loop below waits until that has been
    // stored for his return.
    last->doExit();
    ASSERT_TRUE(run.stepUntil([&] { return gameObjectManager->finalOgreHp < 100'000; }));

    const auto again = Boss::create(BOSS_FINAL_OGRE);
    EXPECT_EQ(again->getHp(), gameObjectManager->finalOgreHp);
    // One more point of damage, so the bar is checked after a hit. With 60,000 of 100,000 gone it
    // may show 40 percent at most.
    again->damage(1);
    run.screen()->addChild(again);
    EXPECT_LE(run.find<ProgressBar>()->getPercentage(), 40);
}

TEST(Bosses, DropMoreDashEnergyWhenBeatenQuickly) {
    const struct {
        float share;    // of the time limit
        ItemKind last;
    } cases[] = {{0.3f, ItemKind::largeExp}, {0.7f, ItemKind::middleExp}};
    // One stage serves both fights, because the quest numbers at the end have to add up over them.
    Stage run;
    g_d_ImmortalityFlg = true;
    ASSERT_TRUE(run.run());
    gameObjectManager->isRunning = false;
    for (const auto& [share, last] : cases) {
        const auto fight = BossGroup::create(1, 20, 10'000);
        run.screen()->addChild(fight);
        // Plays the fight up to the wanted share of its 20 seconds: 0.3 is 6 seconds, about 360
        // updates.
        for (float time = 0; time < share * 20; time += 1 / 60.f) fight->update(1 / 60.f);
        run.find<Boss>()->damage(1'000'000);
        // Lets the group notice his fall and drop its items without moving the clock past the
        // tested share.
        fight->update(0);
        // Both fights drop into the same layer, so just the last item by age is compared. The list
        // must not be empty, or back() would be undefined.
        const auto items = gameObjectManager->itemController->getItemLayer()->childrenByAge();
        ASSERT_FALSE(items.empty());
        EXPECT_EQ(static_cast<ItemBase*>(items.back().get())->getKind(), last) << share;
        // Takes the beaten fight away, so that find() gives the new boss in the next round.
        fight->removeFromParent();
    }
    const auto quests = Dictionary::create();
    QuestManager::addRequestParameter(quests);
    EXPECT_EQ(convertEngineObjectToString(quests, "", false),
              "type[]=24&type[]=25&achievement[]=2&achievement[]=2")
        << "any boss twice, the first one twice";
}

// A fallen party drops past the place where he would come. The map on the result screen shows him ahead.
TEST(Bosses, DontAppearAfterThePartyHasFallen) {
    // The second party falls at 9085 and gets a spurt of a tenth, about 908, which takes it to
    // about 9993 before it drops.
    const struct {
        int from, fallAt;
        bool hasSpurt;    // a tenth of the way
    } cases[] = {{9900, 10'005, false}, {9080, 9085, true}};
    for (const auto& [from, fallAt, hasSpurt] : cases) {
        Stage run;
        bool isOver = false;
        // Replaces the way out to the result screen, so the test learns that the run has ended.
        stageExits.result = [&](const GameResultArgs&) { isOver = true; };
        g_initDistance = from;
        g_d_ImmortalityFlg = true;
        GameStartArgs args;
        args.lastSpurt = hasSpurt;
        ASSERT_TRUE(run.run(args));
        ASSERT_TRUE(run.stepUntil([&] { return gameObjectManager->getDistance() >= float(fallAt); }));
        // Makes the fall final, so no revival can interrupt the way to game over.
        gameObjectManager->canRevive = false;
        gameObjectManager->playerController->getLeader()->death();
        if (hasSpurt) {
            ASSERT_TRUE(run.stepUntil([&] { return run.shows("btn_last_spurt_01.png"); }));
            run.step(0.7);
            run.tap("btn_last_spurt_01.png");
        }
        ASSERT_TRUE(run.reach(StateId::gameOver));
        // Switched on after the fall: even with it, no killer may exist at the end.
        g_d_killerAlwaysFlg = true;
        ASSERT_TRUE(run.stepUntil([&] { return isOver; }));
        EXPECT_FALSE(run.find<Boss>()) << from;
        EXPECT_FALSE(gameObjectManager->isExistKiller()) << from;
        // The last entry is the one that the map shows ahead, and it must be there although he was
        // never met.
        const Array& bosses = *gameObjectManager->tally.bossResults;
        EXPECT_EQ(bosses.getDictionary(bosses.count() - 1)->getInt("bossId"), BOSS_TANK) << from;
    }
}

// Some bosses throw each bullet behind the last.
TEST(Bosses, LightningStrikesTheNewestBulletsFirst) {
    Stage run;
    g_d_ImmortalityFlg = true;
    ASSERT_TRUE(run.run());
    gameObjectManager->isRunning = false;
    const auto fight = BossGroup::create(1, 20, 10'000);    // he is still out of reach
    std::vector<Ptr<BossBullet>> bullets;
    // Each later bullet gets a lower z and so lies behind the earlier ones. This separates age
    // from depth: a bolt that went by depth would leave 900, 900, 1000.
    for (int z : {3, 2, 1}) {
        bullets.push_back(BossBullet::create({"bs101_t1.png", 1000, 0, 1}));
        bullets.back()->setPosition(320, 500);
        // Set by hand, as these bullets don't fly into play by themselves.
        bullets.back()->isCollisionOn = true;
        gameObjectManager->bossBulletLayer->addChild(bullets.back(), z);
    }
    const auto companion = ThunderBuddy::create({}, 1, 1, PLAIN);
    // Strong enough to take 100 from two targets, which leaves one of the three bullets untouched.
    const auto bolt = Thunderbolt::create(companion, 100, PLAIN, 2);
    EXPECT_TRUE(fight->attackThunder(bolt));
    std::vector<int> left;
    for (const Ptr<BossBullet>& bullet : bullets) left.push_back(bullet->getHp());
    EXPECT_EQ(left, std::vector({1000, 900, 900}));
}

TEST(Bosses, ANewRunResetsThePhantomsStrength) {
    Stage run;
    // The baseline has to be read before the kill count is changed. Two kills then add 10,000 to
    // it, and starting a run must take them away again.
    const int hitPoints = Boss::create(BOSS_PHANTOM)->getHp();
    PhantomBoss::m_killedCnt = 2;
    EXPECT_EQ(Boss::create(BOSS_PHANTOM)->getHp(), hitPoints + 10'000);
    ASSERT_TRUE(run.run());
    EXPECT_EQ(Boss::create(BOSS_PHANTOM)->getHp(), hitPoints);
}

TEST(Bosses, ABulletBurstsWhereItWasHit) {
    Stage run;
    const auto shell = BossBullet::create({.picture = "bs04_t1.png", .hp = 50, .score = 50, .speed = 45});
    run.screen()->addChild(shell);
    shell->goFrom({320, 800});
    run.step(0.5);
    const float hitAt = shell->getPositionY();
    // A speed of 45 covers 450 in a second, so half a second takes it from 800 down to 575.
    EXPECT_NEAR(hitAt, 575, 10);
    EXPECT_TRUE(shell->damage(50));
    run.step(0.5);
    // Compared exactly: the burst may not drift at all after the hit that used up its 50 hit
    // points.
    EXPECT_EQ(shell->getPositionY(), hitAt);
}
