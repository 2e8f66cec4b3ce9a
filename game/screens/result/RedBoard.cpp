/*
 * Builds the board from three stretched strips and a fixed head, so `bottom` alone decides its
 * height.
 */
#include "game/screens/result/RedBoard.h"

#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr float top = 876, headHeight = 50;    // the rounded end is above `top`

}

void addRedBoard(Node* parent, float bottom) {
    const float height = top - bottom;
    // The strips meet edge to edge: 22 + 32 = 54 and 54 + 536 = 590.
    addTile(parent, "tile_dialog_eff_bg_02_03.png", {590, bottom}, {32, height});
    addTile(parent, "tile_dialog_eff_bg_02_02.png", {54, bottom}, {536, height});
    addTile(parent, "tile_dialog_eff_bg_02_01.png", {22, bottom}, {32, height});
    addSprite(parent, "dialog_eff_bg_01.png", {322, top + headHeight / 2});
}

}
