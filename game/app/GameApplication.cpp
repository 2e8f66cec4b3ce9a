/*
 * Starts the game and carries it through the player's leaving and returning. Launch fills in the
 * global settings that the screens rely on, then shows the first scene. Leaving stops drawing,
 * music and timers before the screens are told; returning checks the language, logs in and
 * restarts them in turn. A changed language either reopens the title or reloads the atlases
 * beneath an overlay, which the callback takes away.
 */
#include "game/app/GameApplication.h"

#include "game/phone/Display.h"
#include "game/phone/JavaBridge.h"
#include "game/phone/LanguageManager.h"
#include "game/phone/SoundManager.h"
#include "game/phone/ZTTimer.h"
#include "game/screens/start/AtlasLoadingMenu.h"
#include "game/screens/start/Splash.h"
#include "game/screens/start/TitleMenu.h"
#include "game/screens/store/GemMenu.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/User.h"
#include "game/stage/StageExits.h"
#include "game/ui/AtlasLoadManager.h"
#include "game/ui/LoadingOverlay.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TitleScreen.h"
#include "game/ui/ZTRootLayer.h"

#include <climits>
#include <ctime>

namespace kirzo {

namespace {

constexpr int designWidth = 640, lowestDesign = 960;
constexpr float lowSpecScale = 0.5f;    // a picture's pixels per point

constexpr float atlasDelay = 1;    // seconds

// The tag is the sole link between showLoading and onFinishLoading, so no other child of a scene
// may carry it.
constexpr int loadingTag = 1001, aboveEverything = INT_MAX;

// The design is 640 wide and at least 960 high; relatively wide screens get margins at the sides.
void fitDesignScreen() {
    // A surface of 1080 x 1920 gives a height of about 1137 and a scale of 1.6875. One of 1536 x
    // 2048 would give 853, which is below 960, so the height becomes 960, the width 720 and the
    // scale 2.133, with a margin of 40 on each side.
    const Size surface = Director::shared().getWinSize();
    int width = designWidth;
    winHeight = surface.height * designWidth / surface.width;
    displayScale = surface.width / designWidth;
    if (winHeight < lowestDesign) {
        winHeight = lowestDesign;
        width = int(surface.width * lowestDesign / surface.height);
        displayScale = surface.height / lowestDesign;
        displayHorizontalMargin = (width - designWidth) / 2;
    }
    Director::shared().setDesignSize({float(width), float(winHeight)});
}

void preparePictures() {
    isHighResolution = !androidIsLowSpec();
    if (!isHighResolution) Director::shared().setContentScaleFactor(lowSpecScale);
    Files::shared().localizePicture = androidGetLocalizedImagePath;
    Shader::cache("kWhitenProgram", Shader::createFromFiles("Whiten.vsh", "Whiten.fsh"));
}

// Lower layers don't know the screens above them, so they are told here how to open them.
void handDownWays() {
    loginListener = {KirzoGKBUtil::_onLoginGKBSuccess, KirzoGKBUtil::_onLoginGKBError,
                     KirzoGKBUtil::onMaintenance};
    NodeUtil::downloadPicture = HttpConnector::downloadPicture;
    titleScreen = {TitleMenu::open, TitleMenu::isRunning, TitleMenu::isLoading};
    stageExits.result = AtlasLoadingMenu::openResult;
    stageExits.gemStore = [](const Callback& closed) { return make<GemMenu>(HeadFrom::stage, closed); };
}

template <class Call> void forEachScreen(Call call) {
    // Reaches direct children of the running scene and skips those that aren't root layers. Before
    // the first scene there is nothing to do.
    Scene* scene = Director::shared().getRunningScene();
    if (!scene) return;
    for (const Ptr<Node>& child : scene->childrenNow()) {
        if (auto* screen = dynamic_cast<ZTRootLayer*>(child.get())) call(screen);
    }
}

}

// ---- Launch

bool GameApplication::applicationDidFinishLaunching() {
    seedRandom(std::time(nullptr));
    // Comes before any scene exists, so that no screen meets a way that isn't set yet.
    handDownWays();
    AtlasLoadManager::setAtlasLoaded(false);
    fitDesignScreen();
    preparePictures();
    LanguageManager::initLanguageSetting();
    SoundManager::sharedInstance()->initialize();
    // Stays last: the first scene is built with the design size, picture scale and language
    // already in place.
    Director::shared().replaceScene(Splash::scene());
    return true;
}

// ---- The player leaves and returns

void GameApplication::applicationDidEnterBackground() {
    Director::shared().stopAnimation();
    Director::shared().pause();
    pauseBackgroundMusic();
    ZTTimer::suspend();
    forEachScreen([](ZTRootLayer* screen) { screen->onSuspend(); });
    // Follows onSuspend so that textures the screens let go there can be dropped as well.
    TextureCache::shared().removeUnused();
}

void GameApplication::applicationWillEnterForeground() {
    // This is the app's own language check, not the onResume of the screens, which comes at the
    // end.
    onResume();
    KirzoGKBUtil::loginGKB();
    Director::shared().stopAnimation();
    Director::shared().resume();
    Director::shared().startAnimation();
    // Looks at the status right after the login call, so a login that is answered later brings no
    // ticket request from here.
    if (KirzoGKBUtil::getGkbStatus() == KirzoGKBUtil::loggedIn) User::getInstance()->getPlayTicketRequest();
    ZTTimer::resume();
    forEachScreen([](ZTRootLayer* screen) { screen->onResume(); });
}

// The phone's language may have changed.
void GameApplication::onResume() {
    // initLanguageSetting reports nothing, so a change is found by comparing the language before
    // and after it.
    const LanguageCode before = LanguageManager::getLanguage();
    LanguageManager::initLanguageSetting();
    if (LanguageManager::getLanguage() == before) return;
    if (TitleMenu::isRunning()) {
        TextureCache::shared().removeAll();    // otherwise its picture keeps the old words
        return TitleMenu::open();              // it loads everything and informs the server
    }
    showLoading();
    AtlasLoadManager::getInstance()->loadAgain({this, &GameApplication::onFinishLoading}, atlasDelay);
}

void GameApplication::showLoading() {
    Scene* scene = Director::shared().getRunningScene();
    if (scene) scene->addChild(LoadingOverlay::create(), aboveEverything, loadingTag);
}

void GameApplication::onFinishLoading() {
    // Asks for the running scene anew, because loading can outlive the scene it began in; an
    // overlay goes with its scene.
    if (Scene* scene = Director::shared().getRunningScene()) scene->removeChildByTag(loadingTag);
}

}
