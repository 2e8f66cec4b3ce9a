#pragma once

#include "game/screens/start/ImgLoadMenu.h"
#include "game/screens/start/TitleMenu.h"
#include "game/server/User.h"
#include "tests/support/Game.h"

namespace kirzo {

// A game whose player has logged in, with all pictures downloaded. `world` changes the server beforehand.
class LoggedIn : public Game {
public:
    explicit LoggedIn(const Start& start = {}, const std::string& world = "{}") : Game(start) {
        this->world().set(world);
        show(TitleMenu::scene());
        EXPECT_TRUE(hurryUntil([this] { return find<ImgLoadMenu>(); }));
        EXPECT_TRUE(hurryUntil([this] { return !find<ImgLoadMenu>(); }));
    }
    void open(const Ptr<Scene>& scene) {
        show(scene);
        step(0.5);
        takeSounds();
    }
    User& user() { return *User::getInstance(); }
};

}
