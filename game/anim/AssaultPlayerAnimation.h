/*
 * Supplies PlayerAnimationCluster with this hero's parts and its aura, run and damage states, all
 * through protected overrides of the base.
 */
#pragma once

#include "game/anim/PlayerAnimationCluster.h"

namespace kirzo {

// The assault hero.
class AssaultPlayerAnimation : public PlayerAnimationCluster {
public:
    static Ptr<AssaultPlayerAnimation> create() { return make<AssaultPlayerAnimation>(); }

protected:
    void initAnimation() override;
    void setAuraAnimation() override;
    void setRunAnimation() override;
    void setDamageAnimation() override;
};

}
