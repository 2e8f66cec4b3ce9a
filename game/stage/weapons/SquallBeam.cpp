/*
 * Delays a straight shot with an optional side slip: setSideSlipBy() starts it, and update() goes
 * from sliding to waiting to flying. Beam::update() runs only in the flying phase.
 */
#include "game/stage/weapons/SquallBeam.h"

namespace kirzo {

constexpr float sizes[] = {1, 1.6f, 2};                        // by size type, 1 to 3
constexpr float slideDuration = 0.15f, waitDuration = 0.3f;    // seconds

Ptr<SquallBeam> SquallBeam::create(const std::string& picture, int power, int sizeType, bool spins) {
    auto beam = make<SquallBeam>();
    if (!beam->init(picture, BEAM_TYPE::straight, power)) return nullptr;
    if (sizeType >= 1 && sizeType <= 3) beam->setScale(sizes[sizeType - 1]);
    if (spins) beam->runAction(forever(rotateBy(0.05, 90)));
    return beam;
}

void SquallBeam::setSideSlipBy(Point way) {
    // Only x counts; a zero x skips the slide but keeps the wait.
    phase = way.x ? Phase::sliding : Phase::waiting;
    slideWidth = way.x;
    slideStart = getPositionX();
    slideTime = 0;
}

void SquallBeam::update(float dt) {
    if (phase == Phase::flying) return Beam::update(dt);
    if (slideTime < (phase == Phase::sliding ? slideDuration : waitDuration)) {
        // The step is per frame, whatever dt is. For a width of 100 and frames of 0.04 seconds,
        // four steps of 15 reach 60, and the next frame sets the exact end, 100.
        if (phase == Phase::sliding) setPositionX(getPositionX() + slideWidth * 0.15f);
        slideTime += dt;
    } else if (phase == Phase::sliding) {
        setPositionX(slideStart + slideWidth);
        phase = Phase::waiting;
        slideTime = 0;
    } else phase = Phase::flying;
}

}
