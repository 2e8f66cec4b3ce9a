/*
 * Declares a variant with its own rig and run; shooting still reaches that run through the
 * inherited handler.
 */
#pragma once

#include "game/anim/buddy/SplushBuddyAnimation.h"

namespace kirzo {

// The water buddy of rank 5.
class SplushBuddyRank5Animation : public SplushBuddyAnimation {
public:
    static Ptr<SplushBuddyRank5Animation> create() {
        return createIn<SplushBuddyRank5Animation>(BUDDY_ANIME_STATE::none);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
};

}
