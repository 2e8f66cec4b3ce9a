#pragma once

#include "game/screens/buddy/ShopActiveBuddyFormationLayer.h"
#include "game/screens/prepare/ShopParty.h"

namespace kirzo {

// The player's own party. Companions can be dragged to other places. Tapping one opens the fusion screen with
// it; tapping an empty place opens the companions' screen.
class OwnParty : public ShopParty, public ActiveBuddyFormationLayerDelegate {
public:
    // While a friend's team is hired, a button switches to it.
    static Ptr<OwnParty> create(Node* screen, const Callback& changeHero, const Callback& showRental) {
        return make<OwnParty>(screen, changeHero, showRental);
    }
    OwnParty(Node* screen, const Callback& changeHero, const Callback& showRental);
    void playUnlockAnimation(int firstLevel);    // for the places unlocked from this level on

    void registerWithTouchDispatcher() override;
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;

    void selectActiveBuddy(ActiveBuddyFrame* frame, const UserBuddyData* buddy) override;
    void deselectActiveBuddy(ActiveBuddyFrame* frame) override;
    void tapActiveBuddyFrame(ActiveBuddyFrame* frame) override;

protected:
    Node* takeBuddy(int slot) override;
    void clear() override;

private:
    void createPlayer();
    void emptyLockedSlots();

    ShopActiveBuddyFormationLayer* formationLayer;
    WeakPtr<Node> showRentalMenu;
    bool isPartyChanged = false;
};

}
