// The HTTP server below the game server. The game's requests are short and come at once: who sends without end, or
// hardly anything, is cut off, so that he can fill neither the memory nor all threads.
#pragma once

#include <httplib.h>

namespace backend {

class HttpServer : public httplib::Server {
    bool process_and_close_socket(socket_t socket) override;
};

}
