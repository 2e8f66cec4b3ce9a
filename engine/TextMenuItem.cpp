/*
 * A menu item that shows one label as its child: new text, colour and opacity are handed on to the
 * label, and the item's content size follows the label's.
 */
#include "engine/TextMenuItem.h"

namespace engine {

namespace {

constexpr float pressedScale = 1.2f;

}

Ptr<TextMenuItem> TextMenuItem::create(const Ptr<Label>& label, const Callback& callback) {
    Ptr<TextMenuItem> item = make<TextMenuItem>();
    item->setCallback(callback);
    item->label = label;
    item->addChild(label);
    item->fitLabel();
    return item;
}

void TextMenuItem::setString(const std::string& text) {
    label->setString(text);
    fitLabel();
}

void TextMenuItem::selected() {
    MenuItem::selected();
    label->setScale(pressedScale);
}

void TextMenuItem::unselected() {
    MenuItem::unselected();
    label->setScale(1);
}

void TextMenuItem::setColor(const Color3& color) {
    MenuItem::setColor(color);
    label->setColor(color);
}

void TextMenuItem::setOpacity(uint8_t opacity) {
    MenuItem::setOpacity(opacity);
    label->setOpacity(opacity);
}

// With its anchor in the middle the label grows evenly to all sides when selected() scales it. For
// a label of 100 x 20 the position is (50, 10).
void TextMenuItem::fitLabel() {
    const Size size = label->getContentSize();
    setContentSize(size);
    label->setAnchorPoint(0.5f, 0.5f);
    label->setPosition(size.width / 2, size.height / 2);
}

}
