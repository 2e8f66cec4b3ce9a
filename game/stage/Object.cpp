/*
 * Compares the hit circles of two objects and passes a hit on to the handler for the other one's
 * type. hitIfCollided() does both, but for this object alone.
 */
#include "game/stage/Object.h"

#include "engine/Renderer.h"
#include "game/stage/DebugSwitches.h"

#include <cmath>

namespace kirzo {

// Measured in whole points, so circles less than a point apart may count as touching.
bool Object::checkHitObjectRadius(const Object* other) const {
    if (!isCollisionOn || !other->isCollisionOn) return false;
    const Point way = getHitPosition() - other->getHitPosition();
    // Radii that add up to 30.5 touch at a distance of 30.9, which is cut to 30, but not at 31.
    return std::trunc(std::hypot(way.x, way.y)) < hitRadius + other->hitRadius;
}

bool Object::hitIfCollided(Object* other) {
    if (!checkHitObjectRadius(other)) return false;
    hasHit(other);
    return true;
}

void Object::hasHit(Object* other) {
    if (!other) return;
    switch (other->getObjectType()) {
    case ObjectType::beam: return hitToBeam(other);
    case ObjectType::enemy: return hitToEnemy(other);
    case ObjectType::item: return hitToItem(other);
    default: return;
    }
}

void Object::draw() {
    ZTSpriteCluster::draw();
    // A scale of 0 would make debugDrawHitRange() divide by zero.
    if (g_isGameDebug && getScale() != 0) debugDrawHitRange();
}

void Object::debugDrawHitRange() {
    const float scale = getScale();    // the hit circle doesn't scale
    const Point middle{anchor.x * contentSize.width, anchor.y * contentSize.height};
    // Drawing is scaled afterwards, so at scale 2 a radius of 30 is drawn as 15.
    drawCircle(middle + hitOffset * (1 / scale), hitRadius / scale, 2, {0, 1, 1, 1});
}

}
