#pragma once

#include "game/anim/PlayerAnimationCluster.h"

namespace kirzo {

// The magnet hero, in a field of rings.
class MagnetPlayerAnimation : public PlayerAnimationCluster {
public:
    static Ptr<MagnetPlayerAnimation> create() { return make<MagnetPlayerAnimation>(); }

protected:
    void initAnimation() override;
    void setAuraAnimation() override;
    void setRunAnimation() override;
    void setDamageAnimation() override;
};

}
