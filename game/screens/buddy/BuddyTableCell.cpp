/*
 * Draws one cell of the companion grid and tracks how many of its stack are still untaken. The
 * constructor hangs the picture and marks on `parts`, a node under the button, so that they sink
 * together when it is pressed. Taking, putting back and pressing then go through refresh(), which
 * derives the look from restCount and count. Dragging just fades the picture, until the next
 * refresh() sets its opacity again.
 */
#include "game/screens/buddy/BuddyTableCell.h"

#include "game/screens/buddy/BuddyListData.h"
#include "game/server/BuddyMaster.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

namespace {

constexpr float pushDepth = 4;
constexpr uint8_t takenOpacity = 128, draggedOpacity = 127, shadeOpacity = 153;

UnionMateriaType kindOf(int no) {
    if (BuddyListData::isGoldCheese(no)) return UnionMateriaType::goldCheese;
    if (BuddyListData::isSilverCheese(no)) return UnionMateriaType::silverCheese;
    return getSubBuddyKeyByNo(no) ? UnionMateriaType::metal : UnionMateriaType::buddy;
}

// A word that swells and shines once a second.
void addFlashingSign(Node* parent, const char* name, Point place) {
    // Both sequences last 9/30 + 10/30 + 11/30 = 1 second, so the sign and its light stay in step.
    // A new duration in one needs the same total in the other.
    const Action swell = sequence(scaleTo(0.3, 1.2), scaleTo(1 / 3.0, 1), delay(11 / 30.0));
    const Action shine = sequence(fadeTo(0.3, 255), fadeTo(1 / 3.0, 0), delay(11 / 30.0));
    addSprite(parent, format("logo_%s_01.png", name), place, center, 10)->runAction(forever(swell));
    Sprite* light = addSprite(parent, format("logo_%s_02.png", name), place, center, 10);
    light->setOpacity(0);
    light->runAction(forever(group(swell, shine)));
}

}

// Gold uses picture 2 and everything else picture 1, so a small gold one is img_cheese_m_02.png.
Ptr<Sprite> createCheeseSprite(int no, bool large) {
    return Sprite::createOrEmpty(
        format("img_cheese%s_0%d.png", large ? "" : "_m", BuddyListData::isGoldCheese(no) ? 2 : 1));
}

BuddyTableCell::BuddyTableCell(const Ptr<UserBuddyData>& buddy, const Look& look)
    : buddyData(buddy), materiaType(kindOf(buddy->no)), count(look.count), restCount(look.count) {
    button = addSprite(this, look.isTaken ? "btn_select_pet_s_02.png" : "btn_select_pet_s_01.png", {});
    button->setTextureRect({0, 0, size.width, size.height});
    button->addChild(parts);
    addPicture();
    addMarks(look);
    if (look.isNew) addSprite(parts, "ico_new_01.png", {115, 141}, center, 20);
    if (look.isTaken) addSprite(parts, "ico_select_01.png", {98, 141}, center, 10);
    addEvolutionMarks(look);
}

bool BuddyTableCell::isCheese() const { return BuddyListData::checkCheeseNo(buddyData->no); }

void BuddyTableCell::addPicture() {
    icon = add(parts,
               isCheese() ? createCheeseSprite(buddyData->no, true)
                          : createBuddyIcon(BuddyFileType::small, buddyData),
               {74, 82});
}

void BuddyTableCell::addMarks(const Look& look) {
    // Cheese and metal show how many are left instead of level, rarity and heart. A plain
    // companion has no countBadge, so refresh() has to check for null.
    if (materiaType != UnionMateriaType::buddy) {
        countBadge = addNumber(parts, count, {.digits = badgeDigits, .badge = "item"}, {124, 132}, 10);
        return;
    }
    addSprite(parts, "lv_bg_s_01.png", {94, 50});
    addNumber(parts, buddyData->level, {smallLevelDigits, NumAlign::center}, {104, 49});
    add(parts, createBuddyRareIcon(BuddyRareFileType::small, buddyData->rank), {75, 20}, center, 10);
    if (look.isFavorite) addSprite(parts, "ico_heart_01.png", {40, 50});
}

// With a base set, a cell that can't help it is shaded and locked against dragging, cheese and
// metal included. A cell with the base's own number is spared.
void BuddyTableCell::addEvolutionMarks(const Look& look) {
    const UserBuddyData* base = look.evolutionBase;
    if (base && base->no == buddyData->no) base = nullptr;    // it isn't its own material
    const bool isBuddy = materiaType == UnionMateriaType::buddy,
               canEvolve = isBuddy && isEvolutionable(buddyData);
    const bool canHelp = base && isBuddy && canUseBuddyToEvelution(base, buddyData);
    // A single sign sits at height 121. If both apply, they make room for each other at 109 and
    // 141.
    if (canHelp) addFlashingSign(parts, "material", {76, canEvolve ? 109.0f : 121.0f});
    if (canEvolve) addFlashingSign(parts, "evolution", {76, canHelp ? 141.0f : 121.0f});
    if (!base || canHelp) return;
    dragLocked = true;
    const char* shade = look.isTaken ? "dark_list_buddy_02.png" : "dark_list_buddy_01.png";
    addSprite(parts, shade, {77, 79}, center, 9)->setOpacity(shadeOpacity);
}

void BuddyTableCell::refresh(bool isPushed) {
    // One taken is enough to count as selected: with 2 left of a stack of 3, the check mark shows
    // and the picture is faded, while the badge says 2.
    const bool isSelected = restCount < count;
    parts->setPositionY(isPushed ? -pushDepth : 0);
    NodeUtil::setTextureRectForSelectStatus(button, isPushed     ? isSelected ? SelectStatus::disabled
                                                                              : SelectStatus::pressed
                                                    : isSelected ? SelectStatus::selected
                                                                 : SelectStatus::normal);
    if (isSelected && !checkBox)
        checkBox = addSprite(parts, "ico_check_box_on_01.png", {-14, 168}, upperLeft, 10);
    if (checkBox) checkBox->setVisible(isSelected);
    if (icon) icon->setOpacity(isSelected ? takenOpacity : 255);
    if (countBadge) countBadge->setNum(restCount);
}

void BuddyTableCell::selected() {
    // Taking from an empty stack changes nothing, and deselected() stops at count, so restCount
    // stays between 0 and count.
    if (restCount > 0) --restCount;
    refresh(false);
}

void BuddyTableCell::deselected() {
    if (restCount < count) ++restCount;
    refresh(false);
}

void BuddyTableCell::pushed() { refresh(true); }
void BuddyTableCell::canselPushed() { refresh(false); }

void BuddyTableCell::beginDragged() {
    if (icon) icon->setOpacity(draggedOpacity);
}

bool BuddyTableCell::contains(Point finger) const { return NodeUtil::getNodeRect(button).contains(finger); }

}
