#pragma once

#include "device/LockWatch.h"
#include "device/Mouse.h"
#include "device/Surface.h"

#include <SDL.h>

#include <chrono>
#include <climits>

namespace device {

// The phone in the middle of a window, as large as fits. Escape is the back key. The player leaves the app by
// switching to another window, or when the computer sleeps or loses its last monitor.
class Window : public Surface {
public:
    using Surface::Surface;    // size 0: one that fits the display
    ~Window() override;
    void open() override;
    double waitForFrame() override;
    void showFrame() override;
    void hide() override;
    bool hasPlayer() const override { return true; }
    void openPage(const std::string& url) override;
    void showFarewell(const std::string& message) override;

    static bool hasDisplay();

private:
    void close();
    void setIcon();
    SDL_Point bestSize() const;
    void fitDisplay();
    void fitPhone();
    bool isOnGlass(engine::Point place) const;
    void handleEvents();
    void handle(const SDL_Event& event);
    void handleFinger(const SDL_TouchFingerEvent& event);
    void checkFocus();
    void takeFocus();
    void leaveApp();
    void returnToApp();
    void noticeSleep();

    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    double shape = 1;                         // of the phone: width / height
    int mostHigh = INT_MAX;                   // limit for the phone's height, in pixels
    int windowWidth = 0, windowHeight = 0;    // pixels
    int left = 0, top = 0;                    // pixels beside and above the phone
    double pixelsPerMouseUnit = 1;
    Mouse mouse;
    using Clock = std::chrono::steady_clock;
    Clock::time_point due, lastFrame, lookedAt;
    Clock::time_point drawnAt;          // zero forces a redraw
    std::chrono::nanoseconds asleep;    // timeAsleep() at the last frame or return
    Clock::time_point openedAt;         // the last page in the browser
    std::string openedPage;
    LockWatch lockWatch;
    bool isNew = true;    // for two seconds, or until the first click
    bool closed = false, hasFocus = true, away = false;
};

}
