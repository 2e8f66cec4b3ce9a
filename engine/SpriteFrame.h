#pragma once

#include "engine/Texture.h"

#include <string>

namespace engine {

// A picture, mostly inside an atlas page. Trimming and turning in the page stay in here: everybody else sees
// a picture of `size` points.
struct SpriteFrame : Ref {
    std::string name;
    Ptr<Texture> texture;
    Size size;    // untrimmed, in points
    Rect part;    // what is not just transparent, in points of the picture from its upper left corner
    Rect page;    // where that part lies in the texture, in pixels from its upper left corner
    bool turned = false;    // it lies there a quarter turn clockwise
    bool loose = false;     // a file of its own: a rectangle may run over it and tiles it

    static Ptr<SpriteFrame> whole(const Ptr<Texture>& texture, const std::string& name = {});
};

// A frame of that name, else the file (always the file for names with "tile_"). Null when there is neither.
Ptr<SpriteFrame> findPicture(const std::string& name);

}
