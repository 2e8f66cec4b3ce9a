#pragma once

#include "game/stage/GameStartArgs.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// Icons of the start items that wait for their use. Skills are numbers of SKILL_NAME.
class GameHaveRollInfo : public ZTSpriteCluster {
public:
    static Ptr<GameHaveRollInfo> create(const GameStartArgs& start) { return make<GameHaveRollInfo>(); }
    void setIcon(int skill) {}
    void hadFinishedUseRoll(int skill) {}
};

}
