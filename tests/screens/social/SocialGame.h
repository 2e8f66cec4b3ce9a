#pragma once

#include "game/screens/home/MainMenu.h"
#include "tests/support/LoggedIn.h"

#include <gmock/gmock.h>

namespace kirzo {

// A player who has logged in and whose friends have been loaded.
class SocialGame : public LoggedIn {
public:
    explicit SocialGame(const std::string& world = "{}", const Start& start = {}) : LoggedIn(start, world) {
        hurryUntil([this] { return find<MainMenu>(); });
    }

    // Shows a part of a screen on its own.
    template <class T> T* showAlone(const Ptr<T>& part) {
        auto scene = Scene::create();
        auto screen = make<ZTRootLayer>(true);
        screen->addChild(part);
        scene->addChild(screen);
        show(scene);
        return part;
    }
};

}
