// A run as a whole: its states, its pauses, the items in use, how fast it goes and what it looks like.
#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/screens/prepare/ShopMenu.h"
#include "game/screens/result/ResultMenu.h"
#include "game/screens/start/TitleMenu.h"
#include "game/screens/store/GemMenu.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/User.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameTutorialManager.h"
#include "game/stage/course/DistanceManager.h"
#include "game/stage/course/NormalStageSet.h"
#include "game/stage/dialogs/GamePauseDialog.h"
#include "game/stage/items/ItemUseController.h"
#include "game/stage/party/Player.h"
#include "game/stage/party/PlayerController.h"
#include "game/ui/ZTDialog.h"
#include "tests/stage/Stage.h"

#include <algorithm>
#include <cmath>
#include <set>

using namespace kirzo;

namespace {

// Inherits the constructors of Stage, so a test can choose its own display or preset. hub() and
// party() may be called only while a run is showing.
class WholeRun : public Stage {
public:
    using Stage::Stage;
    GameObjectManager& hub() { return *gameObjectManager; }
    PlayerController& party() { return *gameObjectManager->playerController; }
};

constexpr const char* rivalPlate = "game_record_id_bg_01.png";    // on a rival's tape

// The fixture sets nothing up. The test itself passes its parameter to WholeRun, which opens the
// display.
class AnyDisplay : public testing::TestWithParam<Start> {};

}

TEST(Run, LeadsFromTheOpeningSceneToTheResultScreen) {
    WholeRun run;
    User& user = *User::getInstance();
    user.isGoldTicketRun = true;
    const int gold = user.coin;
    run.show(GameScene::scene({}));
    run.step(0.5);
    run.pressBack();
    // Far longer than the opening scene needs. Neither this wait nor the tap that follows may get
    // past the dialog.
    run.step(20);
    run.tap({320, 800});
    run.tap("btn_resume_01.png");
    run.step();
    EXPECT_EQ(GameStateManager::getState(), StateId::prologe) << "it waits while the player takes a break";
    // The same kind of tap now works, since the dialog has gone.
    run.tap({320, 300});
    EXPECT_EQ(GameStateManager::getState(), StateId::entry);
    ASSERT_TRUE(run.reach(StateId::run));
    EXPECT_TRUE(Director::shared().allowsTouchesBeside());

    run.hub().addCoin(123);
    run.party().getLeader()->death();
    ASSERT_TRUE(run.reach(StateId::dead, 1));
    run.step();
    // The shaking stage jumps between 10 and -10. One frame of a thirtieth of a second must still
    // swap the sides, or the stage would seem to stand still.
    const float side = run.hub().getPositionX();
    EXPECT_EQ(std::abs(side), 10);
    run.hang(1 / 30.0);
    EXPECT_EQ(run.hub().getPositionX(), -side) << "the stage shakes on a slow phone, too";
    ASSERT_TRUE(run.reach(StateId::gameOver));    // unanswered offers time out
    EXPECT_EQ(run.hub().getPositionX(), 0);
    // Noted now, because the manager that holds the coins is gone by the time the result screen
    // appears.
    const int coins = run.hub().getCoinNum();
    run.pressBack();
    run.pressBack();
    // The back key is pressed before, during and after this wait, and the way to the results must
    // be the same as without it.
    ASSERT_TRUE(run.stepUntil([&] { return run.find<AtlasLoadingMenu>(); }, 3));
    run.pressBack();
    ASSERT_TRUE(run.stepUntil([&] { return run.find<ResultMenu>(); })) << "the back key does nothing here";
    EXPECT_GE(coins, 123);
    // A golden ticket doubles the gold: 123 coins add 246 to the player's total. More than 123 may
    // come in, as the party can pick up coins on the way.
    EXPECT_EQ(user.coin - gold, 2 * coins) << "a run on Golden Sushi";
    EXPECT_FALSE(gameObjectManager);
    EXPECT_FALSE(Director::shared().allowsTouchesBeside());
}

TEST(Run, ThePauseDialogStopsTheRunAndResumeContinuesIt) {
    WholeRun run;
    ASSERT_TRUE(run.run());
    run.pressBack();
    run.step();
    const float distance = run.hub().getDistance();
    run.leaveApp();
    run.returnToApp();
    run.step(1);
    // The back key has already opened the dialog. Leaving the app asks for a pause again, and a
    // second one would keep the run halted after a single "resume".
    EXPECT_EQ(run.hub().pauseCount, 1) << "one dialog at a time";
    EXPECT_EQ(run.hub().getDistance(), distance);
    run.tap("btn_resume_01.png");
    run.step(0.1);
    EXPECT_GT(run.hub().getDistance(), distance);

    run.party().getLeader()->death();
    ASSERT_TRUE(run.reach(StateId::dead, 1));
    // A pause on top of the fall, which has already halted part of the stage.
    run.pressBack();
    run.step(3);
    EXPECT_EQ(GameStateManager::getState(), StateId::dead) << "nothing goes on under the dialog";
    run.tap("btn_resume_01.png");
    // "Resume" must restore what the fall had left moving and no more: the party runs its
    // animation, while the shots stay halted.
    run.step();
    EXPECT_FALSE(run.party().isPaused()) << "the leader goes on falling";
    EXPECT_TRUE(run.hub().shotLayer->isPaused());
}

