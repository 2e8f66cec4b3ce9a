// The tools with which developers look into a run.
#include "game/debug/AnotherWorld.h"
#include "game/debug/DebugMenu.h"
#include "game/debug/GameDebugController.h"
#include "game/debug/HelloWorld.h"
#include "game/debug/ParticleTestScene.h"
#include "game/debug/TestResult.h"
#include "game/screens/buddy/WorldWarProfileMenu.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/party/RegularBuddyCluster.h"
#include "game/ui/ZTDialog.h"
#include "tests/stage/Stage.h"
#include "tests/support/LoggedIn.h"

using namespace kirzo;

namespace {

// Taps the words in the given order and lets 0.3 seconds pass after each, so that a word may name
// something that the tap before it brought up.
void tapAll(Stage& stage, std::initializer_list<const char*> words) {
    for (const char* word : words) {
        stage.tap(word);
        stage.step(0.3);
    }
}

}

TEST(DebugTools, CanChangeSwitchesAndCompanionsDuringARun) {
    Stage stage;
    ASSERT_TRUE(stage.run());
    auto tools = GameDebugController::create();
    stage.screen()->addChild(tools, 1000);

    // Both panels are asked for in a row. "[ OK ]" belongs to the second one, as the taps further
    // down show, so its absence means that the open first panel kept the second from opening.
    tools->debug_config();
    tools->debug_buddyOrganize();    // only one at a time
    EXPECT_FALSE(stage.shows("[ OK ]"));
    // The label contains the state of the switch, so this tap finds it only while it is off. That
    // single tap has to set both flags below.
    tapAll(stage, {"NOT DEAD  [ OFF ]", "next→", "next→", "ITEM_STOP", "PRISON"});
    EXPECT_TRUE(g_d_ImmortalityFlg && g_d_BuddyImmortalityFlg);
    EXPECT_TRUE(stage.shows("SAYURI"));
    EXPECT_EQ(g_d_no_gItem, 33);
    // The panel must be closed before the next one is asked for, since an open one blocks it.
    tapAll(stage, {"End_Config"});
    EXPECT_FALSE(tools->isOpen());

    tools->debug_buddyOrganize();
    // The place is chosen by its position on the screen, and "Fire" then applies to it. It has to
    // end up as index 4, the fifth entry of the party.
    stage.tap({320, 775});    // the last place
    tapAll(stage, {"Fire", "[ OK ]"});
    const auto& party = gameObjectManager->playerController->getRegularParty()->getBuddys();
    // The cast gives null if the entry isn't a Buddy. The assertion then ends the test before the
    // attribute is read.
    const auto* buddy = dynamic_cast<Buddy*>(party[4].get());
    ASSERT_TRUE(buddy);
    EXPECT_EQ(buddy->attribute, FIRE);
    // The run goes on for a second with the changed party, which must not crash it.
    stage.step(1);
}

TEST(DebugTools, NoButtonCrashesTheFigureViewer) {
    Stage stage;
    stage.addPictures(raidAtlases);
    stage.show(AnotherWorld::scene());
    // "next" ends each round, so the following round presses the same buttons for another figure.
    // Seven words with 0.3 seconds each give a figure 2.1 seconds.
    for (int i = 0; i < 7; ++i)
        tapAll(stage, {"damage!", "run!", "Fly!", "clone...", "ShotType Cng.", "change evolution", "next"});
    tapAll(stage, {"buddy"});
    // There is no "next" here: the rounds change rank, costume, shot level and attribute, and
    // press the action buttons again with each combination.
    for (int i = 0; i < 8; ++i)
        tapAll(stage, {"damage!", "shot!", "run!", "clone...", "kakudai", "change rank", "change costume",
                       "change ShotLv", "change Attr"});
    tapAll(stage, {"boss"});
    for (int i = 0; i < 19; ++i)
        tapAll(stage,
               {"damage!", "attack!", "freeze!", "spark!", "bom!", "Action!!", "Exit.", "Death...", "next"});
    tapAll(stage, {"enemy"});
    // The second "Death..." comes 0.3 seconds after the first, so it meets an enemy that has
    // already been told to die.
    for (int i = 0; i < 9; ++i)
        tapAll(stage, {"damage!", "freeze!", "spark!", "bom!", "Death...", "Death...", "Cange Type", "next"});
    for (int i = 0; i < 9; ++i) tapAll(stage, {"next", "Death..."});    // every kind of StayEnemy
    tapAll(stage, {"run"});
    // Before this, the test fails only by crashing. Here a real run must still start after all
    // those taps.
    EXPECT_TRUE(stage.reach(StateId::run));
}

