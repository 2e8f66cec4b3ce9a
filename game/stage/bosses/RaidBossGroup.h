#pragma once

#include "game/stage/bosses/BossGroup.h"

namespace kirzo {

// The group of a raid boss. The damage he has taken carries over to the next run.
class RaidBossGroup : public BossGroup {
public:
    static Ptr<RaidBossGroup> create(float referenceSeconds,
                                     float exitDistance);    // null: no such raid boss
    bool reportMissResult() override;

private:
    void finishLeftStage() override;
    void saveLeftHp();
};

}
