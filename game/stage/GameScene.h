#pragma once

#include "game/screens/PlainScreen.h"
#include "game/stage/GameStartArgs.h"

namespace kirzo {

// A run.
class GameScene : public ZTRootLayer {
public:
    GameScene() : ZTRootLayer(false) {}
    static Ptr<Scene> scene(const GameStartArgs& start) { return plainScene<GameScene>("Run"); }
};

}
