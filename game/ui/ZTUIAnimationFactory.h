#pragma once

#include "game/Engine.h"

namespace kirzo {

// Decorations of buttons and panels that move for as long as they are there.
class ZTUIAnimationFactory {
public:
    static void createAnimation_EventLogo(float x, float y, Node* parent);    // a wave runs through the word
    static Sprite* createAnimation_NewLogo(float x, float y, Node* parent, int z);    // beats twice
};

}
