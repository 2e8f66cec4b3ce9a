// What a player relies on in a run, one rule at a time.
#include "game/stage/DebugSwitches.h"
#include "game/stage/bosses/Boss.h"
#include "game/stage/bosses/BossBullet.h"
#include "game/stage/dialogs/GameItemBuyDialog.h"
#include "game/stage/enemies/BlockGroup.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/hud/GameComboCounter.h"
#include "game/stage/items/GroundObjectController.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/items/Prison.h"
#include "game/stage/party/Player.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/weapons/FireBeam.h"
#include "rules/ShopItems.h"
#include "tests/stage/Stage.h"

#include <algorithm>

using namespace kirzo;

namespace {

// Both helpers read the global anew on each call, so they follow whichever run is on. They need a
// stage to be showing, because the global is null again on the result screen.
GameObjectManager& hub() { return *gameObjectManager; }
PlayerController& party() { return *gameObjectManager->playerController; }

// A run that begins with a dash, on a course with nothing on it except what a rule needs. Nobody shoots.
class QuietRun : public Stage {
public:
    // The order counts: the party and the controllers are used after the run has been reached, and
    // the empty formation is decided before the enemy controller starts.
    QuietRun() {
        g_d_ImmortalityFlg = g_d_flg_unnecessaryPrison = true;
        GameStartArgs args;
        args.startDash = true;
        show(GameScene::scene(args));
        tap({320, 300});    // skips the opening scene
        reach(StateId::run);
        EnemyAppearDataExecutive::getInstance()->decideEnemyFormation(true);    // an empty one
        hub().enemyController->start();
        hub().enemyController->setDropItem(false);
        for (const Ptr<Cannon>& member : party().getPlayers()) member->setShotLayer(nullptr);
    }

    // The metres that every player gets, whatever their level.
    int dash() {
        // Waits for the warp to begin, so the metres before it don't count, and then takes off 100
        // for each level. At level 5, a dash of 3510 metres returns 3010.
        stepUntil([] { return party().isWarp(); });
        const float from = hub().getDistance();
        while (party().isWarp()) hang(0.05);    // long frames, as on a slow phone
        return int(hub().getDistance() - from) - 100 * User::getInstance()->level;
    }
    // Both dashes are set off before dash() starts measuring. The expected 6000 metres hold only
    // if the second adds to the first instead of replacing it.
    int twoDashes() {
        hub().useSushiDash(false);
        party().startThousandWarp();
        return dash();
    }

    // Drops a rock at every chance
    bool isRockSeen(bool inWarp) {
        g_d_killerAlwaysFlg = true;
        if (inWarp) party().warpStart();
        // Also stops when the warp begins or ends, because a rock seen after that would say
        // nothing about the state in question.
        stepUntil([=] { return hub().isExistKiller() || party().isWarp() != inWarp; });
        // Read before the cleanup below, which takes the rock away and ends the warp so that the
        // next rule starts from an ordinary run.
        const bool isSeen = hub().isExistKiller();
        g_d_killerAlwaysFlg = false;
        hub().resetKiller();
        party().warpEnd();
        return isSeen;
    }

    int goldForACoin(Point fromLeader) {
        const int before = hub().getCoinNum();
        const auto coin = hub().itemController->createItem(ItemKind::smallCoin);
        // Place and state are set before the coin joins the layer. The offset is relative to the
        // leader, so {128, 0} is one lane to the side.
        coin->setPosition(party().getLeaderPosition() + fromLeader);
        coin->setState(ITEM_STATE::onGround);
        hub().itemController->addItemLayer(coin);
        step(1);
        return hub().getCoinNum() - before;
    }

    int goldInAColumn() {
        // The total before is subtracted, since earlier rules in the same run have already earned
        // gold.
        const int before = hub().getCoinNum();
        hub().groundObjectController->settingGround({.goldformationid = 9});    // in the leader's lane
        step(5);
        return hub().getCoinNum() - before;
    }

    // Ten cats beaten, one who gets past, ten more
    int longestCombo() {
        // If the cat who gets past ends the combo, the longest stays 10. If it went on counting,
        // the result would be 20.
        hub().comboCounter->addCombo(10);
        meet(NormalEnemy::create(1, {}), {64, -200});
        step(2.1);
        hub().comboCounter->addCombo(10);
        return hub().comboCounter->getMaxCombo();
    }

