#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

// The opening scene. A tap ends it.
class GameState_Prologe : public GameStateAbstract {
public:
    GameState_Prologe() : GameStateAbstract(StateId::prologe) {}
    void begin() override;
    Ptr<GameStateAbstract> excute(float dt) override;
    void end() override;
};

}
