/*
 * Shows the places of the party and turns touches into changes of it. Every change runs through
 * join and defect, which tell the delegate, then redraw the frame, then update User, so the three
 * stay in step. A touch picks a frame in onTouchBegan, gets an icon under the finger at the first
 * move, and is settled in onTouchEnded as a tap, a swap or a departure. letGo clears what a touch
 * leaves behind and runs at its start and at its end.
 */
#include "game/screens/buddy/ActiveBuddyFormationLayer.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/server/BuddyMaster.h"
#include "game/server/User.h"
#include "game/stage/party/Buddy.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr const char *moveSound = buttonSound, *leaveSound = cancelSound;
constexpr float blinkTime = 0.6f;    // seconds
// Buttons lie behind the locked frames at 0 and the open ones at 2; the dragged icon lies above
// them all.
constexpr int buttonDepth = -5, openDepth = 2, draggedDepth = 1000;
constexpr uint8_t leftBehindOpacity = 127;    // for a companion while its icon is dragged

}

bool ActiveBuddyFormationLayer::init() {
    Layer::init();
    for (int slot = 0; slot < partyPlaces; ++slot) {
        auto frame = createFrame(slot, User::getInstance()->level < getUnlockLevel(slot));
        frames[slot] = add(this, frame, getBuddyPosition(slot), center, frame->isLocked ? 0 : openDepth);
        if (ZTSpriteCluster* button = frame->getFrameButton()) {
            // The button becomes a child of this layer, not of its frame, so its place has to be
            // converted: a button at (3, -5) in a frame at (226, 744) goes to (229, 739).
            button->setPosition(button->getPosition() + frame->getPosition());
            addChild(button, buttonDepth);
        }
    }
    schedule({this, &ActiveBuddyFormationLayer::blinkBuddyBg}, blinkTime);
    return true;
}

Point ActiveBuddyFormationLayer::getBuddyPosition(int slot) const {
    constexpr Point places[partyPlaces] = {{226, -216}, {414, -216}, {132, -372}, {508, -372}, {320, -372}};
    // The heights count down from the top of the window: with a winHeight of 960, slot 0 stands at
    // (226, 744). A slot out of range gives the origin.
    return slot >= 0 && slot < partyPlaces ? places[slot] + Point{0, float(winHeight)} : Point{};
}

Ptr<ActiveBuddyFrame> ActiveBuddyFormationLayer::createFrame(int slot, bool locked) {
    return ActiveBuddyFrame::create(slot, locked);
}

Ptr<Node> ActiveBuddyFormationLayer::createDraggedIcon(int buddyNo) {
    const Ptr<UserBuddyData> buddy = User::getInstance()->getBuddy(buddyNo);
    return buddy ? createBuddyIcon(BuddyFileType::medium, buddy) : nullptr;
}

void ActiveBuddyFormationLayer::blinkBuddyBg() {
    // One phase for all frames, so that the empty places blink together.
    blinkPhase = !blinkPhase;
    for (ActiveBuddyFrame* frame : frames) frame->blink(blinkPhase);
}

// ---- Who comes and goes

void ActiveBuddyFormationLayer::initActiveBuddy() {
    for (int slot = 0; slot < partyPlaces; ++slot) {
        // Empty slots pass through defect too, so the delegate hears of each of them, and a frame
        // that showed somebody before is cleared.
        if (const Ptr<UserBuddyData> buddy = User::getInstance()->getActiveBuddy(slot)) join(slot, buddy);
        else defect(slot);
    }
}

void ActiveBuddyFormationLayer::join(int slot, const Ptr<UserBuddyData>& buddy) {
    ActiveBuddyFrame* frame = frames[slot];
    // Nothing happens for a null companion or a locked place; exchange relies on the former.
    if (!buddy || frame->isLocked) return;
    // The delegate is held only weakly: if the screen is gone, the change still goes on without
    // it.
    if (auto screen = delegate.hold()) screen->selectActiveBuddy(frame, buddy);
    frame->selectBuddy(buddy);
    User::getInstance()->setActiveBuddy(slot, buddy->no);
}

void ActiveBuddyFormationLayer::replace(int slot, const Ptr<UserBuddyData>& buddy) {
    // Without this the delegate would never hear that the former companion left, since join
    // doesn't report it. With a null companion the place just becomes empty.
    if (frames[slot]->hasBuddy()) defect(slot);
    join(slot, buddy);
}

void ActiveBuddyFormationLayer::defect(int slot) {
    // Must come before deselectBuddy, which sets the frame's buddyNo to -1; until then the
    // delegate can read who is leaving.
    if (auto screen = delegate.hold()) screen->deselectActiveBuddy(frames[slot]);
    frames[slot]->deselectBuddy(blinkPhase);
    User::getInstance()->unsetActiveBuddy(slot);
}

void ActiveBuddyFormationLayer::removeBuddy(int buddyNo) {
    // Frees only the first place with this number, even if the same number fills several.
    if (ActiveBuddyFrame* frame = getSelectedActiveBuddyFrameByBuddyNo(buddyNo)) defect(frame->slotIndex);
}

