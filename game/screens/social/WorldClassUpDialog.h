#pragma once

#include "game/Engine.h"

namespace kirzo {

// The player has moved up a class in the world war.
class WorldClassUpDialog : public Layer {
public:
    static void show(int oldClass, int newClass);    // above everything
    WorldClassUpDialog(int oldClass, int newClass);
};

}
