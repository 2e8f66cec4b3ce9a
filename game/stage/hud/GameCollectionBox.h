#pragma once

#include "game/stage/GameStartArgs.h"
#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// The five colours of pearls, lit where the player has one. A box opens for each pearl that is caught, takes
// it in and closes.
class GameCollectionBox : public ZTSpriteCluster {
public:
    static Ptr<GameCollectionBox> create(const CollectionItemNum (&targets)[5]);

    void show();
    void addFlyingObj(const Ptr<Node>& item);    // from now on it moves in the box's own space
    Point getFramePos(int color) const;          // in that space; colours are 1 to 5
    Node* getAssignmentObj(int color) const;     // the pearl that is lit there; null for another colour
    void arrivalCollectionItem(int color);

private:
    void hidden();

    KeyframePlayer parts{*this};
};

}
