/*
 * Turns a due shot into a flying fist. createShot() starts the searches, these hand their finds to
 * startAttack(), and that sends a free fist, which later reports back through arrivePunch() and
 * endAttack(). The flag launched carries the result from startAttack() back to createShot(), and
 * isLeft chooses the side for the whole search.
 */
#include "game/stage/party/MechaBuddy.h"

#include "game/anim/buddy/MechaBuddyRare6Animation.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/items/GroundObjectController.h"
#include "game/stage/party/MechaPunch.h"
#include "game/stage/weapons/BlockBeam.h"

namespace kirzo {

namespace {

constexpr int blockPower = 1000;

}

Ptr<MechaBuddy> MechaBuddy::create(Point point, int rank, int level) {
    return rank < 5 ? nullptr : make<MechaBuddy>(point, rank, level);
}

bool MechaBuddy::init() {
    Buddy::init();
    // Rank 6 fills all four places, rank 5 just the first two; the rest stay null, hence the
    // checks elsewhere.
    for (int i = 0; i < (rank == 6 ? fists : secondLeft); ++i) {
        auto punch = MechaPunch::create(this, i == left || i == secondLeft);
        addChild(punch);
        punches[i] = punch;
    }
    return true;
}

Ptr<BuddyAnimationCluster> MechaBuddy::createAnimation() {
    if (rank == 5) return MechaBuddyAnimation::create();
    return MechaBuddyRare6Animation::create();
}

void MechaBuddy::start() {
    Buddy::start();
    ratePercent = 0;
    setShotRate(shotRate);
}

void MechaBuddy::update(float dt) {
    Buddy::update(dt);
    // The base still runs for a dead member, but its fists, put to rest by death(), no longer
    // move.
    if (isDead()) return;
    for (MechaPunch* punch : punches) {
        if (punch) punch->update(dt);
    }
}

void MechaBuddy::stopShot() {
    Buddy::stopShot();
    for (MechaPunch* punch : punches) {
        if (punch) punch->stopAttack();
    }
}

bool MechaBuddy::death() {
    if (!Buddy::death()) return false;
    for (MechaPunch* punch : punches) {
        if (punch) punch->rest();
    }
    return true;
}

// The searches choose a target and call startAttack().
bool MechaBuddy::createShot() {
    if (!gameObjectManager) return false;
    gameObjectManager->groundObjectController->checkHitMecha(this);
    // Enemies are searched only if the ground objects gave no target.
    if (!launched && rank == 6) gameObjectManager->enemyController->checkHitMecha(this);
    // Without a launch the side doesn't change, so the same fist is tried again next time.
    if (!launched) return false;
    launched = false;
    isLeft = !isLeft;
    return true;
}

void MechaBuddy::startAttack(Enemy* enemy) {
    if (enemy->isPunchReserved || enemy->isDead()) return;
    MechaPunch *first = punches[isLeft ? left : right], *second = punches[isLeft ? secondLeft : secondRight];
    // The second fist goes only when the first is already out. If neither can go, launched and the
    // animation stay as they are.
    if (!first->startAttack(enemy) && !(second && second->startAttack(enemy))) return;
    static_cast<MechaBuddyAnimation*>(animation)->isLeftShot = isLeft;
    setAnimation(BUDDY_ANIME_STATE::shot);
    launched = true;
}

void MechaBuddy::arrivePunch(Enemy* enemy) {
    if (enemy->getEnemyType() == EnemyType::block)
        launch(BlockBeam::create(blockPower), enemy->getPosition());
    settingCrashEff(enemy->getPosition());
}

void MechaBuddy::settingCrashEff(Point point) {
    auto clash = ZTSpriteCluster::create("eff_clash.png");
    clash->setPosition(point + Point{0, 100});
    clash->setScale(0.6f);
    clash->runAction(
        sequence(group(sequence(scaleTo(0.1, 1.3f), scaleTo(1 / 15.0, 1.7f), scaleTo(2 / 15.0, 2)),
                       sequence(setOpacityTo(0), fadeTo(0.1, 255), delay(1 / 15.0), fadeTo(2 / 15.0, 0))),
                 removeSelf()));
    // The clash belongs to the shot layer, so it stays where the punch landed while the member
    // moves on.
    if (getShotLayer()) getShotLayer()->addChild(clash, 10);
}

void MechaBuddy::endAttack() {
    const bool isOut = punches[left]->isOut() || punches[right]->isOut();
    if (!isDead() && !isOut && getAnimationState() != BUDDY_ANIME_STATE::run)
        setAnimation(BUDDY_ANIME_STATE::run);
}

// Percentages are added up and applied to shotRate in one go, not one on top of the other. For a
// shotRate of 10, supports of 20 and 30 pass 15 to setShotRate(), and 13 once the 20 ends.
void MechaBuddy::beginSupport(const SupportEfficacy& support) {
    ratePercent += support.percent;
    setShotRate(shotRate + shotRate * ratePercent / 100);
}

void MechaBuddy::endSupport(const SupportEfficacy& support) {
    ratePercent -= support.percent;
    setShotRate(shotRate + shotRate * ratePercent / 100);
}

}
