#pragma once

#include "game/Engine.h"

namespace kirzo {

enum class ContinueChoice { changeLeader, revive, lastRun, giveUp };
enum class GCD_STATE_NO { normal, bonusStage, bonusTimeUp };

// The hero has fallen: how will it go on? One at a time, on the hub.
class GameContinueDialog : public Layer {
public:
    static void show(const Callback& decided, GCD_STATE_NO mode);    // called with the dialog
    static void pause() {}
    static void resume() {}
    ContinueChoice getChoice() const { return choice; }

private:
    ContinueChoice choice = ContinueChoice::giveUp;
};

}
