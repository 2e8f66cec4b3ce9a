/*
 * Adds to Cannon what makes a companion: figures from the master data, an animated picture, a
 * caged state and a clone of its own kind. Subclasses supply the animation and the shots. The
 * state changes call Cannon first and then choose the matching animation. The caged flag outlives
 * a restart and is passed on to the clone, so the two appear and vanish together.
 */
#include "game/stage/party/Buddy.h"

#include "game/server/BuddyMaster.h"
#include "game/stage/DebugSwitches.h"

namespace kirzo {

Buddy::Buddy(int attribute, Point point, int rank, int level, int costume)
    : attribute(attribute), rank(rank), level(level), costume(costume),
      stats(getStaticBuddyData(attribute, rank, level, costume)) {
    objectType = ObjectType::buddy;
    setPosition(point);
}

// The order matters: Cannon::init makes the body that the figure hangs on, and start comes after
// the figure so that it can set it running.
bool Buddy::init() {
    Cannon::init();
    basePower = stats.attack;
    setShotRate(shotRate = stats.shotRate);
    shotFile = decisionShotFileName();
    if (auto figure = createAnimation()) {
        getBody()->addChild(figure);
        animation = figure;
    }
    start();
    return true;
}

// Metal companions shoot like plain ones; only the fire buddy's metal shots have their own pictures.
std::string Buddy::shotCostume() const {
    return isMetalType(costume) && attribute != FIRE ? "" : costumeSuffix(costume);
}

// At rank 5, level 15 is grade 2 and gives "b"; other ranks give an empty string.
const char* Buddy::gradeLetter() const {
    constexpr const char* letters[] = {"a", "b", "c"};
    return rank == 5 ? letters[getShotGrade() - 1] : "";
}

// A rate of 4 gives an interval of 1.5 seconds. A rate of 0 gives 0 and avoids the division.
void Buddy::setShotRate(float rate) { shotInterval = rate > 0 ? 6 / rate : 0; }

void Buddy::setAnimation(BUDDY_ANIME_STATE state) {
    if (animation) animation->setAnimation(state);
}

BUDDY_ANIME_STATE Buddy::getAnimationState() const {
    return animation ? animation->getState() : BUDDY_ANIME_STATE::none;
}

// Each support counts from the companion's own power and is rounded down by itself: with 150 and
// two supports of 5 percent, it is 150 + 7 + 7 = 164.
int Buddy::getKirzoPower() const {
    const int own = calcKirzoPower(rank, level);
    int power = own;
    for (const SupportEfficacy& support : supports) power += int(support.percent * 0.01 * own);
    return power;
}

void Buddy::start() {
    Cannon::start();
    getBody()->setPosition(0, 0);    // it may have fallen
    setAnimation(BUDDY_ANIME_STATE::run);
    if (caged) setIncudation(true);
}

bool Buddy::death() {
    if (!Cannon::death()) return false;
    setAnimation(BUDDY_ANIME_STATE::damage);
    return true;
}

// Cannon::deadWalk would clear the dead flag, so a fallen companion is turned away first.
void Buddy::deadWalk() {
    if (isDead()) return;
    Cannon::deadWalk();
    setAnimation(BUDDY_ANIME_STATE::run);
}

void Buddy::hitToEnemy(Object* enemy) {
    if (!g_d_BuddyImmortalityFlg) Cannon::hitToEnemy(enemy);
}

// The body falls while the node keeps its place in the formation.
void Buddy::withdrawalDeath(float dt) {
    const float fallen = getBody()->getPositionY();
    // The body's height is relative to the node: with the node at 300, the fall ends once the body
    // is below -400, which is 100 under the bottom edge.
    if (fallen < -getPositionY() - 100) finishDeath();
    else getBody()->setPositionY(fallen - dt * fallSpeed());
    if (clone) clone->death();
    move(dt);
}

void Buddy::setIncudation(bool caged) {
    this->caged = caged;
    setVisible(!caged);
    if (caged) stopShot();
    else if (!isWarp()) startShot();
    // A clone has no collision even when it is uncaged.
    isCollisionOn = !caged && !isClone();
    if (clone) static_cast<Buddy*>(clone.get())->setIncudation(caged);
}

// ---- The clone

Ptr<Cannon> Buddy::makeClone() { return createBuddyEntity(attribute, rank, level, costume, getPosition()); }

Ptr<Cannon> Buddy::createClone() {
    auto made = Cannon::createClone();
    auto* copy = static_cast<Buddy*>(made.get());
    // The cast keeps a null pointer null, so this also catches a clone that couldn't be made.
    if (!copy) return nullptr;
    copy->setAnimation(BUDDY_ANIME_STATE::run);    // restarts it, now that the clone is translucent
    copy->copyPowerUpSupport(this);
    copy->setFormationIndex(formationIndex);
    if (caged) copy->setIncudation(true);
    if (!isShooting()) copy->stopShot();
    return made;
}

}
