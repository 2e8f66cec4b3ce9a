/*
 * Overrides the steps in which the sack and cap costume differs from the mascot base; the aura is
 * inherited unchanged.
 */
#pragma once

#include "game/anim/MokkaPlayerAnimation.h"

namespace kirzo {

// The mascot with Santa's sack and cap.
class MokkaSantaAnimation : public MokkaPlayerAnimation {
public:
    static Ptr<MokkaSantaAnimation> create() { return make<MokkaSantaAnimation>(); }

protected:
    void initAnimation() override;
    void setRunAnimation() override;
    void setDamageAnimation() override;
};

}
