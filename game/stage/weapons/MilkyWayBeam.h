#pragma once

#include "game/stage/weapons/LanceBeam.h"

namespace kirzo {

// A column of stars: grows out of the companion, flies off, and hits everything beneath it again and again.
class MilkyWayBeam : public LanceBeam {
public:
    static Ptr<MilkyWayBeam> create(const std::string& picture, int power);
    MilkyWayBeam() { attribute = COSMO; }
    void update(float dt) override;

private:
    void grow();

    WeakPtr<Sprite> foot;
    float pulseTime = 0;    // seconds
    bool isReleased = false;
};

}
