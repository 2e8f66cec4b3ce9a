// kirzo-play: the game on this computer.

#include "device/Camera.h"
#include "device/Phone.h"
#include "device/Window.h"
#include "engine/Sound.h"
#include "game/server/ServerAddress.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <functional>

using namespace device;

namespace {

constexpr int usualSeconds = 15;    // of pictures: title and home screen

std::string usualFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    return (data ? std::string(data) : std::string(home ? home : ".") + "/.local/share") + "/kirzo";
}

struct Options {
    int width = 0, height = 0, seconds = usualSeconds, filmed = 0, language = 0;
    bool lowSpec = false;
    std::string preset, folder = usualFolder(), server, pictures;
};

struct Option {
    const char *name, *value, *help;
    std::function<bool(Options&, const std::string& value)> take;    // false: no such value
};

const Option options[] = {
    {"--size", "1080x1920", "the screen in pixels; without it a window that fits the display",
     [](Options& o, const std::string& value) {
         return std::sscanf(value.c_str(), "%dx%d", &o.width, &o.height) == 2 && o.width > 0 && o.height > 0;
     }},
    {"--language", "ja|en", "the phone's language",
     [](Options& o, const std::string& value) {
         o.language = value == "ja" ? 1 : 2;
         return value == "ja" || value == "en";
     }},
    {"--low-spec", nullptr, "a small phone: pictures of half the size",
     [](Options& o, const std::string&) { return o.lowSpec = true; }},
    {"--preset", "NAME", "begin anew in this world: new, starter, advanced, collector, full or poor",
     [](Options& o, const std::string& value) {
         o.preset = value;
         return true;
     }},
    {"--data", "DIR", "where the game keeps its data",
     [](Options& o, const std::string& value) {
         o.folder = value;
         return true;
     }},
    {"--server", "URL", "play against this game server instead of the one inside",
     [](Options& o, const std::string& value) {
         o.server = value;
         return true;
     }},
    {"--shots", "DIR", "play without a window and save a picture every second",
     [](Options& o, const std::string& value) {
         o.pictures = value;
         return true;
     }},
    {"--seconds", "N", "how many seconds of pictures",
     [](Options& o, const std::string& value) { return (o.seconds = std::atoi(value.c_str())) > 0; }},
    {"--film", "N", "with --shots: every Nth frame as well, side by side",
     [](Options& o, const std::string& value) { 
         o.filmed = std::atoi(value.c_str());
         return o.filmed > 0 && o.filmed <= 60;
     }},
};

void printHelp() {
    std::puts("Usage: ./play [OPTIONS]\n");
    for (const Option& option : options) {
        std::string left = std::string(option.name) + (option.value ? std::string(" ") + option.value : "");
        std::printf("  %-20s %s\n", left.c_str(), option.help);
    }
    std::puts("\nThe mouse is your finger, Escape the phone's back key; minimising the window leaves the game.");
}

Options readOptions(int count, char** arguments) {
    Options result;
    for (int i = 1; i < count; ++i) {
        const std::string name = arguments[i];
        if (name == "--help") {
            printHelp();
            std::exit(0);
        }
        const Option* option = nullptr;
        for (const Option& candidate : options)
            if (name == candidate.name) option = &candidate;
        const bool hasValue = option && (!option->value || i + 1 < count);
        if (!hasValue || !option->take(result, option->value ? arguments[++i] : "")) {
            std::fprintf(stderr, "%s: not an option, or not with this value. ./play --help lists them.\n", name.c_str());
            std::exit(2);
        }
    }
    return result;
}

std::unique_ptr<Surface> makeSurface(Options& options) {
    if (options.pictures.empty() && !Window::hasDisplay()) {
        options.pictures = programFolder() + "shots";
        std::printf("There is no display: %d seconds of the game go to %s\n", options.seconds, options.pictures.c_str());
    }
    if (options.pictures.empty()) return std::make_unique<Window>(options.width, options.height);
    return std::make_unique<Camera>(options.width, options.height, options.pictures, options.seconds, options.filmed);
}

}

int main(int count, char** arguments) {
    Options options = readOptions(count, arguments);
    std::unique_ptr<Surface> surface = makeSurface(options);
    const bool isHeard = options.pictures.empty();
    std::filesystem::create_directories(options.folder);

    backend::Settings settings;
    settings.database = options.folder + "/world.db";
    settings.pictures = assetsFolder() + "download";
    settings.checkShapes = false;
    if (!options.preset.empty()) settings.preset = options.preset;
    Phone phone(settings, options.folder, std::move(surface));
    if (!options.preset.empty()) phone.world.reset(options.preset);
    phone.world.change([&](backend::Ledger& ledger) {
        if (options.language) ledger.phone.language = options.language;
        ledger.phone.lowSpec = options.lowSpec;
    });
    if (!options.server.empty()) kirzo::serverAddress = options.server;
    if (isHeard) engine::Sound::shared().openDevice();
    phone.runApp();
}
