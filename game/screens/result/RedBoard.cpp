#include "game/screens/result/RedBoard.h"

#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr float top = 876, edgeHeight = 50;    // of the part between the rounded ends, and of one of these

}

void addRedBoard(Node* parent, float bottom) {
    const float from = bottom + edgeHeight, height = top - from;
    addTile(parent, "tile_dialog_eff_bg_02_03.png", {590, from}, {32, height});
    addTile(parent, "tile_dialog_eff_bg_02_02.png", {54, from}, {536, height});
    addTile(parent, "tile_dialog_eff_bg_02_01.png", {22, from}, {32, height});
    addSprite(parent, "dialog_eff_bg_01.png", {322, top + edgeHeight / 2});
    addSprite(parent, "dialog_eff_bg_01.png", {322, from - edgeHeight / 2})->setScaleY(-1);
}

}
