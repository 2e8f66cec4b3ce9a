// Shows what the game costs, and the limits, in one table. Each figure is the lowest of several rounds, as
// other programs keep the machine busy, too.
//
//     kirzo-bench [ROUNDS]    3 by default
#include "bench/Cost.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>
#include <vector>

namespace {

struct Part {
    void (*measure)(Cost* lines);
    int lines;
};
const Part parts[] = {
    {measureStart, 1}, {measureScreens, countScreens()}, {measureStage, 1}, {measureHour, 1}};

// The child writes its figures into the shared lines and leaves with _exit, which skips the exit
// handlers and buffers it inherited from the parent.
void measure(const Part& part, Cost* lines) {
    const pid_t process = fork();
    if (process == 0) {
        if (!std::freopen("/dev/null", "w", stderr)) _exit(1);    // where the phone logs its calls
        part.measure(lines);
        _exit(0);
    }
    int end = 0;
    waitpid(process, &end, 0);
    if (end != 0) std::puts("The game ended early.");
}

// The cause must be copied before the loop lowers least.worst, or the comparison would fail. Each
// figure is kept by itself, so one line can combine several rounds.
void keepLeast(Cost& least, const Cost& now) {
    std::memcpy(least.name, now.name, sizeof now.name);
    if (now.worst < least.worst) std::memcpy(least.cause, now.cause, sizeof now.cause);
    for (float Cost::*figure : {&Cost::frame, &Cost::worst, &Cost::change, &Cost::memory})
        least.*figure = std::min(least.*figure, now.*figure);
}

// A figure that doesn't apply still takes nine characters, to keep the columns in line.
void print(float figure, const char* format) {
    if (figure == Cost::none) std::printf("%9s", "");
    else std::printf(format, figure);
}

}

int main(int argc, char** argv) {
    const int rounds = argc > 1 ? std::atoi(argv[1]) : 3;
    // Set before any fork, so that the children inherit it.
    setenv("GALLIUM_NOOP", "1", 1);    // GL does nothing
    std::printf("%-22s%9s%9s%9s  %s\n%-22s%9s%9s%9s  %s\n", "", "frame", "change", "memory", "worst frame",
                "at most", "0.5 ms", "200 ms", "200 MB", "8 ms");
    for (const Part& part : parts) {
        const size_t size = part.lines * sizeof(Cost);
        // Shared memory, since what a child writes to ordinary memory never reaches the parent.
        auto* lines = static_cast<Cost*>(
            mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
        std::vector<Cost> least(part.lines);
        for (int round = 0; round < rounds; ++round) {
            // Back to infinity, so a round that ends early can't pass off the previous figures as
            // its own.
            std::fill_n(lines, part.lines, Cost{});
            // Text still in the buffer would be copied into the child and could be printed twice.
            std::fflush(stdout);
            measure(part, lines);
            for (int i = 0; i < part.lines; ++i) keepLeast(least[i], lines[i]);
        }
        for (const Cost& line : least) {
            std::printf("%-22s", line.name);
            print(line.frame, "%9.3f");
            print(line.change, "%9.0f");
            print(line.memory, "%9.0f");
            if (line.worst != Cost::none) std::printf("  %.1f %s", line.worst, line.cause);
            std::puts("");
        }
    }
}
