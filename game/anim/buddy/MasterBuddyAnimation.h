/*
 * Declares a buddy built for a given rank, whose run state simply plays the shot animation, so
 * both states look the same.
 */
#pragma once

#include "game/anim/buddy/BuddyAnimationCluster.h"

namespace kirzo {

// The master buddy, of ranks 2 and 3.
class MasterBuddyAnimation : public BuddyAnimationCluster {
public:
    static Ptr<MasterBuddyAnimation> create(int rank) {
        return createIn<MasterBuddyAnimation>(BUDDY_ANIME_STATE::run, rank);
    }
    void initAnimation(int rank);

protected:
    void setShotAnimation() override;
    void setRunAnimation() override { setShotAnimation(); }
};

}
