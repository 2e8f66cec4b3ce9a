// The main function of every test program. Each suite runs in its own process. Once a test has needed a
// phone, each later one gets a process of its own. The program is loaded only once: all processes are copies
// of this one. The test programs share the cores: JOBS processes at a time.
//
//     test-engine [NAME ...]                   all, or those with a NAME in theirs ("engine.Text.Wraps")
//     test-engine --gtest_filter=Text.Wraps    a single test runs in this process, for a debugger

#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <deque>
#include <fcntl.h>
#include <filesystem>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <system_error>
#include <thread>
#include <tuple>
#include <unistd.h>
#include <utility>
#include <vector>

// Only in programs that have a phone
extern "C" [[gnu::weak]] int JNI_GetCreatedJavaVMs(void* list, int length, int* machines);

namespace {

constexpr unsigned longest = 30 * 60;    // seconds for a test; one that takes longer hangs

using Names = std::vector<std::string>;    // "Text.Wraps"

struct Progress {
    int begun, ended;    // tests
};

struct Run {
    Names names;
    Progress* progress = static_cast<Progress*>(    // the process keeps it up to date
        mmap(nullptr, sizeof(Progress), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    pid_t process = 0;
    FILE* output = std::tmpfile();
};

const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe");
const std::string folder = program.filename().string().substr(std::strlen("test-"));

// The tests of each suite, among those that gtest's own options select.
std::vector<Names> testsWith(const Names& parts) {
    const int repeat = std::exchange(testing::GTEST_FLAG(repeat), 0);
    std::ignore = RUN_ALL_TESTS();    // runs nothing, only selects
    testing::GTEST_FLAG(repeat) = repeat;
    std::vector<Names> suites;
    const testing::UnitTest& all = *testing::UnitTest::GetInstance();
    for (int i = 0; i < all.total_test_suite_count(); ++i) {
        Names names;
        for (int j = 0; j < all.GetTestSuite(i)->total_test_count(); ++j) {
            const testing::TestInfo& test = *all.GetTestSuite(i)->GetTestInfo(j);
            const std::string name = std::string(test.test_suite_name()) + "." + test.name();
            const auto hasPart = [whole = folder + "." + name](const std::string& part) {
                return whole.find(part) != std::string::npos;
            };
            if (test.should_run() && std::any_of(parts.begin(), parts.end(), hasPart)) names.push_back(name);
        }
        if (!names.empty()) suites.push_back(names);
    }
    return suites;
}

// Takes one of the places for running tests; -1 if all are taken. It is free again once no process has the
// file open, however a test ends.
int takePlace() {
    static const char* jobs = std::getenv("JOBS");
    static const int places = jobs ? std::atoi(jobs) : int(std::thread::hardware_concurrency());
    static const std::string path = program.parent_path() / "places";
    const int file = open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (file < 0) throw std::system_error(errno, std::generic_category(), path);
    for (int i = 0; i < std::max(places, 1); ++i) {
        struct flock place = {.l_type = F_WRLCK, .l_whence = SEEK_SET, .l_start = i, .l_len = 1, .l_pid = 0};
        if (fcntl(file, F_OFD_SETLK, &place) == 0) return file;
    }
    close(file);
    return -1;
}

bool hadPhone() {
    int machines = 0;
    return JNI_GetCreatedJavaVMs && JNI_GetCreatedJavaVMs(nullptr, 0, &machines) == 0 && machines > 0;
}

Run start(const Names& names) {
    Run run{names};
    run.progress->begun = 1;
    run.process = fork();
    if (run.process < 0) throw std::system_error(errno, std::generic_category(), "fork");
    if (run.process > 0) return run;
    setpgid(0, 0);    // whatever the tests start belongs to their group, and ends with it
    // Ctrl-C only reaches the runner. The group then ends, too.
    std::signal(SIGUSR1, [](int) { kill(0, SIGKILL); });
    prctl(PR_SET_PDEATHSIG, SIGUSR1);
    for (const int stream : {STDOUT_FILENO, STDERR_FILENO}) dup2(fileno(run.output), stream);
    int failed = 0;
    for (int& ended = run.progress->ended; ended < int(names.size()) && !failed && !hadPhone(); ++ended) {
        run.progress->begun = ended + 1;
        if (ftruncate(fileno(run.output), 0)) std::exit(1);    // the last test passed: drop its output
        std::rewind(run.output);
        testing::GTEST_FLAG(filter) = names[ended];
        alarm(longest);
        failed = RUN_ALL_TESTS();
    }
    std::exit(failed);
}

void tellFailure(const Run& run, int end) {
    const std::string& last = run.names[run.progress->begun - 1];
    std::printf("\n%s.%s failed%s%s\n", folder.c_str(), last.c_str(), WIFSIGNALED(end) ? ": " : "",
                WIFSIGNALED(end) ? strsignal(WTERMSIG(end)) : "");
    std::rewind(run.output);
    for (int c; (c = std::fgetc(run.output)) != EOF;) std::putchar(c);
    std::fflush(stdout);
}

bool runApart(const std::vector<Names>& suites) {
    int passed = 0, failed = 0;
    std::deque<Names> waiting(suites.begin(), suites.end());
    std::vector<Run> running;
    for (; !waiting.empty() || !running.empty(); std::this_thread::sleep_for(std::chrono::milliseconds(10))) {
        for (int place; !waiting.empty() && (place = takePlace()) >= 0; close(place)) {
            running.push_back(start(waiting.front()));
            waiting.pop_front();
        }
        std::erase_if(running, [&](Run& run) {
            int end = 0;
            if (waitpid(run.process, &end, WNOHANG) == 0) return false;
            kill(-run.process, SIGKILL);    // what it has started and left
            const auto [begun, ended] = *run.progress;
            const bool isWell = end == 0 && begun == ended;
            passed += isWell ? begun : begun - 1;
            failed += !isWell;
            if (!isWell) tellFailure(run, end);
            for (int rest = begun; rest < int(run.names.size()); ++rest)
                waiting.push_front({run.names[rest]});
            munmap(run.progress, sizeof(Progress));
            std::fclose(run.output);
            return true;
        });
    }
    std::printf("%s: %d passed, %d failed\n", folder.c_str(), passed, failed);
    return failed == 0;
}

}

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    const std::vector<Names> suites = testsWith(argc > 1 ? Names(argv + 1, argv + argc) : Names{""});
    if (testing::GTEST_FLAG(list_tests)) return 0;
    if (argc == 1 && suites.size() == 1 && suites[0].size() == 1) return RUN_ALL_TESTS();
    return runApart(suites) ? 0 : 1;
}
