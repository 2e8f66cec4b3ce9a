#include "device/Window.h"

#include "device/Phone.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/Picture.h"
#include "engine/Renderer.h"
#include "engine/Sound.h"

#include <algorithm>
#include <cmath>
#include <csignal>
#include <cstdlib>
#include <cstring>
#include <fcntl.h>
#include <glib.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace device {

namespace {

using namespace std::chrono_literals;

constexpr const char* title = "Mupo Kirzo Ravolts";
constexpr std::chrono::nanoseconds frameTime{16'666'667};    // also on faster displays
constexpr double displayPart = 0.9;                     // the share that the window fills, without its frame
constexpr int usualWidth = 1080, usualHeight = 1620;    // a run fills this shape
constexpr const char* icon = "download/chara/img_chara_s_01.png";    // the first hero
constexpr auto longestStill = 250ms;    // then a frame is drawn even if nothing has changed
constexpr auto betweenLooks = 2s;       // between checks of the focus and the sound device
constexpr auto shortestSleep = 5s;      // if the computer sleeps longer, the player has left the app
constexpr auto shortestReading = 1s;    // of a page in the browser, before the player opens it again
constexpr int lockedRest = 100;         // ms between checks whether the screen is still locked

const char* const driversWithoutDisplay[] = {"offscreen", "dummy", "evdev"};

[[noreturn]] void fail(const char* what) {
    engine::log(std::string(what) + ": " + SDL_GetError());
    std::exit(1);
}

// By default SDL uses X11 even on a Wayland desktop: the picture is blurred on a scaled display, and nothing
// reports when the desktop's overview covers the game.
bool startVideo() {
    if (std::getenv("WAYLAND_DISPLAY")) SDL_SetHint(SDL_HINT_VIDEODRIVER, "wayland,x11");
    // Without libdecor, SDL 2.32 hangs where title bars are left to the programs, as on Phosh. With it, KDE
    // would report the focus even behind the lock screen.
    const char* desktop = std::getenv("XDG_CURRENT_DESKTOP");    // such as "ubuntu:GNOME"
    if (!desktop || !std::strstr(desktop, "KDE")) SDL_SetHint(SDL_HINT_VIDEO_WAYLAND_PREFER_LIBDECOR, "1");
    return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
}

bool findDisplay() {
    if (!startVideo()) return false;
    const char* driver = SDL_GetCurrentVideoDriver();
    const bool isDisplay = std::none_of(std::begin(driversWithoutDisplay), std::end(driversWithoutDisplay),
                                        [&](const char* name) { return !std::strcmp(name, driver); });
    SDL_QuitSubSystem(SDL_INIT_VIDEO);    // gives a console its keyboard back
    return isDisplay;
}

// Without one, SDL crashes when it hides or closes a window, and under Wayland also when it draws.
bool hasMonitor() { return SDL_GetNumVideoDisplays() > 0; }

// How long the computer has slept, plus a constant: only the world's clock keeps running then.
std::chrono::nanoseconds timeAsleep() {
    return std::chrono::nanoseconds(phone().world.clock().nanos()) -
           std::chrono::steady_clock::now().time_since_epoch();
}

// In a session of its own: Ctrl+C in the game's terminal mustn't close the browser. Some browsers return only
// when they are closed. False if nothing can open the page.
bool openBrowser(std::string url) {
    char program[] = "xdg-open";
    char* arguments[] = {program, url.data(), nullptr};
    const auto quietly =
        GSpawnFlags(G_SPAWN_SEARCH_PATH | G_SPAWN_STDOUT_TO_DEV_NULL | G_SPAWN_STDERR_TO_DEV_NULL);
    const auto startSession = [](void*) { setsid(); };
    int result = 0;
    const bool isStarted = g_spawn_sync(nullptr, arguments, nullptr, quietly, startSession, nullptr, nullptr,
                                        nullptr, &result, nullptr);
    return isStarted && result == 0;
}

}

// Checks in a process of its own: SDL crashes on a display that has neither mouse nor keyboard.
bool Window::hasDisplay() {
    std::string display;    // empty without a desktop
    for (const char* name : {"DISPLAY", "WAYLAND_DISPLAY"})
        if (const char* value = std::getenv(name); value && *value) display = value;
    const pid_t looking = fork();
    if (looking == 0) {
        // Without a desktop, the libraries' complaints would look like a failure.
        if (display.empty()) dup2(::open("/dev/null", O_WRONLY), STDERR_FILENO);
        _exit(findDisplay() ? 0 : 1);
    }
    int result = 1;
    const bool isFound = waitpid(looking, &result, 0) == looking && result == 0;
    if (!isFound && !display.empty()) engine::log("The display " + display + " can't be used.");
    return isFound;
}

