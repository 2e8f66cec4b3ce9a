#pragma once

#include "game/Engine.h"

#include <functional>

namespace kirzo {

// Screens that open over a run; whoever has them sets them.
struct StageExits {
    std::function<Ptr<Node>(const Callback& closed)> gemStore;    // a layer to lie over the stage
};
inline StageExits stageExits;

}
