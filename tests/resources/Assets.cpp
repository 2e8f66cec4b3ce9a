/*
 * Reads pictures, atlas lists and tables from disk for the tests of the resources, and searches
 * the game's sources for the file names they mention. A file that can't be read gives an empty or
 * zero result instead of an error, so it is up to the tests to notice.
 */
#include "tests/resources/Assets.h"

#include <cstdint>
#include <fstream>
#include <png.h>
#include <pugixml.hpp>
#include <sstream>

// Rows follow each other without gaps, four bytes to a pixel: in a page 10 wide, (3, 2) starts at
// byte (2 * 10 + 3) * 4 = 92. The point must lie inside the picture, as nothing checks it.
std::vector<int> Pixels::at(int x, int y) const {
    const uint8_t* pixel = &bytes[(size_t(y) * width + x) * 4];
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
}

std::pair<int, int> pngSize(const std::filesystem::path& file) {
    std::ifstream in(file, std::ios::binary);
    unsigned char head[24] = {};
    in.read(reinterpret_cast<char*>(head), sizeof head);
    auto number = [&](int at) {
        // PNG stores numbers with the highest byte first. The width is at byte 16 and the height
        // at 20, after the signature and the first chunk's length and type.
        return head[at] << 24 | head[at + 1] << 16 | head[at + 2] << 8 | head[at + 3];
    };
    return {number(16), number(20)};
}

Pixels readPng(const std::filesystem::path& file) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&image, file.c_str())) return {};
    // The format must be set before PNG_IMAGE_SIZE, which depends on it. libpng then converts
    // whatever the file holds.
    image.format = PNG_FORMAT_RGBA;
    Pixels pixels{int(image.width), int(image.height), std::vector<uint8_t>(PNG_IMAGE_SIZE(image))};
    png_image_finish_read(&image, nullptr, pixels.bytes.data(), 0, nullptr);
    return pixels;
}

std::map<std::string, Frame> readAtlas(const std::filesystem::path& list) {
    pugi::xml_document document;
    document.load_file(list.c_str());
    std::vector<std::string> pages;
    std::map<std::string, Frame> frames;
    pugi::xml_node root = document.child("plist").child("dict");
    for (pugi::xml_node page : root.child("array").children()) pages.push_back(page.text().get());
    for (pugi::xml_node key : root.child("dict").children("key")) {
        // In a property list the value is the element after its key.
        std::istringstream numbers(key.next_sibling().text().get());
        size_t page = 0;
        Frame frame;
        numbers >> page >> frame.x >> frame.y >> frame.width >> frame.height >> frame.left >> frame.top >>
            frame.fullWidth >> frame.fullHeight >> frame.density;
        // Skips an entry with too few numbers or with a page that isn't in the list.
        if (!numbers || page >= pages.size()) continue;
        frame.page = pages[page];
        frames[key.text().get()] = frame;
    }
    return frames;
}

Table readTable(const std::filesystem::path& file) {
    std::ifstream in(file);
    Table rows;
    std::string line;
    std::getline(in, line);
    while (std::getline(in, line)) {
        std::istringstream cells(line);
        rows.emplace_back();
        // A line that ends in a tab gets no empty last cell, so rows can differ in length.
        for (std::string cell; std::getline(cells, cell, '\t');) rows.back().push_back(cell);
    }
    return rows;
}

std::vector<Mention> mentionsInGame(const std::string& ending) {
    const std::filesystem::path game = GAME;
    std::vector<Mention> mentions;
    for (const auto& file : std::filesystem::recursive_directory_iterator(game)) {
        std::ifstream in(file.path());
        std::string line;
        for (int number = 1; std::getline(in, line); ++number) {
            // Finds the ending with its closing quote, then goes back to the quote before it.
            // Searching on from end + 1 finds further names in the same line.
            for (size_t end = 0; (end = line.find(ending + '"', end)) != line.npos; ++end) {
                const size_t start = line.rfind('"', end) + 1;
                mentions.push_back(
                    {line.substr(start, end + ending.size() - start),
                     relative(file.path(), game.parent_path()).string() + ":" + std::to_string(number)});
            }
        }
    }
    return mentions;
}