void ActiveBuddyFormationLayer::exchange(ActiveBuddyFrame* a, ActiveBuddyFrame* b) {
    playSoundEffect(moveSound);
    // Both are looked up before anybody leaves, because defect wipes the numbers in the frames.
    const Ptr<UserBuddyData> fromA = User::getInstance()->getBuddy(a->buddyNo),
                             fromB = User::getInstance()->getBuddy(b->buddyNo);
    // Both leave before either joins, so neither stands in two places in between. If b is empty,
    // fromB is null and the last join does nothing: the swap becomes a simple move.
    if (fromA) defect(a->slotIndex);
    if (fromB) defect(b->slotIndex);
    join(b->slotIndex, fromA);
    join(a->slotIndex, fromB);
}

void ActiveBuddyFormationLayer::draggedOut(ActiveBuddyFrame* frame) {
    playSoundEffect(leaveSound);
    defect(frame->slotIndex);
}

void ActiveBuddyFormationLayer::tapFrame(ActiveBuddyFrame* frame) {
    if (frame->hasBuddy()) draggedOut(frame);
}

// ---- Who stands where

ActiveBuddyFrame* ActiveBuddyFormationLayer::getSelectedActiveBuddyFrame(Point point) const {
    for (ActiveBuddyFrame* frame : frames) {
        // Locked frames have no button and so can't be hit.
        if (frame->getFrameButton() && NodeUtil::getNodeRect(frame->getFrameButton()).contains(point))
            return frame;
    }
    return nullptr;
}

ActiveBuddyFrame* ActiveBuddyFormationLayer::getSelectedActiveBuddyFrameByBuddyNo(int buddyNo) const {
    // Empty and locked frames carry -1, so a search for -1 finds the first of those.
    const auto found = std::ranges::find(frames, buddyNo, &ActiveBuddyFrame::buddyNo);
    return found == std::end(frames) ? nullptr : *found;
}

void ActiveBuddyFormationLayer::lightFrameAt(Point finger) {
    const ActiveBuddyFrame* target = getSelectedActiveBuddyFrame(finger);
    // With no frame under the finger the target is null, and every frame goes back to its usual
    // look.
    for (ActiveBuddyFrame* frame : frames) frame->light(frame == target);
}

void ActiveBuddyFormationLayer::lightNoFrame() {
    for (ActiveBuddyFrame* frame : frames) frame->light(false);
}

int ActiveBuddyFormationLayer::getSelectedBuddyCnt(int buddyNo) const {
    return int(std::ranges::count(frames, buddyNo, &ActiveBuddyFrame::buddyNo));
}

// ---- Touches

bool ActiveBuddyFormationLayer::onTouchBegan(Touch* touch, TouchEvent* event) {
    if (touch->getId() > 0) return false;
    // Clears a drag whose end never arrived, so that no icon is left on the screen.
    letGo();
    pickedFrame = getSelectedActiveBuddyFrame(touch->getLocation());
    // An empty place stays in pickedFrame although the answer is false. If the touch is still
    // forwarded, its end reaches tapFrame, which a subclass can use.
    if (!pickedFrame || !pickedFrame->hasBuddy()) return false;
    pickedFrame->framePushed();
    return true;
}

void ActiveBuddyFormationLayer::onTouchMoved(Touch* touch, TouchEvent* event) {
    if (!pickedFrame || !pickedFrame->hasBuddy()) return;
    // The icon's coordinates are those of its parent, so the finger has to be converted for
    // whichever parent is used.
    Node* parent = dragIconParent ? dragIconParent.get() : getParent();
    const Point finger = parent->convertToNodeSpace(touch->getLocation());
    // The icon is made at the first move only; later moves just shift it, and a plain tap shows
    // none.
    if (draggedIcon) return draggedIcon->setPosition(finger);
    draggedIcon = add(parent, createDraggedIcon(pickedFrame->buddyNo), finger, center, draggedDepth);
    if (Buddy* buddy = pickedFrame->getBuddySprite()) buddy->setOpacity(leftBehindOpacity);
}

Ptr<ActiveBuddyFrame> ActiveBuddyFormationLayer::letGo() {
    // Emptied at once, so a second call returns null, while the returned pointer keeps the frame
    // alive for the caller.
    Ptr<ActiveBuddyFrame> frame = std::exchange(pickedFrame, nullptr).get();
    if (draggedIcon) draggedIcon->removeFromParent();
    if (!frame) return nullptr;
    if (Buddy* buddy = frame->getBuddySprite()) buddy->setOpacity(255);
    frame->resetPushed();
    return frame;
}

void ActiveBuddyFormationLayer::onTouchEnded(Touch* touch, TouchEvent* event) {
    // Without a touch there is no place to drop on, so it counts as cancelled.
    if (!touch) return onTouchCancelled(touch, event);
    // The looks are reset before the party changes, since the companion's figure may be gone
    // afterwards.
    const Ptr<ActiveBuddyFrame> picked = letGo();
    if (!picked) return;
    ActiveBuddyFrame* target = getSelectedActiveBuddyFrame(touch->getLocation());
    if (target == picked.get()) return tapFrame(picked);
    if (!picked->hasBuddy()) return;
    // A drop on a locked place also lands in the second branch, because such a frame is never
    // found as a target: the companion leaves the party.
    if (target) exchange(picked, target);
    else draggedOut(picked);
}

void ActiveBuddyFormationLayer::onTouchCancelled(Touch* touch, TouchEvent* event) { letGo(); }

}
