/*
 * Builds a piercing cosmic shot whose hit radius is set to 39 after init(), whatever the picture's
 * size.
 */
#include "game/stage/weapons/ShootingStarBeam.h"

namespace kirzo {

Ptr<ShootingStarBeam> ShootingStarBeam::create(const std::string& picture, int power) {
    auto beam = make<ShootingStarBeam>();
    if (!beam->init(picture, BEAM_TYPE::cosmic, power)) return nullptr;
    beam->isPiercing = true;
    beam->hitRadius = 39;
    return beam;
}

}
