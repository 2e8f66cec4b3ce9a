/*
 * Runs what the leader and his companions share: following a target, shooting on a timer,
 * supports, temporary states, death and a clone. Outside code sets a target and flags, and update
 * acts on them: first the clone, then either the fall of a dead one or the flight, shots and
 * movement of a living one. Invincibility is a count shared by several states, so these are
 * switched through setState. A placeholder is a Cannon that only holds a place, and most state
 * changes skip it. Many changes are passed on to the clone.
 */
#include "game/stage/party/Cannon.h"

#include "game/stage/CourseShape.h"
#include "game/stage/GameObjectManager.h"

#include <algorithm>
#include <cmath>

namespace kirzo {

namespace {

constexpr float normalRadius = 25, warpRadius = 100;
constexpr Point warpOffset = {0, 60};
constexpr float leftEdge = 50, rightEdge = courseWidth - leftEdge;
constexpr float blinkSeconds = 2, fadeSeconds = blinkSeconds / 6;    // any faster and it would be a strobe

// A clone's flight
constexpr float cloneSeconds = 6, cloneDistance = 200, turnDistance = 30;

}

Ptr<Cannon> Cannon::create(Point point) {
    auto cannon = make<Cannon>();
    // Set before start, which reads it to leave collision off.
    cannon->placeholder = true;
    cannon->setPosition(point);
    cannon->start();
    return cannon;
}

bool Cannon::init() {
    hitRadius = normalRadius;
    setAnchorPoint(0.5, 0.5);
    auto body = ZTSpriteCluster::create(), effects = ZTSpriteCluster::create();
    body->setAnchorPoint(0.5, 0.5);
    effects->setAnchorPoint(0.5, 0.5);
    addChild(this->body = body, zOrder_BodySprite);
    // The effects hang on the body, so they grow and fall with it.
    body->addChild(this->effects = effects, zOrder_EffectSprite);
    return true;
}

// setSmall and endBlink come first because they still lower the unrivaled count; the other states
// are cleared directly, and the count is then set to zero with them.
void Cannon::start() {
    setSmall(false);
    endBlink();
    target = getPosition();
    dead = deathShown = deathFinished = moving = false;
    isInWarp = isInRaygun = isInDeadWalk = contactGuard = false;
    unrivaled = supportPercent = 0;
    isCollisionOn = !placeholder && !isClone();
    shooting = true;
    shotTimer = 0;
    supports.clear();
    if (!clone) return;
    clone->start();
    clone->setOpacity(cloneOpacity);
}

void Cannon::update(float dt) {
    // The strong pointer keeps the clone alive through its update. It needs its owner's position
    // first, since its flight is worked out from that.
    if (Ptr<Cannon> companion = clone.get()) {
        companion->flight.owner = getPosition();
        companion->update(dt);
        if (companion->flight.isOver) deleteClone();
    }
    if (dead) return withdrawalDeath(dt);
    if (isClone()) flyAsClone(dt);
    shoot(dt);
    move(dt);
}

void Cannon::removeFromParentAndCleanup(bool cleanup) {
    deleteClone();
    Object::removeFromParentAndCleanup(cleanup);
}

// ---- Movement

void Cannon::informMoves(Point delta) {
    if (dead) return;
    // The steps add up on the target, not on the position, so quick ones aren't lost. With the
    // target at 60, a step of -30 stops at the edge, 50.
    target = {std::clamp(target.x + delta.x, leftEdge, rightEdge), target.y + delta.y};
    moving = true;
}

void Cannon::informMoveEnd() {
    target = getPosition();
    moving = false;
}

void Cannon::setAimPos(Point point) {
    target = {std::clamp(point.x, 0.0f, courseWidth), point.y};
    moving = true;
}

// Goes a share of the remaining way: speed 10 and 0.05 seconds make half of it. A share above 1
// would overshoot, so x is cut off at the target.
void Cannon::move(float dt) {
    const float part = moveSpeed * dt;
    Point next = getPosition();
    if (moving) {
        const float step = (target.x - next.x) * part;
        next.x += step;
        if (step < 0 ? next.x < target.x : next.x > target.x) {
            next.x = target.x;
            moving = false;
        }
    }
    // Upwards it approaches step by step, but a lower target is reached at once: from 100 to 80 at
    // half the way gives 90, and the minimum makes it 80.
    next.y = std::min(next.y + (target.y - next.y) * part, target.y);
    setPosition(next);
}

// ---- Shots

void Cannon::startShot() {
    if (placeholder) return;
    shooting = true;
    // A full interval passes before the first shot.
    shotTimer = 0;
    if (clone) clone->startShot();
}

void Cannon::stopShot() {
    shooting = false;
    if (clone) clone->stopShot();
}

// A base of 40 with 25 percent of support gives 50.
int Cannon::getShotPower() const { return placeholder ? 0 : basePower + basePower * supportPercent / 100; }

bool Cannon::canShot() const { return shotTimer > shotInterval; }

// Without a target the timer keeps running, so that the next target is shot at immediately.
void Cannon::shoot(float dt) {
    if (!shooting || !shotLayer) return;
    shotTimer += dt;
    if (canShot() && createShot()) shotTimer = 0;
}

// ---- Supports

void Cannon::addPowerUpSupport(const SupportEfficacy& support) {
    supports.push_back(support);
    beginSupport(support);
}

// Ends one support per call, the latest from this supporter, and tells whether there was one.
bool Cannon::expirePowerUpSupport(const Cannon* supporter) {
    for (size_t i = supports.size(); i-- > 0;) {
        if (supports[i].supporter != supporter) continue;
        endSupport(supports[i]);
        supports.erase(supports.begin() + i);
        return true;
    }
    return false;
}

bool Cannon::isSupported(SupporterType type) const {
    return std::any_of(supports.begin(), supports.end(), [=](auto& support) { return support.type == type; });
}

void Cannon::copyPowerUpSupport(const Cannon* owner) { supports = owner->supports; }

// Percentages are added, not multiplied: 10 and 15 make 25.
void Cannon::beginSupport(const SupportEfficacy& support) { supportPercent += support.percent; }
void Cannon::endSupport(const SupportEfficacy& support) { supportPercent -= support.percent; }

// ---- States

void Cannon::setUnrivaled(bool on) {
    if (!placeholder) unrivaled = std::max(0, unrivaled + (on ? 1 : -1));
}

void Cannon::setState(bool& state, bool on) {
    // Counts changes only, so switching a state on twice still needs just one switching off.
    if (state != on) setUnrivaled(on);
    state = on;
}

void Cannon::setWarp(bool on) {
    if (placeholder) return;
    setState(isInWarp, on);
    hitRadius = on ? warpRadius : normalRadius;
    hitOffset = on ? warpOffset : Point();
    if (clone) clone->setWarp(on);
}

void Cannon::setRaygun(bool on) {
    if (!placeholder) setState(isInRaygun, on);
}

void Cannon::setSmall(bool on) {
    if (placeholder || isGrown == on) return;
    setState(isGrown, on);
    setScale(on ? 2 : 1);
}

// Puts even a dead one back on his feet, without shots and with the wide reach of a warp. A second
// call does nothing.
void Cannon::deadWalk() {
    if (isInDeadWalk || placeholder) return;
    dead = false;
    isInDeadWalk = isInWarp = isCollisionOn = moving = true;
    hitRadius = warpRadius;
    hitOffset = warpOffset;
    stopShot();
    if (clone) clone->deadWalk();
}

void Cannon::invincibleFlash(bool on) {
    if (placeholder) return;
    // Ends a running flash first, so a new call starts the two seconds again and isn't counted
    // twice.
    endBlink();
    if (!on) return;
    setState(isBlinking, true);
    blinkTime = 0;
    // A clone doesn't fade, as that would overwrite its translucency.
    if (!isClone()) body->runAction(forever(sequence(fadeTo(fadeSeconds, 50), fadeTo(fadeSeconds, 255))));
    schedule({this, &Cannon::blink});
}

void Cannon::blink(float dt) {
    if (blinkTime > blinkSeconds) endBlink();
    else blinkTime += dt;
}

void Cannon::endBlink() {
    if (!isBlinking) return;
    setState(isBlinking, false);
    body->endAllActions();
    unschedule({this, &Cannon::blink});
    // The fade may have been stopped halfway, so full opacity is restored.
    if (!isClone()) setOpacity(255);
}

// Scales the body and the reach but not the node: at scale 2 the radius is 50.
void Cannon::setScale(float scale) {
    body->setScale(scale);
    hitRadius = normalRadius * scale;
}

void Cannon::setVisible(bool visible) {
    Object::setVisible(visible);
    if (clone) clone->setVisible(visible);
}

// True only for the call that kills, so that overrides can react once.
bool Cannon::death() {
    if (dead || placeholder) return false;
    dead = true;
    isCollisionOn = false;
    if (clone) clone->death();
    return true;
}

void Cannon::withdrawalDeath(float dt) {
    if (placeholder) return;
    if (getPositionY() < -100) finishDeath();
    else setPositionY(getPositionY() - dt * fallSpeed());
}

// Ten times the player's speed; without a manager nothing falls.
float Cannon::fallSpeed() { return gameObjectManager ? gameObjectManager->getPlayerMoveSpeed() / 0.1f : 0; }

void Cannon::hasHit(Object* other) {
    if (!placeholder) Object::hasHit(other);
}

void Cannon::hitToEnemy(Object*) {
    if (!contactGuard && !isUnrivaled()) death();
}

// ---- The clone

Ptr<Cannon> Cannon::createClone() {
    deleteClone();
    Ptr<Cannon> made = makeClone();
    clone = made;
    if (!made) return nullptr;
    made->flight.isClone = true;
    made->flight.reference = made->flight.owner = getPosition();
    // A buddy's init has already run start, before isClone was set, and that turned collision on.
    made->isCollisionOn = false;
    made->shotLayer = shotLayer;
    made->setPosition(getPosition());
    made->ignoreParentStatus = true;
    made->setOpacity(cloneOpacity);
    return made;
}

void Cannon::deleteClone() {
    // The strong pointer keeps the clone alive until its removal is done.
    if (Ptr<Cannon> gone = clone.get()) gone->removeFromParentAndCleanup(true);
    clone = nullptr;
}

// It swings out to the side that its owner moves away from, and comes back when its time is up.
void Cannon::flyAsClone(float dt) {
    const float moved = flight.owner.x - flight.reference.x;
    // Small movements don't change the side. Once the owner is more than 30 from the reference
    // point, the side is chosen anew and the reference moves to him.
    if (std::abs(moved) > turnDistance) {
        flight.side = moved > 0 ? Side::left : Side::right;
        flight.reference = flight.owner;
    }
    const float shift = flight.side == Side::left ? -flight.offset : flight.offset;
    // Checked before growing, so a leaving clone can't swing out again. From 200, losing a tenth
    // each time, it takes about 29 updates to get down to 10, and then update deletes it.
    if (flight.isLeaving) {
        flight.offset *= 0.9f;
        flight.isOver = flight.offset <= 10;
    } else if (flight.isGrowing) {
        flight.offset += (cloneDistance - flight.offset) * 0.1f;
        // The approach would never quite reach 200, so from 180 on it is set to the full distance.
        flight.isGrowing = flight.offset < 0.9f * cloneDistance;
        if (!flight.isGrowing) flight.offset = cloneDistance;
    }
    setAimPos({flight.owner.x + shift, flight.owner.y});
    if (!flight.isLeaving && flight.age > cloneSeconds) {
        flight.isLeaving = true;
        stopShot();
    }
    flight.age += dt;
}

// ---- Effects

bool Cannon::addEffect(const Ptr<Node>& effect, int z, int tag) {
    if (getEffect(tag)) return false;
    effects->addChild(effect, z, tag);
    return true;
}

bool Cannon::removeEffect(int tag) {
    if (!getEffect(tag)) return false;
    effects->removeChildByTag(tag);
    return true;
}

}
