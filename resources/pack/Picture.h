// Pixels, and how they come from SVG and go into PNG files.
#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace pack {

// Colours are multiplied by alpha, as the game's textures are.
struct Picture {
    int width = 0, height = 0;
    std::vector<uint32_t> pixels;    // 0xAARRGGBB

    Picture() = default;
    Picture(int width, int height) : width(width), height(height), pixels(size_t(width) * height) {}
    uint32_t& at(int x, int y) { return pixels[size_t(y) * width + x]; }
    uint32_t at(int x, int y) const { return pixels[size_t(y) * width + x]; }
};

// Draws an SVG document into the whole of a picture. A failure tells its name.
Picture draw(const std::string& name, const std::string& svg, int width, int height);

// A PNG that loads fast. It tells the game in a text chunk that its colours are multiplied by alpha.
void writePng(const Picture& picture, const std::filesystem::path& file);

}
