#include "tests/support/Walk.h"

#include <fstream>

namespace kirzo {

namespace {

struct Shape {
    int width, height;    // pixels
    bool lowSpec;
};
constexpr Shape shapes[] = {
    {1080, 1920, false}, {1080, 2340, false}, {768, 1024, false}, {640, 960, false}, {480, 800, true}};
constexpr const char* presets[] = {"new", "starter", "advanced", "collector", "full", "poor"};

// Numbers without a common factor, so that every world meets every phone.
Start startOf(unsigned seed) {
    const Shape& shape = shapes[seed % std::size(shapes)];
    return {.preset = presets[seed % std::size(presets)],
            .width = shape.width,
            .height = shape.height,
            .english = seed / 2 % 2 == 1,
            .lowSpec = shape.lowSpec};
}
bool isServerBroken(unsigned seed) { return seed % 7 >= 5; }

// What one life leaves to the next: his counts, and the time played.
void save(const std::string& file, const WildPlayer& player) {
    std::ofstream out(file);
    out << player.clock << '\n';
    for (const Counts* counts : {&player.taps, &player.visits}) {
        for (const auto& [name, count] : *counts)
            if (count > 0) out << count << ' ' << name << '\n';
        out << "0 \n";
    }
}

void load(const std::string& file, double& clock, Counts& taps, Counts& visits) {
    std::ifstream in(file);
    in >> clock;
    for (Counts* counts : {&taps, &visits}) {
        int count = 0;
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

bool Walk::walk() {
    const TemporaryFolder folder;
    const std::string memory = folder.path + "/counts";
    Start start = startOf(seed);
    start.folder = folder.path;
    std::mt19937 dice(seed);
    double played = 0;
    for (unsigned life = 0; played < seconds; ++life) {
        const double lifetime = std::min(seconds - played, 20.0 + dice() % 600);
        const bool survived = playUntilKilled(start, [&](Game& game) {
            std::FILE* pages = diary.empty() ? nullptr : std::fopen(diary.c_str(), "a");
            WildPlayer player(game, seed + 1000003 * life, isServerBroken(seed), pages);
            load(memory, player.clock, player.taps, player.visits);
            player.play(lifetime);
            save(memory, player);
        });
        if (!survived) return false;
        Counts taps;
        load(memory, played, taps, visits);
    }
    return true;
}

}
