#include "game/ui/ZTInnerTableMenu.h"

#include "game/ui/NodeUtil.h"

namespace kirzo {

Ptr<ZTInnerTableMenu> ZTInnerTableMenu::create(std::initializer_list<Ptr<MenuItem>> items) {
    auto menu = make<ZTInnerTableMenu>();
    for (const Ptr<MenuItem>& item : items) menu->addChild(item);
    return menu;
}

bool ZTInnerTableMenu::onTouchBegan(Touch* touch, TouchEvent* event) {
    const Node* cell = getParent();
    const Node* container = cell ? cell->getParent() : nullptr;
    const Node* table = container ? container->getParent() : nullptr;
    if (!table || !NodeUtil::getNodeRect(table).contains(touch->getLocation())) return false;
    return PriorityMenu::onTouchBegan(touch, event);
}

}
