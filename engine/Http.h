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
    std::string key = "";    // goes along as "Idempotency-Key": a server that knows it does the work once
    size_t longestAnswer = 64 << 20;    // bytes; a longer one counts as failed
};

// Sends requests one after the other, in the order of asking, without holding up the game. The network thread
// touches nothing but its own data. Time-outs count the director's time, so that a stepped run waits for
// nothing.
class Http {
public:
    static Http& shared();

    void send(HttpRequest request);
    int countInFlight() const;    // sent and not yet answered on the game thread

    // For stepped runs: blocks until every request has been answered or has failed, or the one under way is
    // held back by the server on purpose. `heldBack` says how many the server holds.
    void settle(const std::function<int()>& heldBack);

    void step(double now);    // called by the director in every frame: delivers the answers

private:
    Http();
    ~Http();
    struct State;
    State* state;
};

}
