#include "game/screens/home/TitleMenu.h"

namespace kirzo {

Ptr<Scene> TitleMenu::scene() {
    auto scene = Scene::create();
    scene->addChild(make<TitleMenu>(), 10);
    return scene;
}

bool TitleMenu::isRunning() {
    const Scene* scene = Director::shared().getRunningScene();
    if (!scene) return false;
    for (const Ptr<Node>& layer : scene->getChildren()) {
        if (dynamic_cast<TitleMenu*>(layer.get())) return true;
    }
    return false;
}

}
