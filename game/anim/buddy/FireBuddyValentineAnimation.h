/*
 * Declares a fire buddy that create starts in the run state and whose overrides pick the tables
 * for running and for shooting.
 */
#pragma once

#include "game/anim/buddy/FireBuddyLowerAnimation.h"

namespace kirzo {

// The fire buddy of rank 5 on Valentine's day.
class FireBuddyValentineAnimation : public FireBuddyLowerAnimation {
public:
    static Ptr<FireBuddyValentineAnimation> create() {
        return createIn<FireBuddyValentineAnimation>(BUDDY_ANIME_STATE::run);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
