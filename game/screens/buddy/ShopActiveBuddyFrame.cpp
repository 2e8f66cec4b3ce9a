/*
 * Gives each open place in the party a button whose picture and logo follow from the companion in
 * it: checkSelectBuddyTag decides the use and changeState shows it.
 */
#include "game/screens/buddy/ShopActiveBuddyFrame.h"

#include "game/server/BuddyMaster.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

namespace {

constexpr Rect buttonCell{0, 0, 132, 132};

const char* buttonPicture(BuddyFrameUse use) {
    switch (use) {
    case BuddyFrameUse::fuse: return "btn_change_buddy_01.png";
    case BuddyFrameUse::evolve: return "btn_change_buddy_02.png";
    default: return "btn_change_buddy_03.png";
    }
}

}

Ptr<ShopActiveBuddyFrame> ShopActiveBuddyFrame::create(int slot, bool locked) {
    const User& user = *User::getInstance();
    // For the first place the caller's value is ignored. It is locked only while the menu tutorial
    // is unfinished and the player has no companions.
    if (slot == 0) locked = !user.menuTutorialFlg && user.getBuddyCount() == 0;
    return make<ShopActiveBuddyFrame>(slot, locked);
}

void ShopActiveBuddyFrame::initOpened() {
    ActiveBuddyFrame::initOpened();
    // Logos are numbered from 1 and uses from 0, so use 0 (fuse) gets logo_change_buddy_01.png.
    for (int use = 0; use < uses; ++use)
        changeLogos[use] = addSprite(this, format("logo_change_buddy_0%d.png", use + 1), {2, 78});
    setButton("btn_change_buddy_03.png", buttonCell, {0, -2});
    if (slotIndex == 0 && User::getInstance()->menuTutorialStep == MenuTour::firstCompanion)
        frameButton->setVisible(false);
}

BuddyFrameUse ShopActiveBuddyFrame::checkSelectBuddyTag() const {
    if (!hasBuddy()) return isLocked ? BuddyFrameUse::locked : BuddyFrameUse::choose;
    if (!userBuddy) return BuddyFrameUse::nothing;
    // Asked before the level, so a companion who can evolve is offered that and not fusion.
    if (isEvolutionable(userBuddy)) return BuddyFrameUse::evolve;
    return userBuddy->level >= getBuddyMaxLevel(userBuddy) ? BuddyFrameUse::nothing : BuddyFrameUse::fuse;
}

void ShopActiveBuddyFrame::changeState() {
    // Leaves before the logos are touched, as only initOpened creates them.
    if (isLocked) return;
    const BuddyFrameUse use = checkSelectBuddyTag();
    // nothing is 3 and matches no index from 0 to 2, so it hides all the logos.
    for (int i = 0; i < uses; ++i) changeLogos[i]->setVisible(i == int(use));
    frameButton->initWithPicture(buttonPicture(use), buttonCell);
}

void ShopActiveBuddyFrame::selectBuddy(const UserBuddyData* buddy) {
    // Set before the base call, so that a changeState made in there would already judge the new
    // companion.
    userBuddy = User::getInstance()->getBuddy(buddy->no);
    ActiveBuddyFrame::selectBuddy(buddy);
}

void ShopActiveBuddyFrame::framePushed() {
    NodeUtil::setTextureRectForSelectStatus(frameButton, SelectStatus::pressed);
}

void ShopActiveBuddyFrame::resetPushed() {
    NodeUtil::setTextureRectForSelectStatus(frameButton, SelectStatus::normal);
}

}
