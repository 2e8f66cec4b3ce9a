#pragma once

#include "game/anim/buddy/NormalBuddyRank6Animation.h"

namespace kirzo {

// The katana buddy of rank 5 on the beach, without a sword.
class NormalBuddyBeachAnimation : public NormalBuddyRank6Animation {
public:
    static Ptr<NormalBuddyBeachAnimation> create() {
        return createIn<NormalBuddyBeachAnimation>(BUDDY_ANIME_STATE::none);
    }
    void initAnimation();

protected:
    void setShotAnimation() override;
};

}
