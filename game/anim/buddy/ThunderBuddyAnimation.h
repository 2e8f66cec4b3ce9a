#pragma once

#include "game/anim/buddy/BuddyAnimationCluster.h"

namespace kirzo {

// The thunder buddies, with the body and the moves of the lower ranks. A shot holds its last pose until the
// buddy is asked to run.
class ThunderBuddyAnimation : public BuddyAnimationCluster {
public:
    static Ptr<BuddyAnimationCluster> create(int rank, int type);    // null for a rank outside 1 to 6

protected:
    void initBody(int rank, int type);
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
