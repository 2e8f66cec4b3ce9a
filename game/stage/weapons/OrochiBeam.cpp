/*
 * Stretches a picture into one straight section of a ray, from its head back along its velocity,
 * and tests it against a target's circle.
 */
#include "game/stage/weapons/OrochiBeam.h"

#include "game/stage/Object.h"

#include <cmath>
#include <numbers>

namespace kirzo {

Ptr<OrochiBeam> OrochiBeam::create(const std::string& picture, Point velocity) {
    auto segment = make<OrochiBeam>();
    if (!segment->initWithPicture(picture)) return nullptr;
    // The top edge is the head, so a greater length grows backward.
    segment->setAnchorPoint(0.5, 1);
    segment->setVelocity(velocity);
    segment->setLength(0);
    return segment;
}

void OrochiBeam::setVelocity(Point velocity) {
    this->velocity = velocity;
    setRotation(std::atan2(velocity.x, velocity.y) * 180 / std::numbers::pi_v<float>);
}

void OrochiBeam::setLength(float length) {
    this->length = length;
    setScaleY(length / getContentSize().height);
}

Point OrochiBeam::calcLineEndPos() const {
    // With velocity 3, 4 and length 10, the tail is 6, 8 behind the head; the velocity must not be
    // zero.
    return getPosition() - velocity * (length / std::hypot(velocity.x, velocity.y));
}

// Whether the circle's middle is beside the line, and close enough to it.
bool OrochiBeam::touches(const Object* other) const {
    if (length <= 0) return false;
    const Point tail = calcLineEndPos();
    const Point line = getPosition() - tail, way = other->getHitPosition() - tail;
    // A line of 0, 10 and a target at 3, 4 from the tail give 4 along it and 3 beside it.
    const float along = (line.x * way.x + line.y * way.y) / length;
    const float distance = std::abs(line.x * way.y - line.y * way.x) / length;
    return along > 0 && along < length && distance < other->hitRadius;
}

}
