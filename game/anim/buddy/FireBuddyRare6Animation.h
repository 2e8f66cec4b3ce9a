#pragma once

#include "game/anim/buddy/FireBuddyLowerAnimation.h"

namespace kirzo {

// The fire buddy of rank 6, with a sun in its hand.
class FireBuddyRare6Animation : public FireBuddyLowerAnimation {
public:
    static Ptr<FireBuddyRare6Animation> create() {
        return createIn<FireBuddyRare6Animation>(BUDDY_ANIME_STATE::run);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
