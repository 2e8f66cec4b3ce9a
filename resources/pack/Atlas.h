// Packs pictures onto pages, and writes the list that tells the game where each one is.
#pragma once

#include "resources/pack/Picture.h"

namespace pack {

struct Frame {
    std::string name;    // as the game asks for it, with ".png"
    const Picture* picture;
    double width, height;    // full size in pixels, which may end in .5; the picture is rounded up
    int density = 1;         // how many times the usual pixels per point
};

// Writes `list` (a ".plist") and its pages next to it. Returns the pages' names.
std::vector<std::string> writeAtlas(const std::vector<Frame>& frames, const std::filesystem::path& list);

}
