#pragma once

#include "game/stage/items/Treasure.h"

namespace kirzo {

class GameCollectionBox;

// A pearl for a quest. It flies into its frame in the collection box.
class CollectionItem : public Treasure {
public:
    static Ptr<CollectionItem> create(int color);    // 1 to 5
    void catchItem() override;
    void arrivalGuage() override;

private:
    WeakPtr<GameCollectionBox> box;
    int color = 0;
};

}
