// Hours of wild play, in several processes side by side. For each walk that finds a fault, it prints the seed
// and the last steps. The same seed repeats the walk, except sometimes with a broken server.
//
//     kirzo-walks [SEED [HOURS [PROCESSES]]]    by default one walk of 20 minutes
#include "tests/support/Walk.h"

#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <sys/wait.h>
#include <unistd.h>

using namespace kirzo;

namespace {

constexpr double walkSeconds = 1200;
constexpr int toldLines = 30;

struct Outcome {
    double walked = 0;
    Counts visits{};
};

std::string wordsOf(const Walk& walk) { return walk.diary() + ".log"; }
std::string outcomeOf(const Walk& walk) { return walk.diary() + ".visits"; }

// Walks in a process of its own, whose output is kept in a file. Returns its id.
pid_t begin(Walk walk) {
    std::fflush(nullptr);
    const pid_t child = fork();
    if (child > 0) return child;
    if (std::freopen(wordsOf(walk).c_str(), "w", stdout)) dup2(fileno(stdout), fileno(stderr));
    std::filesystem::remove(outcomeOf(walk));    // from an earlier walk
    const bool isWell = walk.walk();
    std::ofstream out(outcomeOf(walk));
    out << walk.walked << '\n';
    for (const auto& [name, count] : walk.visits) out << count << ' ' << name << '\n';
    out.close();
    std::fflush(nullptr);
    _exit(isWell ? 0 : 1);
}

void add(const Walk& walk, Outcome& sum) {
    std::ifstream in(outcomeOf(walk));
    double walked = 0;
    if (in >> walked) sum.walked += walked;
    int count = 0;
    for (std::string name; in >> count && std::getline(in.ignore(), name);) sum.visits[name] += count;
}

void tellFault(const Walk& walk) {
    std::printf("\nFAULT with %s\n%s", walk.describe().c_str(), walk.lastSteps().c_str());
    std::printf("Its output, from %s:\n", wordsOf(walk).c_str());
    std::ifstream in(wordsOf(walk));
    std::string line;
    for (int i = 0; i < toldLines && std::getline(in, line); ++i) std::puts(line.substr(0, 200).c_str());
}

}

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    unsigned seed = argc > 1 ? unsigned(std::atoi(argv[1])) : 1;
    double left = argc > 2 ? std::atof(argv[2]) * 3600 : walkSeconds;
    const size_t processes = argc > 3 ? std::atoi(argv[3]) : 1;
    std::filesystem::create_directories(std::filesystem::path(Walk{seed, 0}.diary()).parent_path());

    std::map<pid_t, Walk> walking;
    Outcome sum;
    int faults = 0;
    while (left > 0 || !walking.empty()) {
        if (left > 0 && walking.size() < processes) {
            const Walk next{seed++, walkSeconds};
            walking.emplace(begin(next), next);
            left -= walkSeconds;
            continue;
        }
        int end = 0;
        const Walk walk = walking.extract(wait(&end)).mapped();
        add(walk, sum);
        if (end != 0) ++faults, tellFault(walk);
        else std::printf("no fault with %s\n", walk.describe().c_str());
        std::fflush(stdout);
    }
    std::printf("\n%.1f hours, %d faults. How often each thing was seen:\n", sum.walked / 3600, faults);
    for (const auto& [name, count] : sum.visits) std::printf("%8d %s\n", count, name.c_str());
    return faults > 0;
}
