/*
 * Sends a wild player through a chain of app lives, each in a process of its own that is killed at
 * its end. The lives share a temporary folder with what the game has stored, and a file with the
 * player's clock and counts, since variables changed in the child process are lost. walk() reads
 * that file after each life to learn how far it has come. The seed decides the phone, the world
 * and the length of the lives, and the diary collects the steps of the whole walk.
 */
#include "tests/support/Walk.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <deque>
#include <filesystem>
#include <fstream>
#include <numeric>

extern "C" [[gnu::weak]] int __lsan_do_recoverable_leak_check();    // only with the sanitizers

namespace kirzo {

namespace {

struct Shape {
    int width, height;    // pixels
    bool lowSpec;
};
constexpr Shape shapes[] = {
    {1080, 1920, false}, {1080, 2340, false}, {768, 1024, false}, {640, 960, false}, {480, 800, true}};
constexpr size_t toldSteps = 30;
constexpr const char* presets[] = {"new", "starter", "advanced", "collector", "full", "poor"};

// The numbers of shapes and presets have no common factor, so every world meets every phone.
Start startOf(unsigned seed) {
    // Seed 7, for example, gives 768 x 1024 pixels (7 % 5 = 2), the preset "starter" (7 % 6 = 1)
    // and English (7 / 2 = 3, which is odd).
    const Shape& shape = shapes[seed % std::size(shapes)];
    return {.preset = presets[seed % std::size(presets)],
            .width = shape.width,
            .height = shape.height,
            .english = seed / 2 % 2 == 1,
            .lowSpec = shape.lowSpec,
            .firstStart = true};
}
// Two seeds in seven: 5, 6, 12, 13 and so on.
bool isServerBroken(unsigned seed) { return seed % 7 >= 5; }

// Keeps the counts and the time played for the next start of the app.
void save(const std::string& file, const WildPlayer& player) {
    std::ofstream out(file);
    out << player.clock << '\n';
    for (const Counts* counts : {&player.taps, &player.visits}) {
        for (const auto& [name, count] : *counts)
            if (count > 0) out << count << ' ' << name << '\n';
        // A count of 0 ends each list, which tells load() where the next one begins. That is why
        // names with a count of 0 are left out above.
        out << "0 \n";
    }
}

void load(const std::string& file, double& clock, Counts& taps, Counts& visits) {
    // In the first life there is no file yet. The reads then fail, and the clock and the counts
    // keep the values they had.
    std::ifstream in(file);
    in >> clock;
    for (Counts* counts : {&taps, &visits}) {
        int count = 0;
        // ignore() skips the one space after the count; the rest of the line is the name, which
        // may contain spaces itself.
        for (std::string name; in >> count && std::getline(in.ignore(), name) && count > 0;)
            (*counts)[name] = count;
    }
}

}

std::string Walk::describe() const {
    const Start start = startOf(seed);
    return format("seed %u: preset %s, %d x %d pixels, %s%s%s", seed, start.preset.c_str(), start.width,
                  start.height, start.english ? "English" : "Japanese", start.lowSpec ? ", low-spec" : "",
                  isServerBroken(seed) ? ", a broken server" : "");
}

std::string Walk::diary() const { return device::programFolder() + "walks/" + std::to_string(seed) + ".txt"; }

std::string Walk::lastSteps() const {
    std::deque<std::string> steps;
    std::ifstream in(diary());
    // Keeps a window of the last 30 lines, so a long diary is never held as a whole.
    for (std::string step; std::getline(in, step);) {
        steps.push_back(step + "\n");
        if (steps.size() > toldSteps) steps.pop_front();
    }
    return std::accumulate(steps.begin(), steps.end(), "The last steps, from " + diary() + ":\n");
}

bool Walk::walk() {
    const TemporaryFolder folder;
    std::filesystem::create_directories(std::filesystem::path(diary()).parent_path());
    // Each life appends to the diary, so an earlier walk with the same seed must be removed first.
    std::filesystem::remove(diary());
    const std::string memory = folder.path + "/counts";
    Start start = startOf(seed);
    start.folder = folder.path;
    std::mt19937 dice(seed);
    for (unsigned life = 0; walked < seconds; ++life) {
        // Between 20 and 619 seconds, but no more than what is left of the walk.
        const double lifetime = std::min(seconds - walked, 20.0 + dice() % 600);
        const bool survived = playUntilKilled(start, [&](Game& game) {
            // Each life gets a seed of its own, or it would repeat the draws of the life before.
            // Whether the server is broken depends on the walk's seed and stays the same.
            WildPlayer player(game, seed + 1000003 * life, isServerBroken(seed), diary());
            load(memory, player.clock, player.taps, player.visits);
            player.play(lifetime);
            // This must happen before the function returns, as the process is killed right after
            // it.
            save(memory, player);
            if (__lsan_do_recoverable_leak_check && __lsan_do_recoverable_leak_check())
                ADD_FAILURE() << "memory was lost";
        });
        if (!survived) return false;
        Counts taps;
        // The taps are read only to get to the visits behind them. The counts in the file already
        // include the earlier lives, so they replace the old ones and aren't added up.
        load(memory, walked, taps, visits);
    }
    return true;
}

}