// The request that failed may be older than the run.
TEST(Run, PausesWhenAConnectionErrorAppears) {
    WholeRun run;
    ASSERT_TRUE(run.run());
    // Makes one profile request fail, so that the retry below succeeds.
    run.world().set(R"({"phone": {"failProfiles": 1}})");
    KirzoGKBUtil::loadProfiles({20001}, {});
    ASSERT_TRUE(run.stepUntil([&] { return run.shows("btn_retry_01.png"); }));
    const float distance = run.hub().getDistance();
    run.tap("btn_retry_01.png");
    // Answering the error must not start the run by itself. The player may not be ready, so the
    // pause dialog has to be answered too.
    run.step(1);
    EXPECT_EQ(run.hub().getDistance(), distance);
    run.tap("btn_resume_01.png");
    run.step(1);
    EXPECT_GT(run.hub().getDistance(), distance);
}

TEST(Run, ARelayToAnotherHeroWaitsWhileTheRunIsPaused) {
    WholeRun run;
    User::getInstance()->setCharacter(1, 0, 4);
    GameStartArgs args;
    args.kawarimi = true;
    ASSERT_TRUE(run.run(args));
    // Without a revival to offer, the relay comes first.
    run.hub().canRevive = false;
    run.party().getLeader()->death();
    ASSERT_TRUE(run.stepUntil([&] { return run.shows("btn_relay_01.png"); }));
    run.step(0.7);
    run.tap("btn_relay_01.png");
    // Long enough for the relay to have begun, so the pause catches the heroes in the middle of
    // changing places.
    run.step(0.3);
    run.pressBack();
    // Collects the x position of each node in the party, so that one comparison shows whether
    // anybody moved.
    const auto whereTheyAre = [&] {
        std::vector<float> places;
        for (const Ptr<Node>& runner : run.party().getChildren()) places.push_back(runner->getPositionX());
        return places;
    };
    const std::vector<float> halted = whereTheyAre();
    run.step(1);
    EXPECT_EQ(whereTheyAre(), halted);
    run.tap("btn_resume_01.png");
    EXPECT_TRUE(run.reach(StateId::run));
}

// Leaving the app ends the music, which starts again when the player goes on. During a break it plays on. If
// the leader falls in a boss fight, the fight's music plays on; after any other fall there is silence.
TEST(Run, TheRightMusicPlaysWhenThePlayerReturns) {
    constexpr const char *running = "KT_kirzobgm004.m4a", *special = "KT_kirzobgm007.m4a",
                         *fight = "KT_kirzobgm005.m4a";
    WholeRun run;
    // Returns the names of the music files that "resume" starts, joined together. An empty string
    // means that nothing was started, and two pieces at once would match no expected name. The
    // first takeSounds() throws away what was heard earlier.
    const auto goOn = [&] {
        run.step(0.3);
        run.takeSounds();
        run.tap("btn_resume_01.png");
        std::string music;
        for (const std::string& sound : run.takeSounds())
            if (sound.starts_with("KT_kirzobgm")) music += sound;
        return music;
    };
    const auto leaveAndGoOn = [&] {
        run.leaveApp();
        run.returnToApp();
        return goOn();
    };
    run.show(GameScene::scene({}));
    run.step(0.5);
    EXPECT_EQ(leaveAndGoOn(), running) << "in the opening scene";
    ASSERT_TRUE(run.reach(StateId::run));
    // A break without leaving the app: the music wasn't stopped, so it must not be started again.
    run.pressBack();
    EXPECT_EQ(goOn(), "");
    // The order matters, because silence is expected to depend on the state before it: after boss
    // the fight's music returns, after run there is nothing.
    const std::pair<BGM_State, const char*> cases[] = {{BGM_State::run, running},
                                                       {BGM_State::boss, fight},
                                                       {BGM_State::silence, fight},
                                                       {BGM_State::run, running},
                                                       {BGM_State::silence, ""}};
    for (const auto& [state, music] : cases) {
        run.hub().playSound_Bg(state);
        EXPECT_EQ(leaveAndGoOn(), music) << int(state);
    }
    GameStartArgs args;
    args.isBonusStage = true;
    args.limitTime = 30;
    ASSERT_TRUE(run.run(args));
    EXPECT_EQ(leaveAndGoOn(), special);
}

