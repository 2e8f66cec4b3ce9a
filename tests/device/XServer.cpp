#include "tests/device/XServer.h"

#include <SDL_syswm.h>

#include <sys/socket.h>
#include <unistd.h>

namespace {

int programsEnd = -1;    // one end of the socket pair

}

// These keep the program from reaching a real X server.
extern "C" SDL_bool SDL_GetWindowWMInfo(SDL_Window*, SDL_SysWMinfo* info) {
    info->subsystem = SDL_SYSWM_X11;
    return SDL_TRUE;
}
extern "C" xcb_connection_t* xcb_connect(const char*, int*) {
    return xcb_connect_to_fd(programsEnd, nullptr);
}

XServer::XServer() {
    int ends[2];
    socketpair(AF_UNIX, SOCK_STREAM, 0, ends);
    line = ends[0];
    programsEnd = ends[1];
    thread = std::thread(&XServer::serve, this);
}

XServer::~XServer() {
    shutdown(line, SHUT_RDWR);
    thread.join();
    close(line);
}

void XServer::tell(uint8_t type, uint8_t mode, uint8_t detail) {
    struct {
        xcb_focus_in_event_t change;
        char rest[20];    // an event has 32 bytes
    } event{{type, detail, requests, 0, mode, {}}, {}};
    send(line, &event, sizeof event, MSG_NOSIGNAL);
}

// The program greets, subscribes to keyboard events, then keeps asking which keys are held.
void XServer::serve() {
    const auto receive = [this](auto&& request) {
        return recv(line, &request, sizeof request, MSG_WAITALL) == sizeof request;
    };
    receive(xcb_setup_request_t{});
    xcb_setup_t welcome{};
    welcome.status = 1;
    welcome.length = (sizeof welcome - 8) / 4;    // in units of four bytes, without the first eight
    welcome.maximum_request_length = 100;
    send(line, &welcome, sizeof welcome, MSG_NOSIGNAL);

    struct {
        xcb_change_window_attributes_request_t change;
        uint32_t value;
    } wish;
    receive(wish);
    for (requests = 1; receive(xcb_query_keymap_request_t{});) {
        xcb_query_keymap_reply_t reply{1, 0, ++requests, 2, {}};
        if (const int key = heldKey) reply.keys[key / 8] = uint8_t(1 << key % 8);
        send(line, &reply, sizeof reply, MSG_NOSIGNAL);
    }
}
