#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

// The run is over, and another screen is on its way.
class GameState_Wait : public GameStateAbstract {
public:
    GameState_Wait() : GameStateAbstract(StateId::wait) {}
    Ptr<GameStateAbstract> excute(float dt) override { return nullptr; }
};

}