TEST(Run, ItemsAreUsedOneAfterAnother) {
    WholeRun run;
    User::getInstance()->setCharacter(0, 1, 1);    // he can fly
    GameStartArgs args;
    args.startDash = args.multiGold = true;
    ASSERT_TRUE(run.run(args));
    std::vector<std::string> names;
    // Watches which item names appear, and in which order, until a warp begins under the last of
    // them.
    run.stepUntil([&] {
        for (const char* name : {"j_name02.png", "j_name08.png", "j_name09.png"}) {
            // A name stays on screen for many frames, so it is noted once, when it differs from
            // the one before.
            if (!run.shows(name) || (!names.empty() && names.back() == name)) continue;
            EXPECT_FALSE(run.party().isWarp()) << name << " waits for the end of a warp";
            names.push_back(name);
        }
        return run.party().isWarp() && names.back() == "j_name02.png";
    });
    EXPECT_EQ(names, (std::vector<std::string>{"j_name08.png", "j_name09.png", "j_name02.png"}));
    EXPECT_EQ(run.hub().pauseCount, 0);

    // A refused item also lets the stage go on.
    run.party().warpEnd();
    run.party().getLeader()->death();
    ASSERT_TRUE(run.reach(StateId::dead, 1));
    run.hub().itemUseController->resume();
    // The fallen party already holds one pause, and the item adds its own. Once the item has been
    // refused, its pause must go and the other must stay.
    run.hub().itemUseController->setItemAnimation(SKILL_NAME::raygun);
    EXPECT_EQ(run.hub().pauseCount, 2);
    run.step(1.4);
    EXPECT_EQ(run.hub().pauseCount, 1);
}

TEST(Run, TheFrogCanBeCalledThreeTimes) {
    WholeRun run;
    ASSERT_TRUE(run.run());
    run.step(8);
    for (int left = 2; left >= 0; --left) {
        run.tap("btn_bomb_01.png");
        // The stock falls with the tap, before the frog has arrived: 2, 1, then 0.
        EXPECT_EQ(run.hub().raygunStock, left);
        EXPECT_TRUE(run.stepUntil([&] { return run.hub().raygun && run.hub().pauseCount == 0; }));
        // The frog has to leave before the next call, or the next round would find the old one
        // still there.
        EXPECT_TRUE(run.stepUntil([&] { return !run.hub().raygun; }));
    }
    // With none left, the call must not even begin to use an item, since that would pause the
    // stage for nothing.
    run.hub().fireRaygun();
    EXPECT_FALSE(run.hub().itemUseController->isUsing());
}

// If the player is called away with thumbs on the glass, those touches never end, but new ones must work.
TEST(Run, OneThumbSteersWhileTheOtherHoldsTheFrogButton) {
    WholeRun run;
    ASSERT_TRUE(run.run());
    // Presses, lets the leader settle, drags, and tells whether the leader moved. The finger is
    // not lifted again, which the checks below rely on.
    const auto steers = [&](int thumb) {
        run.fingerDown({320, 400}, thumb);
        run.step(0.5);    // the leader is still moving to the previous touch
        const float before = run.party().getLeaderPosition().x;
        // The target lies on the other side of the middle. A leader at 320 is sent to 440 and one
        // at 400 to 200, so there is room to move and the change can't be missed.
        run.fingerTo({before > 320 ? 200.0f : 440.0f, 400}, thumb);
        run.step(0.2);
        return run.party().getLeaderPosition().x != before;
    };
    const Point frog = run.find("btn_bomb_01.png")->convertToWorldSpace({30, 30});
    run.fingerDown(frog, 0);
    run.step();
    // The first thumb still holds the frog button, and it must not count as the one that steers.
    EXPECT_TRUE(steers(1));
    run.fingerUp({320, 600}, 0);    // off the button, so that it isn't pressed
    // Thumb 1 is still down and steers, so thumb 2 has to be ignored.
    EXPECT_FALSE(steers(2)) << "one at a time";
    run.leaveApp();
    run.returnToApp();
    run.tap("btn_resume_01.png");
    // Thumbs 1 and 2 were never lifted. Unless leaving the app forgets them, this one would be
    // refused as well.
    EXPECT_TRUE(steers(3));
}

TEST(Run, GetsFasterWithDistanceAndDuringADash) {
    WholeRun run;
    ASSERT_TRUE(run.run());
    const struct {
        int distance, speedFrom;
        float kmh;
    } cases[] = {{0, 0, 120},    {1999, 0, 120},    {2000, 0, 140},
                 {0, 3000, 140}, {823499, 0, 1664}, {900000, 0, 1664}};
    // The starting distance counts like metres already run: 0 from 3000 gives 140, as 2000 from 0
    // does. From 823499 on, the speed stays at 1664.
    for (const auto& [distance, speedFrom, kmh] : cases)
        EXPECT_EQ(DistanceManager::create(distance, speedFrom)->getNowMoveSpeed(), kmh) << distance;

    // Ends any warp or item first, so that the distance measured below belongs to the one dash
    // that the experience sets off.
    run.stepUntil([&] { return !run.party().isWarp() && run.hub().pauseCount == 0; });
    const DistanceManager& course = *run.hub().distanceManager;
    const float from = course.getDistance();
    run.party().addExp(8);
    ASSERT_TRUE(run.stepUntil([&] { return run.party().isWarp(); }, 1));
    float fastest = 0;
    run.stepUntil([&] {
        // Keeps the highest rate seen, because the speed need not be at its peak when the warp
        // ends.
        fastest = std::max(fastest, course.getPlayerMoveSpeedRate());
        return !run.party().isWarp();
    });
    EXPECT_EQ(fastest, 3);
    EXPECT_EQ(course.getPlayerMoveSpeedRate(), 1);
    // The dash covers 300 metres. The five to spare allow for the steps around its beginning and
    // end.
    EXPECT_NEAR(course.getDistance() - from, 300, 5);
}

