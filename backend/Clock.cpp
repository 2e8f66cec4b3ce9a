#include "backend/Clock.h"

namespace backend {

namespace {
int64_t realMillis() {
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}
}

Clock::Clock(int64_t standingAt)
    : base(standingAt ? standingAt * 1000 : realMillis()), running(!standingAt) {}

int64_t Clock::read() const {
    using namespace std::chrono;
    return base + (running ? duration_cast<milliseconds>(Steady::now() - since).count() : 0);
}

int64_t Clock::millis() const {
    std::lock_guard guard(lock);
    return read();
}

int64_t Clock::now() const { return millis() / 1000; }

void Clock::set(int64_t seconds) {
    std::lock_guard guard(lock);
    base = seconds * 1000;
    since = Steady::now();
    changed.notify_all();
}

void Clock::advance(double seconds) {
    std::lock_guard guard(lock);
    base += int64_t(seconds * 1000);
    changed.notify_all();
}

void Clock::run(bool on) {
    std::lock_guard guard(lock);
    base = read();
    since = Steady::now();
    running = on;
    changed.notify_all();
}

void Clock::waitUntil(int64_t millis, const std::atomic<bool>& givenUp) {
    std::unique_lock guard(lock);
    while (!givenUp && read() < millis) {
        if (running) changed.wait_for(guard, std::chrono::milliseconds(millis - read()));
        else changed.wait(guard);
    }
}

void Clock::wake() {
    std::lock_guard guard(lock);
    changed.notify_all();
}

}
