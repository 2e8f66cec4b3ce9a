/*
 * Plays short stretches of a stage and checks what items, cages, blocks and pearls do to the gold,
 * the energy, the party and the display. A test starts a run, puts an object in or has the ground
 * controller lay a formation, lets frames or seconds pass, and reads the outcome through the
 * global gameObjectManager. Course starts its run by itself with debug switches on; a test in
 * which the course has to lay its own objects uses Stage, or turns the item switch off again.
 * step() without a number advances a single frame.
 */
#include "game/server/User.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/hud/GameWarpGauge.h"
#include "game/stage/hud/KirzoPowerCounter.h"
#include "game/stage/items/CollectionItem.h"
#include "game/stage/items/GroundObjectController.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/items/Prison.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/party/RegularBuddyCluster.h"
#include "game/ui/ZTNumberLayer.h"
#include "tests/stage/Stage.h"

#include <algorithm>
#include <cmath>

using namespace kirzo;

namespace {

// A run in which nobody falls, and the ground is empty except for what the test puts there.
class Course : public Stage {
public:
    // The switches are globals and have to be set before run(), so that the first frames already
    // obey them.
    Course() {
        g_d_ImmortalityFlg = g_d_BuddyImmortalityFlg = g_d_KillerAbsenceFlg = true;
        g_d_flg_noneItem = g_d_flg_unnecessaryPrison = true;
        run();
    }

    // The item joins the layer of the course's own items. The returned pointer is one more owner:
    // a caller who wants to see the item destroyed has to keep a WeakPtr instead.
    template <class Item>
    Ptr<Item> put(const Ptr<Item>& item, Point point, ITEM_STATE state = ITEM_STATE::hop) {
        item->setPosition(point);
        item->setState(state);
        items().addItemLayer(item);
        return item;
    }
    ItemController& items() { return *gameObjectManager->itemController; }
    PlayerController& party() { return *gameObjectManager->playerController; }
    Point leader() { return party().getLeaderPosition(); }

    // The bar or number that a part of the display shows
    template <class Part, class T> T* seenIn() {
        for (Node* node : nodesBelow(find<Part>()))
            if (auto* seen = dynamic_cast<T*>(node); seen && seen->isVisibleWithAncestors()) return seen;
        return nullptr;
    }
};

}

TEST(Items, GiveTheRightGoldAndDashEnergy) {
    // The rows share one course, so their order matters: the first clone has to be there for the
    // second to turn into ten coins, and the energy adds up for the gauge checked at the end.
    const struct {
        ItemKind kind;
        int coins, exp;
    } cases[] = {
        {ItemKind::smallCoin, 1, 0}, {ItemKind::middleCoin, 10, 0}, {ItemKind::largeCoin, 50, 0},
        {ItemKind::smallExp, 0, 1},  {ItemKind::middleExp, 0, 3},   {ItemKind(9), 1, 0},
        {ItemKind::clone, 0, 0},     {ItemKind::clone, 10, 0},    // the first clone is still there
    };
    Course course;
    for (const auto& [kind, coins, exp] : cases) {
        const int coinsBefore = gameObjectManager->getCoinNum(), expBefore = course.party().getExp();
        // The temporary Ptr is gone after this statement, so it is the layer that keeps the item
        // alive, and the WeakPtr turns null once the item has been used up.
        WeakPtr<ItemBase> item = course.put(course.items().createItem(kind), course.leader());
        course.step(2);
        EXPECT_EQ(gameObjectManager->getCoinNum() - coinsBefore, coins) << int(kind);
        EXPECT_EQ(course.party().getExp() - expBefore, exp) << int(kind);
        EXPECT_FALSE(item) << int(kind) << " is left over";
    }
    // The two energy items gave 1 + 3 = 4 points, and 4 of 8 are 50 %.
    const auto* gauge = course.seenIn<GameWarpGauge, ProgressBar>();
    EXPECT_EQ(gauge->getPercentage(), 50) << "four of the eight points that make a dash";
}

// A member picks up one thing at a time; hits are checked twice a frame. The lowest come first, as they would
// soon be out of reach.
TEST(Items, TheHeroPicksUpTwoCoinsPerFrameFromTheBottomUp) {
    Course course;
    course.party().getRegularParty()->death();    // the leader is alone
    std::vector<Ptr<ItemBase>> coins;
    // Made in an order that differs from their heights: two checks take the coins at -20 and 0,
    // and the one at 20 stays, hence false, true, false. Going by the order of creation would take
    // -20 and 20.
    for (float height : {-20, 20, 0})
        coins.push_back(course.put(course.items().createItem(ItemKind::smallCoin),
                                   course.leader() + Point{0, height}, ITEM_STATE::onGround));
    course.step();
    std::vector<bool> lie;
    for (const Ptr<ItemBase>& coin : coins) lie.push_back(coin->getState() == ITEM_STATE::onGround);
    EXPECT_EQ(lie, std::vector({false, true, false}));
}

