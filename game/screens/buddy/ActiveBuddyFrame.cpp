/*
 * Draws one place of the party and switches its look between locked, empty and taken. init builds
 * the parts, and selectBuddy and deselectBuddy fill and clear them; buddyNo decides which look the
 * other methods choose. The level parts and the button exist only in an open frame, so methods
 * that touch them either check isLocked or must be called on open frames only.
 */
#include "game/screens/buddy/ActiveBuddyFrame.h"

#include "game/server/BuddyMaster.h"
#include "game/stage/party/Buddy.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

namespace {

constexpr Point buttonAnchor{0.494, 0.506};

const char* emptyPicture(bool phase) { return phase ? "status_buddy_01.png" : "status_buddy_03.png"; }

}

bool ActiveBuddyFrame::init() {
    setAnchorPoint(center);
    statusBg = addSprite(this, isLocked ? "status_buddy_02.png" : "status_buddy_01.png", {0, 0});
    // The lock is fixed when the frame is made; a place that opens later needs a new frame.
    if (isLocked) initLocked();
    else initOpened();
    return true;
}

bool ActiveBuddyFrame::hasBuddy() const { return isValidBuddyNo(buddyNo); }

void ActiveBuddyFrame::initLocked() {
    addSprite(this, "ico_rock_02.png", {-1, 1});
    addSprite(this, "lv_rock_bg_01.png", {38, 14});
    addNumber(this, getUnlockLevel(slotIndex), {levelDigits, NumAlign::center}, {34, 13});
}

void ActiveBuddyFrame::initOpened() {
    setButton("btn_change_buddy_frame_01.png", {0, 0, 156, 156}, {3, -5});
    levelBg = addSprite(this, "lv_bg_s_01.png", {26, -33}, center, 10);
    levelNumber = addNumber(this, 0, {smallLevelDigits, NumAlign::center}, {37, -33}, 11);
    levelBg->setVisible(false);
    levelNumber->setVisible(false);
}

void ActiveBuddyFrame::setButton(const std::string& picture, const Rect& cell, Point place) {
    // The button gets no parent here. Its place is relative to the frame until the formation layer
    // moves it over and adds it to itself.
    frameButton = ZTSpriteCluster::create(picture, cell);
    frameButton->setAnchorPoint(buttonAnchor);
    frameButton->setPosition(place);
}

// For open frames only: a locked one has neither level parts nor a button. An earlier companion's
// figure and star icon are removed first, so the call also works on a taken place.
void ActiveBuddyFrame::selectBuddy(const UserBuddyData* buddy) {
    if (buddySprite) buddySprite->removeFromParent();
    if (rareIcon) rareIcon->removeFromParent();
    buddyNo = buddy->no;
    const Ptr<Buddy> figure = createBuddyEntity(buddy, {0, 0});
    // Raised just around addChild, so that the other children still follow the frame.
    noChildStatus = true;    // the companion keeps its own colours
    if (figure) addChild(figure);
    noChildStatus = false;
    buddySprite = figure;
    rareIcon = add(this, createBuddyRareIcon(BuddyRareFileType::small, buddy->rank), {-1, -62});
    levelBg->setVisible(true);
    levelNumber->setVisible(true);
    levelNumber->setNum(buddy->level);
    statusBg->setVisible(false);
    changeState();
}

void ActiveBuddyFrame::deselectBuddy(bool phase) {
    if (buddySprite) buddySprite->removeFromParent();
    if (rareIcon) rareIcon->removeFromParent();
    buddyNo = -1;
    // The level parts below are null in a locked frame.
    if (isLocked) return;
    levelBg->setVisible(false);
    levelNumber->setVisible(false);
    statusBg->setVisible(true);
    // Works only because buddyNo is already -1. It takes the current phase, so the place blinks in
    // step with the others at once.
    blink(phase);
    changeState();
}

void ActiveBuddyFrame::blink(bool phase) {
    if (!isLocked && !hasBuddy()) statusBg->setPicture(emptyPicture(phase));
}

void ActiveBuddyFrame::changeState() {
    // Needs the button, so it must not run on a locked frame.
    NodeUtil::setTextureRectForSelectStatus(frameButton,
                                            hasBuddy() ? SelectStatus::selected : SelectStatus::normal);
}

void ActiveBuddyFrame::light(bool on) {
    if (isLocked) return;
    if (on) framePushed();
    else changeState();
}

void ActiveBuddyFrame::framePushed() {
    // A taken place and an empty one show different pictures under the finger.
    NodeUtil::setTextureRectForSelectStatus(frameButton,
                                            hasBuddy() ? SelectStatus::disabled : SelectStatus::pressed);
}

void ActiveBuddyFrame::resetPushed() {
    // An empty place keeps its pressed look here; light(false) is what resets it.
    if (hasBuddy()) NodeUtil::setTextureRectForSelectStatus(frameButton, SelectStatus::selected);
}

}
