#pragma once

#include <SDL.h>

#include <chrono>
#include <memory>

struct xcb_connection_t;

namespace device {

// What SDL doesn't report about an X11 desktop. This asks the X server itself, over a connection of its own.
class XDesktop {
public:
    void connect(SDL_Window* window);    // without X11 it is never locked and has no bounds
    // Asked in every frame. A lock screen takes the keyboard but leaves the window its focus. True until the
    // window has both again.
    bool isLocked();
    SDL_Rect bounds() const;    // of all displays together; SDL 2 only knows where each was at first

private:
    void readFocus();

    using Clock = std::chrono::steady_clock;
    std::shared_ptr<xcb_connection_t> server;
    bool isTaken = false;            // something else has the keyboard
    Clock::time_point takenSince;    // starts again while a key is held
    bool locked = false;
};

}
