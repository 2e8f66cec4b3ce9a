#pragma once

#include <functional>
#include <string>

namespace engine {

struct HttpResponse {
    bool succeeded = false;    // a finished transfer with status 200
    int status = 0;            // 0: no answer
    std::string body;
};

struct HttpRequest {
    std::string url;
    bool post = false;
    std::string body;
    std::function<void(const HttpResponse&)> onResponse;    // on the game thread
    std::string key = "";    // sent as "Idempotency-Key": a server does the work only once for each key
    size_t longestAnswer = 64 << 20;    // bytes; a longer one counts as failed
};

// Sends requests one at a time, in order, without holding up the game. The network thread touches only its
// own data. Time-outs use the director's clock, so that a stepped run never has to sit them out.
class Http {
public:
    static Http& shared();

    void send(HttpRequest request);
    int countInFlight() const;    // sent and not yet answered on the game thread

    // For stepped runs: blocks until every request has been answered or has failed, or until the server holds
    // back the current one on purpose. `heldBack` returns how many it is holding.
    void settle(const std::function<int()>& heldBack);

    void step(double now);    // called by the director in every frame: delivers the answers

private:
    Http();
    ~Http();
    struct State;
    State* state;
};

}