TEST(Items, GoldRushDoublesCoinsOnceTheyComeIntoView) {
    Course course;
    course.items().isMultiGold = true;
    const auto count = [&] { return course.items().getItemLayer()->getChildrenCount(); };

    auto dropped = course.put(course.items().createItem(ItemKind::smallCoin), {100, 700});
    course.step();
    EXPECT_EQ(count(), 2);
    EXPECT_TRUE(course.items().getItems()[0]->getPositionX() != course.items().getItems()[1]->getPositionX());
    course.items().getItemLayer()->removeAllChildren();

    // At 900 it still has to come down with the ground. It doubles between 0.1 and 0.5 seconds
    // from now, and until then its collision is off, so nobody can take it while it is single.
    auto lying = course.put(course.items().createItem(ItemKind::smallCoin), {100, 900}, ITEM_STATE::onGround);
    course.step(0.1);
    EXPECT_EQ(count(), 1);
    EXPECT_FALSE(lying->isCollisionOn);
    course.step(0.4);
    EXPECT_EQ(count(), 2);
    EXPECT_TRUE(lying->isCollisionOn);
}

TEST(Items, ADroppedItemStillLandsWhileTheRunIsPaused) {
    Course course;
    auto coin = course.put(course.items().createItem(ItemKind::smallCoin), {100, 500});
    course.step(0.1);
    gameObjectManager->pause();
    course.step(1);
    const Point landed = coin->getPosition();
    EXPECT_GT(landed.y, 570);
    EXPECT_EQ(coin->getState(), ITEM_STATE::onGround);
    // Once it has landed it belongs to the ground: it stays put during the pause and moves down
    // with the course afterwards.
    course.step(1);
    EXPECT_EQ(coin->getPosition(), landed);
    gameObjectManager->resume();
    course.step(0.1);
    EXPECT_LT(coin->getPositionY(), landed.y);
}

TEST(Items, ACageTouchedByTheWholePartyFreesOneCompanion) {
    Course course;
    const int before = course.party().getBuddyNum();
    Ptr<Prison> cage = Prison::create(0);
    cage->setState(ITEM_STATE::onGround);
    cage->setPosition(course.leader());
    gameObjectManager->groundObjectController->getPrisonCluster()->addChild(cage);
    // Every member reports the touch, as may happen within one frame, yet the cage may free just
    // one companion. hasHit is called directly, so nobody has to walk there.
    for (const Ptr<Cannon>& member : course.party().getPlayers()) cage->hasHit(member);
    course.step(4);
    EXPECT_EQ(course.party().getBuddyNum(), before + 1);
    const auto* power = course.seenIn<KirzoPowerCounter, ZTNumberLayer>();
    EXPECT_EQ(power->getNum(), course.party().getCombatPower());
    EXPECT_EQ(cage->getParent(), nullptr);
    EXPECT_EQ(Prison::create(7), nullptr);
}

TEST(Items, ATreasureCountsAsSoonAsItIsTouched) {
    Course course;
    // The user is shared between runs, so an earlier catch could otherwise make this test pass.
    User::getInstance()->isTreasureCaught = false;
    WeakPtr<Treasure> treasure = course.put(Treasure::create(), course.leader(), ITEM_STATE::onGround);
    course.step();
    EXPECT_TRUE(User::getInstance()->isTreasureCaught);
    EXPECT_FALSE(course.shows("item02_icon.png"));
    course.step(2);
    EXPECT_TRUE(course.shows("item02_icon.png"));
    EXPECT_FALSE(treasure);
}

TEST(Ground, APearlOfAnUnknownColourDoesntAppear) {
    Stage stage;
    // Colour 3 goes first to show that a pearl does arrive within this second; otherwise its
    // absence for colour 0 would prove nothing.
    for (const auto& [color, comes] : {std::pair{3, true}, {0, false}}) {
        GameStartArgs args;
        args.collectionColor = color;
        args.collectionDistance = 10;
        ASSERT_TRUE(stage.run(args));
        stage.step(1);
        EXPECT_EQ(stage.find<CollectionItem>() != nullptr, comes) << color;
    }
}

// A running party has to touch it. The box shows it next to the earlier ones.
TEST(Ground, APearlIsCollectedAutomaticallyOnlyDuringADash) {
    Stage stage;
    GameStartArgs args;
    args.collectionColor = 5;
    args.collectionDistance = 10;
    // The index is the colour minus one.
    args.collectionTargets[1].count = 1;    // of colour 2
    const auto isBoxOpen = [&] { return stage.shows("nq_g_5plate.png"); };
    for (const bool isDash : {false, true}) {
        ASSERT_TRUE(stage.run(args));
        if (isDash) gameObjectManager->playerController->warpStart();
        ASSERT_TRUE(stage.stepUntil([&] {
            const auto* pearl = stage.find<CollectionItem>();
            return isBoxOpen() || (pearl && pearl->getPositionY() < 500);
        }));
        EXPECT_EQ(isBoxOpen(), isDash);
    }
    // The last round was the dash, so its box is the one on display: 2 was collected earlier, 5
    // just now, and the other three stay dark.
    stage.step(0.5);
    for (int color = 1; color <= 5; ++color)
        EXPECT_EQ(stage.shows(format("ei_a0%d.png", color)), color == 2 || color == 5) << color;
}

