// Pixels, drawn from SVG and written to PNG files.
#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace pack {

// Colours are premultiplied, as in the game's textures.
struct Picture {
    int width = 0, height = 0;
    std::vector<uint32_t> pixels;    // 0xAARRGGBB

    Picture() = default;
    Picture(int width, int height) : width(width), height(height), pixels(size_t(width) * height) {}
    uint32_t& at(int x, int y) { return pixels[size_t(y) * width + x]; }
    uint32_t at(int x, int y) const { return pixels[size_t(y) * width + x]; }
};

// Draws an SVG document to fill a picture. Errors mention the name.
Picture draw(const std::string& name, const std::string& svg, int width, int height);

// Writes a PNG that loads fast. A text chunk tells the game that its colours are premultiplied.
void writePng(const Picture& picture, const std::filesystem::path& file);

}
