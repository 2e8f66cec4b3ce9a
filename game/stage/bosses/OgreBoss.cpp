/*
 * Drives a boss who steps aside, throws shots, and stops for a front attack. live() wires three
 * patterns to the methods here: when a side step arrives, arrivalStayPos() either halts movement
 * and shots for the attack or goes straight to endFrontAttack(). After a pause, afterFrontAttack()
 * sets him moving and shooting again. An exit request breaks this loop at its next turn and leads
 * to goExit(). Derived bosses keep the loop and change the Plan or override the virtual steps.
 */
#include "game/stage/bosses/OgreBoss.h"

#include "game/anim/boss/BossAnimation05.h"
#include "game/stage/CourseShape.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/bosses/BossBullet.h"
#include "game/stage/bosses/BossTable.h"

namespace kirzo {

namespace {

constexpr int firstBulletZ = 100;
constexpr Size ogreSize{480, 370};

}

Ptr<OgreBoss> OgreBoss::create() {
    auto boss = make<OgreBoss>();
    boss->initBoss(BOSS_OGRE, ogreSize, bossTable[BOSS_OGRE]);
    boss->live({.exitDelay = 1,
                .pauseAfterAttack = 0.7,
                .bulletHitPoints = 60,
                .bulletScore = 80,
                .shotSpeed = 150,
                .attackShotSpeed = 30});
    return boss;
}

Ptr<OgreBoss> OgreBoss::createFinalOgre() {
    auto boss = make<OgreBoss>();
    boss->initBoss(BOSS_FINAL_OGRE, ogreSize, bossTable[BOSS_FINAL_OGRE]);
    // Has to follow initBoss(), which is given the full hit points from the table; this puts back
    // what the last final ogre had left.
    if (gameObjectManager) boss->hp = gameObjectManager->finalOgreHp;
    boss->live({.exitDelay = 1,
                .pauseAfterAttack = 0.7,
                .bulletHitPoints = 180,
                .bulletScore = 80,
                .shotSpeed = 150,
                .attackShotSpeed = 30});
    // Puts him at his fighting height at once.
    boss->setPositionY(boss->stayHeight);
    boss->countsForCombo = false;
    return boss;
}

void OgreBoss::live(const Plan& plan) {
    this->plan = plan;
    exitDelay = plan.exitDelay;
    preAttackSeconds = 0;
    // The callbacks go through this to virtual methods, so the overrides of derived bosses are the
    // ones that run.
    frontAttack = addPattern<BAPFrontAttack>(
        plan.attack, [this] { createAdvanceShot(); }, [this] { endFrontAttack(); });
    sideStep = addPattern<BAPLotterySideStep>(plan.sideSpeed, plan.side,
                                              [this](bool attacks) { arrivalStayPos(attacks); });
    // With an interval of 0, shots stays null, which is why it is tested before each use.
    if (plan.shotInterval > 0) shots = addPattern<BAPShot>(plan.shotInterval, [this] { shotBullet(); });
    // The attack must wait for beginFrontAttack(), while the side step and the shots run from the
    // start.
    frontAttack->stop();
}

void OgreBoss::appearanceProduction() {
    body->setOpacity(0);
    animation->setVisible(true);
    body->runAction(fadeIn(0.5));    // not the figure: a hit would end its actions
}

void OgreBoss::arrivalStayPos(bool attacks) {
    if (!attacks) return endFrontAttack();
    sideStep->stop();
    if (shots) shots->stop();
    // A throw still under way is finished first; endShotState() then begins the attack.
    if (isShooting) isAttackPending = true;
    else beginFrontAttack();
}

void OgreBoss::beginFrontAttack() {
    collectHimself();
    frontAttack->start();
}

void OgreBoss::createAdvanceShot() {
    auto bullet =
        BossBullet::create({"bs05_t1.png", plan.bulletHitPoints, plan.bulletScore, plan.attackShotSpeed});
    bullet->getBodySprite()->setBlend(additiveBlend);
    bullet->goFrom(getPosition() - Point{0, 125});
    fire(bullet, bulletZ--);
}

void OgreBoss::endFrontAttack() {
    // The next attack starts again from the front, with 100, 99, 98 and so on.
    bulletZ = firstBulletZ;
    frontAttack->stop();
    if (!isExitRequested()) return scheduleOnce({this, &OgreBoss::afterFrontAttack}, plan.pauseAfterAttack);
    setAnimation(ENEMY_ANIME_STATE::wait);
    scheduleOnce({this, &OgreBoss::goExit}, plan.exitDelay);
}

// An exit may have been requested during the pause. doExit() has then scheduled goExit() itself,
// and he mustn't start moving again.
void OgreBoss::afterFrontAttack() {
    if (isExitRequested()) return;
    sideStep->start();
    if (shots) shots->start();
    setAnimation(ENEMY_ANIME_STATE::wait);
}

void OgreBoss::shotBullet() {
    beginShot();
    createNormalShot();
    scheduleOnce({this, &OgreBoss::endShotState}, secondsOfShot);
}

void OgreBoss::endShotState() {
    isShooting = false;
    // An exit request cancels the waiting attack. The flag is cleared either way, so it can't set
    // off an attack after a later shot.
    if (isAttackPending && !isExitRequested()) beginFrontAttack();
    isAttackPending = false;
}

void OgreBoss::createNormalShot() {
    auto bullet =
        BurnBossBullet::create({"bs05_t2.png", plan.bulletHitPoints, plan.bulletScore, plan.shotSpeed});
    bullet->setScale(2);
    // The position must be set before goFrom(), which works out the path from it. The drum starts
    // 135 above him and is aimed 185 below, so it drops 320 points on its way to a random lane.
    bullet->setPosition(getPosition() + Point{0, 135});
    bullet->goFrom({laneX[randomInt(laneCount)], getPositionY() - 185});
    fire(bullet);
    if (auto* ogre = figure<BossAnimation05>()) ogre->shotAnimation();
}

// Finishes an attack first; endFrontAttack() then sends him off.
bool OgreBoss::doExit() {
    if (!Boss::doExit()) return false;
    if (frontAttack->isAttacking()) return true;
    frontAttack->stop();
    sideStep->stop();
    if (shots) shots->stop();
    scheduleOnce({this, &OgreBoss::goExit}, exitDelay);
    return true;
}

void OgreBoss::goExit() {
    Boss::goExit();
    setAnimation(ENEMY_ANIME_STATE::back);
}

void OgreBoss::exitMove(float dt) { setPositionY(getPositionY() + calcMoveSpeed() * dt); }

// He counts as gone only when he is leaving and has risen his own height beyond the top of the
// course.
bool OgreBoss::isOutRun() const {
    return isLeaving && getPositionY() >= courseHeight + getContentSize().height;
}

}
