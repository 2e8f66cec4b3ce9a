#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// The light above a party that dashes. It fades in, flickers from half a second on, and fades out at the end;
// a normal warp's can be started again.
class EffectWarpBase : public ZTSpriteCluster {
public:
    void start(int rescued, Point leader);    // it stands above those who run ahead of the leader
    void end();

protected:
    virtual void startAnimation() = 0;
    virtual void warpAnimation() = 0;
    virtual void endAnimation() = 0;
};

// Of the fever warp and the last run: a short column.
class NormalEffectWarp : public EffectWarpBase {
public:
    static Ptr<NormalEffectWarp> create() { return make<NormalEffectWarp>(); }

private:
    void startAnimation() override {}
    void warpAnimation() override {}
    void endAnimation() override {}
};

// Of the long dashes: a tall column of lightning.
class ThousandEffectWarp : public EffectWarpBase {
public:
    static Ptr<ThousandEffectWarp> create() { return make<ThousandEffectWarp>(); }

private:
    void startAnimation() override {}
    void warpAnimation() override {}
    void endAnimation() override {}
};

}
