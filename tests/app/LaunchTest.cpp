// The app's life: starting on every screen, going to the background and back, losing the graphics memory.
#include "device/Surface.h"
#include "engine/Renderer.h"
#include "engine/Sound.h"
#include "game/phone/Display.h"
#include "game/phone/LanguageManager.h"
#include "game/phone/SoundManager.h"
#include "game/phone/ZTTimer.h"
#include "game/screens/start/TitleMenu.h"
#include "game/ui/AtlasLoadManager.h"
#include "tests/support/Game.h"

#include <algorithm>
#include <climits>

using namespace kirzo;

namespace {

// One phone screen and the layout expected on it. scale is pixels per point. The design area is at
// least 640 points wide and 960 high, and whichever direction has room to spare gets more.
struct Screen {
    int width, height;    // pixels
    double winHeight;
    int margin;
    float scale, designWidth;
};

// googletest finds this by its name and prints the size when a case fails; otherwise it would dump
// the struct's bytes.
void PrintTo(const Screen& screen, std::ostream* out) { *out << screen.width << " x " << screen.height; }

class AnyDisplay : public testing::TestWithParam<Screen> {};

// Loads every atlas, as the title screen does.
void loadAtlases(Game& game) {
    game.show(Scene::create());
    AtlasLoadManager::loadAtlas();
    // An ASSERT here ends only this helper, so the calling test goes on even after a failed load.
    ASSERT_TRUE(game.stepUntil(AtlasLoadManager::isAtlasLoaded));
}

void speak(Game& game, int language) {
    // Changes only the simulated phone's setting. The game notices when it comes back from the
    // background, so call this between leaveApp() and returnToApp().
    game.world().change([=](backend::Ledger& ledger) { ledger.phone.language = language; });
}

bool hasAtlas(const std::string& file) {
    // Kept in a variable so that begin() and end() belong to the same vector.
    const std::vector<std::string> files = FrameCache::shared().atlases();
    return std::find(files.begin(), files.end(), file) != files.end();
}

std::vector<uint8_t> pixels(Game& game) {
    const TemporaryFolder folder;
    const std::string file = folder.path + "/frame.png";
    EXPECT_TRUE(game.savePicture(file));
    return Picture::load(file).pixels;
}

}

TEST_P(AnyDisplay, TheGameIsScaledToFit) {
    const Screen& screen = GetParam();
    Game game({.width = screen.width, .height = screen.height});
    // For 768 x 1024 the height decides: 1024 / 960 gives scale 1.0667, 768 / 1.0667 gives 720
    // points of width, and the 80 points beyond 640 make a margin of 40 on each side.
    EXPECT_FLOAT_EQ(float(winHeight), float(screen.winHeight));
    EXPECT_EQ(displayHorizontalMargin, screen.margin);
    EXPECT_FLOAT_EQ(float(displayScale), screen.scale);
    EXPECT_EQ(Director::shared().getWinSize(), (Size{screen.designWidth, float(winHeight)}));
}

// The last two cases are about rounding: 1000 / 1.5 is cut to 666 points, whose 26 spare points
// halve to 13, while the single spare point of 641 leaves no margin.
INSTANTIATE_TEST_SUITE_P(
    Launch, AnyDisplay,
    testing::Values(Screen{640, 960, 960, 0, 1, 640}, Screen{1080, 1920, 1137.77783203125, 0, 1.6875f, 640},
                    Screen{768, 1024, 960, 40, 1.0666667f, 720}, Screen{1000, 1440, 960, 13, 1.5f, 666},
                    Screen{641, 960, 960, 0, 1, 641}),
    [](const auto& test) { return format("%dx%d", test.param.width, test.param.height); });

TEST(Launch, ShowsTheLogosAndThenTheTitleScreen) {
    Game game;
    game.step(0.1);
    EXPECT_TRUE(game.shows("mupogame_splash_logo_mupo.png"));
    game.tap({320, 480});    // the logos can't be skipped
    game.step(1.7);
    EXPECT_TRUE(game.shows("mupogame_splash_logo_qvx.png"));
    game.step(0.5);
    EXPECT_TRUE(game.shows("logo_splash_qvxdolvane.png"));
    EXPECT_FALSE(TitleMenu::isRunning());
    EXPECT_TRUE(game.stepUntil(TitleMenu::isRunning, 2));
}

