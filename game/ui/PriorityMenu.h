#pragma once

#include "game/Engine.h"
#include "game/ui/TouchPriority.h"

namespace kirzo {

// A menu that is asked for touches at a place of its own; it swallows what lies on its buttons.
template <int priority> class PriorityMenu : public Menu {
public:
    static Ptr<PriorityMenu> create(std::initializer_list<Ptr<MenuItem>> items = {}) {
        auto menu = make<PriorityMenu>();
        for (const Ptr<MenuItem>& item : items) menu->addChild(item);
        return menu;
    }
    void registerWithTouchDispatcher() override { TouchDispatcher::shared().add(this, priority, true); }
};

using TopPriorityMenu = PriorityMenu<topPriority>;    // works above an open dialog; dialogs use it themselves
using SecondPriorityMenu = PriorityMenu<secondPriority>;    // works above the whole screen, below dialogs

}
