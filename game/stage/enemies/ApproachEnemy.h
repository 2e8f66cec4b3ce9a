#pragma once

#include "game/stage/enemies/NormalEnemy.h"

namespace kirzo {

// A hunter: drifts toward the lane on which the leader ran when he set out.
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
