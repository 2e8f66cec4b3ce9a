/*
 * Turns touches into presses of menu items. A touch that begins on an item selects it, moving
 * changes the selection to whatever item lies underneath, and lifting on the selected item
 * activates it. While tracking is set, a touch is being followed; changes of the selection go
 * through select, which tells the old and the new item.
 */
#include "engine/Menu.h"

#include "engine/TouchDispatcher.h"

namespace engine {

Ptr<Menu> Menu::create(std::initializer_list<Ptr<MenuItem>> items) {
    Ptr<Menu> menu = create();
    for (const Ptr<MenuItem>& item : items) menu->addChild(item);
    return menu;
}

Menu::Menu() { setTouchEnabled(true); }

void Menu::setColor(const Color3& color) {
    Tinted::setColor(color);
    for (const Ptr<Node>& item : getChildren()) {
        if (item->tint()) item->tint()->setColor(color);
    }
}

void Menu::setOpacity(uint8_t opacity) {
    Tinted::setOpacity(opacity);
    for (const Ptr<Node>& item : getChildren()) {
        if (item->tint()) item->tint()->setOpacity(opacity);
    }
}

void Menu::registerWithTouchDispatcher() { TouchDispatcher::shared().add(this, menuPriority, true); }

// A menu with a single button is out of sight along with it.
Node* Menu::touchNode() { return getChildrenCount() == 1 ? getChildren()[0].get() : this; }

bool Menu::onTouchBegan(Touch* touch, TouchEvent* event) {
    // A second touch is refused while the first one lasts.
    if (tracking || !enabled) return false;
    MenuItem* item = itemAt(touch->getLocation());
    if (!item) return false;
    // Claimed all the same, so that it presses nothing below either.
    if (!TouchDispatcher::shared().canPress(touch, this)) return true;
    tracking = true;
    select(item);
    return true;
}

void Menu::onTouchMoved(Touch* touch, TouchEvent* event) {
    if (tracking) select(itemAt(touch->getLocation()));
}

void Menu::onTouchEnded(Touch* touch, TouchEvent* event) {
    if (!tracking) return;
    Ptr<MenuItem> item(selectedItem);
    // Worked out before the cancelling below clears selectedItem.
    const bool lifted = touch && enabled && item && itemAt(touch->getLocation()) == item.get();
    onTouchCancelled(touch, event);
    if (lifted) item->activate();    // last: the call may remove the menu
}

void Menu::onTouchCancelled(Touch* touch, TouchEvent* event) {
    tracking = false;
    select(nullptr);
}

void Menu::onExit() {
    // A menu removed in the middle of a touch must not come back with an item still pressed.
    tracking = false;
    select(nullptr);
    Layer::onExit();
}

MenuItem* Menu::itemAt(Point world) const {
    // Backwards, so that of two overlapping items the later child wins.
    for (auto child = getChildren().rbegin(); child != getChildren().rend(); ++child) {
        auto* item = dynamic_cast<MenuItem*>(child->get());
        if (!item || !item->isEnabled() || !item->isVisibleWithAncestors()) continue;
        const Size size = item->getContentSize();
        // Tested in the item's own coordinates, where its box starts at 0, 0.
        if (Rect{0, 0, size.width, size.height}.contains(item->convertToNodeSpace(world))) return item;
    }
    return nullptr;
}

void Menu::select(MenuItem* item) {
    if (item == selectedItem) return;
    Ptr<MenuItem> old(selectedItem), next(item);    // the calls run the game's code, which may remove them
    // Set before the calls, so that a nested select, such as the one in onExit, starts from the
    // new state.
    selectedItem = item;
    if (old) old->unselected();
    if (next) next->selected();
}

}
