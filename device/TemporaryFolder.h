#pragma once

#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <string>
#include <system_error>

namespace device {

// A folder with all that is in it, gone with the object.
class TemporaryFolder {
public:
    TemporaryFolder() : path(make()) {}
    ~TemporaryFolder() {
        std::error_code stays;
        std::filesystem::remove_all(path, stays);
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    const std::string path;

private:
    static std::string make() {
        std::string name = std::filesystem::temp_directory_path() / "kirzo-XXXXXX";
        if (!mkdtemp(name.data())) throw std::system_error(errno, std::generic_category(), name);
        return name;
    }
};

}
