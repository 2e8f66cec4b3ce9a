#pragma once

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// Streaks of light that rush down the darkened course while the party warps. The distance manager starts,
// moves and ends them.
class EffectScroll : public ZTSpriteCluster {
public:
    // The factor is relative to the party's speed.
    static Ptr<EffectScroll> create(float factor) { return make<EffectScroll>(factor); }
    explicit EffectScroll(float factor) : factor(factor) {}
    bool init() override;

    void start();
    void update(float dt) override;    // moves one step, however long the frame was
    void end();

private:
    KeyframePlayer parts{*this};
    Ptr<ColorLayer> darkness;    // in the hub, behind everything that runs
    const float factor;
    bool isRushing = false;
};

}
