/*
 * Plays a raid boss whose pictures depend on its id, with the waiting loop doubling as the way
 * back.
 */
#pragma once

#include "game/anim/boss/BossAnimationCluster.h"

namespace kirzo {

// A dragon, in three colours (101 to 103).
class RaidBossAnimation01 : public BossAnimationCluster {
public:
    static Ptr<RaidBossAnimation01> create(int id) { return createFrom<RaidBossAnimation01>(id); }
    void initAnimation(int id);

protected:
    void resetAnimation() override;
    void setWaitAnimation() override;
    void setAttackAnimation() override;
    void setDamageAnimation() override;
    // Calls the method directly, so the state remains back and a later wait is not ignored as a
    // repeat.
    void setBackAnimation() override { setWaitAnimation(); }
};

}