    // Hit points that a boss loses in the middle of the party
    int lossToCompanions(bool blinking) {
        // The revival makes the party blink, and while it blinks the boss must lose nothing.
        // Without it, five companions take 500 hit points, 100 apiece.
        if (blinking) party().revival();
        const auto boss = meet(Boss::create(BOSS_OGRE), party().getLeaderPosition() - Point{0, 75});
        return lossOf(boss, 0.2);
    }

    int pointsForABlock() {
        party().revival();    // a party that blinks breaks it
        const int before = hub().getScore();
        hub().groundObjectController->getBlockCluster()->addChild(
            BlockGroup::createSingle(party().getLeaderPosition(), 1));
        step(0.2);
        return hub().getScore() - before;
    }

    // Of three cats in neighbouring lanes, the shot hits the first.
    int fallenByFire() {
        // The lanes are 128 apart. The fire should fell the cat at 320 and its neighbour at 448,
        // but leave the one at 576, two lanes away, so the expected count is 2.
        std::vector<Ptr<Enemy>> cats;
        for (const float x : {320, 448, 576}) cats.push_back(meet(NormalEnemy::create(8, {}), {x, 800}));
        const auto shot = FireBeam::create("bld_fra01.png", 1000, 1, PLAIN);
        hub().shotLayer->addChild(shot);
        shot->goFrom({320, 500});
        step(0.5);
        return int(std::ranges::count_if(cats, &Enemy::isDead));
    }

    int fallenByABullet() {
        // The count before comes first in the subtraction, so fallen companions give a positive
        // number; freedByTheFrog() subtracts the other way round.
        const int before = party().getBuddyNum();
        const auto bullet =
            BossBullet::create({.picture = "bs04_t1.png", .hp = 50, .score = 50, .speed = 45});
        hub().addBossBeam(bullet);
        bullet->goFrom(party().getLeaderPosition());
        step(0.5);
        return before - party().getBuddyNum();
    }

    int freedByTheFrog() {
        callTheFrog();
        // Counted after the frog has come, so that a change in the party during the wait isn't
        // taken for a companion from the cage.
        const int before = party().getBuddyNum();
        const auto cage = Prison::create(0);
        cage->setPosition(320, 768);
        cage->setState(ITEM_STATE::onGround);
        hub().groundObjectController->getPrisonCluster()->addChild(cage);
        step(0.05);
        return party().getBuddyNum() - before;
    }

    // The cat gets 0.05 seconds, so it has to be struck where it stands and not after walking
    // further down.
    bool isStruckByTheFrog(Point place) {
        callTheFrog();
        const auto cat = meet(NormalEnemy::create(1, {}), place);
        step(0.05);
        return cat->isDead();
    }
    int lossToTheFrog(double seconds) {
        callTheFrog();
        return lossOf(meet(Boss::create(BOSS_OGRE), {320, 768}), seconds);
    }

private:
    // The using declaration makes addEnemy public here, so that meet() can fill a group by hand.
    struct Wave : EnemyGroup {
        using EnemyGroup::addEnemy;
    };

    // Puts the enemy in a group of its own and hands that to the controller. The pointer comes
    // back with its own type, so a caller can still ask a boss for its hit points.
    template <class E> Ptr<E> meet(const Ptr<E>& enemy, Point point) {
        enemy->setPosition(point);
        const auto wave = make<Wave>();
        wave->addEnemy(enemy);
        hub().enemyController->addEnemyGroup(wave);
        return enemy;
    }
    void callTheFrog() {    // unless it is already there
        if (hub().raygun) return;
        tap("btn_bomb_01.png");
        // Waiting for the pause to end as well means that the caller's short measurements are
        // spent on a stage that moves.
        stepUntil([] { return hub().raygun && hub().pauseCount == 0; });
    }
    int lossOf(const Ptr<Boss>& boss, double seconds) {
        const int before = boss->getHp();
        step(seconds);
        // The boss has to go before the next rule, or it would go on meeting the party there.
        boss->getParent()->removeFromParent();
        return before - boss->getHp();
    }
};

}

