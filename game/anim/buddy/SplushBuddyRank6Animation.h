#pragma once

#include "game/anim/buddy/SplushBuddyAnimation.h"

namespace kirzo {

// The water buddy of rank 6, with its snakes.
class SplushBuddyRank6Animation : public SplushBuddyAnimation {
public:
    static Ptr<SplushBuddyRank6Animation> create() {
        return createIn<SplushBuddyRank6Animation>(BUDDY_ANIME_STATE::none);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
};

}
