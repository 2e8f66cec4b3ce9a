#pragma once

#include "game/stage/weapons/WaterBeam.h"

namespace kirzo {

// A block that a rocket fist has knocked loose.
class BlockBeam : public WaterBeam {
public:
    static Ptr<BlockBeam> create(int power);
    BlockBeam() { attribute = MECHA; }
};

}
