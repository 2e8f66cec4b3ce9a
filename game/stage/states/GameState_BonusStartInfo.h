#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

// Ready, go: a bonus stage.
class GameState_BonusStartInfo : public GameStateAbstract {
public:
    GameState_BonusStartInfo() : GameStateAbstract(StateId::bonusStartInfo) {}
    void begin() override;
    Ptr<GameStateAbstract> excute(float dt) override;
};

}
