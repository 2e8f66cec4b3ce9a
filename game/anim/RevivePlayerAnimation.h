/*
 * Declares a hero that supplies its own parts, aura and damage picture and extends the base run.
 */
#pragma once

#include "game/anim/PlayerAnimationCluster.h"

namespace kirzo {

// The revive hero.
class RevivePlayerAnimation : public PlayerAnimationCluster {
public:
    static Ptr<RevivePlayerAnimation> create() { return make<RevivePlayerAnimation>(); }

protected:
    void initAnimation() override;
    void setAuraAnimation() override;
    void setRunAnimation() override;
    void setDamageAnimation() override;
};

}
