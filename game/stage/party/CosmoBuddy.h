/*
 * Declares a buddy of rank 5 or higher that overrides the start, shot and death steps of its base
 * to keep a charging orb in time with its shots.
 */
#pragma once

#include "game/stage/party/Buddy.h"

namespace kirzo {

// The cosmo buddy: charges, then shoots something large.
class CosmoBuddy : public Buddy {
public:
    static Ptr<CosmoBuddy> create(Point point, int rank, int level);    // null below rank 5
    CosmoBuddy(Point point, int rank, int level) : Buddy(COSMO, point, rank, level) {}
    bool init() override;
    void start() override;
    bool death() override;
    void startShot() override;
    void setFormationIndex(int index) override;

protected:
    Ptr<BuddyAnimationCluster> createAnimation() override;
    bool createShot() override;

private:
    void calcStartShotCnt();
    void showOrb();
    void waitChargeAnimation();
    void startChargeAnimation();

    // A child node made in init(); the other methods use it without a null check.
    ZTSpriteCluster* orb = nullptr;
};

}
