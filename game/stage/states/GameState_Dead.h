/*
 * Keeps the timer and the current side of the shake between steps.
 */
#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

// The leader tumbles, the stage shakes.
class GameState_Dead : public GameStateAbstract {
public:
    GameState_Dead() : GameStateAbstract(StateId::dead) {}
    void begin() override;
    Ptr<GameStateAbstract> excute(float dt) override;
    void end() override;

private:
    bool shakeLeft = true;
    // Time of the latest change of side.
    double shakenAt = -1;
    float elapsed = 0;    // seconds
};

}
