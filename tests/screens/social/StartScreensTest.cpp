// What the player sees before the home screen on some days.
#include "game/phone/Display.h"
#include "game/screens/buddy/TutorialBuddySelectMenu.h"
#include "game/screens/social/LastRankingMenu.h"
#include "game/screens/social/LastWorldRankingMenu.h"
#include "game/screens/social/WorldClassUpDialog.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/ui/ZTDialog.h"
#include "rules/Buddies.h"
#include "tests/screens/social/SocialGame.h"

using namespace kirzo;

TEST(FirstCompanion, JoinsThePartyOnceChosen) {
    SocialGame game(R"({"player": {"level": 3}})", {.preset = "new"});
    game.show(TutorialBuddySelectMenu::scene());
    // This tap must have no effect, since the introduction is still open. The same tap works after
    // the introduction's button has been pressed.
    game.tap("btn_list_select_01.png");
    game.step(0.2);
    EXPECT_FALSE(game.shows("btn_yes_01.png")) << "the player must read the introduction first";
    game.tap("btn_tutorial_start_01.png");
    game.step(0.2);
    game.tap("btn_list_select_01.png");
    game.step(0.2);
    // Declining must lead back to the cards, so that another companion can still be chosen.
    game.tap("btn_no_01.png");
    game.step(0.2);
    // The cards are centred in the height, so half of what exceeds 960 is added: y is 116 on a
    // screen 960 high and 204 on one 1136 high.
    game.tap(Point{516, float(winHeight - 960) / 2 + 116});    // the lowest card: thunder
    game.step(0.2);
    game.tap("btn_yes_01.png");
    game.step(1);

    EXPECT_TRUE(game.find<MainMenu>());
    EXPECT_EQ(game.requests("tutorialBuddySelect").size(), 1);
    ASSERT_TRUE(game.user().getActiveBuddy(0));
    EXPECT_EQ(game.user().getActiveBuddy(0)->attr, THUNDER);
    EXPECT_EQ(game.user().menuTutorialStep, MenuTour::party);
    EXPECT_EQ(game.differences(), "");
}

TEST(LastWeeksRanking, ShowsThePlayersRewardBeforeTheList) {
    SocialGame game(R"({"player": {"scores": {"lastWeek": 150000}}})");
    game.world().change([](backend::Ledger& ledger) {
        // Raises the score of the friend who already leads. 3e9 doesn't fit into a 32-bit int, so
        // the list has to show the largest int, 2147483647, instead of a wrapped, negative number.
        std::ranges::max_element(ledger.friends, {}, &backend::Person::lastWeek)->lastWeek = 3e9;
    });
    game.show(LastRankingMenu::scene());
    game.step(1);
    EXPECT_EQ(game.requests("rankingPresent").size(), 1);
    // This picture belongs to the list, so its absence shows that the list is still waiting behind
    // the reward.
    EXPECT_FALSE(game.shows("ico_deco_01.png")) << "first the reward";
    game.tap("btn_close_01.png");
    game.step(0.5);
    EXPECT_TRUE(game.shows("ico_deco_01.png"));
    EXPECT_TRUE(game.shows("list_rank_bg_s_02.png"));
    EXPECT_TRUE(game.shows("2147483647")) << "the highest possible score";
    EXPECT_EQ(game.differences(), "");
    game.tap("btn_close_l_01.png");
    game.step(0.5);
    EXPECT_TRUE(game.find<MainMenu>());
}

TEST(LastWeeksRanking, ShowsARewardThatArrivesAfterThePlayerHasClosedTheList) {
    SocialGame game(R"({"player": {"scores": {"lastWeek": 150000}}})");
    // The answer takes 3 seconds. The player is home after little more than one, so the reward has
    // to outlive the screen that asked for it.
    game.world().fault({.name = "rankingPresent", .delay = 3});
    Director::shared().replaceScene(LastRankingMenu::scene());
    game.fingerDown({324, 92});    // on "close", before the platform has answered
    // A frame passes between pressing and lifting the finger, so that the button sees both.
    game.step(0.1);
    game.fingerUp({324, 92});
    game.step(1);
    ASSERT_TRUE(game.find<MainMenu>());
    ASSERT_TRUE(game.stepUntil([&] { return game.find<ZTDialog>(); }, 5));
    game.tap("btn_close_01.png");
    game.step(0.5);
    EXPECT_FALSE(game.find<ZTDialog>());
    EXPECT_EQ(game.differences(), "");
}

