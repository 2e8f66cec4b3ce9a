/*
 * Flies a shot along a given velocity: speed takes the vertical part, and update() adds the
 * horizontal part once Beam::update() has run. Collisions stay off until the flight has lasted
 * longer than armDelay.
 */
#include "game/stage/weapons/SlantingBeam.h"

#include "game/stage/CourseShape.h"

namespace kirzo {

constexpr float armDelay = 0.1f;    // seconds

Ptr<SlantingBeam> SlantingBeam::create(const std::string& picture, int power, Point velocity) {
    auto beam = make<SlantingBeam>();
    if (!beam->init(picture, BEAM_TYPE::straight, power) && !picture.empty()) return nullptr;
    beam->velocity = velocity;
    beam->speed = velocity.y;
    beam->isCollisionOn = false;
    beam->hitRadius = 32;
    return beam;
}

void SlantingBeam::update(float dt) {
    Beam::update(dt);
    if (!isActive) return;
    if (getPositionY() < 0 || getPositionX() < 0 || getPositionX() > courseWidth) return exit();
    setPositionX(getPositionX() + velocity.x);
    if (isCollisionOn) return;
    flightTime += dt;
    // With steps of 0.04 seconds the sum passes 0.1 on the third frame; after that the time is no
    // longer counted.
    isCollisionOn = flightTime > armDelay;
}

}
