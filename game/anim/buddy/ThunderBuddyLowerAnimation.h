#pragma once

#include "game/anim/buddy/ThunderBuddyAnimation.h"

namespace kirzo {

// The thunder buddy of ranks 1 to 3, and of rank 4 in the sweets costume. It has flying sparks.
class ThunderBuddyLowerAnimation : public ThunderBuddyAnimation {
public:
    static Ptr<ThunderBuddyLowerAnimation> create(int rank, int type) {
        return createIn<ThunderBuddyLowerAnimation>(BUDDY_ANIME_STATE::run, rank, type);
    }
    void initAnimation(int rank, int type);

protected:
    void setRunAnimation() override;
};

}
