#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

// The fallen party runs on for another tenth of its distance, at first four times as fast.
class GameState_LastRun : public GameStateAbstract {
public:
    GameState_LastRun() : GameStateAbstract(StateId::lastRun) {}
    void begin() override;
    Ptr<GameStateAbstract> excute(float dt) override;
    void end() override;

private:
    void slowDown();

    int targetDistance = 0, slowdownStep = 0;    // metres
    int nextSlowdown = 0;
};

}
