#pragma once

#include "game/ui/ZTMenuItemSprite.h"

#include <functional>

namespace kirzo {

// The row of heroes to choose from, at the bottom. The mascot is only there if the player owns him.
class HeroSlots : public Node {
public:
    explicit HeroSlots(const std::function<void(int kind)>& choose);
    void refresh();           // marks the owned, locked, new and active heroes
    void select(int kind);    // moves the cursor there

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
