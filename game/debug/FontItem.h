/*
 * Gives the debug tools their colours and addFontItem(), which makes a pressable word.
 */
#pragma once

#include "game/ui/ZTLabelTTF.h"

namespace kirzo {

constexpr Color3 magenta{255, 0, 255}, red{255, 0, 0}, yellow{255, 255, 0}, orange{255, 127, 0},
    green{0, 255, 0};

// Callers name just the fields that differ, as in {.color = yellow}.
struct FontItemLook {
    int tag = invalidTag;
    Color3 color = white;
    float scale = 1;
};

// A word to press. The tools have no pictures of their own.
inline TextMenuItem* addFontItem(Node* menu, const std::string& text, Point position, const Callback& pressed,
                                 const FontItemLook& look = {}) {
    auto item = TextMenuItem::create(Label::create(text, gameFont, 32), pressed);
    item->setPosition(position);
    item->setScale(look.scale);
    item->setColor(look.color);
    // With the tag a shared handler can tell which word was pressed.
    menu->addChild(item, 0, look.tag);
    return item;
}

}
