#pragma once

#include "game/stage/items/ItemBase.h"

namespace kirzo {

// A power-up: it works as soon as the leader has it.
class SimpleItem : public ItemBase {
public:
    bool init() override;
    void catchItem() override;

protected:
    SimpleItem(ItemKind kind, const char* picture) : picture(picture) { this->kind = kind; }
    virtual void takeEffect() {}

private:
    const char* picture;
};

// Gives everybody a clone for a while.
class CloneItem : public SimpleItem {
public:
    static Ptr<CloneItem> create() { return make<CloneItem>(); }
    CloneItem() : SimpleItem(ItemKind::clone, "item01.png") {}

private:
    void takeEffect() override;
};

// The party grows and is invincible for a while.
class SmallItem : public SimpleItem {
public:
    static Ptr<SmallItem> create() { return make<SmallItem>(); }
    SmallItem() : SimpleItem(ItemKind::small, "img_alchemy_s_02.png") {}

private:
    void takeEffect() override;
};

// Only plays a sound.
class SpeedUpGimmick : public SimpleItem {
public:
    static Ptr<SpeedUpGimmick> create() { return make<SpeedUpGimmick>(); }
    SpeedUpGimmick() : SimpleItem(ItemKind::special, "item01.png") {}
};

}
