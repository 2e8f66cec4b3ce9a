#pragma once

#include "game/Engine.h"

namespace kirzo {

// Sprites whose pictures may be among the downloaded ones; the name decides.
class ZTExternalSprite {
public:
    static Ptr<Sprite> create(const std::string& name);    // null if it hasn't been downloaded (yet)
    static void setPicture(Sprite* sprite, const std::string& name);    // a missing one hides the sprite
    static bool isExternalImage(const std::string& name);
};

}
