#include "engine/GradientLayer.h"

#include "engine/Renderer.h"

#include <cmath>

namespace engine {

namespace {

uint8_t between(uint8_t start, uint8_t end, float share) {
    return uint8_t(std::lround(start + (end - start) * share));
}

}

Ptr<GradientLayer> GradientLayer::create(const Color4& start, const Color4& end, Point direction) {
    auto layer = make<GradientLayer>();
    layer->setColors(start, end);
    layer->setDirection(direction);
    return layer;
}

Ptr<GradientLayer> GradientLayer::create(const Color4& start, const Color4& end, const Size& size,
                                         Point direction) {
    auto layer = create(start, end, direction);
    layer->setContentSize(size);
    return layer;
}

void GradientLayer::setColors(const Color4& start, const Color4& end) {
    this->start = start;
    this->end = end;
}

// The colour of a corner; x and y are -1 or 1. The first and last corner along `direction` have pure colours.
Color4 GradientLayer::cornerColor(float x, float y) const {
    const auto [width, height] = contentSize;
    float reach = std::abs(direction.x * width) + std::abs(direction.y * height);
    float share = reach ? 0.5f + (x * direction.x * width + y * direction.y * height) / (2 * reach) : 0;
    uint8_t opacity = between(0, between(start.a, end.a, share), tintOpacity / 255.f);
    return premultiplied(
        {between(start.r, end.r, share), between(start.g, end.g, share), between(start.b, end.b, share)},
        opacity);
}

void GradientLayer::draw() {
    if (tintOpacity == 0) return;
    const auto [width, height] = contentSize;
    Renderer::shared().addPlainQuad(
        {{0, 0}, {width, 0}, {0, height}, {width, height}},
        {cornerColor(-1, -1), cornerColor(1, -1), cornerColor(-1, 1), cornerColor(1, 1)}, shader);
}

}
