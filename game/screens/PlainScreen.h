/*
 * Builds a simple scene from any screen class that can be made without arguments: a plain ground,
 * the name in the middle and a close button that runs the way back.
 */
#pragma once

#include "game/phone/Display.h"
#include "game/ui/Add.h"
#include "game/ui/ZTRootLayer.h"

#include <functional>

namespace kirzo {

void openHome();

// A screen until it is built: its name, and the way back.
class PlainScreen : public ZTRootLayer {
public:
    PlainScreen() : ZTRootLayer(true, "KT_kirzobgm002.m4a") {}
};

template <class Screen>
Ptr<Scene> plainScene(const std::string& name, const std::function<void()>& back = openHome) {
    auto screen = make<Screen>();
    screen->addChild(ColorLayer::create({255, 246, 224, 255}, 640, float(winHeight)));
    addLabel(screen, name, 40, {320, float(winHeight / 2)}, center, {84, 48, 92});
    // An empty function as the way back leaves the button out.
    if (back) addButton(screen, "btn_close_01.png", {320, 176}, {screen.get(), back});
    auto scene = Scene::create();
    scene->addChild(screen);
    return scene;
}

}
