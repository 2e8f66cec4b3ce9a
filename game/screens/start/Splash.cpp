/*
 * Shows two logo screens one after the other and then opens the title. Each is a layer in a scene
 * of its own, and a timed action started in init() moves on to the next, so no input is needed.
 */
#include "game/screens/start/Splash.h"

#include "game/phone/Display.h"
#include "game/screens/start/TitleMenu.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr Color4 messengerGreen{78, 208, 0, 255};

template <class T> Ptr<Scene> sceneWith(const Ptr<T>& layer) {
    auto scene = Scene::create();
    scene->addChild(layer);
    return scene;
}

}

Ptr<Scene> Splash::scene() { return sceneWith(create()); }

bool Splash::init() {
    const float left = float(displayHorizontalMargin), height = float(winHeight);
    addChild(ColorLayer::create(messengerGreen));
    // One logo is placed from the top edge and the other from the bottom, so their distances to
    // the edges stay the same on displays of any height.
    addSprite(this, "mupogame_splash_logo_mupo.png", {left + 331.1f, height - 366}, {0.528f, 0.522f});
    addSprite(this, "mupogame_splash_logo_qvx.png", {left + 314.1f, 98}, {0.48f, 0.6f});
    runAction(sequence(delay(2), call(this, &Splash::toTitle)));
    return Layer::init();
}

void Splash::toTitle() { Director::shared().replaceScene(SplashPa::scene()); }

Ptr<Scene> SplashPa::scene() { return sceneWith(create()); }

bool SplashPa::init() {
    auto ground = ColorLayer::create({255, 255, 255, 255});
    ground->runAction(sequence(delay(1.5), fadeOut(0.5), call(this, &SplashPa::toTitle)));
    addChild(ground);
    Sprite* logo = addSprite(this, "logo_splash_qvxdolvane.png",
                             {displayHorizontalMargin + 321.f, float(winHeight / 2)});
    // The logo must start invisible, or it would flash up before fading in. It is gone after 0.5 +
    // 1 + 0.25 = 1.75 seconds, just before the ground has finished fading at 2.
    logo->setOpacity(0);
    logo->runAction(sequence(fadeIn(0.5), delay(1), fadeOut(0.25)));
    return Layer::init();
}

void SplashPa::toTitle() { TitleMenu::open(); }

}
