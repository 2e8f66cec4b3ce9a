#pragma once

#include "game/anim/boss/BossAnimationCluster.h"

namespace kirzo {

// A tank with two guns and a ram.
class BossAnimation04 : public BossAnimationCluster {
public:
    static Ptr<BossAnimation04> create() { return createFrom<BossAnimation04>(); }
    void initAnimation();

    // After a shot, the boss always waits.
    void shotAnimation_L();
    void shotAnimation_R();

protected:
    void resetAnimation() override;
    void setWaitAnimation() override;
    void setAttackAnimation() override;
    void setDamageAnimation() override;
    void setBackAnimation() override;

private:
    void finishShotAnimation() { setAnimation(ENEMY_ANIME_STATE::wait); }
};

}
