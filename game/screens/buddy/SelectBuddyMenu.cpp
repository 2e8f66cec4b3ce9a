/*
 * Lets the player drag companions from a grid into the party, and keeps the shown power in step.
 * The constructor builds the parts in a fixed order, as later ones need earlier ones. The screen
 * takes the touches for both widgets itself and hands each touch, from start to end, to either the
 * party or the grid. Both report back through delegate calls: the party has its companions marked
 * in the grid and counted in the power, and the grid asks what may be dragged, placed or opened.
 * The tutorial has a say in several of those answers.
 */
#include "game/screens/buddy/SelectBuddyMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/buddy/BuddyTutorial.h"
#include "game/screens/buddy/KirzoPowerInfo.h"
#include "game/screens/fusion/GouseiMenu.h"
#include "game/screens/gacha/GachaMarks.h"
#include "game/screens/gacha/OpenGacha.h"
#include "game/screens/home/HeaderLayer.h"
#include "game/screens/prepare/ShopMenu.h"
#include "game/server/User.h"
#include "game/stage/party/Player.h"
#include "game/ui/Add.h"
#include "game/ui/SceneOf.h"

namespace kirzo {

namespace {

constexpr Color4 floor{29, 15, 39, 255};
constexpr int gridDepth = 10, tutorialDepth = 20;
constexpr int touchPriority = -1;

}

Ptr<Scene> SelectBuddyMenu::scene() { return sceneOf<SelectBuddyMenu>(); }

SelectBuddyMenu::SelectBuddyMenu()
    : ZTRootLayer(true, menuMusic), listData(BuddyListData::create(false, false, true)) {
    const float top = float(winHeight);
    const User& user = *User::getInstance();
    if (BuddyTutorial::clearsParty()) {    // frees the companion that the lesson needs
        // Starts at slot 1, so whoever is in slot 0 keeps that place.
        for (int slot = 1; slot < partyPlaces; ++slot) User::getInstance()->unsetActiveBuddy(slot);
    }
    addBackground();
    addButtons();
    addGachaMarks();
    power = add(this, KirzoPowerInfo::create({552, top - 180}, {555, top - 249}), {}, lowerLeft);
    // Writes into power, so power has to exist by now.
    countHero();
    // grid is still null while the party is built, which is why selectActiveBuddy and
    // deselectActiveBuddy check it.
    party = add(this, ActiveBuddyFormationLayer::create(this, this), {}, lowerLeft);
    grid =
        add(this, BuddySelectListTable::create(listData, this, BuddySelectListTable::EmbeddedScene::buddies),
            {}, lowerLeft, gridDepth);
    // Waits for the grid, so that companions selected from here on can have their cells marked.
    initActiveBuddy();
    addLabel(this, t00142, 20, {319, top - 108}, upperCenter);
    header = add(this, HeaderLayer::create(HeadFrom::buddies), {}, lowerLeft);
    header->setNum(user.coin, user.gem);
    // Has to exist before touches are switched on, since onTouchBegan uses it without a null
    // check.
    tutorial = add(this, BuddyTutorial::create(this, grid, listData), {}, lowerLeft, tutorialDepth);
    setTouchEnabled(true);
}

void SelectBuddyMenu::addBackground() {
    const float top = float(winHeight);
    addChild(ColorLayer::create(floor, 640, top));
    addSprite(this, "img_buddy_bg_03.png", {320, top - 480});
    addSprite(this, "img_buddy_bg_01.png", {320, top - 87});
    addSprite(this, "img_buddy_bg_02.png", {320, 86});
}

void SelectBuddyMenu::addButtons() {
    buttons = {addButton(this, "btn_union_01.png", {511, 88}, {this, &SelectBuddyMenu::showGousei}),
               addButton(this, "btn_gacha_01.png", {291, 88}, {this, &SelectBuddyMenu::showGacha}),
               addButton(this, "btn_close_s_01.png", {86, 90}, {this, &SelectBuddyMenu::closeResult})};
}

void SelectBuddyMenu::addGachaMarks() {
    // No badge at all for 0 draws. A long number is shrunk to the room on the button.
    if (const int draws = User::getInstance()->countFreeDraws(); draws > 0)
        addNumber(this, draws, {.digits = badgeDigits, .badge = "trial"}, {364, 142})->fitInto(freeDrawsRoom);
    if (getGachaMark() == GachaMark::untried)
        addSprite(this, "ico_new_gacha_01.png", {353, 129}, center, 1)->runAction(pulse(0.5));
}

void SelectBuddyMenu::countHero() {
    const UserCharaData runner = User::getInstance()->getRunner();
    const Ptr<Player> player = Player::create({runner.kind, runner.type, runner.level});
    power->character = player;
    // The player is never added to the scene, so no parent node holds him. This member does.
    hero = player;
}

// Fills the party first and then resets the power, which depends on who is in it. Runs at the
// start and again after a sale.
void SelectBuddyMenu::initActiveBuddy() {
    party->initActiveBuddy();
    power->resetKirzoPower();
}

void SelectBuddyMenu::setButtonsEnabled(bool enabled) {
    for (ZTMenuItemSprite* button : buttons) button->setEnabled(enabled);
    header->setEnabled(enabled, enabled);
}

// ---- Ways out

void SelectBuddyMenu::closeResult() {
    playSoundEffect(buttonSound);
    BuddyTutorial::leave();
    Director::shared().replaceScene(ShopMenu::scene());
}

void SelectBuddyMenu::showGousei() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(GouseiMenu::scene());
}

