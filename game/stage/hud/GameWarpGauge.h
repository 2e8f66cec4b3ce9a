#pragma once

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// The fever gauge. It fills with green energy. Once it is full the party warps; during the warp the gauge
// looks different and runs out.
class GameWarpGauge : public ZTSpriteCluster {
public:
    static Ptr<GameWarpGauge> create() { return make<GameWarpGauge>(); }
    bool init() override;

    void reset();
    void startFever();
    void finishFever();
    void startFvGuageIncrement();                                                       // when energy arrives
    Point getWarpGaugePos() const { return usualParts.part("icon")->getPosition(); }    // where it flies to

private:
    void showFever(bool fever);

    const Ptr<ZTSpriteCluster> usual = ZTSpriteCluster::create(), fever = ZTSpriteCluster::create();
    KeyframePlayer usualParts{*usual}, feverParts{*fever};
    Ptr<ProgressBar> usualBar, feverBar;
};

}
