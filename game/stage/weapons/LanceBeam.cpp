/*
 * Builds a long shot that hits with a rectangle instead of a circle. getHitRect() places the
 * rectangle around the shot's anchor in the parent's space, and hitIfCollided() tests it against
 * the target's circle. This replaces Beam's test, so blocks are not left out here.
 */
#include "game/stage/weapons/LanceBeam.h"

#include "engine/Renderer.h"

#include <cmath>

namespace kirzo {

Ptr<LanceBeam> LanceBeam::create(const std::string& picture, int power, int poisonLevel) {
    auto beam = make<LanceBeam>();
    if (!beam->init(picture, BEAM_TYPE::water, power)) return nullptr;
    beam->poisonLevel = poisonLevel;
    beam->isPiercing = true;
    beam->hitSize = beam->getContentSize();
    beam->setScale(1.6f);
    beam->speed = 14.4f;
    return beam;
}

Rect LanceBeam::getHitRect() const {
    return {getPositionX() - hitSize.width * getAnchorPoint().x,
            getPositionY() - hitSize.height * getAnchorPoint().y, hitSize.width, hitSize.height};
}

bool LanceBeam::hitIfCollided(Object* other) {
    if (!isCollisionOn || !other->isCollisionOn) return false;
    const Rect rect = getHitRect();
    const Point target = other->getHitPosition();
    // Distances lose their fraction: 30.9 counts as 30, within a radius of 30.5.
    const auto reaches = [&](float x, float y) {
        return std::trunc(std::hypot(target.x - x, target.y - y)) < other->hitRadius;
    };
    const bool touches = rect.contains(target) || reaches(rect.x, rect.y) || reaches(rect.x, rect.maxY()) ||
                         reaches(rect.maxX(), rect.y) || reaches(rect.maxX(), rect.maxY());
    // Asked last, so that only a target that is touched gets as far as checkFirstHit().
    if (!touches || !checkFirstHit(other)) return false;
    hasHit(other);
    return true;
}

void LanceBeam::debugDrawHitRange() {
    const Rect rect = getHitRect();
    // The rectangle is in the parent's space, but lines are drawn in the shot's own.
    const Transform fromParent = toParent().inverted();
    const Point corners[] = {
        {rect.x, rect.y}, {rect.x, rect.maxY()}, {rect.maxX(), rect.maxY()}, {rect.maxX(), rect.y}};
    for (int i = 0; i < 4; ++i)
        drawLine(fromParent.apply(corners[i]), fromParent.apply(corners[(i + 1) % 4]), 2, {0, 1, 1, 1});
}

}
