#pragma once

#include "game/anim/buddy/SplushBuddyAnimation.h"

namespace kirzo {

// The water buddy of ranks 2 to 4; most looks have a cape.
class SplushBuddyWearMantAnimation : public SplushBuddyAnimation {
public:
    static Ptr<SplushBuddyWearMantAnimation> create(int rank, int type) {
        return createIn<SplushBuddyWearMantAnimation>(BUDDY_ANIME_STATE::none, rank, type);
    }
    void initAnimation(int rank, int type);

protected:
    void setRunAnimation() override;
};

}
