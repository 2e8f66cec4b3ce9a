#pragma once

#include "game/anim/buddy/SplushBuddyAnimation.h"

namespace kirzo {

// The water buddy of rank 5 as a wizard.
class SplushBuddyFantasyAnimation : public SplushBuddyAnimation {
public:
    static Ptr<SplushBuddyFantasyAnimation> create() {
        return createIn<SplushBuddyFantasyAnimation>(BUDDY_ANIME_STATE::none);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
};

}
