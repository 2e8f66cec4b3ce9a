/*
 * Draws a rectangle with one colour at its two lower corners and another at the upper two, both
 * faded by the layer's opacity.
 */
#include "engine/GradientLayer.h"

#include "engine/Renderer.h"

namespace engine {

namespace {

Color4 faded(const Color4& color, uint8_t opacity) {
    // Adding 127 rounds to the nearest: alpha 100 at opacity 130 gives 51, not 50.
    return premultiplied({color.r, color.g, color.b}, uint8_t((color.a * opacity + 127) / 255));
}

}

Ptr<GradientLayer> GradientLayer::create(const Color4& top, const Color4& bottom, const Size& size) {
    auto layer = make<GradientLayer>();
    layer->top = top;
    layer->bottom = bottom;
    layer->setContentSize(size);
    return layer;
}

void GradientLayer::draw() {
    if (tintOpacity == 0) return;
    const auto [width, height] = contentSize;
    const Color4 above = faded(top, tintOpacity), below = faded(bottom, tintOpacity);
    Renderer::shared().addPlainQuad({{0, 0}, {width, 0}, {0, height}, {width, height}},
                                    {below, below, above, above}, shader);
}

}
