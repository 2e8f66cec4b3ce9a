#pragma once

#include <atomic>
#include <cstdint>
#include <thread>
#include <xcb/xcb.h>

// Stands in for a real X server: reports to a program who has the keyboard, and which key is held.
class XServer {
public:
    XServer();
    ~XServer();
    XServer(const XServer&) = delete;
    // Sends the window XCB_FOCUS_IN or XCB_FOCUS_OUT.
    void tell(uint8_t type, uint8_t mode, uint8_t detail = XCB_NOTIFY_DETAIL_ANCESTOR);
    std::atomic<int> heldKey = 0;    // 0: none

private:
    void serve();

    int line;
    std::atomic<uint16_t> requests = 0;
    std::thread thread;
};
