/*
 * Switches a boss between side steps, shots and a ramming charge. Arriving at a stop with an
 * attack due leads to the charge, at once or when the current shot has ended; endAttack() then
 * restarts side steps and shots. Shots come from their own timer and hold up the side step until
 * endShotState().
 */
#include "game/stage/bosses/TankBoss.h"

#include "game/anim/boss/BossAnimation04.h"
#include "game/stage/bosses/BossBullet.h"
#include "game/stage/bosses/BossTable.h"

namespace kirzo {

namespace {

constexpr BossBullet::Profile shell{"bs04_t1.png", 50, 50, 45};

}

bool TankBoss::init() {
    initBoss(BOSS_TANK, {400, 400}, bossTable[BOSS_TANK]);
    bodyBlow = addPattern<BAPBodyBlow>(BAPBodyBlow::Plan{.returnHeight = stayHeight, .waitSeconds = 0},
                                       [this] { endAttack(); });
    sideStep = addPattern<BAPLotterySideStep>(200, BAPLotterySideStep::Plan{{192, 448}},
                                              [this](bool attacks) { arrivalStayPos(attacks); });
    shots = addPattern<BAPShot>(0.8, [this] { shotBullet(); });
    bodyBlow->stop();
    return true;
}

void TankBoss::arrivalStayPos(bool attacks) {
    if (!attacks) return setAnimation(ENEMY_ANIME_STATE::wait);
    sideStep->stop();
    // The charge waits for the shot: endShotState() sees the flag and begins it instead of
    // resuming the side step.
    if (isShooting) isBlowPending = true;
    else beginBodyBlow();
}

void TankBoss::beginBodyBlow() {
    collectHimself();
    setAnimation(ENEMY_ANIME_STATE::attack);
    sideStep->stop();
    // shotBullet() stops the body blow, so the shot timer has to rest during a charge; endAttack()
    // starts it again.
    shots->stop();
    bodyBlow->start();
    isBlowPending = false;
}

void TankBoss::endAttack() {
    setAnimation(ENEMY_ANIME_STATE::wait);
    bodyBlow->stop();
    sideStep->start();
    shots->start();
}

void TankBoss::shotBullet() {
    bodyBlow->stop();
    sideStep->stop();
    beginShot();
    if (auto* tank = figure<BossAnimation04>()) gunX < 0 ? tank->shotAnimation_L() : tank->shotAnimation_R();
    auto bullet = BossBullet::create(shell);
    bullet->goFrom(getPosition() + Point{gunX, -100});
    fire(bullet);
    // Changing the sign switches guns: -100, then 100, then -100 again.
    gunX = -gunX;
    scheduleOnce({this, &TankBoss::endShotState}, secondsOfShot);
}

void TankBoss::endShotState() {
    isShooting = false;
    if (isBlowPending) beginBodyBlow();
    else sideStep->start();
}

}
