// Hours of wild play, in several processes side by side. For every walk that finds a fault it prints the seed and the
// last steps; the same seed takes the same way again.
//
//     kirzo-walks [SEED [HOURS [PROCESSES]]]    one walk of an hour, unless told otherwise
#include "tests/support/Walk.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sys/wait.h>
#include <unistd.h>

using namespace kirzo;

namespace {

constexpr double walkSeconds = 1200;
constexpr size_t lastSteps = 30;
const std::string folder = device::programFolder() + "walks/";

std::string fileOf(unsigned seed, const char* ending) { return folder + std::to_string(seed) + ending; }

std::vector<std::string> linesOf(const std::string& file) {
    std::ifstream in(file);
    std::vector<std::string> lines;
    for (std::string line; std::getline(in, line);) lines.push_back(line);
    return lines;
}

// In a process of its own, whose output is kept in a file. Returns its number.
pid_t begin(unsigned seed, double seconds) {
    std::fflush(nullptr);
    const pid_t child = fork();
    if (child > 0) return child;
    std::freopen(fileOf(seed, ".log").c_str(), "w", stdout);
    dup2(fileno(stdout), fileno(stderr));
    std::filesystem::remove(fileOf(seed, ".txt"));
    Walk walk{seed, seconds, fileOf(seed, ".txt")};
    const bool isWell = walk.walk();
    std::ofstream visits(fileOf(seed, ".visits"));
    for (const auto& [name, count] : walk.visits) visits << count << ' ' << name << '\n';
    visits.close();
    std::fflush(nullptr);
    _exit(isWell ? 0 : 1);
}

void tellFault(unsigned seed) {
    std::vector<std::string> steps = linesOf(fileOf(seed, ".txt")), words = linesOf(fileOf(seed, ".log"));
    std::printf("\nFAULT with %s\nThe last steps, of %s:\n", Walk{seed, 0}.describe().c_str(),
                fileOf(seed, ".txt").c_str());
    for (size_t i = steps.size() - std::min(steps.size(), lastSteps); i < steps.size(); ++i)
        std::puts(steps[i].c_str());
    std::printf("What it said, in %s:\n", fileOf(seed, ".log").c_str());
    for (size_t i = 0; i < std::min(words.size(), lastSteps); ++i) std::puts(words[i].substr(0, 200).c_str());
}

}

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    const unsigned first = argc > 1 ? unsigned(std::atoi(argv[1])) : 1;
    const double hours = argc > 2 ? std::atof(argv[2]) : 1;
    const int processes = argc > 3 ? std::atoi(argv[3]) : 1;
    std::filesystem::create_directories(folder);

    std::map<pid_t, unsigned> walking;
    Counts visits;
    int faults = 0;
    double left = hours * 3600, walked = 0;
    for (unsigned seed = first; left > 0 || !walking.empty();) {
        if (left > 0 && int(walking.size()) < processes) {
            walking[begin(seed, std::min(left, walkSeconds))] = seed;
            left -= walkSeconds;
            ++seed;
            continue;
        }
        int end = 0;
        const unsigned ended = walking.extract(wait(&end)).mapped();
        const std::vector<std::string> steps = linesOf(fileOf(ended, ".txt"));
        if (!steps.empty()) walked += std::atof(steps.back().c_str());
        for (const std::string& line : linesOf(fileOf(ended, ".visits")))
            visits[line.substr(line.find(' ') + 1)] += std::atoi(line.c_str());
        if (end != 0) ++faults, tellFault(ended);
        else std::printf("well: %s\n", Walk{ended, 0}.describe().c_str());
        std::fflush(stdout);
    }
    std::printf("\n%.1f hours, %d faults. Seen so often:\n", walked / 3600, faults);
    for (const auto& [name, count] : visits) std::printf("%8d %s\n", count, name.c_str());
    return faults > 0;
}
