#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

class GameTutorialManager;

// How to play, while the party runs along an empty course.
class GameState_Tutorial : public GameStateAbstract {
public:
    GameState_Tutorial() : GameStateAbstract(StateId::tutorial) {}
    void begin() override;
    Ptr<GameStateAbstract> excute(float dt) override;
    void end() override;

private:
    WeakPtr<GameTutorialManager> pages;
};

}