// A lonely leader's cage can appear at any time, even just before a wave.
TEST(Ground, BlocksLeaveRoomForACage) {
    Course course;
    GroundObjectController& ground = *gameObjectManager->groundObjectController;
    EnemyAppearData row;
    row.objectFormationid = 34;
    row.stayEnemyNo = 1;
    ground.settingGround(row);
    const auto& groups = ground.getBlockCluster()->getChildren();
    ASSERT_EQ(groups.size(), 1);
    const int blocks = groups[0]->getChildrenCount();
    const auto cage = Prison::create(99);
    cage->setPosition(groups[0]->getChildren()[0]->getPosition());
    // With the old group gone, groups[0] below is the one that the last call lays.
    groups[0]->removeFromParent();
    ground.getPrisonCluster()->addChild(cage);
    ground.settingGround({});    // otherwise the next call would bring the formation's second wave
    ground.settingGround(row);
    EXPECT_EQ(groups[0]->getChildrenCount(), blocks - 1) << "only in its own lane";
}

TEST(Ground, CoinsAlsoLieBesideACage) {
    Course course;
    // Turned off only after the run has started, so the layer holds nothing but what the call
    // below lays.
    g_d_flg_noneItem = false;
    GroundObjectController& ground = *gameObjectManager->groundObjectController;
    const auto cage = Prison::create(99);
    cage->setPosition(192, 1100);
    ground.getPrisonCluster()->addChild(cage);
    ground.settingGround({.goldformationid = 9});    // ten in the next lane
    EXPECT_EQ(course.items().getItemLayer()->getChildrenCount(), 10);
}

// Another server's special stage may name any formation.
TEST(Ground, StaysEmptyForAnUnknownFormation) {
    Course course;
    g_d_flg_noneItem = false;
    const int items = course.items().getItemLayer()->getChildrenCount();
    GroundObjectController& ground = *gameObjectManager->groundObjectController;
    EnemyAppearData row;
    row.goldformationid = row.objectFormationid = FormationArrayGenerator::lastFormation + 1;
    ground.settingGround(row);
    EXPECT_EQ(ground.getBlockCluster()->getChildrenCount(), 0);
    EXPECT_EQ(course.items().getItemLayer()->getChildrenCount(), items);
}

// Cages and items keep clear of blocks, and blocks that have left the screen are removed.
TEST(Ground, NothingLiesOnTopOfBlocks) {
    Stage stage;
    // Only the party is protected here; with the switches that Course sets, there would be no
    // items and cages to compare.
    g_d_ImmortalityFlg = g_d_BuddyImmortalityFlg = true;
    stage.run();
    // Enemies would drop items wherever they fall, even beside a block.
    gameObjectManager->enemyController->setDropItem(false);
    const GroundObjectController& ground = *gameObjectManager->groundObjectController;
    Node* const layers[] = {ground.getPrisonCluster(), gameObjectManager->itemController->getItemLayer()};

    int neighbours = 0, cages = 0;
    for (int frame = 0; frame < 90 * 60; ++frame) {
        const int cagesBefore = ground.getPrisonCluster()->getChildrenCount();
        stage.step();
        // Only growth counts: when a cage leaves and none comes, the difference is -1 and adds
        // nothing.
        cages += std::max(0, ground.getPrisonCluster()->getChildrenCount() - cagesBefore);
        EXPECT_LT(ground.getBlockCluster()->getChildrenCount(), 6);
        for (const Ptr<Node>& group : ground.getBlockCluster()->getChildren()) {
            for (const Ptr<Node>& block : group->getChildren()) {
                for (Node* layer : layers) {
                    for (const Ptr<Node>& thing : layer->getChildren()) {
                        if (thing->getPositionY() < 960) continue;
                        if (static_cast<Enemy*>(block.get())->getEnemyType() == EnemyType::stay)
                            continue;    // items pass it
                        ++neighbours;
                        const Point way = thing->getPosition() - block->getPosition();
                        // Both directions count together: 48 across and 36 up make exactly 60,
                        // which is already too close.
                        ASSERT_GT(std::hypot(way.x, way.y), 60) << "at x " << block->getPositionX();
                    }
                }
            }
        }
    }
    EXPECT_GT(neighbours, 0);
    // Over 90 seconds that is one cage every 3.6 to 22.5 seconds on average.
    EXPECT_THAT(cages, testing::AllOf(testing::Ge(4), testing::Le(25)));
}
