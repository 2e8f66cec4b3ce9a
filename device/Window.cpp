#include "device/Window.h"

#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/Renderer.h"
#include "engine/Sound.h"

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <thread>

namespace device {

namespace {

using namespace std::chrono_literals;

constexpr const char* title = "Mupo Kirzo Ravolts";
constexpr std::chrono::nanoseconds frameTime{16'666'667};    // also on faster displays
constexpr double displayPart = 0.9;    // of the display, for the window without its frame
constexpr int usualWidth = 1080, usualHeight = 1920;
constexpr auto longestStill = 250ms;    // then a picture is drawn though nothing has changed
constexpr auto framePause = 100ms;      // between pictures while the player is elsewhere
constexpr auto soundPause = 2s;         // between looks whether there is still sound

const char* const driversWithoutDisplay[] = {"offscreen", "dummy", "evdev"};

[[noreturn]] void fail(const char* what) {
    engine::log(std::string(what) + ": " + SDL_GetError());
    std::exit(1);
}

}

bool Window::hasDisplay() {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO)) return false;
    const char* driver = SDL_GetCurrentVideoDriver();
    bool display = std::none_of(std::begin(driversWithoutDisplay), std::end(driversWithoutDisplay),
                                [&](const char* name) { return !std::strcmp(name, driver); });
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return display;
}

void Window::open() {
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO)) fail("No display");

    // The shape of the phone's screen, at most as large as the display.
    SDL_Rect display;
    SDL_GetDisplayUsableBounds(0, &display);
    const bool isFree = !width;
    if (isFree) width = usualWidth, height = usualHeight;
    const double fitting = displayPart * std::min(double(display.w) / width, double(display.h) / height);
    const double scale = isFree ? fitting : std::min(1.0, fitting);
    width = std::max(1, int(width * scale));
    height = std::max(1, int(height * scale));
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    window = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                              SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) fail("No window");
    context = SDL_GL_CreateContext(window);
    if (!context) fail("No OpenGL ES 2");
    SDL_GL_SetSwapInterval(1);

    int windowWidth = width, windowHeight = height;
    SDL_GetWindowSize(window, &windowWidth, &windowHeight);
    SDL_GL_GetDrawableSize(window, &width, &height);
    pixelsPerMouseUnit = double(width) / windowWidth;
    due = lastFrame = Clock::now();
}

Window::~Window() {
    if (!window) return;
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::handle(const SDL_Event& event) {
    auto& director = engine::Director::shared();
    auto pixel = [&](int x, int y) {
        return engine::Point{float(x * pixelsPerMouseUnit), float(y * pixelsPerMouseUnit)};
    };
    switch (event.type) {
    case SDL_QUIT: closed = true; break;
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT)
            director.touchBegan(0, pixel(event.button.x, event.button.y));
        break;
    case SDL_MOUSEMOTION:
        if (event.motion.state & SDL_BUTTON_LMASK)
            director.touchMoved(0, pixel(event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
            director.touchEnded(0, pixel(event.button.x, event.button.y));
        break;
    case SDL_KEYDOWN:
        if (event.key.keysym.sym == SDLK_ESCAPE && !event.key.repeat) director.backKey();
        break;
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_EXPOSED) drawnAt = {};
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) focused = false;
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) focused = true;
        if (event.window.event == SDL_WINDOWEVENT_MINIMIZED && !minimised) {
            minimised = true;
            director.enterBackground();
        } else if (event.window.event == SDL_WINDOWEVENT_RESTORED && minimised) {
            minimised = false;
            director.enterForeground();
        }
        break;
    }
}

// A frame is due 1/60 s after the one before was. Where the display itself is slower, it sets the pace.
double Window::waitForFrame() {
    due = std::max(due + frameTime, Clock::now());
    std::this_thread::sleep_until(due);

    // The app has had its frame to go to the background in; now it rests.
    SDL_Event event;
    while (minimised && !closed && SDL_WaitEvent(&event)) handle(event);
    while (SDL_PollEvent(&event)) handle(event);

    const Clock::time_point now = Clock::now();
    const double seconds = std::chrono::duration<double>(now - lastFrame).count();
    lastFrame = now;
    engine::Drawing drawing = engine::Drawing::nothing;
    if (now - drawnAt >= longestStill) drawing = engine::Drawing::always;
    else if (focused || now - drawnAt >= framePause) drawing = engine::Drawing::changes;
    engine::Renderer::shared().setDrawing(drawing);
    if (now - soundSeenAt >= soundPause) {
        soundSeenAt = now;
        engine::Sound::shared().keepDevice();
    }
    return closed || engine::Director::shared().hasEnded() ? -1 : seconds;
}

void Window::showFrame() {
    if (!engine::Renderer::shared().hasDrawn()) return;
    SDL_GL_SwapWindow(window);
    drawnAt = lastFrame;
}

void Window::showFarewell(const std::string& message) {
    Surface::showFarewell(message);
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title, message.c_str(), window);
}

}
