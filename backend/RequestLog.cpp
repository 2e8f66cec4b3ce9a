/*
 * Keeps recorded requests and distinct faults in two lists behind one mutex, so that server
 * threads can add to them while a test reads copies.
 */
#include "backend/RequestLog.h"

#include <algorithm>
#include <iostream>

namespace backend {

namespace {

constexpr size_t mostEntries = 20000;    // a long game forgets the oldest

// Masks top-level keys only. Other values than objects, such as the null of an answer that was
// never given, stay as they are.
void mask(Json::Value& values) {
    if (!values.isObject()) return;
    for (const char* key : {"token", "authcode", "encData"})
        if (values.isMember(key)) values[key] = "***";
}

}

void RequestLog::record(Recorded entry) {
    if (!isRead) return;
    mask(entry.asked);
    mask(entry.answer);
    const std::lock_guard guard(lock);
    // Drops 10000 entries at once, as moving the rest forward for every new request would be slow.
    if (entries.size() >= mostEntries) entries.erase(entries.begin(), entries.begin() + mostEntries / 2);
    entries.push_back(std::move(entry));
}

std::vector<Recorded> RequestLog::recorded(size_t from) {
    const std::lock_guard guard(lock);
    // A start beyond the end gives an empty list.
    return {entries.begin() + std::min(from, entries.size()), entries.end()};
}

void RequestLog::violation(const std::string& text) {
    const std::lock_guard guard(lock);
    if (std::ranges::count(wrong, text)) return;
    wrong.push_back(text);
    if (!isRead) std::cerr << text + '\n';    // in one piece, or another thread's line could come between
}

std::vector<std::string> RequestLog::violations() {
    const std::lock_guard guard(lock);
    return wrong;
}

void RequestLog::forgiveViolations() {
    const std::lock_guard guard(lock);
    wrong.clear();
}

void RequestLog::clear() {
    const std::lock_guard guard(lock);
    entries.clear();
    wrong.clear();
}

}
