#pragma once

#include "game/stage/course/BGStageSet.h"

namespace kirzo {

// The landscape of the open bonus stage.
class BonusStageSet : public BGStageSet {
public:
    static Ptr<BonusStageSet> create() { return make<BonusStageSet>(); }
    BonusStageSet();
};

}
