#pragma once

#include "game/stage/GameStartArgs.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// Icons of the start items that wait for their use. Skills are numbers of SKILL_NAME.
class GameHaveRollInfo : public ZTSpriteCluster {
public:
    static Ptr<GameHaveRollInfo> create(const GameStartArgs& start);
    void setIcon(int skill);               // once for each
    void hadFinishedUseRoll(int skill);    // its icon goes
};

}
