#pragma once

#include "device/Surface.h"

#include <SDL.h>

#include <chrono>

namespace device {

// The game in a window. The mouse is the first finger, Escape the back key; minimising sends the app to the background.
class Window : public Surface {
public:
    using Surface::Surface;    // size 0: one that fits the display
    ~Window() override;
    void open() override;
    double waitForFrame() override;
    void showFrame() override;
    bool hasPlayer() const override { return true; }
    void showFarewell(const std::string& message) override;

    static bool hasDisplay();

private:
    void handle(const SDL_Event& event);

    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    double pixelsPerMouseUnit = 1;
    using Clock = std::chrono::steady_clock;
    Clock::time_point due, lastFrame, drawnAt, soundSeenAt;
    bool closed = false, minimised = false, focused = true;
};

}
