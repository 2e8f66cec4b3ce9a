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
    void addFlyingObj(const Ptr<Node>& item);    // makes it a child of the box
    Point getFramePos(int color) const;          // in the box's space; colours are 1 to 5
    Node* getAssignmentObj(int color) const;     // the pearl to light up; null for any other colour
    void arrivalCollectionItem(int color);

private:
    void hidden();

    KeyframePlayer parts{*this};
};

}
