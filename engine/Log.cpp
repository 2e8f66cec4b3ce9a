/*
 * Passes each line to the output function, or to standard error if none is set.
 */
#include "engine/Log.h"

#include <cstdio>
#include <mutex>

namespace engine {

namespace {

std::mutex mutex;    // any thread may log

std::function<void(const std::string&)>& output() {
    static auto* output = new std::function<void(const std::string&)>;
    return *output;
}

}

void log(const std::string& line) {
    // Held during the call as well, so the output function must not log anything itself.
    const std::lock_guard lock(mutex);
    if (output()) output()(line);
    else std::fprintf(stderr, "%s\n", line.c_str());
}

void setLogOutput(std::function<void(const std::string&)> function) {
    const std::lock_guard lock(mutex);
    output() = std::move(function);
}

}
