// kirzo-play: the game on this computer.

#include "backend/DataFiles.h"
#include "device/Camera.h"
#include "device/Phone.h"
#include "device/TemporaryFolder.h"
#include "device/Window.h"
#include "game/debug/DebugMenu.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <glib.h>
#include <map>
#include <optional>
#include <string_view>
#include <unistd.h>

using namespace device;

namespace {

constexpr int usualSeconds = 60;     // of play when saving pictures; reaches the first run
constexpr int longestSide = 8192;    // pixels; larger screens crash some graphics drivers

// From the environment; null if it isn't set, or empty.
const char* setting(const char* name) {
    const char* value = std::getenv(name);
    return value && *value ? value : nullptr;
}

std::string usualFolder() {
    if (!setting("HOME")) unsetenv("HOME");    // GLib would take an empty one for the current folder
    return g_get_user_data_dir() + std::string("/kirzo");
}

int desktopLanguage() {
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* value = setting(name)) return std::string_view(value).starts_with("ja") ? 1 : 2;
    return 2;
}

struct Options {
    int width = 0, height = 0, seconds = usualSeconds, language = 0;
    bool lowSpec = false, debug = false;
    bool hasGuest = false;    // only in a temporary world, so that it can't spend what the player owns
    std::string preset, folder, pictures;
};

using Take = bool (*)(Options&, const std::string& value);    // false: an invalid value

template <std::string Options::*text> bool keep(Options& o, const std::string& value) {
    o.*text = value;
    return true;
}

// The text must be a number above 0, and nothing else.
bool readNumber(std::string_view text, int& number) {
    const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
    return error == std::errc() && end == text.end() && number > 0;
}

// ./play --help explains them.
const std::map<std::string, Take> options = {
    {"--size",
     [](Options& o, const std::string& value) {
         const size_t cross = value.find('x');
         return cross != std::string::npos && readNumber(value.substr(0, cross), o.width) &&
                readNumber(value.substr(cross + 1), o.height) && std::max(o.width, o.height) <= longestSide;
     }},
    {"--language",
     [](Options& o, const std::string& value) {
         o.language = value == "ja" ? 1 : 2;
         return value == "ja" || value == "en";
     }},
    {"--preset",
     [](Options& o, const std::string& value) {
         o.preset = value;
         return value != "new" && backend::presets().isMember(value);    // "new" is the default
     }},
    {"--data", keep<&Options::folder>},
    {"--shots", keep<&Options::pictures>},
    {"--seconds",
     [](Options& o, const std::string& value) {
         return readNumber(value, o.seconds) && o.seconds <= 24 * 3600;
     }},
};

Options readOptions(int count, char** arguments) {
    Options result;
    for (int i = 1; i < count; ++i) {
        const std::string name = arguments[i];
        if (name == "--low-spec" || name == "--debug") {
            (name == "--debug" ? result.debug : result.lowSpec) = true;
            continue;
        }
        const auto option = options.find(name);
        const bool isKnown = option != options.end();
        if (!isKnown || i + 1 == count || !option->second(result, arguments[++i])) {
            std::fprintf(stderr, "%s: %s. See ./play --help.\n", name.c_str(),
                         isKnown ? "invalid value" : "unknown option");
            std::exit(2);
        }
    }
    return result;
}

std::unique_ptr<Surface> makeSurface(Options& options) {
    if (options.pictures.empty() && !Window::hasDisplay()) {
        options.pictures = programFolder() + "shots";
        std::printf("There is no display to play on: %d seconds of the game go to %s\n", options.seconds,
                    options.pictures.c_str());
    }
    if (options.pictures.empty()) return std::make_unique<Window>(options.width, options.height);
    options.hasGuest = options.folder.empty();
    return std::make_unique<Camera>(options.width, options.height, options.pictures, options.seconds,
                                    options.hasGuest);
}

int play(Options& options) {
    std::unique_ptr<Surface> surface = makeSurface(options);
    const bool isPlayed = options.pictures.empty();
    std::optional<TemporaryFolder> passing;    // pictures leave the player's own world alone
    if (options.folder.empty()) options.folder = isPlayed ? usualFolder() : passing.emplace().path;
    if (!options.preset.empty()) options.folder += "/" + options.preset;    // beside the player's own world
    std::filesystem::create_directories(options.folder);

    backend::Settings settings;
    settings.database = options.folder + "/world.db";
    settings.pictures = assetsFolder() + "download";
    settings.preset = options.preset.empty() ? "new" : options.preset;
    settings.byChance = isPlayed;
    if (passing) settings.zone = backend::testZone;    // the same pictures wherever the computer is
    if (options.hasGuest) settings.standingAt = backend::testTime;    // ... and on any day
    settings.language = desktopLanguage();
    const bool isNew = access(settings.database.c_str(), F_OK) != 0;
    Phone phone(settings, options.folder, std::move(surface));
    if (isNew && !passing)    // or a mistyped folder would look like a lost world
        std::printf("Starting a new game in %s.\n", std::filesystem::canonical(options.folder).c_str());
    phone.world.change([&](backend::Ledger& ledger) {
        if (options.language) ledger.phone.language = options.language;
        ledger.phone.lowSpec = options.lowSpec;
    });
    if (options.debug) engine::Director::shared().runOnGameThread(kirzo::DebugMenu::showOnEveryScreen);
    phone.runApp();
    bool isWell = phone.world.storageFailure().empty() && !phone.surface->hasFailed;
    if (options.hasGuest)    // a player has seen them on the terminal already
        for (const std::string& violation : phone.world.requests.violations()) {
            std::fprintf(stderr, "%s\n", violation.c_str());
            isWell = false;
        }
    return isWell ? 0 : 1;    // the player already knows why
}

// A folder may be a link to a disk that isn't mounted, or lie in one that belongs to somebody else.
std::string whyUnusable(const std::filesystem::filesystem_error& e) {
    namespace fs = std::filesystem;
    std::error_code error;
    fs::path path = fs::absolute(e.path1(), error);
    for (; path.has_relative_path() && !fs::exists(path, error); path = path.parent_path())
        if (fs::is_symlink(path, error)) {
            const fs::path target = path.parent_path() / fs::read_symlink(path, error);
            return path.string() + " is a link to " + target.string() + ", which is missing.";
        }
    if (e.code() == std::errc::no_such_file_or_directory) path = e.path1();
    return path.string() + " can't be used: " + e.code().message() + ".";
}

}

int main(int count, char** arguments) {
    try {
        Options options = readOptions(count, arguments);
        return play(options);
    } catch (const std::filesystem::filesystem_error& e) {
        std::fprintf(stderr, "%s\n", whyUnusable(e).c_str());
        return 1;
    } catch (const std::exception& e) {
        std::fprintf(stderr, "%s\n", e.what());
        return 1;
    }
}
