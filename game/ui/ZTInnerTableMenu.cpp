/*
 * Passes a touch on to the menu's buttons while it lies inside the scroll view around them.
 */
#include "game/ui/ZTInnerTableMenu.h"

#include "game/ui/NodeUtil.h"

namespace kirzo {

Ptr<ZTInnerTableMenu> ZTInnerTableMenu::create(std::initializer_list<Ptr<MenuItem>> items) {
    auto menu = make<ZTInnerTableMenu>();
    for (const Ptr<MenuItem>& item : items) menu->addChild(item);
    return menu;
}

bool ZTInnerTableMenu::onTouchBegan(Touch* touch, TouchEvent* event) {
    if (touch->isWheel()) return false;
    const Node* table = getParent();
    while (table && !dynamic_cast<const ScrollView*>(table)) table = table->getParent();
    // With no scroll view among its ancestors, the menu declines every touch.
    if (!table || !NodeUtil::getNodeRect(table).contains(touch->getLocation())) return false;
    return PriorityMenu::onTouchBegan(touch, event);
}

}
