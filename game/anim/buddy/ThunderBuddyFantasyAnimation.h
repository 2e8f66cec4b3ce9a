#pragma once

#include "game/anim/buddy/CostumeThunderBuddyAnimation.h"

namespace kirzo {

// The thunder buddy of rank 5 as a wizard. A shot goes on until the buddy is asked to run.
class ThunderBuddyFantasyAnimation : public CostumeThunderBuddyAnimation {
public:
    static Ptr<ThunderBuddyFantasyAnimation> create() {
        return createIn<ThunderBuddyFantasyAnimation>(BUDDY_ANIME_STATE::none);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
