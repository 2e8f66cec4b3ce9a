#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

class GameContinueDialog;

// Offers to continue the run. A revive or a new leader resumes it once the item's animation is over.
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
