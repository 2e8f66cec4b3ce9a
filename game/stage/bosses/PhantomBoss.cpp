/*
 * Gives the ogre's routine the look and shots of a phantom. init() fills in its own Plan, adds the
 * whirl and schedules the fade-in of the hidden figure; the overrides below replace the shots and
 * fade the whirl out when he dies or leaves. m_killedCnt is shared by all phantoms and carries
 * their growing strength from one to the next.
 */
#include "game/stage/bosses/PhantomBoss.h"

#include "game/stage/bosses/BossBullet.h"
#include "game/stage/bosses/BossTable.h"
#include "game/ui/Add.h"

#include <cmath>
#include <numbers>

namespace kirzo {

namespace {

constexpr int moreHitPoints = 5000;    // for each phantom already beaten
constexpr float firstSpiralAngle = 90, firstSpiralRadius = 280;
constexpr Point lanes[] = {{64, 768}, {192, 672}, {320, 576}, {448, 672}, {576, 768}};
constexpr AnimeBossBullet::Frames shadow{.size = {90, 90}, .count = 4, .pingPong = false, .seconds = 0.05};

Action whirling() { return forever(rotateBy(0.5, 45)); }

}

int PhantomBoss::m_killedCnt = 0;

bool PhantomBoss::init() {
    EnemyProfData profile = bossTable[BOSS_PHANTOM];
    // After two kills the next one gets 10000 more. profile is a copy, so the table stays as it
    // is.
    profile.hp += moreHitPoints * m_killedCnt;
    initBoss(BOSS_PHANTOM, {420, 500}, profile);
    live({.exitDelay = 1.5,
          .pauseAfterAttack = 0,
          .bulletHitPoints = 300,
          .bulletScore = 400,
          .shotSpeed = 13,
          .attackShotSpeed = 13,
          .attack = {.attackSeconds = 1.5},
          .side = {{320, 370, 270}}});

    auto sprite = ZTSpriteCluster::create("bbg_uzu.png");
    sprite->ignoreParentStatus = true;
    sprite->setScale(4);
    sprite->setOpacity(0);
    add(this, sprite, {210, 250}, center, -15);
    sprite->runAction(sequence(fadeIn(0.5), whirling()));
    whirl = sprite.get();
    animation->setVisible(false);
    scheduleOnce({this, &PhantomBoss::appearanceProduction}, 0.1);
    return true;
}

void PhantomBoss::exitProduction() {
    // Ends the endless turning, and also a fade-in still running, which would work against the
    // fade-out.
    whirl->endAllActions();
    whirl->runAction(fadeOut(1.5));
}

bool PhantomBoss::hitIfCollided(Object* other) {
    // This is the opacity of the boss node, while appearanceProduction() fades his body, so the
    // fade-in doesn't keep hits away.
    return getOpacity() == 255 && OgreBoss::hitIfCollided(other);
}

bool PhantomBoss::death(bool withEffect) {
    if (!OgreBoss::death(withEffect)) return false;
    exitProduction();
    // Counted only once the base class has accepted the death.
    ++m_killedCnt;
    return true;
}

void PhantomBoss::goExit() {
    OgreBoss::goExit();
    exitProduction();
}

void PhantomBoss::endFrontAttack() {
    OgreBoss::endFrontAttack();
    // Each attack starts its spiral afresh from the right, at full radius.
    spiralAngle = firstSpiralAngle;
    spiralRadius = firstSpiralRadius;
}

void PhantomBoss::shoot(Point from) {
    auto bullet = AnimeBossBullet::create(
        {"bs06_t.png", plan.bulletHitPoints, plan.bulletScore, plan.shotSpeed}, shadow);
    bullet->setScale(2);
    bullet->goFrom(from, 0);
    fire(bullet);
}

void PhantomBoss::createAdvanceShot() {
    const double angle = spiralAngle * std::numbers::pi / 180;
    shoot(getPosition() +
          Point{float(spiralRadius * std::sin(angle)), float(spiralRadius * std::cos(angle))});
    // The spiral swings from his right, below him, to his left: 90, 120 and so on to 240 degrees
    // at radius 280. It then jumps back to 140 and goes on to 230 at radius 240, drawing closer
    // with each sweep.
    if (spiralAngle > 210) {
        spiralAngle -= 100;
        spiralRadius -= 40;
    } else {
        spiralAngle += 30;
    }
}

// These shadows fall from a random fixed place, wherever he is himself.
void PhantomBoss::createNormalShot() { shoot(lanes[randomInt(5)]); }

}
