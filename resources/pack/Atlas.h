// Puts pictures together on pages, and writes the list that tells the game where each of them lies.
#pragma once

#include "resources/pack/Picture.h"

namespace pack {

struct Frame {
    std::string name;    // as the game asks for it, with ".png"
    const Picture* picture;
    double width,
        height;    // its full size in pixels; half a pixel less than the picture's where halving left one over
    int density = 1;    // how many times as many pixels as the others have a point
};

// Writes `list` (a ".plist") and its pages beside it. Returns the pages' names.
std::vector<std::string> writeAtlas(const std::vector<Frame>& frames, const std::filesystem::path& list);

}
