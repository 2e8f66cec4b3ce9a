/*
 * Runs an enemy down to 70% of the course height, halts him for 0.8 s and sends him back up; he
 * counts as gone only on the way back.
 */
#include "game/stage/enemies/ReturnEnemy.h"

#include "game/stage/CourseShape.h"

namespace kirzo {

namespace {

constexpr float turnY = 0.7f * courseHeight;
constexpr float speedBack = 0.6f;    // of the speed he came at
constexpr float pauseSeconds = 0.8f;

}

void ReturnEnemy::move(float dt) {
    if (phase == Phase::pausing) {
        pauseTime += dt;
        if (pauseTime > pauseSeconds) phase = Phase::rising;
        return;
    }
    if (phase == Phase::descending && getPositionY() < turnY) {
        // The sign turns him round: a rate of 1 becomes -0.6. Leaving descending in the same step
        // keeps it from being flipped again while he is still below turnY.
        speedRate *= -speedBack;
        phase = Phase::pausing;
    }
    NormalEnemy::move(dt);
}

bool ReturnEnemy::isOutRun() const {
    return phase == Phase::rising && getPositionY() > courseHeight - outRunY;
}

}
