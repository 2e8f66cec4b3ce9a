#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

// Takes a run from state to state:
//
//     Prologe > Entry > Recommend > Tutorial > BonusStartInfo > Run > Dead or TimeOut > Continue
//                                                               Run again, or LastRun > GameOver
class GameStateManager : public Node {
public:
    static constexpr float longestStep = 0.05f;    // seconds; no step of a run is longer

    static GameStateManager* instance;    // null while no stage runs
    static void launch();                 // enters the run's first state
    void finish();
    ~GameStateManager() override;

    void update(float dt) override;
    void replaseState(const Ptr<GameStateAbstract>& next);    // null: the run stands still
    static StateId getState();                                // `wait` while no stage runs

private:
    Ptr<GameStateAbstract> state;
};

}
