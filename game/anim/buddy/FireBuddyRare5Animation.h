#pragma once

#include "game/anim/buddy/FireBuddyAnimation.h"

namespace kirzo {

// The fire buddy of rank 5. A shot holds its last pose until the buddy is asked to run.
class FireBuddyRare5Animation : public FireBuddyAnimation {
public:
    static Ptr<FireBuddyRare5Animation> create(int type) {
        return createIn<FireBuddyRare5Animation>(BUDDY_ANIME_STATE::run, type);
    }
    void initAnimation(int type);

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
