#pragma once

#include "game/anim/boss/BossAnimationCluster.h"

namespace kirzo {

// A thunder ogre in a ring of drums, as the fifth boss and as the final one.
class BossAnimation05 : public BossAnimationCluster {
public:
    static Ptr<BossAnimation05> create() { return createFrom<BossAnimation05>("05"); }
    static Ptr<BossAnimation05> createFinalOgre() { return createFrom<BossAnimation05>("08"); }
    void initAnimation(const char* boss);
    void shotAnimation();    // afterwards, the boss always waits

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