// A fallen party runs on for a tenth of its distance, even if that was very short.
TEST(Run, ALastSpurtAddsATenthOfTheDistance) {
    for (const float way : {20, 400}) {
        WholeRun run;
        ASSERT_TRUE(run.run());
        // The distance is taken outside a warp, as a party in a dash would already be much further
        // on.
        run.stepUntil([&] { return run.hub().getDistance() > way && !run.party().isWarp(); }, 60);
        run.hub().addScore(100'000'000, {});    // worth an offer
        run.party().getLeader()->death();
        ASSERT_TRUE(run.reach(StateId::continueOffer));
        const float fallen = run.hub().getDistance();
        // Declines whatever is offered earlier until the last spurt comes up.
        while (!run.shows("btn_last_spurt_01.png")) {
            run.tap("btn_close_xs_01.png");
            run.step(0.1);
        }
        run.step(0.7);
        run.tap("btn_last_spurt_01.png");
        ASSERT_TRUE(run.reach(StateId::gameOver));
        // A fall at 400 metres should end near 440, and one at 20 near 22. The 4 metres to spare
        // cover the frames at both ends.
        EXPECT_NEAR(run.hub().getDistance(), fallen * 1.1, 4) << way;
    }
}

TEST(Run, DoesntOfferItemsWithoutAPrice) {
    WholeRun run;
    User& user = *User::getInstance();
    run.world().set(R"({"player": {"tickets": 0}})");
    user.firstLogin = true;
    user.ticketCnt = user.continueItemCnt = 0;
    // An empty list, so no item has a price. With no tickets or stock either, nothing is left that
    // could be offered.
    user.setItemInfo(Array::create());
    // Stops at an offer as well as at the wanted state. An offer makes it return false, which
    // fails the test.
    const auto reach = [&](StateId state) {
        run.stepUntil(
            [&] { return GameStateManager::getState() == state || run.shows("btn_close_xs_01.png"); });
        return GameStateManager::getState() == state;
    };
    run.show(GameScene::scene({}));
    ASSERT_TRUE(reach(StateId::run));
    run.hub().addScore(100'000'000, {});    // worth an offer
    run.party().getLeader()->death();
    EXPECT_TRUE(reach(StateId::gameOver));
}

// On a tall phone, the store reaches down past the stage. On a wide one, nothing of it stays at the sides.
TEST_P(AnyDisplay, TheGemStoreOpensFromAnOfferAndLeadsBack) {
    WholeRun run(GetParam());
    // Without gems, taking the offer leads to the question whether to buy some.
    User::getInstance()->gem = 0;
    User::getInstance()->firstLogin = true;
    run.show(GameScene::scene({}));
    const auto offers = [&] { return run.shows("btn_gold_rush_01.png"); };
    ASSERT_TRUE(run.stepUntil(offers));
    // Counted before the store opens, to show at the end that it left nothing behind on the
    // screen.
    const int layers = run.screen()->getChildrenCount();
    run.step(0.7);
    run.tap("btn_gold_rush_01.png");
    run.step(0.3);
    run.tap("btn_buy_gem_01.png");
    run.step(0.3);
    ASSERT_TRUE(run.find<GemMenu>());
    // The store has to start at the left edge of the stage, not of the display. On a wide screen
    // these differ by the margin.
    EXPECT_EQ(run.find<GemMenu>()->convertToWorldSpace({}), Point(float(displayHorizontalMargin), 0));
    EXPECT_FALSE(offers());

    // Noted while the button can be seen, since the balance is about to cover it.
    const Point pack = run.find("btn_list_buy_01.png")->convertToWorldSpace({20, 20});
    run.tap("btn_gem_balance_01.png");
    run.step(0.3);
    run.tap(pack);    // it is under the balance
    run.step(0.5);
    // A dialog here would mean that the tap went through the balance and chose a pack.
    EXPECT_FALSE(run.find<ZTDialog>());
    // The first tap closes the balance and the second one the store.
    run.tap("btn_close_s_01.png");
    run.step(0.3);
    run.tap("btn_close_s_01.png");
    run.step(0.3);
    EXPECT_FALSE(run.find<GemMenu>());
    EXPECT_TRUE(offers());
    EXPECT_EQ(run.screen()->getChildrenCount(), layers);
}

// One display is taller in proportion than the other, 640 by 1386 against 768 by 1024, so the
// store is tried with room to spare below and at the sides.
INSTANTIATE_TEST_SUITE_P(Run, AnyDisplay,
                         testing::Values(Start{.width = 640, .height = 1386},
                                         Start{.width = 768, .height = 1024}),
                         [](const auto& test) {
                             // The size becomes part of the test's name, as in 640x1386.
                             return format("%dx%d", test.param.width, test.param.height);
                         });

