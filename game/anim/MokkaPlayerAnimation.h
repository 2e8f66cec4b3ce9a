#pragma once

#include "game/anim/PlayerAnimationCluster.h"

namespace kirzo {

// The mascot as a hero: the aura and the stride of both costumes.
class MokkaPlayerAnimation : public PlayerAnimationCluster {
public:
    static Ptr<MokkaPlayerAnimation> create(int evolution);    // null if there is no such evolution

protected:
    void setAuraAnimation() override;
    void setRunAnimation() override;
};

}
