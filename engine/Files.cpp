/*
 * Finds, reads and replaces files on disk. Reading and the existence check first turn a name into
 * a full path by trying the search folders in order, while writing and removing take their path
 * exactly as given. The folder list starts empty, so relative names are found only after it has
 * been set.
 */
#include "engine/Files.h"

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <sys/stat.h>
#include <unistd.h>

namespace engine {

namespace {

bool isFile(const std::string& path) {
    struct stat status;
    // stat follows links, so a link to a regular file counts, but a folder doesn't.
    return !stat(path.c_str(), &status) && S_ISREG(status.st_mode);
}

std::string withSlash(std::string folder) {
    if (folder.empty() || folder.back() != '/') folder += '/';
    return folder;
}

}

Files& Files::shared() {
    static Files* files = new Files;
    return *files;
}

void Files::setSearchPaths(std::vector<std::string> paths) {
    folders.clear();
    for (std::string& path : paths) folders.push_back(withSlash(std::move(path)));
}

std::string Files::fullPath(const std::string& name) const {
    if (name.empty()) return {};
    if (name.front() == '/') return isFile(name) ? name : std::string();
    for (const std::string& folder : folders) {
        if (isFile(folder + name)) return folder + name;
    }
    return {};
}

bool Files::exists(const std::string& name) const { return !fullPath(name).empty(); }

std::optional<std::string> Files::read(const std::string& name, size_t atMost) const {
    // A name that isn't found gives an empty path, which fails to open. Starting at the end makes
    // tellg return the file's size.
    std::ifstream file(fullPath(name), std::ios::binary | std::ios::ate);
    if (!file) return std::nullopt;
    std::string data(std::min(size_t(file.tellg()), atMost), 0);
    file.seekg(0).read(data.data(), std::streamsize(data.size()));
    return file ? std::optional(std::move(data)) : std::nullopt;
}

bool Files::write(const std::string& path, const std::string& data) const {
    const std::string unfinished = path + ".new";
    unlink(unfinished.c_str());    // it may be a link to another file
    FILE* file = std::fopen(unfinished.c_str(), "wbx");
    if (!file) return false;
    const bool whole = std::fwrite(data.data(), 1, data.size(), file) == data.size();
    // fclose writes out what is still buffered, so its failure counts too. It comes first so that
    // the file is closed even after a short write.
    if (!std::fclose(file) && whole && !std::rename(unfinished.c_str(), path.c_str())) return true;
    std::remove(unfinished.c_str());
    return false;
}

void Files::remove(const std::string& path) const { std::remove(path.c_str()); }

void Files::setWritablePath(std::string folder) { writablePath = withSlash(std::move(folder)); }

}
