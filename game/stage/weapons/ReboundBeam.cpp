/*
 * Moves a ray made of two OrochiBeam children, lead and trail, that changes direction at the sides
 * of the course. Each update() advances lead by its velocity and lets it grow; when lead leaves
 * the course sideways, bounce() hands its place and length to trail and sends lead off with the
 * horizontal direction mirrored. While trail still has length it only shrinks, and no new bounce
 * can begin. Both children are placed in the shot layer's coordinates, so they compare directly
 * with the course's bounds.
 */
#include "game/stage/weapons/ReboundBeam.h"

#include "game/stage/CourseShape.h"
#include "game/stage/weapons/OrochiBeam.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace kirzo {

constexpr float maxLengths[] = {160, 240, 320};    // by length type, 1 to 3

Ptr<ReboundBeam> ReboundBeam::create(const std::string& picture, int power, int poisonLevel, float angle,
                                     int lengthType) {
    auto beam = make<ReboundBeam>();
    const float radians = angle * std::numbers::pi_v<float> / 180;
    // Sine goes to x and cosine to y because the angle counts from straight up: at 30 degrees, x
    // gets half the speed and y about 0.87 of it.
    const Point velocity{beam->speed * std::sin(radians), beam->speed * std::cos(radians)};
    beam->init(power);
    beam->beamType = BEAM_TYPE::water;
    beam->poisonLevel = poisonLevel;
    beam->isPiercing = true;
    if (lengthType >= 1 && lengthType <= 3) beam->maxLength = maxLengths[lengthType - 1];
    for (OrochiBeam** segment : {&beam->lead, &beam->trail}) {
        const Ptr<OrochiBeam> made = OrochiBeam::create(picture, velocity);
        if (!made) return nullptr;
        beam->addChild(made);
        *segment = made;
    }
    return beam;
}

// The beam stays at the shot layer's origin; only its sections move.
void ReboundBeam::goFrom(Point point) {
    WaterBeam::goFrom({});
    lead->setPosition(point);
}

void ReboundBeam::update(float dt) {
    const Point velocity = lead->getVelocity();
    lead->setPosition(lead->getPosition() + velocity);
    if (lead->calcLineEndPos().y > courseHeight || lead->getPositionY() < 0) return exit();

    lead->setLength(std::min(lead->getLength() + speed, maxLength));
    // trail loses what lead gains, so the ray keeps its length around the corner: with a
    // trailLength of 240, a lead of 100 leaves 140.
    if (trail->getLength() > 0) trail->setLength(std::max(0.0f, trailLength - lead->getLength()));
    else if (lead->getPositionX() < 0 || lead->getPositionX() > courseWidth) bounce();
}

// The old section shrinks into the point where the new one begins.
void ReboundBeam::bounce() {
    const Point velocity = lead->getVelocity();
    trailLength = lead->getLength();
    trail->setPosition(lead->getPosition());
    trail->setVelocity(velocity);
    trail->setLength(trailLength);
    lead->setVelocity({-velocity.x, velocity.y});
    lead->setLength(1);
}

bool ReboundBeam::hitIfCollided(Object* other) {
    // checkFirstHit() comes last because it records the enemy: asked earlier, it would use up the
    // hit on one that neither section touches. Both sections share the record, also after a
    // bounce.
    return isCollisionOn && other->isCollisionOn && !isBlock(other) &&
           (lead->touches(other) || trail->touches(other)) && checkFirstHit(other);
}

}
