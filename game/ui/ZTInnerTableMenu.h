#pragma once

#include "game/ui/PriorityMenu.h"

namespace kirzo {

// The buttons in a table or another scrolling list. One that is scrolled out of sight doesn't react, and none
// takes the mouse's wheel; such touches scroll the table instead.
class ZTInnerTableMenu : public PriorityMenu<innerTablePriority> {
public:
    static Ptr<ZTInnerTableMenu> create(std::initializer_list<Ptr<MenuItem>> items = {});
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
};

}
