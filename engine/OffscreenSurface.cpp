/*
 * Draws into an EGL pbuffer instead of a window and reads pixels back as an RGBA picture, top row
 * first. create() makes surface and context current and tells the renderer to start afresh; the
 * destructor releases them and tells it again. Reading works on whatever context is current.
 */
#include "engine/OffscreenSurface.h"

#include "engine/Log.h"
#include "engine/Renderer.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES2/gl2.h>
#include <algorithm>
#include <cstdlib>

namespace engine {

namespace {

// clang-format off
constexpr EGLint configAttributes[] = {
    EGL_SURFACE_TYPE, EGL_PBUFFER_BIT,
    EGL_RENDERABLE_TYPE, EGL_OPENGL_ES2_BIT,
    EGL_RED_SIZE, 8, EGL_GREEN_SIZE, 8, EGL_BLUE_SIZE, 8,
    EGL_NONE};
// clang-format on
constexpr EGLint contextAttributes[] = {EGL_CONTEXT_CLIENT_VERSION, 2, EGL_NONE};

}

std::unique_ptr<OffscreenSurface> OffscreenSurface::create(int width, int height) {
    // Must come before eglInitialize(), as Mesa reads the variable when it chooses its driver.
    setenv("LIBGL_ALWAYS_SOFTWARE", "1", 1);    // the same pixels on every machine
    std::unique_ptr<OffscreenSurface> made(new OffscreenSurface(width, height));
    EGLDisplay display = eglGetPlatformDisplay(EGL_PLATFORM_SURFACELESS_MESA, nullptr, nullptr);
    const EGLint surfaceAttributes[] = {EGL_WIDTH, width, EGL_HEIGHT, height, EGL_NONE};
    EGLConfig config;
    EGLint configs = 0;
    if (eglInitialize(display, nullptr, nullptr)) {
        // Stored only once initialised: with a null display the destructor does nothing.
        made->display = display;
        eglBindAPI(EGL_OPENGL_ES_API);
        eglChooseConfig(display, configAttributes, &config, 1, &configs);
    }
    if (configs) {
        made->surface = eglCreatePbufferSurface(display, config, surfaceAttributes);
        made->context = eglCreateContext(display, config, EGL_NO_CONTEXT, contextAttributes);
    }
    if (!configs || !eglMakeCurrent(display, made->surface, made->surface, made->context)) {
        log("Can't draw off-screen: EGL error " + std::to_string(eglGetError()));
        // The destructor of made frees a surface or context that was already created.
        return nullptr;
    }
    Renderer::shared().contextLost();
    return made;
}

OffscreenSurface::~OffscreenSurface() {
    if (!display) return;
    // Released first, because EGL puts off destroying a context or surface that is still current.
    eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    if (context) eglDestroyContext(display, context);
    if (surface) eglDestroySurface(display, surface);
    Renderer::shared().contextLost();
}

Picture OffscreenSurface::read() const { return readScreen(width, height); }

Picture readScreen(int width, int height) {
    Picture picture{width, height, std::vector<uint8_t>(size_t(width) * height * 4)};
    glPixelStorei(GL_PACK_ALIGNMENT, 4);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    size_t row = size_t(width) * 4;
    // Swaps rows from the outside in. With 5 rows, 0 and 4 change places, then 1 and 3; the middle
    // one stays.
    for (int y = 0; y < height / 2; ++y) {    // GL counts rows from the bottom
        auto upper = picture.pixels.begin() + y * row;
        std::swap_ranges(upper, upper + row, picture.pixels.begin() + (height - 1 - y) * row);
    }
    return picture;
}

}
