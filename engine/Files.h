#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// Reads and writes files. Names are looked up in the search folders; full paths work, too.
class Files {
public:
    static Files& shared();

    void setSearchPaths(std::vector<std::string> folders);
    std::string fullPath(const std::string& name) const;    // empty if there is no such file
    std::optional<std::string> read(const std::string& name, size_t atMost = std::string::npos) const;
    // Writes under another name first and then renames, so that nobody ever finds half a file, unless the
    // phone loses power.
    bool write(const std::string& path, const std::string& data) const;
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
