#pragma once

#include "game/ui/ZTMenuItemSprite.h"

#include <functional>

namespace kirzo {

// The row of heroes at the bottom, to choose from. The mascot stands in it once he is owned.
class HeroSlots : public Node {
public:
    explicit HeroSlots(const std::function<void(int kind)>& choose);
    void refresh();           // who is owned, locked, new, and runs
    void select(int kind);    // the cursor

private:
    struct Slot {
        int kind = 0;
        Sprite *active = nullptr, *cursor = nullptr, *face = nullptr, *lock = nullptr, *newMark = nullptr;
        ZTMenuItemSprite* button = nullptr;
    };
    Slot makeSlot(int slot, float x, const Callback& choose);
    void refresh(const Slot& slot);

    std::vector<Slot> slots;
};

}
