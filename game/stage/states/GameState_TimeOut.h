/*
 * Declares a state that freezes the stage on entry and ends the warp and the raygun on leaving.
 */
#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

// The bonus stage's time is up.
class GameState_TimeOut : public GameStateAbstract {
public:
    GameState_TimeOut() : GameStateAbstract(StateId::timeOut) {}
    void begin() override;
    Ptr<GameStateAbstract> excute(float dt) override;
    void end() override;
};

}
