// The game server as a program of its own.
#include "backend/Server.h"

#include <charconv>
#include <csignal>
#include <cstdint>
#include <iostream>

namespace {

constexpr const char* help = R"(Usage: kirzo-backend [option=value ...]
  preset=NAME     a fresh database begins with: new (if not given), starter, advanced, collector, full, poor
  database=FILE   keeps the world; without it everything is gone at the end
  pictures=FOLDER what is served under img/; usually the game's own pictures
  port=N          0 for any free one
Prints its address, the member number and the access token, then works until it is ended.
./play --server ADDRESS --token TOKEN plays on it.
)";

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
        const size_t equals = argument.find('=');
        const std::string value = equals == std::string::npos ? "" : argument.substr(equals + 1);
        // Without a value, as from a variable that is not set, it is no option: the world would be kept nowhere.
        const std::string name = value.empty() ? "" : argument.substr(0, equals);
        if (name == "preset") settings.preset = value;
        else if (name == "database") settings.database = value;
        else if (name == "pictures") settings.pictures = value;
        else if (name == "port") {
            if (readPort(value, settings.port)) continue;
            std::cerr << "port takes a number up to 65535, not \"" << value << "\".\n";
            return 2;
        } else {
            std::cerr << help;
            return argument == "--help" ? 0 : 2;
        }
    }
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);
    try {
        backend::World world(settings);
        const backend::Server server(world);
        const backend::Player player = world.look().player;
        std::cout << server.address() << ' ' << player.sno << ' ' << player.token << std::endl;
        constexpr timespec second{1, 0};
        while (sigtimedwait(&ends, nullptr, &second) < 0)
            if (const std::string failure = world.storageFailure(); !failure.empty())
                throw std::runtime_error(failure);
    } catch (const std::exception& e) {
        std::cerr << e.what() << '\n';
        return 1;
    }
}
