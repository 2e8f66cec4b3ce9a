/*
 * Declares a cosmo buddy with its own set-up, whose shot ends by calling endShot.
 */
#pragma once

#include "game/anim/buddy/CosmoBuddyAnimation.h"

namespace kirzo {

// The cosmo buddy of rank 6.
class CosmoBuddyRare6Animation : public CosmoBuddyAnimation {
public:
    void initAnimation();

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
