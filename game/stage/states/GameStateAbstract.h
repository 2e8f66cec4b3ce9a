#pragma once

#include "game/Engine.h"

namespace kirzo {

enum class StateId {
    prologe = 1,
    entry,
    recommend,
    tutorial,
    bonusStartInfo,
    run,
    dead,
    timeOut,
    continueOffer,
    lastRun,
    gameOver,
    wait
};

// A part of a run. It decides who moves in a frame, and what comes next.
class GameStateAbstract : public Ref {
public:
    explicit GameStateAbstract(StateId id) : id(id) {}

    virtual void begin() {}
    virtual Ptr<GameStateAbstract> excute(float dt) = 0;    // the next state; null: this one goes on
    virtual void end() {}

    const StateId id;
};

}
