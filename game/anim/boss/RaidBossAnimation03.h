/*
 * Plays a raid boss that, besides waiting, attack and damage, has its own movements for going back
 * and for a shot.
 */
#pragma once

#include "game/anim/boss/BossAnimationCluster.h"

namespace kirzo {

// A kraken, in four colours (107 to 110).
class RaidBossAnimation03 : public BossAnimationCluster {
public:
    static Ptr<RaidBossAnimation03> create(int id) { return createFrom<RaidBossAnimation03>(id); }
    void initAnimation(int id);

protected:
    void resetAnimation() override;
    void setWaitAnimation() override;
    void setAttackAnimation() override;
    void setDamageAnimation() override;
    void setBackAnimation() override;
    void setShotAnimation() override;

private:
    // Going through setAnimation also stores the new state, without which the next shot would be
    // ignored as a repeat.
    void finishShotAnimation() { setAnimation(ENEMY_ANIME_STATE::wait); }
};

}
