#pragma once

#include "game/screens/buddy/ActiveBuddyFormationLayer.h"
#include "game/screens/buddy/ShopActiveBuddyFrame.h"

namespace kirzo {

// The party on the preparation screen, which decides what a tap does.
class ShopActiveBuddyFormationLayer : public ActiveBuddyFormationLayer {
public:
    static Ptr<ShopActiveBuddyFormationLayer> create(ActiveBuddyFormationLayerDelegate* delegate,
                                                     Node* dragIconParent) {
        return make<ShopActiveBuddyFormationLayer>(delegate, dragIconParent);
    }
    using ActiveBuddyFormationLayer::ActiveBuddyFormationLayer;

    static Point placeOf(int slot);
    Point getBuddyPosition(int slot) const override { return placeOf(slot); }
    void startFadeOut(float seconds);
    // For a caller that takes the companion out of its frame: moves it to its place in this layer. Null if
    // nobody is there.
    Buddy* deliverBuddyEntity(int slot) const;

protected:
    Ptr<ActiveBuddyFrame> createFrame(int slot, bool locked) override;
    Ptr<Node> createDraggedIcon(int buddyNo) override;
    void tapFrame(ActiveBuddyFrame* frame) override;
};

}
