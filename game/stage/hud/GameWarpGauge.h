#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// The fever gauge: full, it sets off a warp.
class GameWarpGauge : public ZTSpriteCluster {
public:
    static Ptr<GameWarpGauge> create() { return make<GameWarpGauge>(); }
    void reset() {}
    void startFever() {}
    void finishFever() {}
    void startFvGuageIncrement() {}                         // points have arrived
    Point getWarpGaugePos() const { return {500, 870}; }    // where they fly to
};

}
