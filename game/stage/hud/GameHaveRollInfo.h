#pragma once

#include "game/stage/GameStartArgs.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// Icons of the start items that haven't been used yet. `skill` is a SKILL_NAME.
class GameHaveRollInfo : public ZTSpriteCluster {
public:
    static Ptr<GameHaveRollInfo> create(const GameStartArgs& start);
    void setIcon(int skill);               // once for each skill
    void hadFinishedUseRoll(int skill);    // removes its icon
};

}
