#pragma once

#include "game/stage/weapons/Beam.h"

namespace kirzo {

// A shot in any direction: splinters, sparks, fans. For its first moment it hits nothing.
class SlantingBeam : public Beam {
public:
    // Without a picture, it shows the animation that is run on it. The velocity is in points a frame.
    static Ptr<SlantingBeam> create(const std::string& picture, int power, Point velocity);
    void update(float dt) override;

private:
    Point velocity;
    float flightTime = 0;
};

}
