// Reads what the tools in resources/ have written, as the game would.
#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <string>
#include <vector>

struct Pixels {
    int width = 0, height = 0;
    std::vector<uint8_t> bytes;    // red, green, blue, alpha
    std::vector<int> at(int x, int y) const;
};

struct Frame {
    std::string page;
    int x, y, width, height, left, top;
    double fullWidth, fullHeight, density;
};

// Reads only the file's header.
std::pair<int, int> pngSize(const std::filesystem::path& file);
Pixels readPng(const std::filesystem::path& file);
std::map<std::string, Frame> readAtlas(const std::filesystem::path& list);
using Table = std::vector<std::vector<std::string>>;
Table readTable(const std::filesystem::path& file);    // without its first line

// A file's name in quotes, somewhere in the game's sources: "img_gold_01.png" in
// "game/server/Presents.cpp:16".
struct Mention {
    std::string name, place;
};
std::vector<Mention> mentionsInGame(const std::string& ending);
