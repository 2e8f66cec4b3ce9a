/*
 * Gives the rank 5 thunder buddy a rig of its own and adjusts the inherited moves, with run as its
 * starting state.
 */
#pragma once

#include "game/anim/buddy/ThunderBuddyRank5Animation.h"

namespace kirzo {

// The thunder buddy of rank 5 on the beach.
class ThunderBuddyBeachAnimation : public ThunderBuddyRank5Animation {
public:
    static Ptr<ThunderBuddyBeachAnimation> create() {
        return createIn<ThunderBuddyBeachAnimation>(BUDDY_ANIME_STATE::run);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
