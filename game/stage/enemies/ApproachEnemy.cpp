/*
 * Steers an enemy sideways towards a target point once it is in sight, until it gets within 6
 * points of it, while NormalEnemy::move runs on every step.
 */
#include "game/stage/enemies/ApproachEnemy.h"

#include <cmath>

namespace kirzo {

namespace {

constexpr float targetY = 384;
constexpr float closeEnough = 6;    // points

}

Ptr<ApproachEnemy> ApproachEnemy::create(int level, Point position, float targetX) {
    auto enemy = createFrom<ApproachEnemy>(level, position);
    if (enemy) enemy->target = {targetX, targetY};
    return enemy;
}

void ApproachEnemy::move(float dt) {
    if (isInSight() && !hasArrived) {
        const Point way = target - getPosition();
        hasArrived = std::hypot(way.x, way.y) < closeEnough;
        // The step shrinks with the gap: 120 points away at a dt of 0.05 gives 6 points.
        setPositionX(hasArrived ? target.x : getPositionX() + way.x * dt);
    }
    NormalEnemy::move(dt);
}

}
