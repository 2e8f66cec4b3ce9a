#pragma once

#include "game/anim/buddy/ThunderBuddyAnimation.h"

namespace kirzo {

// The thunder buddy of rank 5. A shot goes on until the buddy is asked to run.
class ThunderBuddyRank5Animation : public ThunderBuddyAnimation {
public:
    static Ptr<ThunderBuddyRank5Animation> create() {
        return createIn<ThunderBuddyRank5Animation>(BUDDY_ANIME_STATE::run);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
