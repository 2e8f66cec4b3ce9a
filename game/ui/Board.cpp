/*
 * Assembles a dialog background of variable height from a foot, a tiled body, a plate on top and a
 * pattern. The body grows upwards from y 0 and the foot hangs below it. build() must come before
 * setHeight(), which resizes the tiles and moves the plate that build() creates.
 */
#include "game/ui/Board.h"

#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr float left = 10;

constexpr struct {
    const char* picture;
    float x, width;
} bodyTiles[] = {
    {"tile_dialog_bg_02_03.png", 578, 32},
    {"tile_dialog_bg_02_02.png", 94, 484},
    {"tile_dialog_bg_02_01.png", 30, 64},
};

}

Ptr<Board> Board::create(float height, float plateRise, float patternTop) {
    auto board = make<Board>();
    board->plateRise = plateRise;
    board->build(patternTop);
    board->setHeight(height);
    return board;
}

void Board::build(float patternTop) {
    addSprite(this, "dialog_bg_03.png", {left, 0}, upperLeft);
    // The tiles start with no height; setHeight() gives them their real one and keeps their width.
    for (const auto& tile : bodyTiles)
        body.push_back(addTile(this, tile.picture, {tile.x, 0}, {tile.width, 0}));
    plate = addSprite(this, "dialog_bg_01.png", {}, upperLeft);
    addSprite(this, "dialog_pattern_01.png", {54, patternTop}, upperLeft);
}

void Board::setHeight(float height) {
    for (Sprite* tile : body) tile->setTextureRect({0, 0, tile->getContentSize().width, height});
    // The plate hangs from its upper edge: a height of 300 and a rise of 40 put that edge at 340.
    plate->setPosition(left, height + plateRise);
}

void Board::setPlate(const std::string& picture) {
    const float height = plate->getContentSize().height;
    plate->setPicture(picture);    // its lower edge stays on the body
    // With the upper edge at 340, changing from a plate 80 high to one of 100 moves it to 360; the
    // lower edge stays at 260.
    plate->setPositionY(plate->getPositionY() - height + plate->getContentSize().height);
}

}
