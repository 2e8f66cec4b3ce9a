// The screens shown between others while pictures are loaded or dropped.
#include "game/screens/home/MainMenu.h"
#include "game/screens/result/ResultMenu.h"
#include "game/screens/start/AtlasLoadingMenu.h"
#include "game/screens/start/ImgLoadMenu.h"
#include "game/server/User.h"
#include "game/stage/GameScene.h"
#include "game/ui/AtlasLoadManager.h"
#include "tests/support/Game.h"

using namespace kirzo;
using testing::UnorderedElementsAre;

namespace {

// Starts from an empty scene and waits until the menus' pictures are loaded, which the tests need
// as their starting point. A failing ASSERT leaves this function but not the test that called it.
void loadMenus(Game& game) {
    game.show(Scene::create());
    AtlasLoadManager::loadAtlas();
    ASSERT_TRUE(game.stepUntil(AtlasLoadManager::isAtlasLoaded));
}

// The names of the picture sheets that are in the shared cache at this moment.
std::vector<std::string> atlases() { return FrameCache::shared().atlases(); }

// Shows the loading screen and waits up to 5 seconds until it has made way for the next screen.
void goThrough(Game& game, AtlasLoadingType type) {
    game.show(AtlasLoadingMenu::scene(type, {}, {}));
    EXPECT_TRUE(game.stepUntil([&] { return !game.find<AtlasLoadingMenu>(); }, 5));
}

}

TEST(AtlasLoading, SwapsMenuPicturesForStagePicturesAndBack) {
    Game game;
    loadMenus(game);
    const std::vector<std::string> menus = atlases();
    EXPECT_EQ(menus.size(), 7);

    RaidInfo& raid = *User::getInstance()->getRaidInfo();
    // The raid must be set before the loading screen opens, since the sheets to load depend on it:
    // boss 106 uses the sheet numbered 104.
    raid.isPresent = true;
    raid.raidBossId = 106;
    goThrough(game, AtlasLoadingType::toStage);
    EXPECT_TRUE(game.find<GameScene>());
    // The list must match completely, so a menu sheet that stayed in memory would fail here as
    // well.
    EXPECT_THAT(atlases(),
                UnorderedElementsAre("tex_common_01-hd.plist", "tex_common_02-hd.plist",
                                     "tex_logo_common_01-hd.plist", "tex_game_01-hd.plist",
                                     "tex_game_02-hd.plist", "tex_game_03-hd.plist", "tex_game_04-hd.plist",
                                     "tex_logo_game_01-hd.plist", "tex_rb_104-hd.plist"));

    goThrough(game, AtlasLoadingType::toResult);
    EXPECT_TRUE(game.find<ResultMenu>());
    EXPECT_EQ(atlases(), menus);
}

TEST(AtlasLoading, ReloadsStagePicturesWhenTheLanguageChangesDuringARun) {
    Game game;
    loadMenus(game);
    goThrough(game, AtlasLoadingType::toStage);
    // The language changes while the app is in the background, so the game notices when it comes
    // back. It must then load the stage's sheets in the new language and not those of the menus.
    game.leaveApp();
    game.world().change([](backend::Ledger& ledger) { ledger.phone.language = 2; });
    game.returnToApp();
    game.step(9);
    EXPECT_TRUE(AtlasLoadManager::isAtlasLoaded());
    EXPECT_TRUE(findPicture("bd01_banzai1.png"));
    EXPECT_THAT(atlases(), testing::Contains("tex_logo_game_01_en-hd.plist"));
    EXPECT_THAT(atlases(), testing::Not(testing::Contains("tex_ui_01-hd.plist")));
}

TEST(ImageLoading, OpensTheHomeScreenOnceAllPicturesAreThere) {
    Game game({.firstStart = true});
    // All other pictures are there long before this one. After 4 of its 5 seconds the screen must
    // still be waiting.
    game.world().fault({.name = "img/tutorial/img_buddy_info_s_3_3.png", .delay = 5});    // the last one
    game.show(ImgLoadMenu::scene());
    EXPECT_TRUE(game.shows("logo_download_01.png"));
    game.step(4);
    EXPECT_TRUE(game.find<ImgLoadMenu>());
    EXPECT_TRUE(game.stepUntil([&] { return game.find<MainMenu>(); }));
}
