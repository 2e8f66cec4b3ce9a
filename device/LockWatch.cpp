#include "device/LockWatch.h"

#include <SDL_syswm.h>
#include <xcb/xcb.h>

#include <algorithm>
#include <cstdlib>
#include <iterator>
#include <linux/input-event-codes.h>

namespace device {

namespace {

using namespace std::chrono_literals;

constexpr auto shortestLock = 500ms;
// X numbers the system's keys from 8 on.
constexpr int listKeys[] = {8 + KEY_LEFTALT, 8 + KEY_RIGHTALT, 8 + KEY_LEFTMETA, 8 + KEY_RIGHTMETA};

template <class Reply> using Answer = std::unique_ptr<Reply, decltype(&std::free)>;

// The desktop takes the keyboard while one of its own keys is held, such as a volume key. Alt and Super don't
// count: they keep the list of windows open.
bool isKeyHeld(xcb_connection_t* server) {
    const Answer<xcb_query_keymap_reply_t> held(
        xcb_query_keymap_reply(server, xcb_query_keymap(server), nullptr), std::free);
    if (!held) return false;
    for (const int key : listKeys) held->keys[key / 8] &= ~(1 << key % 8);
    return std::any_of(std::begin(held->keys), std::end(held->keys), [](uint8_t eight) { return eight; });
}

}

// Uses XCB: Xlib would end the program once the window or the server is gone.
void LockWatch::begin(SDL_Window* window) {
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (!SDL_GetWindowWMInfo(window, &info) || info.subsystem != SDL_SYSWM_X11) return;
    server = {xcb_connect(nullptr, nullptr), xcb_disconnect};
    const uint32_t wanted = XCB_EVENT_MASK_FOCUS_CHANGE;
    xcb_change_window_attributes(server.get(), xcb_window_t(info.info.x11.window), XCB_CW_EVENT_MASK,
                                 &wanted);
    xcb_flush(server.get());
}

void LockWatch::readFocus() {
    while (const Answer<xcb_generic_event_t> event{xcb_poll_for_event(server.get()), std::free}) {
        if (event->response_type != XCB_FOCUS_IN && event->response_type != XCB_FOCUS_OUT) continue;
        const auto& change = reinterpret_cast<const xcb_focus_in_event_t&>(*event);
        if (change.detail == XCB_NOTIFY_DETAIL_POINTER) continue;    // about the pointer, not the focus
        isTaken = change.response_type == XCB_FOCUS_OUT || change.mode == XCB_NOTIFY_MODE_WHILE_GRABBED;
    }
}

bool LockWatch::isLocked() {
    if (!server || xcb_connection_has_error(server.get())) return false;
    const bool wasTaken = isTaken;
    readFocus();
    const Clock::time_point now = Clock::now();
    // Once locked, held keys no longer matter: the player is typing the password.
    if (!wasTaken || !isTaken || (!locked && isKeyHeld(server.get()))) takenSince = now;
    return locked = isTaken && now - takenSince >= shortestLock;
}

}
