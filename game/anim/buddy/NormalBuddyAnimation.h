#pragma once

#include "game/anim/buddy/BuddyAnimationCluster.h"

namespace kirzo {

// The katana buddies. They cut and run in one movement, and ranks 3 to 5 share their stride.
class NormalBuddyAnimation : public BuddyAnimationCluster {
public:
    // Null for a rank outside 1 to 6, and for a type that rank 4 does not have.
    static Ptr<BuddyAnimationCluster> create(int rank, int type);

protected:
    void setRunAnimation() override { setShotAnimation(); }
    void playStride();
};

}
