#pragma once

#include "game/anim/buddy/NormalBuddyLowerAnimation.h"

namespace kirzo {

// The katana buddy of rank 5 as a knight.
class NormalBuddyFantasyAnimation : public NormalBuddyLowerAnimation {
public:
    static Ptr<NormalBuddyFantasyAnimation> create() {
        return createIn<NormalBuddyFantasyAnimation>(BUDDY_ANIME_STATE::none);
    }
    void initAnimation();

protected:
    void setShotAnimation() override;
};

}
