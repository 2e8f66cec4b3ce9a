/*
 * Gives the player base class this hero's own part tables and states; callers get a figure from
 * create() alone.
 */
#pragma once

#include "game/anim/PlayerAnimationCluster.h"

namespace kirzo {

// The awakened hero.
class AwakenPlayerAnimation : public PlayerAnimationCluster {
public:
    static Ptr<AwakenPlayerAnimation> create() { return make<AwakenPlayerAnimation>(); }

protected:
    void initAnimation() override;
    void setAuraAnimation() override;
    void setRunAnimation() override;
    void setDamageAnimation() override;
};

}
