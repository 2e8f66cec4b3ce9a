/*
 * Declares a cosmo buddy that replaces the base's run and shot movements with its own.
 */
#pragma once

#include "game/anim/buddy/CosmoBuddyAnimation.h"

namespace kirzo {

// The cosmo buddy of rank 5.
class CosmoBuddyRare5Animation : public CosmoBuddyAnimation {
public:
    void initAnimation();

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
