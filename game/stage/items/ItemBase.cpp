/*
 * Moves an item from its drop to its effect, with setState as the switch between phases. update
 * runs one phase per frame: a hop ends on the ground or in a fall, a touch by a picker makes the
 * item drift to the leader, catchItem then decides what comes next, and a flight to the gauge ends
 * in arrivalGuage. Alongside, an item marked by setDivision waits with its collision off until
 * division splits it.
 */
#include "game/stage/items/ItemBase.h"

#include "game/stage/CourseShape.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/party/PlayerController.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace kirzo {

constexpr float gravity = 7;                            // of a hop
constexpr float leftEdge = 40, rightEdge = 600;         // of the lanes
constexpr float divisionLine = 0.85f * courseHeight;    // items on the ground split once in sight
constexpr float divisionDelay = 0.2f;                   // seconds, for falling items
constexpr float drawnRadius = 80, drawnTime = 0.13f;    // the leader's reach, and how fast he draws it in

ItemBase::ItemBase() {
    objectType = ObjectType::item;
    isCollisionOn = false;
    hitRadius = drawnRadius;
    // An angle of 65 to 114 degrees gives 0.42 down to -0.41, a slight hop to either side.
    hop.width = std::cos(float(65 + randomInt(50)) * std::numbers::pi_v<float> / 180);
}

void ItemBase::update(float dt) {
    if (isPassed) return removeFromParent();
    switch (state) {
    case ITEM_STATE::hop:
    case ITEM_STATE::falling: fall(dt); break;
    case ITEM_STATE::onGround: pass(dt); break;
    case ITEM_STATE::drawn:
        if (approach(gameObjectManager->playerController->getLeaderPosition(), drawnRadius, drawnTime, dt))
            catchItem();
        break;
    case ITEM_STATE::toGauge:
        if (approach(flight.target, flight.reach, flight.time, dt)) arrivalGuage();
        break;
    }
    if (divisionState != Division::marked) return;
    divisionTimer += dt;
    if (canLand || divisionTimer > divisionDelay) division();
}

// The upward speed is per frame; gravity and the sideways speed are per second.
void ItemBase::fall(float dt) {
    const Point next = getPosition() + Point{hop.width * hop.speed * dt, hop.height * hop.speed};
    hop.height -= gravity * dt;
    if (next.y < 0) return removeFromParent();
    setPosition(std::clamp(next.x, leftEdge, rightEdge), next.y);
    // A hop ends just past its top: a height of 2 sinks to 0 after 2/7, about 0.29 seconds. A
    // pause asked for in the meantime takes hold here.
    if (state != ITEM_STATE::hop || hop.height >= 0) return;
    setState(canLand ? ITEM_STATE::onGround : ITEM_STATE::falling);
    if (isHeld) Object::pause();
}

void ItemBase::setState(ITEM_STATE state) {
    this->state = state;
    isCollisionOn =
        (state == ITEM_STATE::falling || state == ITEM_STATE::onGround) && divisionState != Division::marked;
}

void ItemBase::setCanLanding(bool can) {
    if (!can) setState(ITEM_STATE::hop);
    canLand = can;
}

// Covers a share of the remaining way in each frame.
bool ItemBase::approach(Point target, float reach, float time, float dt) {
    const Point way = target - getPosition();
    // Reach is tested on each axis, so it spans a square. At 60 frames a second, a time of 0.13
    // covers about 13 percent of the way left in each frame.
    if (std::abs(way.x) < reach && std::abs(way.y) < reach) return true;
    setPosition(getPosition() + way * (dt / time));
    return false;
}

bool ItemBase::isPicker(const Object* other) {
    const ObjectType type = other->getObjectType();
    return type == ObjectType::leader || type == ObjectType::buddy || type == ObjectType::raygun;
}

void ItemBase::hasHit(Object* other) {
    if (!isPicker(other)) return;
    setState(ITEM_STATE::drawn);
    gameObjectManager->frontEffectLayer->addChild(this);
}

void ItemBase::flyToGauge(Point target, float time, float reach) {
    setState(ITEM_STATE::toGauge);
    // Time comes before reach here and in Flight, but after it in approach; swapped floats would
    // still compile.
    flight = {target, time, reach};
}

void ItemBase::pause() {
    isHeld = true;
    if (state != ITEM_STATE::hop) Object::pause();
}

void ItemBase::resume() {
    isHeld = false;
    Object::resume();
}

void ItemBase::setDivision() {
    if (divisionState != Division::none) return;
    divisionState = Division::marked;
    isCollisionOn = false;
}

void ItemBase::division() {
    if (isPassed || !getParent() || (state == ITEM_STATE::onGround && getPositionY() > divisionLine)) return;
    const Ptr<ItemBase> other = copy();
    if (!other) return;
    divisionState = Division::done;
    isCollisionOn = true;

    const float half = getContentSize().width / 2;
    // Placed before the original moves, so both are measured from the old centre: at a width of 40
    // the copy goes 20 to the right and the original 20 to the left.
    other->setPosition(std::clamp(getPositionX() + half, leftEdge, rightEdge), getPositionY());
    other->setState(state);
    other->setCanLanding(canLand);
    // Replaces the random hop from the copy's constructor, so both halves go on at the same speed.
    other->hop = hop;
    // Bypasses addItemLayer, which would mark the copy for another split while isMultiGold is on.
    getParent()->addChild(other, getZOrder());
    if (isHeld) other->pause();
    setPositionX(getPositionX() - half);
}

}
