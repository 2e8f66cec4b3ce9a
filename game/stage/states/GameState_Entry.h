/*
 * Declares the state that brings the party up to its place before GameState_Recommend takes over.
 */
#pragma once

#include "game/stage/states/GameStateAbstract.h"

namespace kirzo {

// The party runs into view.
class GameState_Entry : public GameStateAbstract {
public:
    GameState_Entry() : GameStateAbstract(StateId::entry) {}
    void begin() override;
    Ptr<GameStateAbstract> excute(float dt) override;
    void end() override;
};

}
