#pragma once

#include "game/phone/Display.h"
#include "game/ui/Add.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// What a screen shows until it is built: its name.
template <class Screen> Ptr<Scene> plainScene(const std::string& name) {
    auto screen = make<Screen>();
    screen->addChild(ColorLayer::create({255, 246, 224, 255}, 640, float(winHeight)));
    addLabel(screen, name, 40, {320, float(winHeight / 2)}, center, {84, 48, 92});
    auto scene = Scene::create();
    scene->addChild(screen);
    return scene;
}

}
