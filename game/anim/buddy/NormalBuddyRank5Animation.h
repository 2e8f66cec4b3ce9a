#pragma once

#include "game/anim/buddy/NormalBuddyLowerAnimation.h"

namespace kirzo {

// The katana buddy of rank 5: four swords and two pairs of arms.
class NormalBuddyRank5Animation : public NormalBuddyLowerAnimation {
public:
    static Ptr<NormalBuddyRank5Animation> create(int costume) {
        return createIn<NormalBuddyRank5Animation>(BUDDY_ANIME_STATE::shot, costume);
    }
    void initAnimation(int costume);

protected:
    void setShotAnimation() override;
};

}
