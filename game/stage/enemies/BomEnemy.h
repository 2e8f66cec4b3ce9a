#pragma once

#include "game/stage/enemies/NormalEnemy.h"

namespace kirzo {

// A soldier of the first level who carries a bomb.
class BomEnemy : public NormalEnemy {
public:
    static Ptr<BomEnemy> create(Point position);
};

}
