#pragma once

#include "game/stage/GameStartArgs.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// The box that shows which collection items the player has. It opens when one flies in, and closes again.
// Colours are 1 to 5.
class GameCollectionBox : public ZTSpriteCluster {
public:
    static Ptr<GameCollectionBox> create(const CollectionItemNum (&targets)[5]) {
        return make<GameCollectionBox>();
    }
    void show() {}
    void addFlyingObj(const Ptr<Node>& item) {
        addChild(item);
    }                                                    // from now on it moves in the box's own space
    Point getFramePos(int color) const { return {}; }    // there
    void arrivalCollectionItem(int color) {}
};

}
