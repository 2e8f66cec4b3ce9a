/*
 * Creates the low-rank katana buddy in the shot state and is the base class for several costumed
 * ones, which replace its rig and swing.
 */
#pragma once

#include "game/anim/buddy/NormalBuddyAnimation.h"

namespace kirzo {

// The katana buddy of ranks 1 and 2.
class NormalBuddyLowerAnimation : public NormalBuddyAnimation {
public:
    static Ptr<NormalBuddyLowerAnimation> create(int rank) {
        return createIn<NormalBuddyLowerAnimation>(BUDDY_ANIME_STATE::shot, rank);
    }
    void initAnimation(int rank);

protected:
    void setShotAnimation() override;
};

}
