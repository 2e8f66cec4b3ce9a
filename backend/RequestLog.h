// The game's requests and what was wrong with them, for tests. Players see the faults in the terminal.
#pragma once

#include <json/json.h>
#include <mutex>
#include <string>
#include <vector>

namespace backend {

// One request or one call of the phone; tokens and enciphered parts are masked.
struct Recorded {
    std::string name, action;    // "start", "" or "GKBUtil", "purchase"
    Json::Value asked, answer;
    int status = 200;    // of a request; 0 = no answer was sent
};

class RequestLog {
public:
    explicit RequestLog(bool isRead) : isRead(isRead) {}    // false: keeps no requests, prints faults

    void record(Recorded entry);
    std::vector<Recorded> recorded(size_t from = 0);    // skips the first `from`
    // A request or reply that doesn't fit its shape, or an exception: a bug in the game or a handler. Repeats
    // are ignored.
    void violation(const std::string& text);
    std::vector<std::string> violations();
    void forgiveViolations();    // for tests that send nonsense
    void clear();

private:
    const bool isRead;
    std::mutex lock;
    std::vector<Recorded> entries;
    std::vector<std::string> wrong;
};

}
