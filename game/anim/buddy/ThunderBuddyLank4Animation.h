#pragma once

#include "game/anim/buddy/ThunderBuddyAnimation.h"

namespace kirzo {

// The thunder buddy of rank 4, plain and in metal.
class ThunderBuddyLank4Animation : public ThunderBuddyAnimation {
public:
    static Ptr<ThunderBuddyLank4Animation> create(int type) {
        return createIn<ThunderBuddyLank4Animation>(BUDDY_ANIME_STATE::run, type);
    }
    void initAnimation(int type);

protected:
    void setRunAnimation() override;
};

}
