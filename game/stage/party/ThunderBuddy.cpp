/*
 * Attacks through a single Thunderbolt child instead of launching shots. createShot hands it to
 * the enemy controller and reports whether a strike came about. The bolt calls back on a hit,
 * which at ranks 5 and 6 leaves a further object at that point, and at the end of its animation.
 */
#include "game/stage/party/ThunderBuddy.h"

#include "game/anim/buddy/ThunderBuddyAnimation.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/weapons/RaijuThunder.h"
#include "game/stage/weapons/ThunderBall.h"
#include "game/stage/weapons/Thunderbolt.h"

namespace kirzo {

namespace {

constexpr int thunder_firing_num[] = {1, 1, 2, 3, 3, 3};    // strikes at once, by rank

}

bool ThunderBuddy::init() {
    Buddy::init();
    // Rank must be 1 to 6; rank 3, for example, strikes two at once.
    auto bolt = Thunderbolt::create(this, getShotPower(), costume, thunder_firing_num[rank - 1]);
    addChild(bolt);
    thunderbolt = bolt;
    return true;
}

Ptr<BuddyAnimationCluster> ThunderBuddy::createAnimation() {
    return ThunderBuddyAnimation::create(rank, costume);
}

std::string ThunderBuddy::decisionShotFileName() const {
    constexpr int pictures[] = {1, 1, 4, 5, 6, 7};
    return format("bld%s_frb0%d.png", rank < 4 ? std::string() : shotCostume(), pictures[rank - 1]);
}

void ThunderBuddy::resetShotTime() {
    Buddy::resetShotTime();
    thunderbolt->resetAttack();
}

bool ThunderBuddy::createShot() {
    thunderbolt->power = getShotPower();    // a master may have raised it
    // Without a strike the bolt isn't reset and no shot animation plays.
    if (!gameObjectManager || !gameObjectManager->enemyController->attackThunder(thunderbolt)) return false;
    thunderbolt->resetAttack();
    setAnimation(BUDDY_ANIME_STATE::shot);
    return true;
}

void ThunderBuddy::sccessHitThunder(Point point) {
    Ptr<Object> rest;
    if (rank == 5) rest = ThunderBall::create(this);
    if (rank == 6) rest = RaijuThunder::create(this);
    if (!rest || !getShotLayer()) return;
    rest->setPosition(point);
    getShotLayer()->addChild(rest);
}

void ThunderBuddy::endThunderboltAnimation() {
    // A dead buddy keeps its animation, and one already running isn't restarted.
    if (!isDead() && getAnimationState() != BUDDY_ANIME_STATE::run) setAnimation(BUDDY_ANIME_STATE::run);
}

}
