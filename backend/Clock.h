// The one clock of the phone and the game server. It runs in real time, or stands still until it is advanced.
#pragma once

#include <atomic>
#include <condition_variable>
#include <cstdint>
#include <mutex>
#include <set>

namespace backend {

class Clock {
public:
    explicit Clock(int64_t standingAt = 0);    // 0: runs in real time

    int64_t now() const;    // seconds since 1970
    int64_t nanos() const;
    void set(int64_t seconds);
    void advance(double seconds);
    void stop();    // at the current time

    // Waits until the clock shows that time, or until `givenUp` is set and wake() called.
    void waitUntil(int64_t nanos, const std::atomic<bool>& givenUp);
    void wake();
    int waiting() const;    // threads that wait for a time in the future

private:
    int64_t read() const;

    mutable std::mutex lock;
    std::condition_variable changed;
    int64_t base;     // nanoseconds since 1970, at `since`
    int64_t since;    // nanoseconds since boot, sleep included: a clock that nobody can set
    bool running;
    std::multiset<int64_t> awaited;    // nanoseconds
};

}
