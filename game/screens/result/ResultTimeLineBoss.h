#pragma once

#include "game/stage/GameResultArgs.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

// A boss on the map of a run. When the hero sets off towards him, he is struck down if he was defeated, or
// darts off if he got away.
class ResultTimeLineBoss : public Node {
public:
    ResultTimeLineBoss(int bossId, BossResult result);
    void showAnimation();
    void skipAnimation();    // does nothing if the animation has started

private:
    BossResult result;
    bool isShown = false;
    KeyframePlayer parts{*this};
};

}
