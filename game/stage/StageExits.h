#pragma once

#include "game/stage/GameResultArgs.h"

#include <functional>

namespace kirzo {

// The ways out of a run. GameApplication sets them, so the stage doesn't have to know other screens.
struct StageExits {
    std::function<void(const GameResultArgs&)> result;
    std::function<Ptr<Node>(const Callback& closed)> gemStore;    // a layer to show over the stage
};
inline StageExits stageExits;

}
