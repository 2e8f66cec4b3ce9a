#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// Streaks of light that rush down the screen while the party warps, over a darkened course. The distance manager
// starts, moves and ends them.
class EffectScroll : public ZTSpriteCluster {
public:
    static Ptr<EffectScroll> create(float factor) {
        return make<EffectScroll>(factor);
    }    // of the party's speed
    explicit EffectScroll(float factor) : factor(factor) {}

    void start() {}
    void update(float dt) override {}
    void end() {}

private:
    float factor;
};

}