// Otherwise the first run after a start would always pass the same landscapes.
TEST(Launch, SeedsTheRandomNumbers) {
    const TemporaryFolder folder;
    device::Phone phone({.standingAt = backend::testTime}, folder.path,
                        std::make_unique<device::Surface>(640, 960));
    // Both draws follow the seed 1, so they would be equal unless startApp() seeds again in
    // between.
    seedRandom(1);
    const int first = randomInt(INT_MAX);
    seedRandom(1);
    phone.startApp();
    EXPECT_NE(randomInt(INT_MAX), first);
}

TEST(Launch, LowSpecPhonesGetSmallPictures) {
    Game game({.english = true, .lowSpec = true});
    loadAtlases(game);
    EXPECT_TRUE(hasAtlas("tex_ui_01.plist"));
    EXPECT_TRUE(hasAtlas("tex_logo_ui_01_en.plist"));
    auto logo = Sprite::create("logo_splash_qvxdolvane.png");
    const Size inPoints = logo->getContentSize();
    // The small picture has half the pixels but keeps its size in points, so a layout in points
    // doesn't change.
    EXPECT_FLOAT_EQ(inPoints.width, 2 * float(logo->getTexture()->getPixelsWide()));
}

TEST(Background, TheGameAndMusicPauseWhileThePlayerIsAway) {
    Game game;
    loadAtlases(game);
    int ticks = 0;
    auto watcher = make<Ref>();
    // Due after 1 s of play: 0.9 s pass before the player leaves and 0.2 s after the return. If
    // the 5 s away counted, ticks would not be 0 at the check before the return.
    ZTTimer::startTimer(1, Callback(watcher.get(), [&] { ++ticks; }));
    playBackgroundMusic("KT_kirzobgm002.m4a");
    game.step(0.9);
    EXPECT_TRUE(Sound::shared().isMusicPlaying());
    game.leaveApp();
    game.step(5);
    EXPECT_EQ(ticks, 0);
    EXPECT_FALSE(Sound::shared().isMusicPlaying());
    // The log-ins so far are the baseline; returning must add exactly one.
    const size_t logins = game.javaCalls("GKBUtil.loginGKB").size();
    game.returnToApp();
    EXPECT_EQ(game.javaCalls("GKBUtil.loginGKB").size(), logins + 1);
    EXPECT_FALSE(game.shows("ico_now_loading_s_01.png"));
    game.step(0.2);
    EXPECT_EQ(ticks, 1);
}

TEST(Background, TheGameReturnsInThePhonesNewLanguage) {
    Game game;
    loadAtlases(game);
    EXPECT_TRUE(hasAtlas("tex_logo_ui_01-hd.plist"));
    game.leaveApp();
    speak(game, 2);
    game.returnToApp();
    EXPECT_EQ(LanguageManager::getLanguage(), LanguageCode::english);
    EXPECT_TRUE(game.shows("ico_now_loading_s_01.png"));
    game.show(Scene::create());    // changing the screen must not stop the loading
    game.step(1.1);
    EXPECT_FALSE(AtlasLoadManager::isAtlasLoaded());
    EXPECT_TRUE(findPicture("logo_tips_info_02.png"));    // never missing in between
    game.step(6.1);
    EXPECT_TRUE(AtlasLoadManager::isAtlasLoaded());
    EXPECT_TRUE(hasAtlas("tex_logo_ui_01_en-hd.plist"));
    EXPECT_FALSE(hasAtlas("tex_logo_ui_01-hd.plist"));
    EXPECT_TRUE(hasAtlas("tex_ui_01-hd.plist"));
}

TEST(Background, TheScreenIsRedrawnAfterGraphicsMemoryIsLost) {
    Game game;
    loadAtlases(game);
    game.show(TitleMenu::scene());
    game.step(1);
    const std::vector<uint8_t> before = pixels(game);
    const unsigned context = engine::Renderer::generation();
    game.loseSurface();
    // Proves that the context was really replaced; without this, equal pictures would say nothing.
    EXPECT_NE(engine::Renderer::generation(), context) << "everything in GL must be rebuilt";
    EXPECT_TRUE(pixels(game) == before);
    EXPECT_TRUE(TitleMenu::isRunning());
}
