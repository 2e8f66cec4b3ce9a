#include "bench/Stopwatch.h"

#include "device/Phone.h"

#include <algorithm>
#include <ctime>

namespace {

double milliseconds(clockid_t clock) {
    timespec time;
    clock_gettime(clock, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

}

double wallMilliseconds() { return milliseconds(CLOCK_MONOTONIC); }

Stopwatch& Stopwatch::attach() {
    std::unique_ptr<Surface>& surface = device::phone().surface;
    auto* watch = new Stopwatch(surface->width, surface->height);
    surface.reset(watch);
    return *watch;
}

double Stopwatch::waitForFrame() {
    const double seconds = Surface::waitForFrame();
    wallBefore = wallMilliseconds();
    cpuBefore = milliseconds(CLOCK_THREAD_CPUTIME_ID);
    return seconds;
}

void Stopwatch::showFrame() {
    const float cpu = float(milliseconds(CLOCK_THREAD_CPUTIME_ID) - cpuBefore);
    wall = float(wallMilliseconds() - wallBefore);
    ++frames;
    sum += cpu;
    longest = std::max(longest, cpu);
    Surface::showFrame();    // not counted: it waits for the game server
}
