#pragma once

#include <SDL.h>

#include <chrono>
#include <memory>

struct xcb_connection_t;

namespace device {

// Under X11 a lock screen takes the keyboard but leaves the window its focus, and SDL doesn't report it. So
// this asks the X server itself, over a connection of its own.
class LockWatch {
public:
    void begin(SDL_Window* window);    // without X11 it never sees a lock
    // Asked in every frame. True until the window has focus and keyboard again.
    bool isLocked();

private:
    void readFocus();

    using Clock = std::chrono::steady_clock;
    std::shared_ptr<xcb_connection_t> server;
    bool isTaken = false;            // something else has the keyboard
    Clock::time_point takenSince;    // starts again while a key is held
    bool locked = false;
};

}
