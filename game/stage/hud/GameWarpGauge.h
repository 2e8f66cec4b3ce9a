#pragma once

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// The fever gauge. It fills with every point. Once it is full the party warps; during the warp the gauge
// looks different and runs out.
class GameWarpGauge : public ZTSpriteCluster {
public:
    static Ptr<GameWarpGauge> create() { return make<GameWarpGauge>(); }
    bool init() override;

    void reset();
    void startFever();
    void finishFever();
    void startFvGuageIncrement();                                                       // when points arrive
    Point getWarpGaugePos() const { return usualParts.part("icon")->getPosition(); }    // where they fly to

private:
    void showFever(bool fever);

    const Ptr<ZTSpriteCluster> usual = ZTSpriteCluster::create(), fever = ZTSpriteCluster::create();
    KeyframePlayer usualParts{*usual}, feverParts{*fever};
    Ptr<ProgressBar> usualBar, feverBar;
};

}