void SelectBuddyMenu::showGacha() {
    playSoundEffect(buttonSound);
    BuddyTutorial::leave();
    openGacha(this);
}

// ---- Touches, which go to either the party or the grid

// The formation lesson covers the screen with a veil that blocks touches below it.
void SelectBuddyMenu::registerWithTouchDispatcher() {
    TouchDispatcher::shared().add(this, BuddyTutorial::isFormation() ? topPriority : touchPriority, true);
}

bool SelectBuddyMenu::onTouchBegan(Touch* touch, TouchEvent* event) {
    // Only the first finger counts, so a second one can't disturb a drag.
    if (touch->getId() > 0 || tutorial->takesAllTouches()) return false;
    if (!TouchDispatcher::shared().canPress(touch, this)) return false;
    isTouching = true;
    // The party is asked first, but not while the tutorial is open. The answer holds until the
    // touch ends, even if the finger crosses into the other area.
    partyHasTouch = !tutorial->isOpen() && party->onTouchBegan(touch, event);
    if (!partyHasTouch) grid->onTouchBegan(touch, event);
    // Claims the touch even if neither wanted it, so that onTouchEnded still runs and resets the
    // lights and the power.
    return true;
}

void SelectBuddyMenu::onTouchMoved(Touch* touch, TouchEvent* event) {
    if (!isTouching) return;
    if (partyHasTouch) party->onTouchMoved(touch, event);
    else grid->onTouchMoved(touch, event);
}

void SelectBuddyMenu::onTouchEnded(Touch* touch, TouchEvent* event) {
    // Clears the flag while reading it, so a touch is finished once. If onSuspend has cancelled
    // it, a late end or cancel stops here.
    if (!std::exchange(isTouching, false)) return;
    if (partyHasTouch) party->onTouchEnded(touch, event);
    else grid->onTouchEnded(touch, event);
    party->lightNoFrame();
    power->resetKirzoPower();
}

void SelectBuddyMenu::onTouchCancelled(Touch* touch, TouchEvent* event) {
    if (!std::exchange(isTouching, false)) return;
    if (partyHasTouch) party->onTouchCancelled(touch, event);
    else grid->onTouchCancelled(touch, event);
    party->lightNoFrame();
}

// There is no real touch here, so the party or the grid gets null in its onTouchCancelled.
void SelectBuddyMenu::onSuspend() { onTouchCancelled(nullptr, nullptr); }

// ---- The grid

bool SelectBuddyMenu::canDragged(BuddyTableCell* cell) {
    return tutorial->allowsDrag() && cell->getRestCount() > 0;
}

bool SelectBuddyMenu::touchEndSelectedBuddyCell(BuddyTableCell* cell, Point finger) {
    // The frame under the finger, or null if the drag ended elsewhere. The null check comes first
    // below because the tutorial is asked about the frame's slot.
    ActiveBuddyFrame* frame = party->getSelectedActiveBuddyFrame(finger);
    if (!frame || cell->getRestCount() == 0 || !tutorial->allowsPlace(frame->slotIndex)) return false;
    playSoundEffect(buttonSound);
    party->replace(frame->slotIndex, cell->buddyData);
    // Told only after the party has changed, and not for a refused drop.
    tutorial->placed();
    return true;
}

bool SelectBuddyMenu::tapBuddyCell(BuddyTableCell* cell) { return tutorial->allowsDetails(cell->listIndex); }

void SelectBuddyMenu::finishSellBuddy(int gold) {
    header->countUpGold(gold);
    // Fills the party again after the sale, which also brings the power up to date.
    initActiveBuddy();
}

void SelectBuddyMenu::pushBuddySellBtn(const UserBuddyData* buddy) {
    // Takes the companion out by number, so that one being sold no longer stands in the party or
    // counts in the power.
    party->removeBuddy(buddy->no);
    power->resetKirzoPower();
}

void SelectBuddyMenu::openBuddyDetailDialog(BuddyDetailDialog* dialog) { tutorial->explain(dialog); }
void SelectBuddyMenu::closeBuddyDetailDialog() { tutorial->showNextNews(); }
void SelectBuddyMenu::pushBuddyListSortButton() { tutorial->end(); }
void SelectBuddyMenu::closeBuddyListSortDialog() { tutorial->showNextNews(); }

// ---- The party

void SelectBuddyMenu::selectActiveBuddy(ActiveBuddyFrame* frame, const UserBuddyData* buddy) {
    if (BuddyTableCell* cell = grid ? grid->getBuddyTableCell(buddy->no) : nullptr) cell->selected();
    power->entryActiveBuddy(frame->slotIndex, buddy);
}

void SelectBuddyMenu::deselectActiveBuddy(ActiveBuddyFrame* frame) {
    // An empty frame has no companion whose cell or power could be cleared.
    if (!frame->hasBuddy()) return;
    if (BuddyTableCell* cell = grid ? grid->getBuddyTableCell(frame->buddyNo) : nullptr) cell->deselected();
    power->exitActiveBuddy(frame->slotIndex);
}

}
