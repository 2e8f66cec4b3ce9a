#pragma once

#include "game/stage/weapons/FireBeam.h"

namespace kirzo {

// A fire shot that curves out to one side and comes back to its column to explode.
class InfernoBeam : public FireBeam {
public:
    static Ptr<InfernoBeam> create(const std::string& picture, int power, bool toLeft, int reach);
    InfernoBeam() { isLargeExplosion = true; }
    void goFrom(Point point) override;
    void update(float dt) override;

private:
    float startX = 0;                        // the column's x
    float reach = 0;                         // of the curve's control points; it goes three quarters as far
    float progress = 0, progressStep = 0;    // along the curve, 0 to 1
};

}
