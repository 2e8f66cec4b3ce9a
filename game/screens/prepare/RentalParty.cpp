/*
 * Shows the hired team: a panel with the friend's photo and two buttons, the friend's hero, and a
 * figure or an empty plate in each place. The constructor reads the user's rental data and enters
 * the figures into the power display one by one, so the power is reset after the last. When the
 * run starts, the figures are handed over through weak pointers, as the child list owns them, and
 * the panel is hidden.
 */
#include "game/screens/prepare/RentalParty.h"

#include "game/phone/Display.h"
#include "game/screens/buddy/FriendBuddyRentalMenu.h"
#include "game/screens/buddy/KirzoPowerInfo.h"
#include "game/screens/buddy/ShopActiveBuddyFormationLayer.h"
#include "game/screens/buddy/TeamParts.h"
#include "game/server/User.h"
#include "game/stage/party/Buddy.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr int plateDepth = 1;

}

RentalParty::RentalParty(const Callback& showOwn) {
    createRentalLayer(showOwn);
    const UserCharaData& hero = User::getInstance()->rentalTeam.chara;
    addLeader({hero.kind, hero.type, hero.level, false, false}, {320, 614 + lift()}, hero.level,
              592 + lift());
    for (int slot = 0; slot < partyPlaces; ++slot) createRentalBuddy(slot);
    power->resetKirzoPower();
}

void RentalParty::createRentalLayer(const Callback& showOwn) {
    panel = add(this, Node::create(), {0, lift()}, center, -1);
    addSprite(panel, "bg_shop_hire_03.png", {320, 291});
    addSprite(panel, "bg_shop_hire_02.png", {576, 499})->setScaleY(95.5f);
    addSprite(panel, "bg_shop_hire_02.png", {64, 499})->setScaleY(95.5f);
    addSprite(panel, "bg_shop_hire_01.png", {320, 720});
    addSprite(panel, "logo_shop_hire_01.png", {499, 729});
    // There may be no owner record, so the photo's address is read only after a check.
    const RankingCellData* owner = User::getInstance()->rentalBuddy;
    addFramedFace(panel, createFriendPhoto(owner ? owner->photoURL : ""), {165, 659}, 1);
    addButton(panel, "btn_change_hire_01.png", {549, 500}, {this, &RentalParty::pushRentalDetail});
    addButton(panel, "btn_change_team_01.png", {86, 499}, showOwn);
}

void RentalParty::createRentalBuddy(int slot) {
    const Point place = ShopActiveBuddyFormationLayer::placeOf(slot);
    const UserBuddyData* buddy = User::getInstance()->getRentalBuddy(slot);
    const Ptr<Buddy> figure = buddy ? createBuddyEntity(buddy, place) : nullptr;
    // Taken when the place is empty and also when no figure could be made. The place then adds no
    // power, and its pointer stays null for takeBuddy.
    if (!figure) {
        fadeOutNodes.push_back(addSprite(this, "status_buddy_01.png", place));
        return;
    }
    addChild(figure);
    buddies[slot] = figure;
    power->entryActiveBuddy(slot, buddy);
    for (Node* plate : addBuddyPlates(this, buddy, place, plateDepth)) fadeOutNodes.push_back(plate);
}

void RentalParty::pushRentalDetail() {
    if (!User::getInstance()->isRentalInUse) return;
    Director::shared().replaceScene(FriendBuddyRentalMenu::scene(MenuFrom::preparation));
}

}
