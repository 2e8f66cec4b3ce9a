#pragma once

#include "game/anim/buddy/BuddyAnimationCluster.h"

namespace kirzo {

// The fire buddies.
class FireBuddyAnimation : public BuddyAnimationCluster {
public:
    static Ptr<BuddyAnimationCluster> create(int rank, int type);    // null for a rank outside 1 to 6
};

}
