#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

class GameRecommendDialog;

// Offers before the run.
class GameState_Recommend : public GameStateAbstract {
public:
    GameState_Recommend() : GameStateAbstract(StateId::recommend) {}
    void begin() override;
    Ptr<GameStateAbstract> excute(float dt) override;
    void end() override;
    static Ptr<GameStateAbstract> afterTutorial();    // the run; a bonus stage is introduced first

private:
    WeakPtr<GameRecommendDialog> dialog;
};

}
