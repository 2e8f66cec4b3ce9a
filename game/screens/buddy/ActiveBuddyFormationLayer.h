#pragma once

#include "game/screens/buddy/ActiveBuddyFrame.h"
#include "rules/Buddies.h"

namespace kirzo {

// Implemented by the screen that shows the party.
class ActiveBuddyFormationLayerDelegate {
public:
    virtual ~ActiveBuddyFormationLayerDelegate() = default;
    // Called just before a companion joins or leaves.
    virtual void selectActiveBuddy(ActiveBuddyFrame* frame, const UserBuddyData* buddy) = 0;
    virtual void deselectActiveBuddy(ActiveBuddyFrame* frame) = 0;
    virtual void tapActiveBuddyFrame(ActiveBuddyFrame* frame) {}
};

// The five places of the party. A companion dragged onto another place swaps with the one there; dragged out,
// it leaves the party. Changes are saved at once. The screen forwards its own touches to this layer.
class ActiveBuddyFormationLayer : public Layer {
public:
    static Ptr<ActiveBuddyFormationLayer> create(ActiveBuddyFormationLayerDelegate* delegate,
                                                 Node* dragIconParent) {
        return make<ActiveBuddyFormationLayer>(delegate, dragIconParent);
    }
    // The icon under the finger is added to `dragIconParent`.
    ActiveBuddyFormationLayer(ActiveBuddyFormationLayerDelegate* delegate, Node* dragIconParent)
        : delegate(delegate), dragIconParent(dragIconParent) {}
    bool init() override;

    void initActiveBuddy();    // shows the player's saved party
    void join(int slot, const Ptr<UserBuddyData>& buddy);
    void replace(int slot, const Ptr<UserBuddyData>& buddy);
    void defect(int slot);
    void removeBuddy(int buddyNo);

    virtual Point getBuddyPosition(int slot) const;
    ActiveBuddyFrame* getFrame(int slot) const { return frames[slot]; }
    ActiveBuddyFrame* getSelectedActiveBuddyFrame(Point finger) const;    // an unlocked one, or null
    ActiveBuddyFrame* getSelectedActiveBuddyFrameByBuddyNo(int buddyNo) const;
    void lightFrameAt(Point finger);    // shows where a dragged companion would land
    void lightNoFrame();
    int getSelectedBuddyCnt(int buddyNo) const;    // metal ones can fill several places

    // False for an empty place and for a second finger
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;    // nothing changes

protected:
    virtual Ptr<ActiveBuddyFrame> createFrame(int slot, bool locked);
    virtual Ptr<Node> createDraggedIcon(int buddyNo);
    virtual void tapFrame(ActiveBuddyFrame* frame);    // removes the companion

    WeakInterface<ActiveBuddyFormationLayerDelegate> delegate;

private:
    void draggedOut(ActiveBuddyFrame* frame);
    void exchange(ActiveBuddyFrame* a, ActiveBuddyFrame* b);
    void blinkBuddyBg();
    Ptr<ActiveBuddyFrame> letGo();    // resets the picked frame and returns it

    ActiveBuddyFrame* frames[partyPlaces] = {};
    WeakPtr<Node> dragIconParent, draggedIcon;
    WeakPtr<ActiveBuddyFrame> pickedFrame;
    bool blinkPhase = false;
};

}
