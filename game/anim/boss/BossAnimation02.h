#pragma once

#include "game/anim/boss/BossAnimationCluster.h"

namespace kirzo {

// A whirlwind with rings of wind around it and flying roof tiles.
class BossAnimation02 : public BossAnimationCluster {
public:
    static Ptr<BossAnimation02> create() { return createFrom<BossAnimation02>(); }
    void initAnimation();
    void finishDamageAnimation() override;

protected:
    void resetAnimation() override;
    void setWaitAnimation() override;
    void setAttackAnimation() override;
    void setDamageAnimation() override;
    void setBackAnimation() override { setWaitAnimation(); }
};

}