// Offers under the pause dialog can't be taken, declined or run out. Whatever is above it still works.
TEST(Run, AnOfferWaitsWhileTheRunIsPaused) {
    WholeRun run;
    User::getInstance()->gem = 0;
    User::getInstance()->firstLogin = true;
    run.show(GameScene::scene({}));
    const auto offers = [&] { return run.shows("btn_gold_rush_01.png"); };
    ASSERT_TRUE(run.stepUntil(offers));
    run.step(0.7);
    // The press begins before the pause and ends under the dialog, so it must not count as a tap
    // on the offer.
    run.fingerDown({324, 174});    // on the offer
    run.pressBack();
    run.fingerUp({324, 174});
    run.tap("btn_gold_rush_01.png");
    run.tap("btn_close_xs_01.png");
    EXPECT_FALSE(run.shows("btn_buy_gem_01.png"));
    run.tap("btn_resume_01.png");
    ASSERT_TRUE(offers());

    run.step(0.7);
    run.tap("btn_gold_rush_01.png");
    run.pressBack();
    // The button lies under the dialog, so the tap must reach the slider and not open the store.
    run.tap("btn_buy_gem_01.png");    // it is under a volume slider
    EXPECT_FALSE(run.find<GemMenu>());
    const float volume = SoundManager::sharedInstance()->getSeVolume();
    // Dragging to the left turns the volume down, which shows that the dialog still takes touches
    // itself.
    run.drag({520, 370}, {440, 370});
    EXPECT_LT(SoundManager::sharedInstance()->getSeVolume(), volume);
    run.tap("btn_resume_01.png");

    // The question about gems has waited under the dialog and works again after it.
    run.tap("btn_buy_gem_01.png");
    run.step(0.3);
    run.leaveApp();
    run.returnToApp();
    // Leaving the app paused the run although the store was open. The store must still close while
    // the run stays halted.
    ASSERT_TRUE(run.find<GamePauseDialog>());
    run.tap("btn_close_s_01.png");
    run.step(0.3);
    EXPECT_FALSE(run.find<GemMenu>());
    // The pause dialog is already open, so here the back key asks whether to leave the game.
    run.pressBack();
    run.tap("btn_no_01.png");    // the app stays open
    run.step();
    EXPECT_FALSE(run.find<ZTDialog>());
    run.tap("btn_resume_01.png");
    run.step();
    EXPECT_FALSE(run.find<GamePauseDialog>());
    EXPECT_TRUE(offers());
}

// An offer may appear under a thumb that is steering, or still tapping on the last offer or on "resume".
TEST(Run, ItemsCantBeBoughtByAccident) {
    // The point buyAndResume lies on both the offer and the "resume" button, so a double tap there
    // hits first one and then the other.
    constexpr Point buy{324, 174}, buyAndResume{324, 220}, close{578, 730};
    WholeRun run;
    User::getInstance()->firstLogin = true;
    run.show(GameScene::scene({}));
    ASSERT_TRUE(run.stepUntil([&] { return run.shows("btn_gold_rush_01.png"); }));
    run.fingerDown(buy);
    run.step(1);
    run.fingerUp(buy);
    run.step();
    ASSERT_EQ(run.hub().tally.multiGoldCount, 0) << "the finger was already down when it appeared";
    run.pressBack();
    // The first tap resumes the run. The second reaches the offer as soon as it is uncovered, too
    // early to count.
    for (int taps = 0; taps < 2; ++taps) run.tap(buyAndResume);
    ASSERT_EQ(run.hub().tally.multiGoldCount, 0);
    run.step(0.7);
    // The first tap buys, and the second falls on the offer that follows. The count must be 1, and
    // the next offer must still be open.
    for (int taps = 0; taps < 2; ++taps) run.tap(buy);
    EXPECT_EQ(run.hub().tally.multiGoldCount, 1);
    ASSERT_TRUE(run.shows("btn_start_dash_sushi_01.png"));
    run.step(0.7);
    // Two fingers press both buttons. The one on "close" is lifted first and settles the matter,
    // so the dash must not be used as well.
    run.fingerDown(close, 0);
    run.fingerDown(buy, 1);
    run.step();
    run.fingerUp(close, 0);
    run.fingerUp(buy, 1);
    ASSERT_TRUE(run.reach(StateId::run));
    EXPECT_EQ(run.hub().tally.sushiDashCount, 0);

    run.hub().addScore(100'000'000, {});    // worth an offer
    run.party().getLeader()->death();
    ASSERT_TRUE(run.reach(StateId::continueOffer));
    // Each swipe starts on the button but moves 60 to the side, so it is steering and not a tap.
    for (int swipes = 0; swipes < 3; ++swipes) run.drag(buy, buy + Point{60, 0}, 0.1);
    EXPECT_TRUE(run.shows("btn_close_xs_01.png")) << "the player is still steering";
    run.step(0.7);
    run.tap(buy);
    // After a quiet 0.7 seconds, an ordinary tap is accepted again.
    EXPECT_FALSE(run.shows("btn_close_xs_01.png"));
}

TEST(Run, GoldRushIsOfferedInTheFirstRunOfTheDayAndStartDashFromLevelFive) {
    const struct {
        int level;
        bool isFirstToday;
        const char* offer;
    } cases[] = {
        {4, false, ""}, {4, true, "btn_gold_rush_01.png"}, {5, false, "btn_start_dash_sushi_01.png"}};
    WholeRun run;
    for (const auto& [level, isFirstToday, offer] : cases) {
        User::getInstance()->level = level;
        User::getInstance()->firstLogin = isFirstToday;
        run.show(GameScene::scene({}));
        std::string seen;
        // Ends at the first offer or when the run starts. An empty string then means that nothing
        // was offered.
        run.stepUntil([&] {
            for (const char* button : {"btn_gold_rush_01.png", "btn_start_dash_sushi_01.png"})
                if (run.shows(button)) seen = button;
            return !seen.empty() || GameStateManager::getState() == StateId::run;
        });
        EXPECT_EQ(seen, offer) << "level " << level;
        run.step(0.5);
        // Half a second later, the run must have begun if there was no offer, and must still be
        // waiting if there was one.
        EXPECT_EQ(GameStateManager::getState() == StateId::run, seen.empty())
            << "the run waits for an answer";
    }
}

