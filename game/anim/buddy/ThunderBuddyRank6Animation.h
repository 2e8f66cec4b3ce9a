#pragma once

#include "game/anim/buddy/ThunderBuddyAnimation.h"

namespace kirzo {

// The thunder buddy of rank 6, and of any costume without a figure of its own.
class ThunderBuddyRank6Animation : public ThunderBuddyAnimation {
public:
    static Ptr<ThunderBuddyRank6Animation> create(int type) {
        return createIn<ThunderBuddyRank6Animation>(BUDDY_ANIME_STATE::run, type);
    }
    void initAnimation(int type);

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
