#pragma once

#include "game/stage/GameResultArgs.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

// A boss on the map of a run. When the hero sets off towards him, one who was defeated is struck down, one who got away
// darts off.
class ResultTimeLineBoss : public Node {
public:
    ResultTimeLineBoss(int bossId, BossResult result);
    void showAnimation();
    void skipAnimation();    // leaves one alone who has already begun

private:
    BossResult result;
    bool isShown = false;
    KeyframePlayer parts{*this};
};

}
