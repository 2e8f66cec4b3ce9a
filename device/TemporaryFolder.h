/*
 * Creates a uniquely named folder with mkdtemp() and ties it to one object; a copy would delete
 * the same folder a second time.
 */
#pragma once

#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <string>
#include <system_error>

namespace device {

// A folder that is deleted with the object, and everything in it.
class TemporaryFolder {
public:
    TemporaryFolder() : path(make()) {}
    ~TemporaryFolder() {
        std::error_code stays;
        // With the error code, a file that can't be deleted doesn't throw, which would end the
        // program in a destructor.
        std::filesystem::remove_all(path, stays);
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    const std::string path;

private:
    static std::string make() {
        const char* wanted = std::getenv("TMPDIR");
        const std::string folder = wanted && *wanted ? wanted : "/tmp";
        std::string name = folder + "/kirzo-XXXXXX";
        if (!mkdtemp(name.data()))
            throw std::filesystem::filesystem_error("mkdtemp", folder, {errno, std::generic_category()});
        return name;
    }
};

}
