#pragma once

#include "game/ui/Anchors.h"
#include "game/ui/PriorityMenu.h"
#include "game/ui/ZTLabelTTF.h"
#include "game/ui/ZTMenuItemSprite.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

// Each function puts something on the screen in one line: makes it, adds it to `parent` and returns it:
//
//     addSprite(this, "item_bg_s_01.png", {256, 480}, upperLeft);
//     addLabel(this, t00038, 30, {320, 400});
//     addTextBox(this, t00271, 30, {440, 140}, Align::left, {320, 622}, upperCenter);
//     addNumber(this, price, {shopDigits}, {382, 348});
//     addButton(this, "btn_close_01.png", {198, 176}, {this, &GemMenu::pushClose});
//     addButton<TopPriorityMenu>(...) for one that works above veils
//     addTile(this, "tile_dialog_bg_02_02.png", {94, 24}, {484, 300});
//
// If there is no node (a picture wasn't downloaded), nothing is added and the result is null.
template <class T>
T* add(Node* parent, const Ptr<T>& node, Point position, Point anchor = center, int z = 0) {
    if (!node) return nullptr;
    node->setAnchorPoint(anchor);
    node->setPosition(position);
    parent->addChild(node, z);
    return node;
}

inline Sprite* addSprite(Node* parent, const std::string& picture, Point position, Point anchor = center,
                         int z = 0) {
    return add(parent, Sprite::createOrEmpty(picture), position, anchor, z);
}

// Fills an area with a repeated picture, starting at the lower left corner. It repeats only upwards if the
// area is no wider than the picture.
inline Sprite* addTile(Node* parent, const std::string& picture, Point position, Size size) {
    Sprite* tile = addSprite(parent, picture, position, lowerLeft);
    Texture* texture = tile->getTexture();
    if (!texture) return tile;
    if (size.width > texture->getSize().width) texture->repeatBoth();
    else texture->repeatVertically();
    tile->setTextureRect({0, 0, size.width, size.height});
    return tile;
}

inline ZTLabelTTF* addLabel(Node* parent, const std::string& text, float fontSize, Point position,
                            Point anchor = center, Color3 color = white) {
    ZTLabelTTF* label = add(parent, ZTLabelTTF::create(text, fontSize), position, anchor);
    label->setColor(color);
    return label;
}

// Lines that are aligned within a box.
inline ZTLabelTTF* addTextBox(Node* parent, const std::string& text, float fontSize, const Size& box,
                              Align align, Point position, Point anchor = center, Color3 color = white,
                              VerticalAlign verticalAlign = VerticalAlign::top) {
    ZTLabelTTF* label =
        add(parent, ZTLabelTTF::create(text, fontSize, box, align, verticalAlign), position, anchor);
    label->setColor(color);
    return label;
}

inline ZTNumberLayer* addNumber(Node* parent, int value, const NumberStyle& style, Point position,
                                int z = 0) {
    return add(parent, ZTNumberLayer::create(value, style), position, center, z);
}

// The button gets a menu of its own as its parent; hide or enable it there. Its picture has two cells side by
// side, or three if there is one for the disabled button.
template <class Kind = Menu>
ZTMenuItemSprite* addButton(Node* parent, const std::string& picture, Point position,
                            const Callback& callback, Point anchor = center, int z = 0, int cells = 2) {
    auto menu = Kind::create();
    parent->addChild(menu, z);
    return add(menu.get(), ZTMenuItemSprite::create(picture, callback, cells), position, anchor);
}

}
