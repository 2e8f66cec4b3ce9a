#pragma once

#include "game/anim/PlayerAnimationCluster.h"

namespace kirzo {

// The normal hero: the aura and the stride of both looks.
class NormalPlayerAnimation : public PlayerAnimationCluster {
public:
    static Ptr<NormalPlayerAnimation> create(int evolution);    // null if there is no such evolution

protected:
    void setAuraAnimation() override;
    void setRunAnimation() override;
};

}
