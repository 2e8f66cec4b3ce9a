#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

class GameContinueDialog;

// Will it go on? A revived leader and a new one bring the run back by themselves, once their show is over.
class GameState_Continue : public GameStateAbstract {
public:
    GameState_Continue() : GameStateAbstract(StateId::continueOffer) {}
    void begin() override;
    Ptr<GameStateAbstract> excute(float dt) override { return nextState; }

private:
    void checkUseContinueItem(GameContinueDialog* dialog);

    Ptr<GameStateAbstract> nextState;
};

}
