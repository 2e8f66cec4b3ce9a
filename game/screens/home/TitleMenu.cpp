/*
 * Starts a new session, shows the title while the shared atlas loads, and then moves on to
 * ImgLoadMenu.
 */
#include "game/screens/home/TitleMenu.h"

#include "game/app/Display.h"
#include "game/app/GameApplication.h"
#include "game/app/ImgLoadMenu.h"
#include "game/app/KirzoGKBUtil.h"
#include "game/screens/RunningScreen.h"
#include "game/ui/Add.h"

namespace kirzo {

Ptr<Scene> TitleMenu::scene() {
    // The old session ends first; the other way round, this call would hit the new log-in.
    KirzoGKBUtil::endSession();
    KirzoGKBUtil::loginGKB();
    auto scene = Scene::create();
    scene->addChild(make<TitleMenu>(), 10);
    return scene;
}

bool TitleMenu::isRunning() { return runningScreen<TitleMenu>(); }

void TitleMenu::onEnterTransitionDidFinish() {
    ZTRootLayer::onEnterTransitionDidFinish();
    // The picture is added to the scene and not to this layer, so the margin is included here.
    const Point middle{float(displayHorizontalMargin + 320), float(winHeight / 2)};
    addSprite(getParent(), "bg_title_02.png", middle, center, 5)->runAction(fadeIn(0.5));
    GameApplication::loadAtlas({this, &TitleMenu::didLoadAtlas});
}

void TitleMenu::didLoadAtlas() { Director::shared().replaceScene(ImgLoadMenu::scene()); }

}