TEST(LastWeeksRanking, PausesARunToShowTheReward) {
    SocialGame game(R"({"player": {"scores": {"lastWeek": 150000}}})");
    // The answer comes after 2 seconds, when the run has already replaced the ranking that sent
    // the request. The dialog then appears over the stage, and the run must stand still behind it.
    game.world().fault({.name = "rankingPresent", .delay = 2});
    game.show(LastRankingMenu::scene());
    game.step(0.5);
    game.show(GameScene::scene({}));
    ASSERT_TRUE(game.stepUntil([&] { return game.find<ZTDialog>(); }, 5));
    EXPECT_FALSE(gameObjectManager->isRunning);
}

TEST(LastWeeksRanking, RequestsNoRewardIfThePlayerDidntPlay) {
    SocialGame game(R"({"player": {"scores": {"lastWeek": 0}}})");
    game.show(LastRankingMenu::scene());
    game.step(1);
    // Without a score there is no reward to wait for, so the list is visible at once.
    EXPECT_TRUE(game.requests("rankingPresent").empty());
    EXPECT_TRUE(game.shows("ico_deco_01.png"));
}

TEST(LastWeeksWorldBattle, ShowsThePlayersNewClassAndRewardsOnce) {
    SocialGame game;
    WorldRankingLastWeekData& period = *game.user().getWorldRankingLastWeekData();
    // `period` refers to the user's data, which must be filled in before the scene is created. A
    // rise from class 3 to class 4 makes the dialog show the picture of class 4.
    period.rank = period.classUpDownType = 1;
    period.beforeClassId = 3;
    period.afterClassId = 4;
    period.rankingList = {{.sno = "7", .name = "Other", .rank = 2, .leaderId = 77},
                          {.sno = game.user().memberNo, .name = "Kirzo", .rank = 1}};
    period.presentDtoList = {{.presentType = 1, .presentNum = 500}};
    game.show(LastWorldRankingMenu::scene());
    game.step(0.5);
    ASSERT_TRUE(game.find<WorldClassUpDialog>());
    EXPECT_TRUE(game.shows("ico_player_class_04.png"));
    // The order is fixed: first the new class, then the reward, and last the list with its own,
    // larger button.
    game.tap("btn_close_01.png");
    game.step(0.5);
    EXPECT_FALSE(game.find<WorldClassUpDialog>());
    game.tap("btn_close_01.png");
    game.step(0.5);
    game.tap("btn_close_l_01.png");
    game.step(0.5);
    EXPECT_TRUE(game.find<MainMenu>());
    // A rank of 0 means that there is nothing left to show, which keeps the dialogs from coming
    // back.
    EXPECT_EQ(game.user().getWorldRankingLastWeekData()->rank, 0);
}

TEST(LastWeeksWorldBattle, CanBeClosedWhileTheListIsScrolling) {
    SocialGame game;
    const WorldRankingData row{.sno = "7", .name = "Other", .rank = 4};
    // A hundred equal rows make the list long enough to keep scrolling after the finger has left
    // it.
    game.user().getWorldRankingLastWeekData()->rankingList.assign(100, row);
    game.show(LastWorldRankingMenu::scene());
    game.step(0.5);
    game.drag({320, 210}, {320, 870}, 0.05);    // so fast that every frame brings another row
    // No time passes between the drag and this tap, so the list is still moving when its screen is
    // closed and its cells go away.
    game.tap("btn_close_l_01.png");
    game.step(0.5);
    EXPECT_TRUE(game.find<MainMenu>());
}
