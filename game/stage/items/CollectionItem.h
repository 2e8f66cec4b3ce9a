#pragma once

#include "game/stage/items/Treasure.h"

namespace kirzo {

class GameCollectionBox;

// A pearl for a quest. It flies into its frame in the collection box.
class CollectionItem : public Treasure {
public:
    static bool isColor(int color) { return color >= 1 && color <= 5; }
    static Ptr<CollectionItem> create(int color);
    void catchItem() override;
    void arrivalGuage() override;

private:
    WeakPtr<GameCollectionBox> box;
    int color = 0;
};

}
