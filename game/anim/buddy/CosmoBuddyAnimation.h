#pragma once

#include "game/anim/buddy/BuddyAnimationCluster.h"

namespace kirzo {

// The cosmo buddies. What follows a shot is up to their owner.
class CosmoBuddyAnimation : public BuddyAnimationCluster {
public:
    static Ptr<CosmoBuddyAnimation> create(int rank);    // null for a rank other than 5 and 6
    void setEndShotCallfunc(const Callback& shotEnded) { this->shotEnded = shotEnded; }

protected:
    void endShot() override { shotEnded(); }

private:
    Callback shotEnded;
};

}
