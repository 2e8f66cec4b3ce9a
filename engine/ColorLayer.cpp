/*
 * Fills a layer's content rectangle with one plain colour. The colour is kept as tint and opacity,
 * and is premultiplied anew at each draw.
 */
#include "engine/ColorLayer.h"

#include "engine/Renderer.h"

namespace engine {

Ptr<ColorLayer> ColorLayer::create(const Color4& color) {
    auto layer = make<ColorLayer>();
    layer->setColor({color.r, color.g, color.b});
    layer->setOpacity(color.a);
    return layer;
}

Ptr<ColorLayer> ColorLayer::create(const Color4& color, float width, float height) {
    auto layer = create(color);
    layer->setContentSize(width, height);
    return layer;
}

void ColorLayer::draw() {
    if (tintOpacity == 0) return;
    const auto [width, height] = contentSize;
    const Color4 paint = premultiplied(tintColor, tintOpacity);
    // The corners go row by row, not around the edge, and share one paint.
    Renderer::shared().addPlainQuad({{0, 0}, {width, 0}, {0, height}, {width, height}},
                                    {paint, paint, paint, paint}, shader);
}

}
