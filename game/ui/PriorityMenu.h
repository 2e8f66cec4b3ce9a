#pragma once

#include "game/Engine.h"
#include "game/ui/TouchPriority.h"

namespace kirzo {

bool isCovered(const Node* node);    // a dialog or loading overlay is above it, so it takes no touches

// A menu with a touch priority of its own. It swallows touches on its buttons.
template <int priority> class PriorityMenu : public Menu {
public:
    static Ptr<PriorityMenu> create(std::initializer_list<Ptr<MenuItem>> items = {}) {
        auto menu = make<PriorityMenu>();
        for (const Ptr<MenuItem>& item : items) menu->addChild(item);
        return menu;
    }
    void registerWithTouchDispatcher() override { TouchDispatcher::shared().add(this, priority, true); }
    bool onTouchBegan(Touch* touch, TouchEvent* event) override {
        return !isCovered(this) && Menu::onTouchBegan(touch, event);
    }
};

using TopPriorityMenu = PriorityMenu<topPriority>;          // works above veils; dialogs use it themselves
using SecondPriorityMenu = PriorityMenu<secondPriority>;    // works above the whole screen, below dialogs

}
