#pragma once

#include "game/stage/weapons/WaterBeam.h"

namespace kirzo {

// A long piercing shot; it hits with its whole picture.
class LanceBeam : public WaterBeam {
public:
    static Ptr<LanceBeam> create(const std::string& picture, int power, int poisonLevel);
    bool hitIfCollided(Object* other) override;
    Rect getHitRect() const;

protected:
    void debugDrawHitRange() override;

    Size hitSize;
};

}
