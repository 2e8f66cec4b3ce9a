#pragma once

#include "game/Engine.h"

namespace kirzo {

class ZTRootLayer;

// The screen that the player sees, if it is of this class; otherwise null.
template <class Screen> Screen* runningScreen() {
    const Scene* scene = Director::shared().getRunningScene();
    if (!scene) return nullptr;
    for (const Ptr<Node>& layer : scene->getChildren()) {
        if (auto* screen = dynamic_cast<Screen*>(layer.get())) return screen;
    }
    return nullptr;
}
ZTRootLayer* runningStage();    // the screen of a run; null if none is open

// For tests and tools: a node's class, such as "MainMenu".
std::string className(const Node* node);
std::string screenName();                     // "" while there is none
std::vector<Node*> nodesBelow(Node* root);    // in drawing order, including the root

}
