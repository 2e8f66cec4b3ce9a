/*
 * Answers one request per connection, within limits on its size and time. The library calls
 * `process_and_close_socket`, which wraps the socket in a `Connection` and lets the library read
 * the request and write the answer through it. `Connection` buffers and counts what arrives, and
 * has one deadline for reading and one for writing, each starting at the first wait of its kind.
 */
#include "backend/HttpServer.h"

#include <algorithm>
#include <chrono>
#include <optional>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace backend {

namespace {

using Clock = std::chrono::steady_clock;

// 1,114,112 bytes, headers included, because `read` counts whatever arrives.
constexpr size_t mostBytes = (1 << 20) + (1 << 16);    // of a whole request
constexpr std::chrono::seconds patience(5);    // with a whole request, and again with the answer's reader

// One request and its answer.
class Connection : public httplib::Stream {
public:
    explicit Connection(socket_t number) : number(number) {}

    bool is_readable() const override { return place < filled || wait(POLLIN, readUntil); }
    bool is_writable() const override {
        char next = 0;
        return wait(POLLOUT, writeUntil) &&
               recv(number, &next, 1, MSG_PEEK | MSG_DONTWAIT) != 0;    // 0: hung up
    }

    ssize_t read(char* to, size_t size) override {
        if (place == filled) {
            // The room shrinks near the limit: after 1,114,000 bytes only 112 more are taken, and
            // then reading fails.
            const size_t room = std::min(sizeof buffer, mostBytes - received);
            if (room == 0 || !wait(POLLIN, readUntil)) return -1;
            const ssize_t length = recv(number, buffer, room, 0);
            if (length <= 0) return length;
            received += filled = size_t(length);
            place = 0;
        }
        const size_t length = std::min(size, filled - place);
        std::copy_n(buffer + place, length, to);
        place += length;
        return ssize_t(length);
    }
    ssize_t write(const char* from, size_t size) override {
        // Without MSG_NOSIGNAL, writing to a closed connection would raise SIGPIPE, which by
        // default ends the process.
        return wait(POLLOUT, writeUntil) ? send(number, from, size, MSG_NOSIGNAL) : -1;
    }

    void get_remote_ip_and_port(std::string&, int&) const override {}    // always this machine
    void get_local_ip_and_port(std::string&, int&) const override {}
    socket_t socket() const override { return number; }

private:
    // An answer may have been held back for long; its time begins when it is ready.
    bool wait(short event, std::optional<Clock::time_point>& until) const {
        // Set only once, so that further bytes don't extend the time.
        if (!until) until = Clock::now() + patience;
        // Rounded up, because 0.4 ms rounded down to 0 would end the wait too early.
        const auto left = std::chrono::ceil<std::chrono::milliseconds>(*until - Clock::now()).count();
        pollfd socket{number, event, 0};
        return left > 0 && poll(&socket, 1, int(left)) > 0;
    }

    const socket_t number;
    mutable std::optional<Clock::time_point> readUntil, writeUntil;
    char buffer[4096];
    size_t place = 0, filled = 0, received = 0;
};

}

bool HttpServer::process_and_close_socket(socket_t socket) {
    Connection connection(socket);
    bool isClosed = false;
    // Newer versions of the library want the addresses, too, which nobody reads.
    const auto answer = [&](auto& server) {
        // `server` is a template parameter so that the call that doesn't fit the installed library
        // is discarded instead of failing to compile.
        if constexpr (requires { server.process_request(connection, true, isClosed, nullptr); })
            return server.process_request(connection, true, isClosed, nullptr);
        else return server.process_request(connection, "", 0, "", 0, true, isClosed, nullptr);
    };
    const bool isAnswered = answer(*this);
    shutdown(socket, SHUT_RDWR);
    close(socket);
    return isAnswered;
}

}
