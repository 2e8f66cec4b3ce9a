#pragma once

#include "engine/Picture.h"

#include <memory>

namespace engine {

// A GL context with its own surface, without a window or a display, drawn by the processor alone. It is the
// current context for as long as it exists. For tests and saved pictures.
class OffscreenSurface {
public:
    static std::unique_ptr<OffscreenSurface> create(int width, int height);    // null (and logged) without GL
    ~OffscreenSurface();
    Picture read() const;    // what was drawn last

private:
    OffscreenSurface(int width, int height) : width(width), height(height) {}
    int width, height;
    void* display = nullptr;
    void* surface = nullptr;
    void* context = nullptr;
};

// What the current GL context shows, even if it isn't an OffscreenSurface.
Picture readScreen(int width, int height);

}
