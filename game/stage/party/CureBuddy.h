#pragma once

#include "game/stage/party/Buddy.h"

namespace kirzo {

// The cure buddy: may bring a fallen member back.
class CureBuddy : public Buddy {
public:
    static Ptr<CureBuddy> create(Point point, int rank, int level) {
        return make<CureBuddy>(point, rank, level);
    }
    CureBuddy(Point point, int rank, int level) : Buddy(CURE, point, rank, level) {}

    bool canCure(const Cannon* fallen) const;
    bool applyCure(Cannon* fallen);    // succeeds by chance; false if it failed

protected:
    Ptr<BuddyAnimationCluster> createAnimation() override;
    bool createShot() override { return false; }
};

}
