/*
 * Moves one fist and its arm through idle, flying, holding and returning. The fist's place is a
 * fraction, length, of the way from its base to the target point; flying raises it, returning
 * lowers it, and aim() turns it into position, angle and arm length. The owner starts and updates
 * the fist and is told when it strikes and when it is back.
 */
#include "game/stage/party/MechaPunch.h"

#include "game/phone/SoundManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/enemies/Enemy.h"
#include "game/stage/party/MechaBuddy.h"

#include <cmath>
#include <numbers>

namespace kirzo {

namespace {

constexpr float firstLength = 0.1f, fistReach = 50;

struct Grade {
    float step, holdSeconds;    // step: the part of the way covered in a frame
    const char *left, *right;
};
constexpr Grade grades[] = {{0.1f, 0.4f, "b", "c"}, {0.15f, 0.3f, "d", "e"}, {0.2f, 0.2f, "f", "g"}};

// The grade must be 1 to 3, as it indexes the table directly.
const Grade& gradeOf(const MechaBuddy* owner) { return grades[owner->getShotGrade() - 1]; }

}

MechaPunch::MechaPunch(MechaBuddy* owner, bool isLeft) : owner(owner) {
    const Grade& grade = gradeOf(owner);
    auto arm = ZTSpriteCluster::create(format("bld_fre0%da.png", owner->rank));
    auto fist =
        ZTSpriteCluster::create(format("bld_fre0%d%s.png", owner->rank, isLeft ? grade.left : grade.right));
    arm->setAnchorPoint(0.5, 0);
    addChild(this->arm = arm, -1);
    addChild(this->fist = fist, -1);
    settingStart();
    setVisible(false);
}

void MechaPunch::settingStart() {
    offset = {};
    length = firstLength;
    holdTime = 0;
    arm->setScaleY(0);
    arm->setRotation(0);
    fist->setPosition(0, 0);
    fist->setRotation(0);
    fist->setScale(2);
}

bool MechaPunch::startAttack(Enemy* enemy) {
    if (isOut()) return false;
    settingStart();
    state = State::flying;
    setVisible(true);
    target = enemy;
    enemy->hitToPunch();
    return true;
}

void MechaPunch::stopAttack() {
    // An idle fist must not be set to returning, or it would run back and report an attack that
    // never took place.
    if (!isOut()) return;
    releaseTarget();
    state = State::returning;
}

void MechaPunch::rest() {
    releaseTarget();
    state = State::idle;
    setVisible(false);
}

// The fist has missed, so others may target the enemy again.
void MechaPunch::releaseTarget() {
    if (target) target->isPunchReserved = false;
    target = nullptr;
}

void MechaPunch::update(float dt) {
    if (!isOut()) return;
    if (state == State::flying) return fly();
    if (state == State::holding) {
        holdTime += dt;
        if (holdTime > gradeOf(owner).holdSeconds) state = State::returning;
    } else {
        length -= gradeOf(owner).step;
    }
    // Needed while holding and returning, too: the owner may move, and the arm has to keep
    // pointing at the last target point.
    aim();
    if (length > 0) return;
    // Comes before endAttack(), which asks the fists whether they are still out.
    rest();
    owner->endAttack();
}

void MechaPunch::fly() {
    // Keeps the enemy alive through strike(), which clears target and may kill it.
    const Ptr<Enemy> enemy = target.get();
    if (!enemy || enemy->isDead() || !enemy->isActive || !enemy->getParent()) return stopAttack();
    targetPoint = enemy->getPosition();
    aim();
    length += gradeOf(owner).step;
    const Point way = targetPoint - getBase() - offset;
    // For a target 500 away with a hitRadius of 30, the limit is 80. At a step of 0.1 and with
    // neither side moving, the ninth frame strikes, with 50 left to go.
    if (std::trunc(std::hypot(way.x, way.y)) < enemy->hitRadius + fistReach) strike(enemy);
}

void MechaPunch::strike(const Ptr<Enemy>& enemy) {
    // Cleared first, so that the later rest() doesn't lift the reservation of an enemy that was
    // hit.
    target = nullptr;
    state = State::holding;
    owner->arrivePunch(enemy);
    if (enemy->getEnemyType() == EnemyType::block) enemy->death(false);
    else if (enemy->getEnemyType() <= EnemyType::stay) enemy->attackFromPunch(owner->getShotPower());
    playSoundEffect(g_SEName_cagebreak);
}

Point MechaPunch::getBase() const { return getPosition() + owner->getPosition(); }

void MechaPunch::aim() {
    const Point way = targetPoint - getBase();
    // With x before y the angle is measured from straight up, clockwise: a way of (100, 100) gives
    // 45 degrees.
    const float angle = std::atan2(way.x, way.y) * 180 / std::numbers::pi_v<float>;
    offset = way * length;
    arm->setRotation(angle);
    // Stretches the arm to end at the fist; the minimum of 1 avoids dividing by a zero height.
    arm->setScaleY(std::hypot(offset.x, offset.y) / std::max(1.0f, arm->getContentSize().height));
    fist->setPosition(offset);
    fist->setRotation(angle);
}

}
