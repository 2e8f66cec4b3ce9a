#pragma once

#include "game/stage/weapons/WaterBeam.h"

namespace kirzo {

class OrochiBeam;

// A ray of light that bounces off the sides: while a new section grows, the old one shrinks.
class ReboundBeam : public WaterBeam {
public:
    // The angle is in degrees, clockwise from straight up; the length type is 1 to 3.
    static Ptr<ReboundBeam> create(const std::string& picture, int power, int poisonLevel, float angle,
                                   int lengthType);
    void goFrom(Point point) override;
    void update(float dt) override;
    bool hitIfCollided(Object* other) override;

private:
    void bounce();

    OrochiBeam *lead = nullptr, *trail = nullptr;    // children
    float maxLength = 0, trailLength = 0;
};

}
