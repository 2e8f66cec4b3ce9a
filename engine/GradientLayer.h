#pragma once

#include "engine/Layer.h"

namespace engine {

// A rectangle that fades from one colour at the top to another at the bottom.
class GradientLayer : public Tinted<Layer> {
public:
    static Ptr<GradientLayer> create(const Color4& top, const Color4& bottom, const Size& size);
    void draw() override;

private:
    Color4 top, bottom;
};

}
