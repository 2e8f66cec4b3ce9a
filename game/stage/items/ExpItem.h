#pragma once

#include "game/stage/items/ItemBase.h"

namespace kirzo {

class PlayerController;

// Fills the fever gauge.
class ExpItem : public ItemBase {
public:
    static Ptr<ExpItem> create(ItemKind kind);    // null if it isn't one
    void catchItem() override;
    void arrivalGuage() override;

protected:
    virtual void fill(PlayerController* party) const;
};

// Starts a dash at once.
class MegaExpItem : public ExpItem {
public:
    static Ptr<MegaExpItem> create();

protected:
    void fill(PlayerController* party) const override;
};

}
