#pragma once

#include "engine/Picture.h"

#include <string>
#include <vector>

namespace kirzo {

// Small copies of frames side by side, to show how something moves.
class FilmStrip {
public:
    void add(const engine::Picture& frame);
    bool save(const std::string& file);    // as PNG, then starts a new strip

private:
    std::vector<engine::Picture> cells;
};

}
