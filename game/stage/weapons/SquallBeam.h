#pragma once

#include "game/stage/weapons/Beam.h"

namespace kirzo {

// A straight shot that may first slide to the side and wait there.
class SquallBeam : public Beam {
public:
    static Ptr<SquallBeam> create(const std::string& picture, int power, int sizeType, bool spins);
    void setSideSlipBy(Point way);
    void update(float dt) override;

private:
    enum class Phase { flying, sliding, waiting } phase = Phase::flying;
    float slideWidth = 0, slideStart = 0, slideTime = 0;
};

}
