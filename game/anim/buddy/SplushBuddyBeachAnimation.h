#pragma once

#include "game/anim/buddy/SplushBuddyAnimation.h"

namespace kirzo {

// The water buddy of rank 5 on the beach, with a wand.
class SplushBuddyBeachAnimation : public SplushBuddyAnimation {
public:
    static Ptr<SplushBuddyBeachAnimation> create() {
        return createIn<SplushBuddyBeachAnimation>(BUDDY_ANIME_STATE::none);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
};

}
