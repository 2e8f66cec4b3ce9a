#pragma once

#include "engine/Node.h"
#include "engine/OffscreenSurface.h"
#include "engine/Renderer.h"

#include <algorithm>
#include <cstdlib>
#include <functional>
#include <gmock/gmock.h>
#include <memory>

// A small screen without a window: draws a node and reports what is visible.
class Canvas {
public:
    Canvas(int width, int height, int pixelsPerPoint = 1)
        : width(width), height(height), scale(pixelsPerPoint),
          surface(engine::OffscreenSurface::create(width * scale, height * scale)) {}

    const engine::Picture& draw(const engine::Ptr<engine::Node>& node) {
        auto& renderer = engine::Renderer::shared();
        renderer.begin({float(width), float(height)}, width * scale, height * scale);
        node->visit();
        renderer.end();
        return picture = surface->read();
    }

    // The pixel at a point, counted from the lower left corner.
    engine::Color3 at(float x, float y) const {
        size_t row = size_t(picture.height - 1 - int(y * scale)), column = size_t(x * scale);
        const uint8_t* pixel = &picture.pixels[4 * (row * picture.width + column)];
        return {pixel[0], pixel[1], pixel[2]};
    }

    // The smallest rectangle, in points, around everything that isn't black; empty if everything is.
    engine::Rect inked() const {
        float left = width, bottom = height, right = 0, top = 0, step = 1.f / scale;
        for (float y = 0; y < height; y += step) {
            for (float x = 0; x < width; x += step) {
                if (at(x, y) == engine::black) continue;
                left = std::min(left, x);
                bottom = std::min(bottom, y);
                right = std::max(right, x + step);
                top = std::max(top, y + step);
            }
        }
        return right > 0 ? engine::Rect{left, bottom, right - left, top - bottom} : engine::Rect();
    }

    void loseContext() {
        surface.reset();
        surface = engine::OffscreenSurface::create(width * scale, height * scale);
    }

private:
    int width, height, scale;
    std::unique_ptr<engine::OffscreenSurface> surface;
    engine::Picture picture;
};

// Makes a picture from a function for its pixels; x and y count from the upper left corner.
inline engine::Picture paint(int width, int height,
                             const std::function<engine::Color4(int x, int y)>& color) {
    engine::Picture picture{width, height, {}};
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            engine::Color4 c = color(x, y);
            picture.pixels.insert(picture.pixels.end(), {c.r, c.g, c.b, c.a});
        }
    }
    return picture;
}

// Each value may differ by 2 of 255, for rounding.
MATCHER_P3(looksLike, r, g, b, "") {
    *result_listener << "which is " << int(arg.r) << ", " << int(arg.g) << ", " << int(arg.b);
    return std::abs(arg.r - r) <= 2 && std::abs(arg.g - g) <= 2 && std::abs(arg.b - b) <= 2;
}
