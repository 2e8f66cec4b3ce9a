// What every test program begins with. Each test has a process of its own, with a phone of its own; where none needs a
// phone, each suite has one. The program is loaded only once: all are copies of this process. The test programs share
// the cores: JOBS processes at a time.
//
//     test-engine [NAME]                       all, or those with NAME in their full name ("engine.Text.Wraps")
//     test-engine --gtest_filter=Text.Wraps    a single one runs right here, for a debugger

#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <set>
#include <sys/wait.h>
#include <system_error>
#include <thread>
#include <unistd.h>

namespace {

using namespace std::chrono_literals;
using Clock = std::chrono::steady_clock;

// A test hangs if it has done next to nothing between two looks, or far more than any test has to do. How long it took
// says nothing: the machine may be busy.
constexpr auto betweenLooks = 5min;
constexpr double leastWork = 1, mostWork = 1200;    // seconds of processor time

struct Process {
    pid_t id;
    double work;    // seconds of processor time so far
};

using Names = std::vector<std::string>;    // "Text.Wraps"

struct Run {
    Names names;
    pid_t process = 0;
    FILE* output = std::tmpfile();
    Clock::time_point looked = Clock::now();
    double work = 0;    // until then
};

const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe");
const std::string folder = program.filename().string().substr(std::strlen("test-"));
const std::set<std::string> withoutPhone{"anim", "backend", "engine"};

// The tests of each process, out of those that gtest's own options select.
std::vector<Names> testsWith(const std::string& part) {
    const int repeat = std::exchange(testing::GTEST_FLAG(repeat), 0);
    std::ignore = RUN_ALL_TESTS();    // zero times: it only selects
    testing::GTEST_FLAG(repeat) = repeat;
    std::vector<Names> runs;
    const testing::UnitTest& all = *testing::UnitTest::GetInstance();
    for (int i = 0; i < all.total_test_suite_count(); ++i) {
        bool isNew = true;
        for (int j = 0; j < all.GetTestSuite(i)->total_test_count(); ++j) {
            const testing::TestInfo& test = *all.GetTestSuite(i)->GetTestInfo(j);
            const std::string name = std::string(test.test_suite_name()) + "." + test.name();
            if (!test.should_run() || (folder + "." + name).find(part) == std::string::npos) continue;
            if (isNew || !withoutPhone.contains(folder)) runs.emplace_back();
            runs.back().push_back(name);
            isNew = false;
        }
    }
    return runs;
}

// One of the places for running tests, -1 when all are taken. It is free again once nobody has the file open, however
// a test ends.
int takePlace() {
    static const char* jobs = std::getenv("JOBS");
    static const int places = jobs ? std::atoi(jobs) : int(std::thread::hardware_concurrency());
    const int file = open((program.parent_path() / "places").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    for (int i = 0; i < std::max(places, 1); ++i) {
        struct flock place = {.l_type = F_WRLCK, .l_whence = SEEK_SET, .l_start = i, .l_len = 1, .l_pid = 0};
        if (fcntl(file, F_OFD_SETLK, &place) == 0) return file;
    }
    close(file);
    return -1;
}

Run start(const Names& names) {
    Run run{names};
    run.process = fork();
    if (run.process < 0) throw std::system_error(errno, std::generic_category(), "fork");
    if (run.process > 0) return run;
    for (const int stream : {STDOUT_FILENO, STDERR_FILENO}) dup2(fileno(run.output), stream);
    testing::GTEST_FLAG(filter) = "";
    for (const std::string& name : names) testing::GTEST_FLAG(filter) += name + ":";
    std::exit(RUN_ALL_TESTS());
}

// Its own process and those that it started.
std::vector<Process> processesOf(const Run& run) {
    std::vector<Process> processes;
    for (const auto& entry : std::filesystem::directory_iterator("/proc")) {
        std::ifstream file(entry.path() / "stat");
        std::string text;
        std::getline(file, text);
        pid_t id = 0, parent = 0;
        long user = 0, system = 0, endedUser = 0, endedSystem = 0;    // also of its children that have ended
        std::sscanf(text.c_str(), "%d (%*[^)]) %*c %d %*s %*s %*s %*s %*s %*s %*s %*s %*s %ld %ld %ld %ld",
                    &id, &parent, &user, &system, &endedUser, &endedSystem);
        if (id == run.process || parent == run.process)
            processes.push_back(
                {id, double(user + system + endedUser + endedSystem) / double(sysconf(_SC_CLK_TCK))});
    }
    return processes;
}

void endIfItHangs(Run& run) {
    if (Clock::now() < run.looked + betweenLooks) return;
    double work = 0;
    const std::vector<Process> processes = processesOf(run);
    for (const Process& process : processes) work += process.work;
    if (work < run.work + leastWork || work > mostWork) {
        dprintf(fileno(run.output), "It hung, after %.0f seconds of processor time.\n", work);
        for (const Process& process : processes) kill(process.id, SIGKILL);
    }
    run.looked = Clock::now();
    run.work = work;
}

// Returns how many have failed. After a crash the rest of the suite counts, too: nobody knows.
int tellFailure(const Run& run, int end) {
    constexpr std::string_view wellDone = "[       OK ]";
    const std::string& first = run.names.front();
    std::string text =
        "\n" + folder + "." + (run.names.size() > 1 ? first.substr(0, first.find('.')) : first) + " failed";
    if (WIFSIGNALED(end)) text += std::string(": ") + strsignal(WTERMSIG(end));
    text += "\n";
    std::rewind(run.output);
    for (int c; (c = std::fgetc(run.output)) != EOF;) text += char(c);
    std::fputs(text.c_str(), stdout);
    std::fflush(stdout);
    int failed = int(run.names.size());
    for (size_t at = 0; (at = text.find(wellDone, at)) != std::string::npos; ++at) --failed;
    return std::max(failed, 1);
}

bool runApart(const std::vector<Names>& runs) {
    int tests = 0, failed = 0;
    std::vector<Run> running;
    for (auto next = runs.begin(); next != runs.end() || !running.empty();
         std::this_thread::sleep_for(10ms)) {
        for (int place; next != runs.end() && (place = takePlace()) >= 0; close(place))
            running.push_back(start(*next++));
        std::erase_if(running, [&](Run& run) {
            int end = 0;
            if (waitpid(run.process, &end, WNOHANG) == 0) return endIfItHangs(run), false;
            tests += int(run.names.size());
            if (end != 0) failed += tellFailure(run, end);
            std::fclose(run.output);
            return true;
        });
    }
    std::printf("%s: %d passed, %d failed\n", folder.c_str(), tests - failed, failed);
    return failed == 0;
}

}

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    const std::vector<Names> runs = testsWith(argc > 1 ? argv[1] : "");
    if (testing::GTEST_FLAG(list_tests)) return 0;
    if (argc == 1 && runs.size() == 1 && runs[0].size() == 1) return RUN_ALL_TESTS();
    return runApart(runs) ? 0 : 1;
}
