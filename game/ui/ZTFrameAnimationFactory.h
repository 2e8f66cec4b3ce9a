#pragma once

#include "game/Engine.h"

namespace kirzo {

class ZTFrameAnimationFactory {
public:
    // Shows one picture after the other, each for `delay` seconds; run it on a sprite.
    static Action createFrameAnimation(std::vector<std::string> frameNames, float delay) {
        return animate(delay, std::move(frameNames));
    }
};

}