// An item brought along is spent when the run begins. Offers for gems only appear if they may bring a record.
TEST(Run, OffersARelayOrLastSpurtThatThePlayerBroughtAlongEvenAfterAShortRun) {
    for (const bool isTaken : {false, true}) {
        WholeRun run;
        // Without gems, the offers can only be taken with items that were brought along.
        User::getInstance()->gem = 0;
        GameStartArgs args;
        args.kawarimi = args.lastSpurt = isTaken;
        ASSERT_TRUE(run.run(args));
        run.hub().canRevive = false;
        run.party().getLeader()->death();
        std::vector<std::string> offers;
        // Nobody answers the relay, so it has to run out before the last spurt can follow. Without
        // items, the run ends with an empty list.
        ASSERT_TRUE(run.stepUntil([&] {
            for (const char* button : {"btn_relay_01.png", "btn_last_spurt_01.png"})
                if (run.shows(button) && (offers.empty() || offers.back() != button))
                    offers.push_back(button);
            return offers.size() == 2 || GameStateManager::getState() == StateId::gameOver;
        }));
        EXPECT_EQ(offers.size(), isTaken ? 2 : 0);
        if (!isTaken) continue;
        // The run was far too short for a record, so the offer must not promise one.
        EXPECT_FALSE(run.shows("logo_recommend_high_score_01.png"));
        run.step(0.7);
        run.tap("btn_last_spurt_01.png");
        ASSERT_TRUE(run.reach(StateId::lastRun, 1));
        // The item had been paid for already, so taking the offer costs no gems.
        EXPECT_EQ(run.hub().calcUseGem(), 0);
    }
}

// One tape with the player's name marks the old record. The player's row in the friends' ranking gets no
// second tape.
TEST(Run, ANewRecordIsCelebrated) {
    constexpr const char* banner = "logo_new_record_s_01.png";
    WholeRun run;
    g_d_ImmortalityFlg = true;
    ASSERT_TRUE(run.run());
    const double record = run.hub().distanceManager->getRecord();
    ASSERT_GT(record, 1000);
    // With a record of 5000 this gives 4500, and the second that follows adds too little to reach
    // it. The next 500 points must then bring the banner.
    run.hub().addScore(int(record) - 500, {});
    run.step(1);
    EXPECT_FALSE(run.shows(banner));
    run.hub().addScore(500, {});
    EXPECT_TRUE(run.stepUntil([&] { return run.shows(banner); }, 2));
    const std::string name = User::getInstance()->getNickname();
    // Counts the nodes whose text is the player's name. Two would mean that the ranking had added
    // a tape of its own.
    EXPECT_EQ(std::ranges::count(nodesBelow(run.screen()), name, Game::lookOf), 1);
}

// The game stayed open while one week ended and the next began.
TEST(Run, LastWeeksBestScoreNoLongerCounts) {
    WholeRun run({.preset = "starter"});
    const User& user = *User::getInstance();
    ASSERT_GT(user.getWeekScore(), 1000);
    // Moves the clock to the moment of the weekly reset, while the user's data still holds the old
    // score.
    run.world().clock().set(user.rankingResetTime);
    ASSERT_TRUE(run.run());
    // -1 stands for no record, so even a short run must be celebrated on the result screen.
    EXPECT_EQ(run.hub().distanceManager->getRecord(), -1);
    run.party().getLeader()->death();
    // Looks for the celebration and closes whatever dialog stands in its way, so it can be called
    // on each step.
    const auto isCelebrated = [&] {
        if (run.find("logo_new_record_01.png")) return true;
        if (run.shows("btn_close_01.png")) run.tap("btn_close_01.png");    // a new day's presents
        return false;
    };
    EXPECT_TRUE(run.stepUntil(isCelebrated, 60));
}

// Its tape appears at once, so nobody could read the sign.
TEST(Run, TheFirstMilestoneHasNoSign) {
    WholeRun run;
    ASSERT_TRUE(run.run());
    // This is the first arrow to appear at all. If the first milestone had one, it would be seen
    // before 100 metres.
    ASSERT_TRUE(run.stepUntil([&] { return run.shows("ico_arrow_tpoint_01.png"); }));
    EXPECT_GE(run.hub().getDistance(), 100);
}

