#pragma once

#include "game/stage/items/ItemBase.h"

namespace kirzo {

// Fills the fever gauge.
class ExpItem : public ItemBase {
public:
    static Ptr<ExpItem> create(ItemKind kind);    // null for what is none
    void catchItem() override;
    void arrivalGuage() override;
};

// Fills it at once.
class MegaExpItem : public ExpItem {
public:
    static Ptr<MegaExpItem> create();
    void arrivalGuage() override;
};

}
