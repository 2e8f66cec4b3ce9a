/*
 * Shows the player's own party and passes touches on to the formation layer, which calls back when
 * a companion is placed, taken out or tapped. The constructor makes the leader, empties the locked
 * places and then fills the formation layer. Changes are noted in a flag, and the party's power is
 * worked out again once, when the finger lifts. When a run starts, the figures are taken out of
 * the layer one by one and become children of this party, while the rest of the layer fades.
 */
#include "game/screens/prepare/OwnParty.h"

#include "game/phone/Display.h"
#include "game/screens/buddy/KirzoPowerInfo.h"
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/screens/fusion/GouseiMenu.h"
#include "game/screens/prepare/ShopEffects.h"
#include "game/server/BuddyMaster.h"
#include "game/server/User.h"
#include "game/stage/party/Buddy.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr int belowButtons = -1;    // the priority of the party's touches
constexpr int unlockDepth = 20;
constexpr float stripFadeTime = 0.76f;    // seconds

}

OwnParty::OwnParty(Node* screen, const Callback& changeHero, const Callback& showRental) {
    Node* hero = addButton(this, "btn_change_chara_01.png", {320, 636 + lift()}, changeHero);
    fadeOutNodes = {hero->getParent(), addSprite(this, "logo_change_chara_01.png", {320, 716 + lift()})};
    createPlayer();
    // Done before the formation layer is filled, so that it starts without companions in places
    // that the player's level has not unlocked.
    emptyLockedSlots();

    formationLayer = add(this, ShopActiveBuddyFormationLayer::create(this, screen), {}, lowerLeft);
    formationLayer->initActiveBuddy();
    power->resetKirzoPower();
    // Without a hired team there is no such button, so clear() has to check the pointer.
    if (User::getInstance()->isRentalInUse)
        showRentalMenu =
            addButton(this, "btn_change_team_02.png", {552, 499 + lift()}, showRental)->getParent();
    setTouchEnabled(true);
}

void OwnParty::createPlayer() {
    const UserCharaData hero = User::getInstance()->getRunner();
    addLeader({hero.kind, hero.type, hero.level, false, true}, {320, 648 + lift()}, hero.level, 614 + lift());
}

void OwnParty::emptyLockedSlots() {
    User* user = User::getInstance();
    for (int slot = 0; slot < partyPlaces; ++slot) {
        if (user->level < getUnlockLevel(slot) && user->getActiveBuddyNo(slot) != -1)
            user->unsetActiveBuddy(slot);
    }
}

void OwnParty::playUnlockAnimation(int firstLevel) {
    // Starts at 1, so the first place plays no effect. With firstLevel 5 and the player at level
    // 7, the places that unlock at 5, 6 or 7 play it.
    for (int slot = 1; slot < partyPlaces; ++slot) {
        const int level = getUnlockLevel(slot);
        if (level >= firstLevel && level <= User::getInstance()->level)
            playSlotUnlock(this, formationLayer->getBuddyPosition(slot), unlockDepth);
    }
}

// ---- Touches

void OwnParty::registerWithTouchDispatcher() { TouchDispatcher::shared().add(this, belowButtons, true); }

bool OwnParty::onTouchBegan(Touch* touch, TouchEvent* event) {
    if (touch->getId() > 0) return false;
    if (!TouchDispatcher::shared().canPress(touch, this)) return false;
    formationLayer->onTouchBegan(touch, event);
    return true;
}

void OwnParty::onTouchMoved(Touch* touch, TouchEvent* event) { formationLayer->onTouchMoved(touch, event); }

void OwnParty::onTouchEnded(Touch* touch, TouchEvent* event) {
    formationLayer->onTouchEnded(touch, event);
    // One drag can report several changes. The flag turns them into a single refresh, and exchange
    // clears it for the next touch.
    if (std::exchange(isPartyChanged, false)) power->resetKirzoPower();
}

void OwnParty::onTouchCancelled(Touch* touch, TouchEvent* event) {
    formationLayer->onTouchCancelled(touch, event);
}

void OwnParty::selectActiveBuddy(ActiveBuddyFrame* frame, const UserBuddyData* buddy) {
    power->entryActiveBuddy(frame->slotIndex, buddy);
    isPartyChanged = true;
}

void OwnParty::deselectActiveBuddy(ActiveBuddyFrame* frame) {
    power->exitActiveBuddy(frame->slotIndex);
    isPartyChanged = true;
}

void OwnParty::tapActiveBuddyFrame(ActiveBuddyFrame* frame) {
    switch (dynamic_cast<ShopActiveBuddyFrame*>(frame)->checkSelectBuddyTag()) {
    case BuddyFrameUse::fuse:
    case BuddyFrameUse::evolve: return Director::shared().replaceScene(GouseiMenu::scene(frame->buddyNo));
    case BuddyFrameUse::choose: return Director::shared().replaceScene(SelectBuddyMenu::scene());
    default: return;
    }
}

// ---- The run starts

Node* OwnParty::takeBuddy(int slot) {
    // The Ptr keeps the figure alive between leaving the layer and joining this party. Cleanup is
    // off so that its running actions go on. An empty place gives null.
    const Ptr<Node> buddy = formationLayer->deliverBuddyEntity(slot);
    if (!buddy) return nullptr;
    buddy->removeFromParentAndCleanup(false);
    addChild(buddy);
    return buddy;
}

void OwnParty::clear() {
    formationLayer->startFadeOut(stripFadeTime);
    if (showRentalMenu) showRentalMenu->setVisible(false);
}

}