// The tapes would cover the name, so they disappear. They must always come back.
TEST(Run, RivalsTapesAreHiddenWhileAnItemsNameIsShown) {
    WholeRun run;
    g_d_ImmortalityFlg = true;
    ASSERT_TRUE(run.run());
    // A score equal to the record takes the party up to where rivals' tapes are seen.
    run.hub().addScore(int(run.hub().distanceManager->getRecord()), {});
    ASSERT_TRUE(run.stepUntil([&] { return run.shows(rivalPlate); }));
    const auto useItem = [&] { run.hub().itemUseController->setItemAnimation(SKILL_NAME::multiGold); };
    // Four ways in which the pause for an item's name can end. They share one run, so a tape that
    // failed to return would also spoil the next way.
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"the name has gone", useItem},
        {"the frog has come", [&] { run.hub().fireRaygun(); }},
        {"it is called off",
         [&] {
             useItem();
             run.step(0.5);
             EXPECT_FALSE(run.shows(rivalPlate));
             // Called off half a second in, while the tapes are hidden, so the normal end that
             // would bring them back never comes.
             run.hub().itemUseController->cansel();
         }},
        {"after a break",
         [&] {
             useItem();
             // The break begins while the name is showing. Two pauses then overlap, and the tapes
             // must wait for the end of both.
             run.pressBack();
             run.step(2);
             run.tap("btn_resume_01.png");
         }},
    };
    for (const auto& [way, use] : ways) {
        use();
        // Checks each frame until the last pause is over, since a tape that flashes up for one
        // frame would already cover the name.
        for (; run.hub().pauseCount > 0; run.step()) ASSERT_FALSE(run.shows(rivalPlate)) << way;
        run.step(0.1);
        EXPECT_TRUE(run.shows(rivalPlate)) << way;
    }
}

// Starts from the preparation screen, so that the server knows about the run.
TEST(Run, GemsBoughtAfterThePartyHasFallenCanPayForALastSpurt) {
    WholeRun run;
    // No gems and no items, so the last spurt can be paid for only with what is bought during the
    // run.
    run.world().set(R"({"player": {"gems": {"free": 0, "paid": 0}, "bonusStages": {"1": 0},
                                   "items": {"lastRun": 0, "startDash": 0, "goldRush": 0}}})");
    run.show(TitleMenu::scene());
    ASSERT_TRUE(run.stepUntil([&] { return run.find<MainMenu>(); }));
    run.show(ShopMenu::scene());
    run.tap("btn_start_true_01.png");
    ASSERT_TRUE(run.reach(StateId::run));
    run.stepUntil([&] { return run.hub().getDistance() > 20; });
    run.hub().addScore(20'000, {});    // worth an offer
    // Together with the next line, this leaves the last spurt as the first offer after the fall.
    run.hub().canRevive = false;
    run.hub().changeLeaderOffered = true;
    run.party().getLeader()->death();
    ASSERT_TRUE(run.stepUntil([&] { return run.shows("btn_last_spurt_01.png"); }));
    run.step(0.7);
    run.tap("btn_last_spurt_01.png");
    // Longer than the five seconds an offer lasts. While the question about gems is open, the
    // offer must neither run out nor be taken.
    run.step(8);
    EXPECT_EQ(run.hub().tally.lastRunCount, 0);
    run.tap("btn_buy_gem_01.png");
    run.step(0.3);
    run.tap(Point{442, 640});    // the first pack
    run.step(0.5);
    run.tap("btn_buy_gem_01.png");
    run.step(2);
    const User& user = *User::getInstance();
    const int64_t bought = user.gem;
    EXPECT_GT(bought, 0);
    run.tap("btn_close_s_01.png");
    // Four of the five seconds. This works only if the time started again when the store closed.
    run.step(4);    // the player has five seconds again
    run.tap("btn_last_spurt_01.png");
    ASSERT_TRUE(run.reach(StateId::gameOver));
    ASSERT_TRUE(run.stepUntil([&] { return run.find<ResultMenu>(); }));
    run.step(3);
    // The gems bought pay for this one item and nothing else.
    EXPECT_EQ(user.gem, bought - user.getItemGemCost(6));
    EXPECT_EQ(run.differences(), "");
}

TEST(Run, ASpecialStageLastsUntilTimeIsUp) {
    WholeRun run;
    // Throws away earlier sounds, so that the ordinary music would be noticed if this run started
    // it.
    run.takeSounds();
    GameStartArgs args;
    args.isBonusStage = true;
    args.limitTime = 3;
    run.show(GameScene::scene(args));
    ASSERT_TRUE(run.reach(StateId::run));
    const std::vector<std::string> sounds = run.takeSounds();
    EXPECT_EQ(std::ranges::count(sounds, "KT_kirzobgm004.m4a"), 0) << "it has music of its own";
    run.step(2.5);
    // Enough points to bring a rival's tape into view, so that there is something to hide when
    // time is up.
    run.hub().addBonusScore(int(run.hub().distanceManager->getRecord()), false);
    // 2.9 of the 3 seconds have passed and the run must still be on. The end must then come within
    // another half second.
    run.step(0.4);
    EXPECT_EQ(GameStateManager::getState(), StateId::run);
    const char* const points = "socre_bonus_bg_01.png";
    EXPECT_TRUE(run.shows(rivalPlate) && run.shows(points));
    ASSERT_TRUE(run.reach(StateId::timeOut, 0.5));
    EXPECT_FALSE(run.shows(rivalPlate) || run.shows(points)) << "only the words are seen";
    // Running out of time leads to the same offer as a fall.
    ASSERT_TRUE(run.stepUntil([&] { return run.shows("btn_last_spurt_01.png"); }, 2));
    run.step(0.7);
    run.tap("btn_last_spurt_01.png");
    ASSERT_TRUE(run.reach(StateId::gameOver));
    ASSERT_TRUE(run.stepUntil([&] { return run.find<ResultMenu>(); }));
}

