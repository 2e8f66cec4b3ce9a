#pragma once

#include "game/screens/home/MainMenu.h"
#include "game/screens/start/AtlasLoadingMenu.h"
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/GameStateManager.h"
#include "game/ui/AtlasLoadManager.h"
#include "tests/support/Game.h"

namespace kirzo {

// A player who has logged in, with a run's pictures loaded, on an empty screen as large as the course.
class Stage : public Game {
public:
    explicit Stage(const Start& start = {.width = 640, .height = 960, .english = true}) : Game(start) {
        hurryUntil([this] { return find<MainMenu>(); });
        addPictures(stageAtlases);
        show(Scene::create());
    }

    static void addPictures(const std::vector<std::string>& atlases) {
        for (const std::string& atlas : atlases)
            FrameCache::shared().addAtlas(AtlasLoadManager::createAtlasFileName(atlas));
    }

    // Opens a run on a normal stage, and returns when the player can steer.
    bool run(const GameStartArgs& args = {}) {
        show(GameScene::scene(args));
        return reach(StateId::run);
    }

    // Declines the offers before the run.
    bool reach(StateId state, double seconds = 30) {
        return stepUntil(
            [=, this] {
                if (GameStateManager::getState() == StateId::recommend && shows("btn_close_xs_01.png"))
                    tap("btn_close_xs_01.png");
                return GameStateManager::getState() == state;
            },
            seconds);
    }

    Node* screen() const { return Director::shared().getRunningScene(); }
};

}
