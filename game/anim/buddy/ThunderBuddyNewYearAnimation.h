/*
 * Adds sparks and separate run and shot moves to the rank 5 thunder buddy, with run as its
 * starting state.
 */
#pragma once

#include "game/anim/buddy/ThunderBuddyRank5Animation.h"

namespace kirzo {

// The thunder buddy of rank 5 at New Year.
class ThunderBuddyNewYearAnimation : public ThunderBuddyRank5Animation {
public:
    static Ptr<ThunderBuddyNewYearAnimation> create() {
        return createIn<ThunderBuddyNewYearAnimation>(BUDDY_ANIME_STATE::run);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
