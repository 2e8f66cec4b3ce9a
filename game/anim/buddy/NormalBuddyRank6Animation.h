#pragma once

#include "game/anim/buddy/NormalBuddyLowerAnimation.h"

namespace kirzo {

// The katana buddy of rank 6. Its sword hits on its own, so in a run the companion passes it in.
class NormalBuddyRank6Animation : public NormalBuddyLowerAnimation {
public:
    static Ptr<NormalBuddyRank6Animation> create(const Ptr<ZTSpriteCluster>& sword = {}) {
        return createIn<NormalBuddyRank6Animation>(BUDDY_ANIME_STATE::none, sword);
    }
    void initAnimation(const Ptr<ZTSpriteCluster>& sword = {});

    bool doSwordAttack() const;    // true while the ring flashes

protected:
    void setShotAnimation() override;
};

}
