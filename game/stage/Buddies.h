/*
 * Makes stage companions whose rank, level and type are fixed at creation, while the attribute is
 * part of the C++ type: buddies of different attributes have no nearer common base than Node.
 */
#pragma once

#include "game/Engine.h"

namespace kirzo {

// A companion on the stage. For now it only takes its place there.
template <int attr> class StageBuddy : public Node {
public:
    static Ptr<StageBuddy> create(Point point, int rank, int level, int type = 0) {
        auto buddy = make<StageBuddy>(rank, level, type);
        buddy->setPosition(point);
        return buddy;
    }
    StageBuddy(int rank, int level, int type) : rank(rank), level(level), type(type) {}

    const int rank, level, type;
};

using SpikeBuddy = StageBuddy<0>;
using ThunderBuddy = StageBuddy<1>;
using FireBuddy = StageBuddy<2>;
using SplushBuddy = StageBuddy<3>;
using CureBuddy = StageBuddy<4>;
using MasterBuddy = StageBuddy<5>;
using MechaBuddy = StageBuddy<6>;
using CosmoBuddy = StageBuddy<7>;

}
