/*
 * Makes the bosses and runs what they share: the way down, the attack patterns, hits, the damage
 * animation and the clearing of bullets. Until he reaches stayHeight a boss moves like a normal
 * enemy; from then on his patterns move him, until isLeaving hands control to exitMove(). The
 * state set by a pattern is remembered while he is hurt and shown again afterwards.
 */
#include "game/stage/bosses/Boss.h"

#include "game/server/User.h"
#include "game/stage/CourseShape.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/bosses/BossBullet.h"
#include "game/stage/bosses/DharmaBoss.h"
#include "game/stage/bosses/OgreBoss.h"
#include "game/stage/bosses/PhantomBoss.h"
#include "game/stage/bosses/RaidBosses.h"
#include "game/stage/bosses/TankBoss.h"
#include "game/stage/bosses/TornadoBoss.h"
#include "game/stage/bosses/WarriorBoss.h"
#include "game/stage/party/Cannon.h"

namespace kirzo {

namespace {

constexpr Rect screen{0, 0, courseWidth, courseHeight};
constexpr float bossRadius = 140, gaugeHeight = 4;
constexpr float secondsBetweenHurts = 0.3;
constexpr int raygunDamage = 40, contactDamage = 100;
constexpr float raygunInterval = 0.1;

}

Ptr<Boss> Boss::create(int type) {
    switch (type) {
    case BOSS_DHARMA: return DharmaBoss::create();
    case BOSS_TORNADO: return make<TornadoBoss>();
    case BOSS_WARRIOR: return make<WarriorBoss>();
    case BOSS_TANK: return make<TankBoss>();
    case BOSS_OGRE: return OgreBoss::create();
    case BOSS_PHANTOM: return make<PhantomBoss>();
    case BOSS_METAL: return DharmaBoss::createMetalBoss();
    case BOSS_FINAL_OGRE: return OgreBoss::createFinalOgre();
    default: return nullptr;
    }
}

// Several ids share a class: 105, for example, gives a RaidBoss2_Robo, which receives the whole
// RaidInfo.
Ptr<Boss> Boss::createRaidBoss(const RaidInfo& raid) {
    if (raid.raidBossId >= 101 && raid.raidBossId <= 103) return make<RaidBoss1_Dragon>(raid);
    if (raid.raidBossId >= 104 && raid.raidBossId <= 106) return make<RaidBoss2_Robo>(raid);
    if (raid.raidBossId >= 107 && raid.raidBossId <= 110) return make<RaidBoss3_Kraken>(raid);
    return nullptr;
}

void Boss::initBoss(int type, Size size, const EnemyProfData& profile) {
    constexpr Point aboveScreen{320, 1056};
    bonusItemCount = profile.bonusItems;
    setContentSize(size);
    NormalEnemy::init(aboveScreen, profile.hp, type, profile.score);
    // These values are set after init(), so the ones for a boss are those that hold. outRunY
    // becomes -280, a full hit circle below the screen's edge.
    enemyType = EnemyType::boss;
    hitRadius = bossRadius;
    outRunY = -2 * bossRadius;
    const Point middle{size.width / 2, size.height / 2};
    effects->setScale(2);
    effects->setPosition(middle);
    const auto figure = BossAnimationCluster::create(type, {this, &Boss::finishDamageAnimation});
    // A boss without a figure can still move and be hit, so the methods below check `animation`
    // first.
    if (!figure) return;
    body->addChild(figure);
    animation = figure;
}

void Boss::createHPGuage() {
    buildHPGuage("enemy_hp_l_bg_01.png", "enemy_hp_l_pb_01.png", {getContentSize().width / 2, gaugeHeight});
}

void Boss::update(float dt) {
    NormalEnemy::update(dt);
    raygunCooldown -= dt;
    sinceHurt += dt;
    // Once he is dead, inactive or has left the screen on request, this clears the layer again in
    // each update, including bullets added since the last one.
    if (isDead() || !isActive || (exitRequested && !screen.contains(getPosition()))) removeBullets();
}

void Boss::move(float dt) {
    if (isLeaving) return exitMove(dt);
    // Patterns stand still while he is above stayHeight. If one of them lifts him past it, he
    // first comes down again and is set exactly on that height.
    if (getPositionY() > stayHeight) {
        NormalEnemy::move(dt);
        if (getPositionY() < stayHeight) setPositionY(stayHeight);
        return;
    }
    for (const auto& pattern : patterns) pattern->attackUpdate(dt);
}

// --- hits

void Boss::hitToRaygun(const Raygun*) {
    // A ray that touches him in every frame still hurts at most once in 0.1 s, which is about 400
    // points a second.
    if (raygunCooldown > 0) return;
    damage(raygunDamage);
    raygunCooldown = raygunInterval;
}

void Boss::hitToBuddy(const Cannon* buddy) {
    if (isDead() || buddy->isRaygun()) return;
    // A warping buddy kills him at once, an unrivaled one does nothing, and others cost him 100.
    if (buddy->isWarp()) death(true);
    else if (!buddy->isUnrivaled()) damage(contactDamage);
}

void Boss::hitToCannon(const Cannon* leader) {
    if (isDead()) return;
    // Apart from a warp or the debug switch, the leader's touch does him no harm.
    if ((leader->isWarp() && !leader->isRaygun()) || g_d_flg_hitAndKill) death(true);
}

// --- his body

void Boss::setAnimation(ENEMY_ANIME_STATE state) {
    this->state = state;
    if (!isHurt && animation) animation->setAnimation(state);
}

void Boss::setDamageAnimation() {
    // An attack isn't interrupted, and 0.3 s must pass after the last damage animation, so steady
    // fire can't keep him in it. sinceHurt starts at 0, so the same pause holds just after he is
    // made.
    if (state == ENEMY_ANIME_STATE::attack || isHurt || sinceHurt < secondsBetweenHurts || !animation) return;
    isHurt = true;
    animation->setAnimation(ENEMY_ANIME_STATE::damage);
}

void Boss::finishDamageAnimation() {
    isHurt = false;
    sinceHurt = 0;
    if (animation) animation->setAnimation(state);
}

void Boss::collectHimself() {
    // Shows the remembered state at once and starts the 0.3 s pause, just as the normal end of the
    // animation does.
    if (isHurt) finishDamageAnimation();
}

// --- his bullets

void Boss::beginShot() {
    collectHimself();
    isShooting = true;
}

void Boss::fire(const Ptr<BossBullet>& bullet, int z) {
    if (shotParent) shotParent->addChild(bullet, z);
}

void Boss::removeBullets() {
    if (!shotParent) return;
    for (const Ptr<Node>& bullet : shotParent->childrenNow()) {
        if (auto* own = dynamic_cast<BossBullet*>(bullet.get())) own->destruct();
        else bullet->removeFromParent();    // a spawner, which would fire more bullets
    }
}

// --- his way out

bool Boss::doExit() {
    // This just notes the wish. He keeps following his patterns until goExit() sets isLeaving.
    if (exitRequested) return false;
    return exitRequested = true;
}

}
