#pragma once

#include "game/stage/weapons/Beam.h"

#include <vector>

namespace kirzo {

// A shot that poisons. A piercing one hits each enemy only once.
class WaterBeam : public Beam {
public:
    static Ptr<WaterBeam> create(const std::string& picture, int power, int poisonLevel, bool isPiercing);
    WaterBeam() { attribute = SPLUSH; }
    bool hitIfCollided(Object* other) override;
    bool checkFirstHit(Object* enemy);    // false if it has been hit before

protected:
    std::vector<WeakPtr<Object>> enemiesMet;
};

}
