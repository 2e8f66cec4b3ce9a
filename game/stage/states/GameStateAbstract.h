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

// A phase of a run. It decides what moves in a frame and which state comes next.
class GameStateAbstract : public Ref {
public:
    explicit GameStateAbstract(StateId id) : id(id) {}

    virtual void begin() {}
    virtual Ptr<GameStateAbstract> excute(float dt) = 0;    // the next state; null: stay in this one
    virtual void end() {}

    const StateId id;
};

}
