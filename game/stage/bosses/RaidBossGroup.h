#pragma once

#include "game/stage/bosses/BossGroup.h"

namespace kirzo {

// Of a raid boss. What he has lost, the next run finds so.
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
