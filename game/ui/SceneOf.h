#pragma once

#include "game/Engine.h"

namespace kirzo {

// A screen on a scene of its own, ready to be shown: sceneOf<MessageMenu>(from).
template <class Screen, class... Arguments> Ptr<Scene> sceneOf(const Arguments&... arguments) {
    auto scene = Scene::create();
    scene->addChild(make<Screen>(arguments...));
    return scene;
}

}
