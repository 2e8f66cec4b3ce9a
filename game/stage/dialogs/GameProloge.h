#pragma once

#include "game/Engine.h"

namespace kirzo {

// The scene before a run: why the heroes set out. One at a time.
class GameProloge : public Layer {
public:
    static Ptr<GameProloge> create() { return make<GameProloge>(); }
    static GameProloge* getInstance() { return nullptr; }
    static void remove() {}
    bool isFinished() const { return true; }
};

}
