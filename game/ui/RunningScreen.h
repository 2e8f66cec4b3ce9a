#pragma once

#include "game/Engine.h"

namespace kirzo {

// What the player looks at, if it is a screen of this class; else null.
template <class Screen> Screen* runningScreen() {
    const Scene* scene = Director::shared().getRunningScene();
    if (!scene) return nullptr;
    for (const Ptr<Node>& layer : scene->getChildren()) {
        if (auto* screen = dynamic_cast<Screen*>(layer.get())) return screen;
    }
    return nullptr;
}

// For those who look from outside: "MainMenu".
std::string className(const Node* node);
std::string screenName();    // "" while there is none

}