void Window::open() {
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    // Otherwise SDL disables the screen saver, and some displays then stay lit for good.
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_APP_NAME, title);            // the game's name in sound settings
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");    // a finger isn't also a mouse
    if (!startVideo()) fail("No display");
    // Closing the terminal closes the game like Ctrl+C, unless it was started with nohup.
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
    SDL_StopTextInput();    // SDL starts it, and a tablet's keyboard would cover half of the game

    if (width) mostHigh = height;
    else width = usualWidth, height = usualHeight;
    shape = double(width) / height;
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    const SDL_Point size = bestSize();
    window = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                              SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_RESIZABLE |
                                  SDL_WINDOW_HIDDEN);
    if (!window) fail("No window");
    lockWatch.begin(window);    // before the window is shown: the screen may be locked already
    SDL_ShowWindow(window);
    // Sized again: only now is the display's scale known, and SDL 3 may have made the window too small.
    fitPhone();
    fitDisplay();
    context = SDL_GL_CreateContext(window);
    if (!context) fail("No OpenGL ES 2");
    SDL_GL_SetSwapInterval(1);
    setIcon();
    fitPhone();
    engine::Sound::shared().openDevice();    // needs the name set above
    due = lastFrame = Clock::now();
    asleep = timeAsleep();
}

void Window::setIcon() {
    engine::Picture picture = engine::Picture::load(assetsFolder() + icon);
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(
        picture.pixels.data(), picture.width, picture.height, 32, 4 * picture.width, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(window, surface);
    SDL_FreeSurface(surface);
}

// The shape of the phone's screen, at most as large as the display.
SDL_Point Window::bestSize() const {
    SDL_Rect room{};    // without the desktop's own bars
    SDL_GetDisplayUsableBounds(std::max(0, SDL_GetWindowDisplayIndex(window)), &room);
    const double high =
        std::min({displayPart * room.h, displayPart * room.w / shape, mostHigh / pixelsPerMouseUnit});
    return {std::max(1, int(std::lround(high * shape))), std::max(1, int(std::lround(high)))};
}

void Window::fitDisplay() {
    const SDL_Point size = bestSize();
    SDL_SetWindowSize(window, size.x, size.y);
}

// Checked in every frame: not every display reports a new scale.
void Window::fitPhone() {
    int mouseUnits, wide, high;
    SDL_GetWindowSize(window, &mouseUnits, nullptr);
    SDL_GL_GetDrawableSize(window, &wide, &high);
    pixelsPerMouseUnit = double(wide) / mouseUnits;
    if (wide == windowWidth && high == windowHeight) return;
    windowWidth = wide;
    windowHeight = high;
    width = std::clamp(int(std::lround(high * shape)), 1, wide);
    height = std::clamp(int(std::lround(wide / shape)), 1, high);
    left = (wide - width) / 2;
    top = (high - height) / 2;
    engine::Renderer::shared().setSurfaceOrigin(left, high - top - height);
    engine::Director::shared().surfaceResized(width, height);
    drawnAt = {};
}

Window::~Window() { close(); }

void Window::close() {
    if (!window || !hasMonitor()) return;
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow(std::exchange(window, nullptr));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// During a run, a finger also steers from beside the phone.
bool Window::isOnGlass(engine::Point place) const {
    return engine::Director::shared().allowsTouchesBeside() ||
           engine::Rect{0, 0, float(width), float(height)}.contains(place);
}

void Window::handle(const SDL_Event& event) {
    auto place = [this](int x, int y) {
        return engine::Point{float(x * pixelsPerMouseUnit - left), float(y * pixelsPerMouseUnit - top)};
    };
    switch (event.type) {
    case SDL_QUIT: closed = true; break;
    case SDL_MOUSEBUTTONDOWN:
        takeFocus();
        if (const engine::Point touched = place(event.button.x, event.button.y);
            event.button.button == SDL_BUTTON_LEFT && !away && isOnGlass(touched))
            mouse.press(touched);
        break;
    case SDL_MOUSEMOTION: mouse.moveTo(place(event.motion.x, event.motion.y)); break;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT) mouse.release();
        break;
    case SDL_MOUSEWHEEL:
        if (away) break;
        int x, y;
        SDL_GetMouseState(&x, &y);
        mouse.turnWheel(place(x, y), event.wheel.preciseY);
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: handleFinger(event.tfinger); break;
    case SDL_KEYDOWN:
        if (event.key.keysym.sym == SDLK_ESCAPE && !event.key.repeat) engine::Director::shared().backKey();
        break;
    case SDL_WINDOWEVENT:
        switch (event.window.event) {
        case SDL_WINDOWEVENT_EXPOSED:
        case SDL_WINDOWEVENT_SIZE_CHANGED: drawnAt = {}; break;
        // A Wayland window only learns where it has opened once it shows a picture. It has been placed by
        // then, and would grow past the lower edge.
        case SDL_WINDOWEVENT_DISPLAY_CHANGED:
            if (isNew && bestSize().y * pixelsPerMouseUnit < windowHeight) fitDisplay();
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
        case SDL_WINDOWEVENT_MINIMIZED: hasFocus = false; break;
        case SDL_WINDOWEVENT_FOCUS_GAINED: hasFocus = true; break;
        // "Show desktop" may not take the focus from the hidden window. Then no "gained" event follows.
        case SDL_WINDOWEVENT_RESTORED: hasFocus = SDL_GetWindowFlags(window) & SDL_WINDOW_INPUT_FOCUS; break;
        }
    }
}

// Behind a lock screen, a Wayland window opens without the focus, and no event says so.
void Window::checkFocus() {
    if (!std::exchange(isNew, false)) return;
    hasFocus &= (SDL_GetWindowFlags(window) & SDL_WINDOW_INPUT_FOCUS) != 0;
}

// A click or a touch brings the game back, but isn't a tap in it. Some desktops give no other sign: KDE
// without a keyboard reports no focus, and X11 without a window manager never gives it back.
void Window::takeFocus() {
    isNew = false;
    if (!std::exchange(hasFocus, true)) SDL_SetWindowInputFocus(window);
}

void Window::handleFinger(const SDL_TouchFingerEvent& event) {
    if (event.type == SDL_FINGERDOWN) takeFocus();
    if (away || event.touchId < 0) return;    // below 0: a pen or a mouse, which also sends mouse events
    const int finger = Mouse::fingers + int(event.fingerId);
    const engine::Point place{event.x * float(windowWidth) - float(left),
                              event.y * float(windowHeight) - float(top)};
    engine::Director& director = engine::Director::shared();
    if (event.type == SDL_FINGERMOTION) director.touchMoved(finger, place);
    else if (event.type == SDL_FINGERUP) director.touchEnded(finger, place);
    else if (isOnGlass(place)) director.touchBegan(finger, place);
}

void Window::handleEvents() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) handle(event);
    if (!lockWatch.isLocked() && hasFocus && hasMonitor()) returnToApp();
    else leaveApp();
}

