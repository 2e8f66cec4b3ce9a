/*
 * Times the habits of a boss and moves him, reporting back through callbacks that decide what
 * comes next. attackUpdate() passes the frame time to step() unless the pattern is stopped;
 * start() also resets its clocks, which resume() doesn't. Patterns that attack or travel reset
 * themselves before they call back, so the callback finds them waiting and may stop or restart
 * them.
 */
#include "game/stage/bosses/BossAttackPattern.h"

#include "game/stage/CourseShape.h"
#include "game/stage/bosses/Boss.h"
#include "game/stage/party/LeaderHome.h"

#include <cmath>

namespace kirzo {

namespace {

constexpr float drawInterval = 1, arrivedWithin = 10;
constexpr int shotPercent = 40;    // how often he fires

}

void BossAttackPattern::attackUpdate(float dt) {
    if (isRunning) step(dt);
}

void BossAttackPattern::start() {
    isRunning = true;
    startResetParam();
}

void BAPBodyBlow::startResetParam() {
    phase = Phase::waiting;
    waited = 0;
}

void BAPBodyBlow::step(float dt) {
    if (phase == Phase::waiting) wait(dt);
    else attackAdvance(dt);
}

void BAPBodyBlow::wait(float dt) {
    // The frame that ends the wait just changes the phase; the charge begins with the next one.
    if (waited >= plan.waitSeconds) {
        phase = Phase::charging;
        waited = 0;
        return;
    }
    waited += dt;
    // The cast drops the fraction: with 1.6 he takes his attack pose after 1 s.
    if (waited > int(boss.preAttackSeconds)) boss.setAnimation(ENEMY_ANIME_STATE::attack);
}

void BAPBodyBlow::attackAdvance(float dt) {
    const float way = boss.calcMoveSpeed() * dt;
    const float y = boss.getPositionY() + (phase == Phase::charging ? -way : way);
    boss.setPositionY(y);
    if (phase == Phase::charging) {
        // If he has been asked to leave and the plan allows it, he doesn't turn at the leader's
        // height but charges on downwards.
        const bool leaves = boss.isExitRequested() && plan.leavesOnExit;
        if (y >= leaderHome.y || leaves) return;
        phase = Phase::returning;
        boss.setAnimation(ENEMY_ANIME_STATE::back);
    } else if (y > plan.returnHeight) {
        startResetParam();
        boss.setAnimation(ENEMY_ANIME_STATE::wait);
        endAttack();
    }
}

void BAPFrontAttack::startResetParam() {
    attacking = false;
    waited = attacked = ticked = 0;
}

void BAPFrontAttack::step(float dt) {
    if (!attacking) {
        if (waited >= plan.waitSeconds) {
            attacking = true;
            waited = 0;
            return;
        }
        waited += dt;
        if (waited >= int(boss.preAttackSeconds)) boss.setAnimation(plan.animation);
        return;
    }
    attacked += dt;
    // Checked before the tick, so the frame that ends the attack has no tick.
    if (attacked > plan.attackSeconds) {
        startResetParam();
        return endFrontAttack();
    }
    ticked += dt;
    if (ticked <= plan.tickSeconds) return;
    // The remainder is dropped: with ticks of 0.1 s and frames of 0.04 s, one comes every 0.12 s.
    ticked = 0;
    attackDuring();
}

void BAPShot::step(float dt) {
    waited += dt;
    if (waited <= interval) return;
    waited = 0;
    if (randomInt(100) < shotPercent) shotBullet();
}

void BAPSideStep::step(float dt) {
    const float x = boss.getPositionX() + dt * speed, half = boss.getContentSize().width / 2;
    boss.setPositionX(x);
    // The direction is checked as well as the edge, so he doesn't turn back again while still
    // beyond it.
    if (speed < 0 ? x <= half : x >= courseWidth - half) speed = -speed;
}

void BAPLotterySideStep::startResetParam() {
    waited = target = 0;
    isMoving = false;
}

void BAPLotterySideStep::step(float dt) {
    if (!isMoving) {
        waited += dt;
        if (waited <= drawInterval) return;
        waited = 0;
        isMoving = true;
        // Whether he attacks is settled before he sets out. plan.places must not be empty.
        attacks = randomInt(100) < plan.attackPercent;
        target = plan.places[randomInt(int(plan.places.size()))];
    } else if (std::abs(target - boss.getPositionX()) < arrivedWithin) {
        startResetParam();
        arrivalStayPos(attacks);
    } else {
        BAPSideStep::step(dt);
    }
}

}
