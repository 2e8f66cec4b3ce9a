#pragma once

#include "game/stage/weapons/Beam.h"

namespace kirzo {

// The leader's shot. Where it hits, it turns into this hero's slash.
class PlayerBeam : public Beam {
public:
    static Ptr<PlayerBeam> create(const std::string& picture, int power, int shotType, int charactorType);
    void hasHit(Object* other) override;

private:
    int shotType = 1, charactorType = 0;
};

}
