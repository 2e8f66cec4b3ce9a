#pragma once

#include "engine/Texture.h"

#include <string>

namespace engine {

// A picture inside an atlas page. Trimming and turning in the page stay in here: everybody else sees a picture of
// `size` points.
struct SpriteFrame : Ref {
    std::string name;
    Ptr<Texture> texture;
    Size size;              // untrimmed, in points
    Rect page;              // what is stored, in pixels of the page from its upper left corner, as it lies there
    Point trim;             // where the stored part begins in the untrimmed picture, in pixels from its upper left
    bool turned = false;    // stored a quarter turn clockwise

    // The whole of a texture that is no atlas.
    static Ptr<SpriteFrame> whole(const Ptr<Texture>& texture);
};

}
