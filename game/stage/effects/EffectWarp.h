#pragma once

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// The light above a dashing party: it fades in for half a second, flickers, and fades out at the end. Then it
// can be started again.
class EffectWarpBase : public ZTSpriteCluster {
public:
    void start(int rescued, Point leader);    // rescued: companions, who run ahead of the leader
    void end();

protected:
    EffectWarpBase(std::span<const keyframes::Part> table, const keyframes::State& begin,
                   const keyframes::State& loop, const keyframes::State& finish);

private:
    KeyframePlayer parts{*this};
    const keyframes::State &begin, &loop, &finish;
};

// For the fever warp and the last run: a short column.
class NormalEffectWarp : public EffectWarpBase {
public:
    static Ptr<NormalEffectWarp> create() { return make<NormalEffectWarp>(); }
    NormalEffectWarp();
};

// For the long dashes: a tall column of lightning.
class ThousandEffectWarp : public EffectWarpBase {
public:
    static Ptr<ThousandEffectWarp> create() { return make<ThousandEffectWarp>(); }
    ThousandEffectWarp();
};

}
