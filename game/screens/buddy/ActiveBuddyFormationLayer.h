#pragma once

#include "game/screens/buddy/ActiveBuddyFrame.h"
#include "rules/Limits.h"

namespace kirzo {

// Who has the strip on his screen.
class ActiveBuddyFormationLayerDelegate {
public:
    virtual ~ActiveBuddyFormationLayerDelegate() = default;
    virtual void selectActiveBuddy(ActiveBuddyFrame* frame, const UserBuddyData* buddy) = 0;    // he comes
    virtual void deselectActiveBuddy(ActiveBuddyFrame* frame) = 0;    // he is about to go
    virtual void tapActiveBuddyFrame(ActiveBuddyFrame* frame) {}
};

// The five places of the party. Companions change places under the finger; dragged out, they leave. Every change is the
// player's at once. The screen passes its own touches on.
class ActiveBuddyFormationLayer : public Layer {
public:
    static Ptr<ActiveBuddyFormationLayer> create(ActiveBuddyFormationLayerDelegate* delegate,
                                                 Node* dragIconParent) {
        return make<ActiveBuddyFormationLayer>(delegate, dragIconParent);
    }
    // The icon under the finger goes onto `dragIconParent`.
    ActiveBuddyFormationLayer(ActiveBuddyFormationLayerDelegate* delegate, Node* dragIconParent)
        : delegate(delegate), dragIconParent(dragIconParent) {}
    bool init() override;

    void initActiveBuddy();    // as the player has it
    void join(int slot, const Ptr<UserBuddyData>& buddy);
    void replace(int slot, const Ptr<UserBuddyData>& buddy);
    void defect(int slot);
    void removeBuddy(int buddyNo);

    virtual Point getBuddyPosition(int slot) const;
    ActiveBuddyFrame* getFrame(int slot) const { return frames[slot]; }
    ActiveBuddyFrame* getSelectedActiveBuddyFrame(Point finger) const;    // an open one, or null
    ActiveBuddyFrame* getSelectedActiveBuddyFrameByBuddyNo(int buddyNo) const;
    void lightFrameAt(Point finger);    // who holds a companion sees where it can go
    void lightNoFrame();
    int getSelectedBuddyCnt(int buddyNo) const;    // metal ones may stand in several places

    // False for a place without anybody, and for a second finger
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;    // everybody stays

protected:
    virtual Ptr<ActiveBuddyFrame> createFrame(int slot, bool locked);
    virtual Ptr<Node> createDraggedIcon(int buddyNo);
    virtual void tapFrame(ActiveBuddyFrame* frame);    // he leaves

    WeakInterface<ActiveBuddyFormationLayerDelegate> delegate;

private:
    void draggedOut(ActiveBuddyFrame* frame);
    void exchange(ActiveBuddyFrame* a, ActiveBuddyFrame* b);
    void blinkBuddyBg();
    Ptr<ActiveBuddyFrame> letGo();    // the frame under the finger, which looks as before

    ActiveBuddyFrame* frames[partyPlaces] = {};
    WeakPtr<Node> dragIconParent, draggedIcon;
    WeakPtr<ActiveBuddyFrame> pickedFrame;
    bool blinkPhase = false;
};

}
