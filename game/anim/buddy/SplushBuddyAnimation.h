#pragma once

#include "game/anim/buddy/BuddyAnimationCluster.h"

namespace kirzo {

// The water buddies, who shoot as they run. This one has rank 1; most others share its body and its run.
class SplushBuddyAnimation : public BuddyAnimationCluster {
public:
    static Ptr<BuddyAnimationCluster> create(int rank, int type);    // null for a rank outside 1 to 6
    void initAnimation(int rank, int type);

protected:
    void setRunAnimation() override;
    void setShotAnimation() override { setRunAnimation(); }
};

}
