#pragma once

#include "engine/Layer.h"

namespace engine {

// A rectangle of one colour.
class ColorLayer : public Tinted<Layer> {
public:
    static Ptr<ColorLayer> create(const Color4& color);    // as large as the design screen
    static Ptr<ColorLayer> create(const Color4& color, float width, float height);
    void draw() override;
};

}