TEST(Rules, DistancesGoldAndDamageInARunAreRight) {
    // One run serves the whole table. The rows are played from top to bottom as the table is
    // built, so their order matters: the boss meets five companions before the bullet fells three,
    // and the frog comes last.
    QuietRun run;
    const struct {
        const char* what;
        // The result must lie between least and most, both included. Rules with a yes or no answer
        // use 1 and 0.
        int played, least, most;
    } rules[] = {
        {"metres of a start dash", run.dash(), 3000, 3020},
        {"metres of two", run.twoDashes(), 6000, 6020},
        {"a rock falls on a party that warps", run.isRockSeen(true), 0, 0},
        {"a rock falls on a party that runs", run.isRockSeen(false), 1, 1},
        {"gold for a coin in the next lane", run.goldForACoin({128, 0}), 1, 1},
        {"the longest combo, when a cat gets past after ten", run.longestCombo(), 10, 10},
        {"what a boss loses to five companions", run.lossToCompanions(false), 500, 500},
        {"what a boss loses to five invincible ones", run.lossToCompanions(true), 0, 0},
        {"points for a block", run.pointsForABlock(), 50, 50},
        {"cats side by side whom a fire shot fells", run.fallenByFire(), 2, 2},
        {"gold in a column of ten coins, of which the last is worth ten", run.goldInAColumn(), 15, 19},
        {"companions whom a boss's bullet fells", run.fallenByABullet(), 3, 3},
        {"companions whom the frog frees from a cage", run.freedByTheFrog(), 1, 1},
        {"the frog strikes a cat at the upper edge", run.isStruckByTheFrog({64, 880}), 1, 1},
        {"what a boss loses to the frog in a second", run.lossToTheFrog(1), 350, 450},
    };
    // In the column, nine coins of one and a last one of ten make 19. The lower limit of 15 lets
    // four small coins be missed, but not the last.
    for (const auto& [what, played, least, most] : rules)
        EXPECT_THAT(played, testing::AllOf(testing::Ge(least), testing::Le(most))) << what;
}

// Items brought along are free, the others cost gems. Only these offers appear, in this order.
TEST(Rules, OffersInARunAppearInOrderAtTheRightPrice) {
    // Its price has to be 0, which skips the search for a price tag below and demands that no gems
    // are spent.
    constexpr int nothing = 0;
    const struct {
        bool isPrepared;
        std::vector<std::pair<const char*, int>> offers;    // picture, and the item whose price is paid
    } runs[] = {
        {false,
         {{"btn_gold_rush_01.png", goldRushItem},
          {"btn_start_dash_gem_01.png", gemDashItem},
          {"btn_relay_01.png", changeItem},
          {"btn_continue_01.png", reviveItem},
          {"btn_last_spurt_01.png", lastRunItem}}},
        {true,
         {{"btn_start_dash_sushi_01.png", nothing},
          {"btn_relay_01.png", nothing},
          {"btn_equip_circle_01.png", nothing},
          {"btn_last_spurt_01.png", nothing}}},
    };
    Stage stage;
    User& user = *User::getInstance();
    user.setCharacter(2, 0, 4);    // the hero who takes over
    for (const auto& [isPrepared, offers] : runs) {
        // Gold Rush belongs to the first run of the day, so it is offered in the unprepared run
        // and missing from the other.
        user.firstLogin = !isPrepared;
        user.continueItemCnt = isPrepared;
        // The simulated world and the user's own copy get the same number of tickets, 1 or 0.
        stage.world().set(format(R"({"player": {"tickets": %d}})", int(isPrepared)));
        user.ticketCnt = isPrepared;
        GameStartArgs args;
        args.kawarimi = args.lastSpurt = isPrepared;
        stage.show(GameScene::scene(args));
        stage.tap({320, 300});
        hub().addScore(100'000'000, {});    // enough for every offer
        for (const auto& [offer, item] : offers) {
            // calcUseGem() is a running total for the run, so each offer is judged by what it
            // adds.
            const int before = hub().calcUseGem();
            ASSERT_TRUE(stage.stepUntil([&] {
                // The first offers come before the run begins. The later ones need a fall, and
                // after a relay or a revival the run goes on, so the leader has to fall again.
                if (GameStateManager::getState() == StateId::run) party().getLeader()->death();
                return stage.find<GameItemBuyDialog>();
            })) << offer;
            // Whichever dialog opened must show the expected button, so an offer that is extra or
            // out of order ends the test here.
            ASSERT_TRUE(stage.shows(offer)) << offer;
            const int gems = user.getItemGemCost(item);
            const Wanted price(std::to_string(gems));
            EXPECT_TRUE(gems == 0 || std::ranges::any_of(nodesBelow(stage.find<GameItemBuyDialog>()),
                                                         [&](Node* node) { return price.matches(node); }))
                << offer;
            // A button that has just appeared doesn't take taps yet.
            stage.step(0.7);
            stage.tap(offer);
            stage.step(1.5);
            EXPECT_EQ(hub().calcUseGem() - before, gems) << offer;
        }
    }
}
