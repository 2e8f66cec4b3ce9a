#pragma once

#include "game/stage/bosses/BossGroup.h"

namespace kirzo {

// The encounter with the raid boss, whose hit points last from run to run.
class RaidBossGroup : public BossGroup {
public:
    static Ptr<RaidBossGroup> create(float referenceTime, float exitDistance);    // null: no such raid boss
};

}
