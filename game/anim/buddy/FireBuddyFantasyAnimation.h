#pragma once

#include "game/anim/buddy/FireBuddyLowerAnimation.h"

namespace kirzo {

// The fire buddy of rank 5 as a wizard. Once it shoots, it keeps shooting until the state changes.
class FireBuddyFantasyAnimation : public FireBuddyLowerAnimation {
public:
    static Ptr<FireBuddyFantasyAnimation> create() {
        return createIn<FireBuddyFantasyAnimation>(BUDDY_ANIME_STATE::run);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
