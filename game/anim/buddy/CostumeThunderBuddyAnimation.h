#pragma once

#include "game/anim/buddy/ThunderBuddyAnimation.h"

namespace kirzo {

// The thunder buddy of rank 5 on Valentine's day, charging as it runs.
class CostumeThunderBuddyAnimation : public ThunderBuddyAnimation {
public:
    static Ptr<CostumeThunderBuddyAnimation> create() {
        return createIn<CostumeThunderBuddyAnimation>(BUDDY_ANIME_STATE::none);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
