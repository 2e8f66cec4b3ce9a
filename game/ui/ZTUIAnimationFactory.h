#pragma once

#include "game/Engine.h"

namespace kirzo {

// Animated decorations for buttons and panels. They never stop moving.
class ZTUIAnimationFactory {
public:
    static void createAnimation_EventLogo(float x, float y, Node* parent);    // a wave runs through the word
    static Sprite* createAnimation_NewLogo(float x, float y, Node* parent, int z);    // beats twice
};

}
