#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

// Introduces a bonus stage: its title and time limit, then "Ready, go!"
class GameState_BonusStartInfo : public GameStateAbstract {
public:
    GameState_BonusStartInfo() : GameStateAbstract(StateId::bonusStartInfo) {}
    void begin() override;
    Ptr<GameStateAbstract> excute(float dt) override;
};

}
