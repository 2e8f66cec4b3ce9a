/*
 * Draws one filled slot from a row of measurements, one row for the base and one for a material.
 * The constructor lays down the frame, then the icon and, unless the slot holds cheese, the level
 * and stars above them. After that only the frame's press state and the icon's opacity change,
 * while a finger presses or drags the slot.
 */
#include "game/screens/fusion/MaterialInfo.h"

#include "game/screens/buddy/BuddyListData.h"
#include "game/screens/buddy/BuddyTableCell.h"
#include "game/screens/gacha/GachaMarks.h"
#include "game/server/BuddyMaster.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

namespace {

constexpr float materialScale = 0.74f;
constexpr uint8_t draggedOpacity = 127;

// clang-format off
// For the base, and for a material
constexpr struct {
    const char* frame;
    Size cell;
    float scale;
    Point icon, levelPlate, level, stars;
    BuddyFileType file;
} looks[] = {
    {"select_pet_l_01.png", {166, 210}, 1,
     {-3, 3}, {27, -45}, {38, -45}, {-4, -71}, BuddyFileType::mediumFace},
    {"select_pet_s_01.png", {154, 158}, materialScale,
     {0, 2}, {17.6f, -18}, {28.6f, -18}, {0.6f, -46}, BuddyFileType::small},
};
// clang-format on

}

MaterialInfo::MaterialInfo(const Ptr<UserBuddyData>& buddy, bool isMaterial)
    : buddyData(buddy), isMaterial(isMaterial) {
    // The flag is the index: false reads row 0, the base's, and true row 1, the material's, so the
    // rows must keep their order.
    const auto& look = looks[isMaterial];
    frameSprite = addSprite(this, look.frame, {});
    frameSprite->setScale(look.scale);
    frameSprite->setTextureRect({0, 0, look.cell.width, look.cell.height});
    iconSprite =
        add(this, isCheese() ? createCheeseSprite(buddy->no, true) : createBuddyIcon(look.file, buddy),
            look.icon);
    // The icon can be null, so setDragged tests it again; the frame is used without a test.
    if (iconSprite) iconSprite->setScale(look.scale);
    if (!isCheese()) addMarks();
}

void MaterialInfo::addMarks() {
    const auto& look = looks[isMaterial];
    addSprite(this, "lv_bg_s_01.png", look.levelPlate);
    addNumber(this, buddyData->level, {smallLevelDigits, NumAlign::center}, look.level);
    Sprite* stars = add(this, createBuddyRareIcon(BuddyRareFileType::small, buddyData->rank), look.stars);
    if (stars && isMaterial && buddyData->rank != 1)
        stars->runAction(pulse());    // warns that a rare companion would be used up
}

bool MaterialInfo::isCheese() const { return BuddyListData::checkCheeseNo(buddyData->no); }

// Touches are tested against the frame, so a slot without an icon can still be taken.
bool MaterialInfo::isTouched(Point finger) const {
    return NodeUtil::getNodeRect(frameSprite).contains(finger);
}

void MaterialInfo::setPressed(bool pressed) {
    NodeUtil::setTextureRectForSelectStatus(frameSprite,
                                            pressed ? SelectStatus::pressed : SelectStatus::normal);
}

void MaterialInfo::setDragged(bool dragged) {
    if (iconSprite) iconSprite->setOpacity(dragged ? draggedOpacity : 255);
}

}
