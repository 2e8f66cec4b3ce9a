/*
 * Declares a buddy whose attack lives in a Thunderbolt that it creates in init and that reports
 * back through two public methods.
 */
#pragma once

#include "game/stage/party/Buddy.h"

namespace kirzo {

class Thunderbolt;

// The thunder buddy: strikes enemies where they are.
class ThunderBuddy : public Buddy {
public:
    static Ptr<ThunderBuddy> create(Point point, int rank, int level, int costume) {
        return make<ThunderBuddy>(point, rank, level, costume);
    }
    ThunderBuddy(Point point, int rank, int level, int costume)
        : Buddy(THUNDER, point, rank, level, costume) {}
    bool init() override;
    void resetShotTime() override;

    // Called by its thunderbolt
    void sccessHitThunder(Point point);
    void endThunderboltAnimation();

protected:
    Ptr<BuddyAnimationCluster> createAnimation() override;
    std::string decisionShotFileName() const override;
    bool createShot() override;

private:
    // Null until init has run, so resetShotTime and createShot may only be called after it.
    Thunderbolt* thunderbolt = nullptr;
};

}
