#pragma once

#include "device/Surface.h"

#include <SDL.h>

#include <cstdint>

namespace device {

// The game in a window. The mouse is the first finger, Escape the back key; minimising sends the app to the background.
class Window : public Surface {
public:
    using Surface::Surface;    // size 0: one that fits the display
    ~Window() override;
    void open() override;
    double waitForFrame() override;
    void showFrame() override;

    static bool hasDisplay();

private:
    void handle(const SDL_Event& event);

    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    double pixelsPerMouseUnit = 1;
    uint64_t lastFrame = 0;    // of SDL's fine clock
    bool closed = false, minimised = false;
};

}
