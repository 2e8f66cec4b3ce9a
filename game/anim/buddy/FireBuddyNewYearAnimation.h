/*
 * Declares a fire buddy that create starts in the run state, with overrides that choose what it
 * plays to run and to shoot.
 */
#pragma once

#include "game/anim/buddy/FireBuddyLowerAnimation.h"

namespace kirzo {

// The fire buddy of rank 5 at New Year.
class FireBuddyNewYearAnimation : public FireBuddyLowerAnimation {
public:
    static Ptr<FireBuddyNewYearAnimation> create() {
        return createIn<FireBuddyNewYearAnimation>(BUDDY_ANIME_STATE::run);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
