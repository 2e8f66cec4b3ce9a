/*
 * Counts the game's timers down by frame time. advance() only queues a tick through answer();
 * tick() later looks the id up again and calls back, so callbacks can start and stop timers
 * without disturbing the loop over them.
 */
#include "device/Jvm.h"
#include "device/Natives.h"
#include "device/Phone.h"
#include "engine/Director.h"

#include <algorithm>
#include <limits>
#include <map>

namespace device::natives {

namespace {

constexpr double shortestInterval = 0.001;    // seconds, of a repeating timer
constexpr double tolerance = 1e-6;            // seconds; covers rounding errors in sums of frames

struct Ticking {
    double interval, left;    // seconds
    bool repeats;
};

std::map<int, Ticking> timers;
bool suspended = false;

void tick(int id) {
    // A tick that is on its way does nothing once its timer has been stopped.
    auto timer = timers.find(id);
    if (timer == timers.end()) return;
    // Erased before the callback, which may start a new timer with the same id.
    if (!timer->second.repeats) timers.erase(timer);
    callJava("Timer", "callbackTimer", id);
}

void startTimer(int id, float seconds, bool repeats) {
    // A repeating interval of 0 would keep the loop in advance() from ending.
    double interval = std::max<double>(seconds, repeats ? shortestInterval : 0);
    timers[id] = {interval, interval, repeats};
}

void stopTimer(int id) { timers.erase(id); }
void suspendTimer() { suspended = true; }
void resumeTimer() { suspended = false; }

void advance(double seconds) {
    if (suspended) return;
    for (auto& [id, timer] : timers) {
        timer.left -= std::min(seconds, engine::longestFrame);
        while (timer.left <= tolerance) {
            answer([id = id] { tick(id); });
            // Adding to the remainder keeps the pace: at -0.015 s, an interval of 0.01 s ticks
            // twice and leaves 0.005 s. A single timer waits at infinity until tick() erases it.
            timer.left =
                timer.repeats ? timer.left + timer.interval : std::numeric_limits<double>::infinity();
        }
    }
}

}

const std::vector<NativeMethod> Timer = {
    native<"Timer.startTimer", startTimer>(),
    native<"Timer.stopTimer", stopTimer>(),
    native<"Timer.suspendTimer", suspendTimer>(),
    native<"Timer.resumeTimer", resumeTimer>(),
    native<"Timer.advance", advance, Recording::none>(),
};

}
