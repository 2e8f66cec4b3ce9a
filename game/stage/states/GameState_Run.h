#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

// The run itself, until the leader falls or the time is up.
class GameState_Run : public GameStateAbstract {
public:
    GameState_Run() : GameStateAbstract(StateId::run) {}
    void begin() override;
    Ptr<GameStateAbstract> excute(float dt) override;
};

}
