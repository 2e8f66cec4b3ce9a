/*
 * Sends a boss sideways while a timer fires a whirlwind every 0.2 seconds. A delayed
 * endShotState() ends the shooting state that holds back the damage animation, and an accepted
 * exit waits for exitDelay before goExit().
 */
#include "game/stage/bosses/TornadoBoss.h"

#include "game/stage/bosses/BossBullet.h"
#include "game/stage/bosses/BossTable.h"

namespace kirzo {

namespace {

constexpr float speed = 200, shotInterval = 0.2;
constexpr float weaveWidth = 80;
constexpr BossBullet::Profile whirlwind{"bs02_t1.png", 1, 1, 20};
constexpr AnimeBossBullet::Frames frames{.size = {60, 60}, .count = 6, .pingPong = true, .seconds = 0.1};

}

bool TornadoBoss::init() {
    initBoss(BOSS_TORNADO, {280, 260}, bossTable[BOSS_TORNADO]);
    addPattern<BAPSideStep>(-speed);
    addPattern<BAPShot>(shotInterval, [this] { shotBullet(); });
    return true;
}

void TornadoBoss::shotBullet() {
    beginShot();
    // An odd draw gives 80 and an even one -80. The same value sets the starting point beside the
    // boss and is passed to goFrom() as well.
    const float side = randomInt(10) % 2 ? weaveWidth : -weaveWidth;
    auto bullet = AnimeBossBullet::create(whirlwind, frames);
    bullet->goFrom(getPosition() + Point{side, 0}, side);
    fire(bullet);
    scheduleOnce({this, &TornadoBoss::endShotState}, secondsOfShot);
}

void TornadoBoss::setDamageAnimation() {
    if (!isShooting) Boss::setDamageAnimation();
}

bool TornadoBoss::doExit() {
    if (!Boss::doExit()) return false;
    scheduleOnce({this, &TornadoBoss::goExit}, exitDelay);
    return true;
}

}
