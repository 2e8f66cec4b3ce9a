/*
 * Builds the desk and passes events between its header, slots, grid and buttons. The desk takes
 * the touches itself: at its start each one is given to either the slots or the grid, and its
 * moves and its end follow that choice. A cell dropped on a slot is offered to the slots through
 * the delegate methods, and the slots report back which cells to mark, what the fusion costs and
 * whether it may start. setLocked stops input during a fusion, while openShutter and closeShutter
 * run the doors behind it.
 */
#include "game/screens/fusion/FusionDesk.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/screens/gacha/GachaMarks.h"
#include "game/screens/home/HeaderLayer.h"
#include "game/server/User.h"
#include "game/ui/Add.h"

#include <algorithm>

namespace kirzo {

using namespace keyframes;

namespace {

constexpr Rect steps{0, 656, 640, 304};    // in the gate's picture; repeated on taller screens
constexpr int touchPriority = -1;
constexpr float smaller = 0.8f;
constexpr uint8_t paler = 204;
constexpr int longestLine = 7;    // digits that the longest strike-through covers

// clang-format off
// The shutter behind the fusion opens when a fusion begins and closes after its result.
// On the fusion screen at (0, winHeight), between wall and frame. The callback prepares the next fusion.
const Part fusionShutterParts[] = {
    {"right", "img_union_bg_03.png", "figure", 0, {0.5, 0.5}, {.at = {480, -480}, .scale = {-1, 1}}},
    {"left",  "img_union_bg_03.png", "figure", 0, {0.5, 0.5}, {.at = {160, -480}}},
};

// The moves are relative: each door slides about 182 points outward, the right one from x 480 to
// about 662. Closing goes the same way back, so it has to follow an opening.
const State fusionShutterOpens{.rate = 30, .rows = {
    {"right", keep, keep, keep, keep, "move d1 t15 165.3,0 t3 16.75,0"},
    {"left",  keep, keep, keep, keep, "move d1 t15 -165.3,0 t3 -16.75,0"},
}};

// The call waits 19 frames, the 15 and 4 of the moves together, so a change to them has to change
// it too.
const State fusionShutterCloses{.rate = 30, .rows = {
    {"right", keep, keep, keep, keep, "move t15 -163.7,0 t4 -18.3,0"},
    {"left",  keep, keep, keep, keep, "move t15 163.7,0 t4 18.3,0; then d19 call"},
}};
// clang-format on

}

// isSale is set before the body because addButtons reads it to pick a picture, and addSale creates
// its nodes only when it is true. The order of the calls is also the drawing order, with the
// header above the slots and the grid.
FusionDesk::FusionDesk(const Ways& ways, bool isTutorial)
    : buddyListData(BuddyListData::create(isTutorial, true, true)),
      isSale(!isTutorial && User::getInstance()->isSalesComposition == 1) {
    addBackground();
    addButtons(ways);
    materialSetArea = add(this, MaterialSetArea::create(this, isTutorial), {}, lowerLeft);
    buddyTable = add(
        this, BuddySelectListTable::create(buddyListData, this, BuddySelectListTable::EmbeddedScene::fusion),
        {}, lowerLeft);
    addChild(cost);
    addCost();
    headerLayer = add(this, HeaderLayer::create(HeadFrom::fusion), {}, lowerLeft);
    headerLayer->setNum(User::getInstance()->coin, User::getInstance()->getShownGem());
    if (isSale) addSale();
    if (isTutorial) headerLayer->setSales(false, false);    // they would stick out of the small screen
    else setTouchEnabled(true);
}

void FusionDesk::addBackground() {
    const float top = float(winHeight);
    addSprite(this, "img_union_bg_04.png", {320, top - 480});
    add(this, shutter, {0, top});
    shutterPlayer.build(fusionShutterParts);
    addSprite(this, "img_union_bg_02.png", {320, top - 480});
    // Fills what lies below the 960 points of the main picture. With a winHeight of 1300 the gap
    // is 340: one full strip of 304, then one cropped to 36. At 960 or less the loop doesn't run.
    for (float y = top - 960; y > 0; y -= steps.height)    // cropped to fit the tutorial's small screen
        addSprite(this, "img_union_bg_02.png", {0, y}, upperLeft)
            ->setTextureRect({steps.x, steps.y, steps.width, std::min(steps.height, y)});
    addSprite(this, "img_union_bg_01.png", {320, 138});
}

void FusionDesk::addButtons(const Ways& ways) {
    tutorialButton = addButton(this, "btn_tutorial_union_01.png", {558, 92}, ways.explain);
    fusionButton = addButton(this, isSale ? "btn_union_l_02.png" : "btn_union_l_01.png", {323, 90}, ways.fuse,
                             center, 0, 3);
    fusionButton->setEnabled(false);
    closeButton = addButton(this, "btn_close_s_01.png", {86, 90}, ways.close);
}

// ---- The price

void FusionDesk::addCost() {
    addSprite(cost, "ico_coin_03.png", {256, 70});
    costNumber = addNumber(cost, 0, {levelDigits}, {391.2f, 68.4f});
    costNumber->setScale(smaller);
}

void FusionDesk::addSale() {
    Sprite* icon = addSprite(cost, "ico_coin_05.png", {297.2f, 90.8f});
    originalCostNumber = addNumber(cost, 0, {smallPriceDigits}, {391.2f, 90.4f});
    for (Node* part : {static_cast<Node*>(icon), static_cast<Node*>(originalCostNumber)}) {
        part->setScale(smaller);
        part->tint()->setOpacity(paler);
    }
    correctionLine = addSprite(cost, "correction_line_union_01.png", {353, 92});
    addSprite(cost, "ico_sale_02.png", {450, 152})->runAction(pulse());
}

void FusionDesk::showOriginalCost(int cost) {
    // Without a sale the number and the line below were never created.
    if (!isSale) return;
    originalCostNumber->setNum(cost);
    // A price of 12500 has 5 digits and gets correction_line_union_05.png; above 7 digits the
    // longest line is used.
    const int digits = std::min(originalCostNumber->getKeta(cost), longestLine);
    correctionLine->setPicture(format("correction_line_union_%02d.png", digits));
}

// ---- A fusion

void FusionDesk::setLocked(bool locked) {
    // Ends a touch in progress first, as its later moves would otherwise still reach the slots or
    // the grid: only onTouchBegan looks at isLocked.
    if (locked) onTouchCancelled(nullptr, nullptr);
    isLocked = locked;
    headerLayer->setEnabled(!locked, !locked);
    buddyTable->setEnabled(!locked);
    closeButton->setEnabled(!locked);
    tutorialButton->setEnabled(!locked);
    fusionButton->setEnabled(false);    // until another result is expected
}

void FusionDesk::openShutter() {
    shutterPlayer.play(fusionShutterOpens);
    // The buttons are hidden through their parents. closeShutter only moves the doors and doesn't
    // show these parts again.
    for (Node* part : {tutorialButton->getParent(), fusionButton->getParent(), closeButton->getParent(),
                       cost.get(), static_cast<Node*>(materialSetArea), static_cast<Node*>(buddyTable)})
        part->setVisible(false);
}

void FusionDesk::closeShutter(const Callback& closed) { shutterPlayer.play(fusionShutterCloses, closed); }

// ---- Touches, which go to either a slot or the grid

void FusionDesk::registerWithTouchDispatcher() { TouchDispatcher::shared().add(this, touchPriority, true); }

bool FusionDesk::onTouchBegan(Touch* touch, TouchEvent* event) {
    // Only the first finger counts, so a second one can't change isSlotTouched in the middle of a
    // drag.
    if (isLocked || touch->getId() > 0) return false;
    if (!TouchDispatcher::shared().canPress(touch, this)) return false;
    isTouching = true;
    isSlotTouched = materialSetArea->touchBegan(touch->getLocation());
    if (!isSlotTouched) buddyTable->onTouchBegan(touch, event);
    return true;
}

void FusionDesk::onTouchMoved(Touch* touch, TouchEvent* event) {
    if (!isTouching) return;
    if (isSlotTouched) materialSetArea->touchMoved(touch->getLocation());
    else buddyTable->onTouchMoved(touch, event);
}

void FusionDesk::onTouchEnded(Touch* touch, TouchEvent* event) {
    // Reads and clears the flag in one step, so the end of a touch that setLocked has already
    // cancelled does nothing.
    if (!std::exchange(isTouching, false)) return;
    if (isSlotTouched) materialSetArea->touchEnded(touch->getLocation());
    else buddyTable->onTouchEnded(touch, event);
    // Also needed after a touch on the grid, since dragging a cell may have lit the base in the
    // slots. It comes last, when the drop has been handled.
    materialSetArea->touchCancelled();
}

void FusionDesk::onTouchCancelled(Touch* touch, TouchEvent* event) {
    if (!std::exchange(isTouching, false)) return;
    materialSetArea->touchCancelled();
    if (!isSlotTouched) buddyTable->onTouchCancelled(touch, event);
}

// ---- The grid

void FusionDesk::dragBuddyCell(BuddyTableCell* cell, Point finger) {
    if (!cell->isCheese()) materialSetArea->lightBase(finger);
}

// Returns true only if a slot has taken the companion. A drop outside the slots and one that
// select refuses both give false, without a sound.
bool FusionDesk::touchEndSelectedBuddyCell(BuddyTableCell* cell, Point finger) {
    const auto frame = materialSetArea->getFrameAt(finger);
    if (frame == MaterialSetArea::Frame::none) return false;
    if (!materialSetArea->select(frame == MaterialSetArea::Frame::materials, cell->buddyData)) return false;
    playSoundEffect(buttonSound);
    return true;
}

void FusionDesk::finishSellBuddy(int gold) { headerLayer->countUpGold(gold); }

// A companion that has become a favourite can't be a material any more.
void FusionDesk::pushFavoriteBtn(BuddyTableCell*) {
    // Goes through the whole list of favourites, not just the cell that was pressed, and empties
    // each material slot that holds one.
    const Array* favorites = User::getInstance()->getBuddyFavorites();
    for (int i = 0; i < favorites->count(); ++i)
        if (MaterialInfo* slot = materialSetArea->getSelectedMaterial(favorites->getInt(i)))
            materialSetArea->deselect(slot);
}

// ---- The slots

void FusionDesk::slotFilled(int buddyNo) {
    // The grid may have no cell for this number, and then there is nothing to mark.
    if (BuddyTableCell* cell = buddyTable->getBuddyTableCell(buddyNo)) cell->selected();
}

void FusionDesk::slotEmptied(int buddyNo) {
    if (BuddyTableCell* cell = buddyTable->getBuddyTableCell(buddyNo)) cell->deselected();
}

// The one place that can enable the fusion button; the constructor and setLocked only disable it.
// The cost is kept for getNeedCost.
void FusionDesk::afterAnticipation(const Anticipation& expected, bool enableFusion) {
    needCost = expected.needcost;
    costNumber->setNum(needCost);
    showOriginalCost(expected.originalCost);
    fusionButton->setEnabled(enableFusion);
}

void FusionDesk::alertEvolutionMode(const Ptr<UserBuddyData>& base) {
    if (base) buddyTable->reloadEvolutionGouseiMode(base);
    else buddyTable->reloadBasicMode();
}

}
