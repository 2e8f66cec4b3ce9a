#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

// Premultiplied pixels, four bytes each, first row on top.
struct Picture {
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;

    // PNG or JPEG, recognised by the first bytes. Empty if the data is broken.
    static Picture decode(const std::string& data);
    // If not whole, `data` may be only the beginning.
    static Picture decodeSize(const std::string& data, bool isWhole = true);
    static Picture load(const std::string& path);
    bool save(const std::string& path) const;    // as PNG
    bool empty() const { return pixels.empty(); }
};

}
