// The catalogue: every picture that the game uses, with its size and its place.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace pack {

struct Row {
    std::string name;    // file name without ".png"
    std::string kind;
    int width, height;    // in design points
    int columns;          // equal pictures side by side
    std::string atlas;    // or "file" (loose, in the app package) or "download" (from the game server)
    std::string theme;
    int density;    // pixels per point; more than 1 if effects enlarge it
};

std::vector<Row> readCatalogue(const std::filesystem::path& file);

}
