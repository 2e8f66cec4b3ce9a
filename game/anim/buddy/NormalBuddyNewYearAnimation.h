#pragma once

#include "game/anim/buddy/NormalBuddyLowerAnimation.h"

namespace kirzo {

// The katana buddy of rank 5 at New Year.
class NormalBuddyNewYearAnimation : public NormalBuddyLowerAnimation {
public:
    static Ptr<NormalBuddyNewYearAnimation> create() {
        return createIn<NormalBuddyNewYearAnimation>(BUDDY_ANIME_STATE::shot);
    }
    void initAnimation();

protected:
    void setShotAnimation() override;
};

}
