#pragma once

#include "game/anim/buddy/NormalBuddyLowerAnimation.h"

namespace kirzo {

// The katana buddy of rank 4, plain and in metal, with two swords.
class NormalBuddyRank4Animation : public NormalBuddyLowerAnimation {
public:
    static Ptr<NormalBuddyRank4Animation> create(int costume) {
        return createIn<NormalBuddyRank4Animation>(BUDDY_ANIME_STATE::shot, costume);
    }
    void initAnimation(int costume);

protected:
    void setShotAnimation() override;
};

}
