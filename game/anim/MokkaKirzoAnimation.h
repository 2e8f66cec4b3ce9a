/*
 * Fills in what the mascot base leaves to a costume: the parts, the damage picture and additions
 * to the stride.
 */
#pragma once

#include "game/anim/MokkaPlayerAnimation.h"

namespace kirzo {

// The mascot with a katana.
class MokkaKirzoAnimation : public MokkaPlayerAnimation {
public:
    static Ptr<MokkaKirzoAnimation> create() { return make<MokkaKirzoAnimation>(); }

protected:
    void initAnimation() override;
    void setRunAnimation() override;
    void setDamageAnimation() override;
};

}