// If the leader falls before time is up, the seconds no longer count.
TEST(Run, ASpecialStageShowsNoCountdownDuringALastSpurt) {
    constexpr const char* countdown = "bns_cd00.png";
    WholeRun run;
    GameStartArgs args;
    args.isBonusStage = args.lastSpurt = true;
    args.limitTime = 10;
    ASSERT_TRUE(run.run(args));
    // The countdown has to be seen first, or its absence at the end would prove nothing.
    run.step(1);
    EXPECT_TRUE(run.shows(countdown));
    run.hub().canRevive = false;
    run.party().getLeader()->death();
    ASSERT_TRUE(run.stepUntil([&] { return run.shows("btn_last_spurt_01.png"); }));
    run.step(0.7);
    run.tap("btn_last_spurt_01.png");
    // Reached well before the ten seconds are over, so the countdown would still have something to
    // show.
    ASSERT_TRUE(run.reach(StateId::lastRun, 1));
    EXPECT_FALSE(run.shows(countdown));
}

TEST(Run, BeginsWithATutorialForANewPlayer) {
    WholeRun run;
    User::getInstance()->level = 1;
    // Marks the player as new, which brings up the tutorial before the run.
    User::getInstance()->setNotFirstPlayFlg(false);
    run.show(GameScene::scene({}));
    ASSERT_TRUE(run.reach(StateId::tutorial));
    run.step(0.2);
    EXPECT_FALSE(run.shows("btn_tutorial_end_01.png")) << "a new player can't skip it";
    run.tap({320, 500});
    EXPECT_TRUE(run.shows("arrow_swipe_01.png")) << "the first page waits for its button";
    run.tap("btn_tutorial_next_01.png");
    // Goes forward and back again, so the first page is tested a second time with its frog button.
    run.tap("btn_tutorial_back_01.png");
    EXPECT_TRUE(run.shows("arrow_swipe_01.png"));
    run.step(0.3);    // the frog was under the last button
    run.tap("btn_bomb_01.png");
    run.step(0.5);
    EXPECT_TRUE(run.shows("j_name03.png")) << "the player can try out the frog";
    run.tap("btn_tutorial_next_01.png");
    // The button led to the second page. Four taps anywhere lead from there to the sixth, which
    // has the start button.
    for (int page = 2; page < 6; ++page) run.tap({320, 500});
    EXPECT_TRUE(run.shows("btn_tutorial_start_01.png"));
    run.tap("btn_tutorial_start_01.png");
    ASSERT_TRUE(run.reach(StateId::run, 1));
    run.step(0.5);
    EXPECT_EQ(run.hub().pauseCount, 0);
    // The frog tried out in the tutorial must not be missing from the three in the run.
    EXPECT_EQ(run.hub().raygunStock, 3);
    EXPECT_FALSE(run.find<GameTutorialManager>());
}

TEST(Land, AllSixLandscapesAppearBeforeAnyRepeats) {
    Stage stage;
    // The order of the landscapes is drawn by lot, so one draw could be right by chance.
    for (int run = 0; run < 50; ++run) {
        NormalStageSet::lotteryBGType();
        auto land = NormalStageSet::create(false);
        const int first = land->bgNumber;
        std::set<int> seen;
        for (int boss = 0; boss < 6; ++boss) {
            seen.insert(land->bgNumber);
            land->changeBG();
        }
        // Six landscapes noted and six different ones mean no repeat. The sixth change must then
        // lead back to the first.
        EXPECT_EQ(seen.size(), 6);
        EXPECT_EQ(land->bgNumber, first);
    }
}

TEST(Land, CoversTheCourseWithoutAGap) {
    Stage stage;
    auto land = NormalStageSet::create(true);
    for (int frame = 0; frame < 2000; ++frame) {
        // Changes the landscape at frames 499, 999, 1499 and 1999, since a gap could open where
        // the old pictures meet the new.
        if (frame % 500 == 499) land->changeBG();
        // The frames last from 0 to 0.12 seconds in turn, so the pictures move by nothing, a
        // little or a lot at a time.
        land->update(frame % 7 * 0.02f);
        std::vector<std::pair<float, float>> pictures;
        for (const Ptr<Node>& picture : land->mainScroll->getChildren())
            pictures.emplace_back(picture->getPositionY(),
                                  picture->getPositionY() + picture->getContentSize().height);
        // Sorted by the lower edge, the pictures can be joined in one pass from the bottom up.
        std::sort(pictures.begin(), pictures.end());
        // The height covered without a gap so far. Pictures from 0 to 500 and 500 to 1000 raise it
        // to 500 and then 1000. If the second began at 501, it would stay at 500 and the check
        // would fail.
        float covered = 0;
        for (const auto& [bottom, top] : pictures)
            if (bottom <= covered + 0.1f) covered = std::max(covered, top);
        ASSERT_GE(covered, 960) << "frame " << frame;
    }
}
