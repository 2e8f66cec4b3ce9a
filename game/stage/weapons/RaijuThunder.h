#pragma once

#include "game/stage/weapons/Beam.h"

namespace kirzo {

class ThunderBuddy;

// What lightning of rank 6 leaves behind: after a second a beast wakes and strikes the first enemy above it.
class RaijuThunder : public Beam {
public:
    static Ptr<RaijuThunder> create(const ThunderBuddy* owner);    // null below rank 6
    void update(float dt) override;
    bool hitIfCollided(Object* other) override;

private:
    void awake();
    void vanish();

    int grade = 1;
    bool isArming = true;
    float timer = 0;    // seconds in this phase
    std::string trackImage;
};

}
