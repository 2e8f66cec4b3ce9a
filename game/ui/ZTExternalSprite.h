#pragma once

#include "game/Engine.h"

namespace kirzo {

// Sprites of pictures that may be among the downloaded ones; the name tells.
class ZTExternalSprite {
public:
    static Ptr<Sprite> create(const std::string& name);    // null when it has not been downloaded (yet)
    static void setPicture(Sprite* sprite, const std::string& name);    // hides the sprite until then
    static bool isExternalImage(const std::string& name);
};

}
