#pragma once

#include "game/anim/buddy/NormalBuddyLowerAnimation.h"

namespace kirzo {

// The katana buddy of rank 3, and of rank 4 in the sweets costume.
class NormalBuddyRank3Animation : public NormalBuddyLowerAnimation {
public:
    static Ptr<NormalBuddyRank3Animation> create(int costume) {
        return createIn<NormalBuddyRank3Animation>(BUDDY_ANIME_STATE::shot, costume);
    }
    void initAnimation(int costume);

protected:
    void setShotAnimation() override;
};

}
