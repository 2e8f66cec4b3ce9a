#pragma once

#include "game/anim/buddy/SplushBuddyAnimation.h"

namespace kirzo {

// The water buddy of rank 5 at New Year: the common run, with some parts in other places.
class SplushBuddyNewYearAnimation : public SplushBuddyAnimation {
public:
    static Ptr<SplushBuddyNewYearAnimation> create() {
        return createIn<SplushBuddyNewYearAnimation>(BUDDY_ANIME_STATE::none);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
};

}
