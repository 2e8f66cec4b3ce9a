/*
 * Bends a fire shot sideways on its way up by setting x after FireBeam::update() has moved it and
 * handled its explosion.
 */
#include "game/stage/weapons/InfernoBeam.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace kirzo {

Ptr<InfernoBeam> InfernoBeam::create(const std::string& picture, int power, bool toLeft, int reach) {
    auto beam = make<InfernoBeam>();
    beam->reach = float(toLeft ? -reach : reach);
    return beam->init(picture, BEAM_TYPE::fire, power) ? beam : nullptr;
}

void InfernoBeam::goFrom(Point point) {
    FireBeam::goFrom(point);
    startX = point.x;
    // From y 168 at speed 18, each frame covers 0.03 of the curve; the minimum of 1 avoids
    // dividing by zero or less.
    progressStep = speed / std::max(1.0f, explodeHeight - point.y);
}

// A Bezier curve that starts and ends on its column, with both control points `reach` beside it.
void InfernoBeam::update(float dt) {
    const Point before = getPosition();
    FireBeam::update(dt);
    if (isExploding) return;
    // Halfway, with a reach of 100, this is 75 beside the column.
    setPositionX(startX + 3 * progress * (1 - progress) * reach);
    progress = std::min(1.0f, progress + progressStep);
    const Point way = getPosition() - before;
    setRotation(std::atan2(way.x, way.y) * 180 / std::numbers::pi_v<float>);
}

}