void Window::leaveApp() {
    if (std::exchange(away, true)) return;
    mouse.leave();
    engine::Director::shared().enterBackground();
    engine::Sound::shared().closeDevice();    // it would keep the computer awake
    drawnAt = {};                             // forces one last redraw
}

void Window::returnToApp() {
    if (!std::exchange(away, false)) return;
    asleep = timeAsleep();
    engine::Sound::shared().openDevice();
    engine::Director::shared().enterForeground();
}

// Without a lock screen, no event reports that the player was away.
void Window::noticeSleep() {
    const auto before = std::exchange(asleep, timeAsleep());
    if (away || asleep - before < shortestSleep) return;
    leaveApp();
    returnToApp();
}

// A frame is due 1/60 s after the previous one was. A slower display sets the pace itself.
double Window::waitForFrame() {
    due = std::max(due + frameTime, Clock::now());
    std::this_thread::sleep_until(due);

    // While the player is elsewhere, the app rests. SDL doesn't report when a lock screen closes.
    for (handleEvents(); away && drawnAt != Clock::time_point() && !closed; handleEvents())
        SDL_WaitEventTimeout(nullptr, hasFocus ? lockedRest : -1);
    noticeSleep();
    fitPhone();
    mouse.everyFrame();

    const Clock::time_point now = Clock::now();
    const double seconds = std::chrono::duration<double>(now - lastFrame).count();
    lastFrame = now;
    engine::Renderer::shared().setDrawing(now - drawnAt >= longestStill ? engine::Drawing::always
                                                                        : engine::Drawing::changes);
    if (now - lookedAt >= betweenLooks) {
        if (lookedAt != Clock::time_point()) checkFocus();    // the focus may come after the first look
        lookedAt = now;
        if (!away) engine::Sound::shared().keepDevice();
    }
    return closed || engine::Director::shared().hasEnded() ? -1 : seconds;
}

void Window::showFrame() {
    if (!engine::Renderer::shared().hasDrawn()) return;
    if (hasMonitor()) SDL_GL_SwapWindow(window);
    drawnAt = lastFrame;
}

// Not closed: the game still loads pictures into OpenGL. The display no longer takes any frames.
void Window::hide() {
    if (hasMonitor()) SDL_HideWindow(window);
    engine::Renderer::shared().setDrawing(engine::Drawing::never);
    engine::Sound::shared().closeDevice();
}

// Once for a double click.
void Window::openPage(const std::string& url) {
    const Clock::time_point before = std::exchange(openedAt, Clock::now());
    if (std::exchange(openedPage, url) == url && openedAt - before < shortestReading) return;
    std::thread([url] {
        if (!openBrowser(url)) engine::log("Open this in your browser: " + url);
    }).detach();
}

void Window::showFarewell(const std::string& message) {
    Surface::showFarewell(message);
    for (const int signal : {SIGINT, SIGTERM}) std::signal(signal, SIG_DFL);    // Ctrl+C must still work
    close();    // to show the message over a Wayland window, SDL needs a program that few have
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title, message.c_str(), nullptr);
}

}
