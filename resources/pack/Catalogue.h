// The catalogue: every picture that the game names, with its size, its place and its words.
#pragma once

#include <array>
#include <filesystem>
#include <string>
#include <vector>

namespace pack {

enum Language { japanese, english };

struct Row {
    std::string name;    // file name without ".png"
    std::string kind;
    int width, height;    // in design points
    int columns;          // equal pictures side by side
    std::string atlas;    // or "file" (loose, in the app package) or "download" (from the game server)
    std::string theme;
    std::string depicts;
    std::array<std::string, 2> words;    // to letter, by language; empty without words
    int density;                         // pixels a point, for what effects enlarge
};

std::vector<Row> readCatalogue(const std::filesystem::path& file);

}
