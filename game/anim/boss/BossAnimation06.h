/*
 * Moves a boss through waiting, attack, damage and going back; the state shot has no movement here
 * and leaves the figure as resetAnimation puts it.
 */
#pragma once

#include "game/anim/boss/BossAnimationCluster.h"

namespace kirzo {

// A ghost on a chain.
class BossAnimation06 : public BossAnimationCluster {
public:
    static Ptr<BossAnimation06> create() { return createFrom<BossAnimation06>(); }
    void initAnimation();
    // Has no effect on a boss that already waits, as setAnimation ignores a repeated state.
    void finishShotAnimation() { setAnimation(ENEMY_ANIME_STATE::wait); }

protected:
    void resetAnimation() override;
    void setWaitAnimation() override;
    void setAttackAnimation() override;
    void setDamageAnimation() override;
    void setBackAnimation() override;
};

}
