#pragma once

#include "game/anim/buddy/FireBuddyAnimation.h"

namespace kirzo {

// The fire buddy of ranks 1 to 4.
class FireBuddyLowerAnimation : public FireBuddyAnimation {
public:
    static Ptr<FireBuddyLowerAnimation> create(int rank, int type) {
        return createIn<FireBuddyLowerAnimation>(BUDDY_ANIME_STATE::run, rank, type);
    }
    void initAnimation(int rank, int type);

protected:
    void playLongThrow();    // for rank 6 and the beach costume
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
