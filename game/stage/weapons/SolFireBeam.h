#pragma once

#include "game/stage/weapons/FireBeam.h"

namespace kirzo {

// A slow ball of fire: hits in pulses on its way up, then swells and hits harder.
class SolFireBeam : public FireBeam {
public:
    static Ptr<SolFireBeam> create(const std::string& picture, int power, int rank,
                                   int grade);    // null below rank 6
    void update(float dt) override;
    void hasHit(Object* other) override { isCollisionOn = false; }

protected:
    void setExplosionAnimation() override;

private:
    int fullPower = 0, grade = 1;
    float pulsePeriod = 2 / 15.0f, pulseTime = 2 / 15.0f;    // seconds
};

}
