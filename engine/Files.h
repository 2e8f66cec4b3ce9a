#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// Where pictures, sounds and lists come from. Names are looked for in the search folders, full paths are taken as
// they are.
class Files {
public:
    static Files& shared();

    void setSearchPaths(std::vector<std::string> folders);
    std::string fullPath(const std::string& name) const;    // empty when there is no such file
    std::optional<std::string> read(const std::string& name, size_t atMost = std::string::npos) const;
    // Written under another name first and then renamed: a file is there whole or not at all. With `waits` that holds
    // even when the phone loses its power; without it there may be a file then that ends too early, or in zeros.
    bool write(const std::string& path, const std::string& data, bool waits = true) const;
    bool exists(const std::string& name) const;
    void remove(const std::string& path) const;

    void setWritablePath(std::string folder);
    const std::string& getWritablePath() const { return writablePath; }    // ends with "/"

    // Every picture path passes through here before it is read; the game picks the variant for its language.
    std::function<std::string(const std::string& name)> localizePicture;

private:
    Files() = default;
    std::vector<std::string> folders;
    std::string writablePath = "./";
};

}
