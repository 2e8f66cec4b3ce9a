#pragma once

#include "engine/Picture.h"

#include <string>
#include <vector>

namespace device {

// Small copies of frames side by side: shows how something moves.
class FilmStrip {
public:
    void add(const engine::Picture& frame);
    bool save(const std::string& file);    // as PNG, and begins anew

private:
    std::vector<engine::Picture> cells;
};

}
