#include "backend/LeftWorlds.h"

#include <algorithm>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <unistd.h>

namespace backend {

namespace fs = std::filesystem;

namespace {

constexpr const char* endings[] = {"", "-journal", "-wal"};    // of the files that can hold a part of a world

// Gives the file a second name. Where the disk knows none a copy gets it, once that is whole.
void nameAlso(const std::string& file, const std::string& name, const std::string& draft) {
    std::error_code refused;
    fs::create_hard_link(file, name, refused);
    if (!refused) return;
    fs::copy(file, draft, fs::copy_options::copy_symlinks);
    sync();    // the power may fail, too
    fs::rename(draft, name);
}

bool isFile(const std::string& file) { return fs::exists(fs::symlink_status(file)); }

bool holdsSomething(const std::string& file) {
    std::error_code error;
    return isFile(file) && fs::file_size(file, error) != 0;
}

// Who has looked around twice finds his own world among them.
std::string worldsLeftBefore(const fs::path& path) {
    std::string names;
    for (const fs::directory_entry& entry : fs::directory_iterator(path.parent_path())) {
        const std::string name = entry.path().filename();
        if (name.starts_with(path.stem().string() + "-20") && name.ends_with(path.extension().string()))
            names += " " + name;
    }
    return names;
}

// "world-2026-12-29.db", the next on that day "world-2026-12-29-2.db".
std::string freeName(const fs::path& path) {
    const std::time_t now = std::time(nullptr);
    char day[32] = "";
    std::strftime(day, sizeof day, "-%F", std::localtime(&now));
    for (int number = 1;; ++number) {
        const std::string name =
            path.stem().string() + day + (number > 1 ? "-" + std::to_string(number) : "");
        const std::string file = path.parent_path() / (name + path.extension().string());
        const auto isTaken = [&file](const char* ending) { return isFile(file + ending); };
        if (std::ranges::none_of(endings, isTaken)) return file;
    }
}

}

std::string quoted(const std::string& file) {
    std::string text = "'";
    for (const char c : file) text += c == '\'' ? std::string("'\\''") : std::string(1, c);
    return text + "'";
}

void keepLeftWorld(const std::string& path) {
    const std::string file = fs::absolute(path), name = freeName(file);
    const auto isKept = [&file](const std::string& ending) { return holdsSomething(file + ending); };
    if (std::ranges::none_of(endings, isKept)) return;
    if (!isFile(file))
        std::ofstream{file};    // comes back in the new one's place, which would delete the changes
    const std::string others = worldsLeftBefore(file);
    std::string wayBack;
    for (const std::string ending : endings) {
        if (!ending.empty() && !isKept(ending)) continue;
        nameAlso(file + ending, name + ending, path + ".new-copy");
        wayBack += "mv --backup=numbered " + quoted(name + ending) + " " + quoted(file + ending) + "\n";
    }
    // Said now, so that nothing which fails later can keep it back.
    std::cerr << "Your last world is now " << name << ". To come back to it, close the game and run this:\n\n"
              << wayBack << std::endl;
    if (!others.empty())
        std::cerr << "Those that you left before come back in the same way:" << others << "\n" << std::endl;
}

}