// The game stays until the server has a run's result. A run left for a tool has none, nor has a tool's wheel.
TEST(DebugTools, DontDelayClosingTheGame) {
    Stage stage;
    DebugMenu::showOnEveryScreen();
    ASSERT_TRUE(stage.run());
    tapAll(stage, {"DEBUG", "figures"});
    // The way from the run to the viewer takes a while, so the flag is read once the button of the
    // viewer is there.
    ASSERT_TRUE(stage.stepUntil([&] { return stage.shows("wheel"); }));
    EXPECT_FALSE(User::getInstance()->isRunUnsettled);
    // In the game, turning the wheel leaves a result to report. Here the flag must stay false even
    // right after the turn.
    tapAll(stage, {"wheel", "btn_roulette_turn_01.png"});
    EXPECT_FALSE(User::getInstance()->isRunUnsettled);
}

TEST(DebugTools, ShowParticlesAndRunStressTests) {
    Stage stage;
    stage.show(ParticleTestScene::scene());
    // The check comes before the tap, so the first round tests the effect that the scene starts
    // with, and the 13th tap leads to the file name expected below.
    for (int i = 0; i < 13; ++i) {
        EXPECT_TRUE(stage.find<Particles>()) << i;
        stage.drag({100, 500}, {500, 500});
        stage.tap("btn_gacha_01.png");
        stage.step(0.1);
    }
    EXPECT_TRUE(stage.shows("eff_bakuhatsu_01.plist"));

    stage.world().set(R"({"player": {"scores": {"lastWeek": 0}}})");    // otherwise a reward comes first
    stage.show(HelloWorld::scene());
    stage.step(2);
    tapAll(stage, {"install"});
    // The label is the full path of the installed picture, so it has to come from the writable
    // folder.
    EXPECT_TRUE(stage.shows(Files::shared().getWritablePath() + "img_gacha_08.png"));
    tapAll(stage, {"pictures", "sort", "timers", "sounds"});
    // The taps only start the work. These ten seconds give it time to reach "FINISH!!".
    stage.step(10);
    EXPECT_TRUE(stage.shows("FINISH!!"));
    tapAll(stage, {"team"});
    EXPECT_TRUE(stage.find<WorldWarProfileMenu>());
}

TEST(DebugTools, TheDebugButtonDoesntBlockDialogs) {
    LoggedIn game;
    DebugMenu::showOnEveryScreen();
    game.open(createTestResult(1200, 300, 80, 1, 0, false, 1, 15));
    // Without the button on the screen, the rest would pass without proving anything.
    ASSERT_TRUE(game.shows("DEBUG"));
    ZTDialog::showDialog(ZTDialogType::OK, "A dialog");
    // If the button swallowed touches meant for others, this tap would do nothing and the dialog
    // would still be found.
    game.tap("btn_close_01.png");
    EXPECT_FALSE(game.find<ZTDialog>());
}

TEST(DebugTools, CanShowAResultScreenWithoutARun) {
    LoggedIn game;
    game.show(createTestResult(1200, 300, 80, 1, 0, false, 1, 15));
    game.step(1);
    EXPECT_EQ(game.count("result_map_grid_03.png"), 8) << "fields above the first";
    // Exactly one request: a missing one fails here as much as a repeated one.
    EXPECT_EQ(game.requests("finish").size(), 1u);
}
