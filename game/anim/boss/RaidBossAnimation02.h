/*
 * Plays a raid boss that has movements of its own for waiting, attack and damage.
 */
#pragma once

#include "game/anim/boss/BossAnimationCluster.h"

namespace kirzo {

// A robot, in three colours (104 to 106).
class RaidBossAnimation02 : public BossAnimationCluster {
public:
    static Ptr<RaidBossAnimation02> create(int id) { return createFrom<RaidBossAnimation02>(id); }
    void initAnimation(int id);

protected:
    void resetAnimation() override;
    void setWaitAnimation() override;
    void setAttackAnimation() override;
    void setDamageAnimation() override;
    // Shows the waiting movement, but the state remains back, so a later wait is still carried out
    // and starts it anew.
    void setBackAnimation() override { setWaitAnimation(); }
};

}
