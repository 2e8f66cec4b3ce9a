// The game server of a world: HTTP on the loopback address, in threads of its own.
#pragma once

#include "backend/World.h"

#include <atomic>
#include <memory>
#include <string>

namespace backend {

class Server {
public:
    explicit Server(World& world);    // throws when the port can't be used
    ~Server();                        // gives up answers that are still held back

    std::string address() const;    // "http://127.0.0.1:PORT/"

    // For tests that go step by step: a frame may end once every request of the game is answered or held. A
    // request is held while a delay keeps its answer back until the clock moves. The answers to all others
    // come by themselves.
    int working() const { return busy - held(); }
    int held() const;

private:
    struct Transport;
    std::atomic<int> busy = 0;
    std::unique_ptr<Transport> transport;
};

}
