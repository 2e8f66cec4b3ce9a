#pragma once

#include "game/anim/buddy/FireBuddyLowerAnimation.h"

namespace kirzo {

// The fire buddy of rank 5 on the beach, with moves of its own.
class FireBuddyBeachAnimation : public FireBuddyLowerAnimation {
public:
    static Ptr<FireBuddyBeachAnimation> create() {
        return createIn<FireBuddyBeachAnimation>(BUDDY_ANIME_STATE::run);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
