/*
 * Declares one figure in two looks: both factories go through createFrom and differ just in the
 * text they give it, while the overrides pick the motion for waiting, attacking, taking a hit and
 * going back.
 */
#pragma once

#include "game/anim/boss/BossAnimationCluster.h"

namespace kirzo {

// A rocking dharma, as the first boss and in metal.
class BossAnimation01 : public BossAnimationCluster {
public:
    static Ptr<BossAnimation01> create() { return createFrom<BossAnimation01>("01"); }
    static Ptr<BossAnimation01> createMetal() { return createFrom<BossAnimation01>("07"); }
    void initAnimation(const char* boss);

protected:
    void resetAnimation() override;
    void setWaitAnimation() override;
    void setAttackAnimation() override;
    void setDamageAnimation() override;
    void setBackAnimation() override;
};

}
