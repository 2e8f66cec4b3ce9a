// From the start of the program to the first frame that a player sees, with everything that this takes: the Java
// machine, the game server inside, the library, the first scene and its pictures.

#include "device/Camera.h"
#include "device/Phone.h"

#include <benchmark/benchmark.h>

#include <cstdlib>
#include <filesystem>
#include <sys/wait.h>
#include <unistd.h>

namespace {

void showFirstFrame(const std::string& folder) {
    auto phone = std::make_unique<device::Phone>(backend::Settings{}, folder,
                                                 std::make_unique<device::Camera>(720, 1280, folder, 1, 0));
    phone->startApp();
    phone->drawFrame(1 / 60.0);
    _exit(0);
}

// Each round is a program of its own, since a program has one Java machine.
void startToFirstFrame(benchmark::State& state) {
    char folder[] = "/tmp/kirzo-start-XXXXXX";
    if (!mkdtemp(folder)) return state.SkipWithError("no folder for the game's data");
    for (auto _ : state) {
        const pid_t program = fork();
        if (program == 0) showFirstFrame(folder);
        int status = 0;
        waitpid(program, &status, 0);
        if (status != 0) state.SkipWithError("the game did not start");
    }
    std::filesystem::remove_all(folder);
}
BENCHMARK(startToFirstFrame)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(10);

}
