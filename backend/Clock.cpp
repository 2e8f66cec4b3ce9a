/*
 * Keeps a time that follows the boot clock or stands still, and lets threads sleep until it
 * reaches a given value. The time is `base`, plus what has passed since `since` while the clock
 * runs. One mutex guards all of it, and `set` and `advance` wake the sleepers so that they compare
 * again.
 */
#include "backend/Clock.h"

#include <chrono>
#include <cmath>
#include <ctime>

namespace backend {

namespace {
constexpr int64_t second = 1'000'000'000;    // nanoseconds

int64_t realTime() {
    using namespace std::chrono;
    return duration_cast<nanoseconds>(system_clock::now().time_since_epoch()).count();
}

// std::chrono's steady clock stops while the computer sleeps.
int64_t timeSinceBoot() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return time.tv_sec * second + time.tv_nsec;
}
}

Clock::Clock(int64_t standingAt)
    : base(standingAt ? standingAt * second : realTime()), since(timeSinceBoot()), running(!standingAt) {}

// The caller must hold the lock, except in the constructor; taking it here would lock it twice.
int64_t Clock::read() const { return base + (running ? timeSinceBoot() - since : 0); }

int64_t Clock::nanos() const {
    std::lock_guard guard(lock);
    return read();
}

int64_t Clock::now() const { return nanos() / second; }

void Clock::set(int64_t seconds) {
    std::lock_guard guard(lock);
    base = seconds * second;
    since = timeSinceBoot();
    changed.notify_all();
}

void Clock::advance(double seconds) {
    std::lock_guard guard(lock);
    base += std::llround(seconds * second);    // rounding a frame's time down would let the clock fall behind
    changed.notify_all();
}

void Clock::stop() {
    std::lock_guard guard(lock);
    base = read();
    running = false;
}

void Clock::waitUntil(int64_t nanos, const std::atomic<bool>& givenUp) {
    std::unique_lock guard(lock);
    // Threads may wait for the same time, so each erases its own entry by iterator, not by value.
    const auto place = awaited.insert(nanos);
    while (!givenUp && read() < nanos) {
        if (running) changed.wait_for(guard, std::chrono::nanoseconds(nanos - read()));
        else changed.wait(guard);
    }
    awaited.erase(place);
}

int Clock::waiting() const {
    std::lock_guard guard(lock);
    // Leaves out threads whose time has come but that haven't woken yet: at 50, with 40, 50 and 60
    // awaited, the result is 1.
    return int(std::distance(awaited.upper_bound(read()), awaited.end()));
}

void Clock::wake() {
    std::lock_guard guard(lock);
    changed.notify_all();
}

}
