/*
 * Declares a buddy whose shot depends on rank and costume, and which may spread one shot over
 * several timed steps.
 */
#pragma once

#include "game/stage/party/Buddy.h"

namespace kirzo {

class FireBeam;

// The fire buddy: slow shots that explode.
class FireBuddy : public Buddy {
public:
    static Ptr<FireBuddy> create(Point point, int rank, int level, int costume) {
        return make<FireBuddy>(point, rank, level, costume);
    }
    FireBuddy(Point point, int rank, int level, int costume) : Buddy(FIRE, point, rank, level, costume) {}

protected:
    Ptr<BuddyAnimationCluster> createAnimation() override;
    std::string decisionShotFileName() const override;
    bool createShot() override;

private:
    void settingShot(const Ptr<FireBeam>& shot, Point from);
    void shootInferno();

    // Index of the volley's next shot; it stays between calls of shootInferno() and is 0 between
    // volleys.
    int volleyStep = 0;
};

}
