// The catalogue: every picture that the game uses, with its size, its place and its words.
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
    std::array<std::string, 2> words;    // in the picture, by language; empty if there are none
    int density;                         // pixels per point; more than 1 if effects enlarge it
};

std::vector<Row> readCatalogue(const std::filesystem::path& file);

}
