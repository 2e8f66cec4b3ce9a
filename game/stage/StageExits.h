#pragma once

#include "game/stage/GameResultArgs.h"

#include <functional>

namespace kirzo {

// The ways out of a run. Who puts the game together sets them; the stage itself knows no other screen.
struct StageExits {
    std::function<void(const GameResultArgs&)> result;
    std::function<Ptr<Node>(const Callback& closed)> gemStore;    // a layer to lie over the stage
};
inline StageExits stageExits;

}
