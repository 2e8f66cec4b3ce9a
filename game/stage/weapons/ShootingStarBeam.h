/*
 * Declares a WaterBeam that carries COSMO in place of the SPLUSH set by its base.
 */
#pragma once

#include "game/stage/weapons/WaterBeam.h"

namespace kirzo {

// A piercing star.
class ShootingStarBeam : public WaterBeam {
public:
    static Ptr<ShootingStarBeam> create(const std::string& picture, int power);
    ShootingStarBeam() { attribute = COSMO; }
};

}
