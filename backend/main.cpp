// The game server as a program of its own.
#include "backend/Server.h"

#include <charconv>
#include <csignal>
#include <cstdint>
#include <filesystem>
#include <iostream>
#include <unistd.h>

namespace {

constexpr const char* help = R"(Usage: kirzo-backend [OPTION=VALUE ...]
Runs a game server for one player until Ctrl+C, and prints its address, the
player's number and the token.

  database=FILE    keep the world there; without this it's gone when the server
                   stops. The world is FILE, together with FILE-journal and
                   FILE-wal if they exist: stop the server, then copy these
                   files as a backup, or move them away to start over
  preset=NAME      how a new world begins: new (if not given), starter,
                   advanced, collector, full, poor
  port=N           if not given, any free one
  pictures=FOLDER  pictures that the game downloads, if not its own

The server answers only its own computer. To play on another one, HOST, start
the server there:

  tools/build play
  build/play/kirzo-backend port=8080 database=$HOME/kirzo.db

On your computer, keep this open, with the same port at both ends:

  ssh -L 8080:127.0.0.1:8080 HOST

Then play. The token can also be in the environment, as KIRZO_TOKEN:

  ./play --server http://127.0.0.1:8080 --token TOKEN
)";

// The 16-bit type does the range check: 65535 passes, and 65536 is reported as out of range. A
// sign is refused, and so is "80x", as reading stops before the end of the text. The port is set
// even on failure, so look at the result first.
bool readPort(const std::string& text, int& port) {
    uint16_t number = 0;    // as large as a port can be
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    port = number;
    return error == std::errc() && stop == end;
}

}

int main(int count, char** arguments) {
    backend::Settings settings{.preset = "new", .pictures = ASSETS "download", .byChance = true};
    for (int i = 1; i < count; ++i) {
        const std::string argument = arguments[i];
        // The first equals sign divides the argument, so a file name may contain more of them:
        // database=a=b means the file a=b.
        const size_t equals = argument.find('=');
        const std::string value = equals == std::string::npos ? "" : argument.substr(equals + 1);
        // An empty value is an error: if it came from an unset variable, database= would not keep the world.
        const std::string name = value.empty() ? "" : argument.substr(0, equals);
        // Gives back the exit code, so that an option can complain and leave main in one
        // statement.
        const auto refuse = [&](const char* wanted) {
            std::cerr << name << " must be " << wanted << ", not \"" << value << "\".\n";
            return 2;
        };
        // With an error code, a path that doesn't exist yet counts as no folder instead of
        // throwing, which a new database needs.
        std::error_code error;
        const bool isFolder = std::filesystem::is_directory(value, error);
        if (name == "preset") settings.preset = value;
        else if (name == "database") {
            if (isFolder) return refuse("a file");
            settings.database = value;
        } else if (name == "pictures") {
            if (!isFolder) return refuse("a folder");
            settings.pictures = value;
        } else if (name == "port") {
            if (!readPort(value, settings.port)) return refuse("a number up to 65535");
        } else if (argument == "--help") {
            std::cout << help;
            return 0;
        } else {
            // Both "port" and "port=" end here, since an empty value has emptied the name.
            std::cerr << argument << ": unknown option or no value. See kirzo-backend --help.\n";
            return 2;
        }
    }
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    // Block the signals before the world and the server exist: threads started later inherit the
    // mask. Unblocked, Ctrl+C would kill the process at once, without the destructors, and
    // sigtimedwait below couldn't collect it.
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);
    try {
        // Ask before the world is opened, as the file may exist afterwards in either case.
        const bool isNew = !settings.database.empty() && access(settings.database.c_str(), F_OK) != 0;
        backend::World world(settings);
        // Declared after the world it uses, so it's destroyed first.
        const backend::Server server(world);
        if (settings.database.empty())
            std::cerr << "This world is gone when the server stops. To keep it, start with database=FILE.\n";
        const backend::Player player = world.look().player;
        // Standard output gets this one line, and hints go to the error stream, so a script can
        // read it. The flush matters when the output is a pipe.
        std::cout << server.address() << ' ' << player.sno << ' ' << player.token << std::endl;
        if (isNew)    // without this, a typo would look like a lost world
            std::cerr << "Starting a new game in " << std::filesystem::canonical(settings.database).string()
                      << ".\n";
        constexpr timespec second{1, 0};
        // A timeout gives -1, so the storage is checked about once a second. A signal gives its
        // positive number, which ends the loop and lets main return 0; a storage failure goes
        // through the catch below and returns 1.
        while (sigtimedwait(&ends, nullptr, &second) < 0)
            if (const std::string failure = world.storageFailure(); !failure.empty())
                throw std::runtime_error(failure);
    } catch (const std::exception& e) {
        std::cerr << e.what() << '\n';
        return 1;
    }
}
