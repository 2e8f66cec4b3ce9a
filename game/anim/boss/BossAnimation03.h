/*
 * Declares a boss figure with a single look, made through createFrom, and with a motion of its own
 * for waiting, attacking, taking a hit and going back.
 */
#pragma once

#include "game/anim/boss/BossAnimationCluster.h"

namespace kirzo {

// A wandering swordsman.
class BossAnimation03 : public BossAnimationCluster {
public:
    static Ptr<BossAnimation03> create() { return createFrom<BossAnimation03>(); }
    void initAnimation();

protected:
    void resetAnimation() override;
    void setWaitAnimation() override;
    void setAttackAnimation() override;
    void setDamageAnimation() override;
    void setBackAnimation() override;
};

}
