#pragma once

#include "game/stage/enemies/NormalEnemy.h"

namespace kirzo {

// A hunter: drifts towards the lane that the leader was on when the wave was made.
class ApproachEnemy : public NormalEnemy {
public:
    static Ptr<ApproachEnemy> create(int level, Point position, float targetX);

protected:
    void move(float dt) override;

private:
    Point target;
    bool hasArrived = false;
};

}
