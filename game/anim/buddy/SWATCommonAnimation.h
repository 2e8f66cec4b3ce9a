#pragma once

#include "game/anim/buddy/BuddyAnimationCluster.h"

namespace kirzo {

// The katana, thunder, fire and water buddies of rank 5 on a special mission.
class SWATCommonAnimation : public BuddyAnimationCluster {
public:
    static Ptr<SWATCommonAnimation> create(int attribute) {
        return createIn<SWATCommonAnimation>(BUDDY_ANIME_STATE::shot, attribute);
    }
    void initAnimation(int attribute);

protected:
    void setShotAnimation() override;
    void setRunAnimation() override { setShotAnimation(); }
};

}
