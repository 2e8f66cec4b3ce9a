// The game server on a world: HTTP on the loopback address, in threads of its own.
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

    // For tests that go step by step: a frame may end when every request that the game has sent is answered or
    // held. A request is held while a delay keeps its answer back: then only the clock can bring it. All others
    // are being worked on, and their answers come without anybody's help.
    int working() const { return busy - held(); }
    int held() const;

private:
    struct Transport;
    std::atomic<int> busy = 0;
    std::unique_ptr<Transport> transport;
};

}
