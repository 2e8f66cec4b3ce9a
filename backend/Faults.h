// Faults that tests inject into the next requests.
#pragma once

#include <functional>
#include <json/json.h>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

namespace backend {

// One fault can combine several of these.
struct Fault {
    std::string name = "";                  // "start", "img/buddy/buddy_0_1.png"; empty: every request
    std::optional<std::string> action{};    // "list"; without it every action of the name
    int times = 1;                          // -1 = always
    // The request isn't handled:
    int status = 0;
    bool cut = false;                     // the connection closes without an answer
    std::optional<std::string> text{};    // this body instead of an answer
    // The request is handled, then answered like this:
    double delay = 0;     // seconds on the world's clock
    bool drop = false;    // the answer is lost
    bool encipher = false;
    Json::Value merge{};                          // keys to change in the good reply, also in nested objects
    std::vector<std::string> remove{};            // keys to leave out
    std::function<void(Json::Value&)> twist{};    // any other change to the good reply
};

class Faults {
public:
    void order(const Fault& fault);
    std::optional<Fault> take(const std::string& name, const std::string& action);    // for this request
    void clear();

private:
    std::mutex lock;
    std::vector<Fault> ordered;
};

}
