#pragma once

#include "game/stage/items/ItemBase.h"

namespace kirzo {

// Power-ups that work as soon as the leader has them.

// A second of each for a while.
class CloneItem : public ItemBase {
public:
    static Ptr<CloneItem> create();
    void catchItem() override;
};

// A party twice as large, which nothing hurts.
class SmallItem : public ItemBase {
public:
    static Ptr<SmallItem> create();
    void catchItem() override;
};

// Only a sound.
class SpeedUpGimmick : public ItemBase {
public:
    static Ptr<SpeedUpGimmick> create();
    void catchItem() override;
};

}
