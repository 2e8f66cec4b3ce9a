// The game server of a world: HTTP on the loopback address, in threads of its own.
#pragma once

#include "backend/World.h"

#include <memory>
#include <string>

namespace backend {

class Server {
public:
    explicit Server(World& world);
    ~Server();    // gives up answers that are still held back

    std::string address() const;    // "http://127.0.0.1:PORT/"

    // How many requests a delay holds back: their answers wait until the clock moves. In a run that goes step
    // by step, a frame may end once all others are answered.
    int held() const;

private:
    struct Transport;
    std::unique_ptr<Transport> transport;
};

}
