/*
 * Declares a buddy with one looping movement, which also serves for a shot because it has no throw
 * of its own.
 */
#pragma once

#include "game/anim/buddy/BuddyAnimationCluster.h"

namespace kirzo {

// The cure buddy, of ranks 2 and 3.
class CureBuddyAnimation : public BuddyAnimationCluster {
public:
    static Ptr<CureBuddyAnimation> create(int rank) {
        return createIn<CureBuddyAnimation>(BUDDY_ANIME_STATE::run, rank);
    }
    void initAnimation(int rank);

protected:
    void setRunAnimation() override;
    void setShotAnimation() override { setRunAnimation(); }
};

}
