#pragma once

#include "engine/Texture.h"

#include <string>

namespace engine {

// A picture, usually part of an atlas page. It may be trimmed there, but to everybody else it is simply a
// picture of `size` points.
struct SpriteFrame : Ref {
    std::string name;
    Ptr<Texture> texture;
    Size size;             // untrimmed, in points
    Rect part;             // what is left after trimming, in points from the picture's upper left corner
    Rect page;             // where that part is in the texture, in pixels from its upper left corner
    bool loose = false;    // a file of its own: a larger rectangle tiles it

    static Ptr<SpriteFrame> whole(const Ptr<Texture>& texture, const std::string& name = {});
};

// The frame of that name, or else the file (always the file for names with "tile_"). Null if neither exists.
Ptr<SpriteFrame> findPicture(const std::string& name);

}
