#pragma once

#include "game/stage/items/ItemBase.h"

namespace kirzo {

class Enemy;

// Chooses what beaten enemies drop, and holds all items that can be picked up.
class ItemController : public ZTSpriteCluster {
public:
    static Ptr<ItemController> create() { return make<ItemController>(); }
    ItemController();

    ItemKind selectItem(int enemyType, int enemyNumber) const;
    ItemKind selectItem(const Enemy* enemy) const;
    ItemKind selectMokkaItem() const;    // what the mascot scatters; `special` is the treasure

    // Near a boss and in the last run, coins replace some kinds; `force` ignores the boss.
    Ptr<ItemBase> createItem(ItemKind kind, bool force = false) const;
    void addItemLayer(const Ptr<ItemBase>& item);    // lower ones in front
    void selectAndCreateItem(const Enemy* enemy, Point point);

    const std::vector<Ptr<Node>>& getItems() const { return itemLayer->getChildren(); }
    ZTSpriteCluster* getItemLayer() const { return itemLayer; }

    bool isMultiGold = false;    // coins split into two

private:
    ZTSpriteCluster* itemLayer;
};

}
