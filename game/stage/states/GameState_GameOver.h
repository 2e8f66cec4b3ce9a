#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

// The party falls off the screen, then the result opens.
class GameState_GameOver : public GameStateAbstract {
public:
    GameState_GameOver() : GameStateAbstract(StateId::gameOver) {}
    void begin() override;
    Ptr<GameStateAbstract> excute(float dt) override;
    void end() override;
};

}
