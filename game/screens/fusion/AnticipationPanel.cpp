/*
 * Shows the base companion's attack and experience, and beside them a preview of what the fusion
 * would give. Nodes added to the panel itself follow the base, while those under sheet and values,
 * together with the glow, are switched on and off as one with the preview. The two experience bars
 * start at the same spot, and the current one is added later, so the gain shows as the part of the
 * expected bar that sticks out. showBaseBuddyParam stores the base that showAnticipation later
 * compares levels with, so a new base has to be set first.
 */
#include "game/screens/fusion/AnticipationPanel.h"

#include "game/server/BuddyMaster.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr int barHeight = 24, pointsOfPercent = 2;
constexpr uint8_t glowOpacity = 153;

// The bar is cropped, not scaled, at 2 points a percent: 35 percent shows the left 70 points of
// the picture.
void showExpPb(Sprite* bar, int percent) {
    bar->setTextureRect({0, 0, float(percent * pointsOfPercent), barHeight});
}

}

// Everything is placed from the top of the screen.
AnticipationPanel::AnticipationPanel() {
    addSheet();
    baseFrame = addSprite(this, "frame_base_bg_01.png", {255, -205});
    addValues();
    // Both calls touch nodes that addSheet and addValues create, so they come after them.
    showBaseBuddyParam(nullptr);
    hideAnticipation();
}

void AnticipationPanel::addSheet() {
    addSprite(this, "img_anticipation_01.png", {544, -230});
    glow = addSprite(this, "anticipation_bg_02.png", {543, -157});
    glow->setBlend(additiveBlend);
    glow->setOpacity(glowOpacity);
    addSprite(this, "anticipation_bg_01.png", {542, -118});
    addChild(sheet);
    add(sheet.get(), picture, {542, -202});
    addSprite(sheet, "lv_bg_s_01.png", {582, -252});
    expectedLevel = addNumber(sheet, 0, {smallLevelDigits, NumAlign::center}, {593, -252});
    maxLevelLogo = addSprite(sheet, "logo_max_02.png", {580, -214});
}

void AnticipationPanel::addValues() {
    const NumberStyle style{shopDigits, NumAlign::center};
    baseAttack = addNumber(this, 0, style, {246, -262});
    attackLogo = addSprite(this, "logo_attack_01.png", {242, -226});
    addChild(values);
    expectedAttack = addNumber(values, 0, style, {386, -262});
    addSprite(values, "arrow_attack_01.png", {318, -263});
    compositionTypeIcon = addSprite(values, "ico_union_strength_01.png", {376, -176});
    expectedExpBar = addSprite(values, "buddy_info_exp_pb_03.png", {242, -122}, centerLeft);
    currentExpBar = addSprite(this, "buddy_info_exp_pb_02.png", {242, -122}, centerLeft);
    levelUpLogo = addSprite(values, "logo_lvup_xs_01.png", {584, -219});
}

void AnticipationPanel::showBaseBuddyParam(const Ptr<UserBuddyData>& base) {
    this->base = base;
    baseAttack->setVisible(bool(base));
    currentExpBar->setVisible(bool(base));
    if (!base) return;
    baseAttack->setNum(getStaticBuddyData(base).attack);
    attackLogo->setPicture(getBuddyAttackLogoFilename(base->attr));
    showExpPb(currentExpBar, getExpPercent(base));
}

void AnticipationPanel::showAnticipation(const Anticipation& expected) {
    const auto& [kind, attr, rank, level, type, exp, gainexp, needcost, originalCost] = expected;
    const bool isMax = level == getBuddyMaxLevel(attr, rank, type),
               grows = kind == 0 && base && base->level < level;
    // The icon and logo are created anew on each call, so the old ones have to go or they would
    // pile up.
    picture->removeAllChildren();
    add(picture.get(), createBuddyIcon(BuddyFileType::small, attr, rank, type), {});
    add(picture.get(), createBuddyLogo(BuddyLogoFileType::extraSmall, attr, rank, type), {2, -79});
    expectedLevel->setNum(level);
    maxLevelLogo->setVisible(isMax);
    // At the highest level the max logo takes the place of the level-up logo.
    levelUpLogo->setVisible(grows && !isMax);

    compositionTypeIcon->setPicture(kind == 0 ? "ico_union_strength_01.png" : "ico_union_evo_01.png");
    expectedAttack->setNum(getStaticBuddyData(attr, rank, level, type).attack);
    expectedExpBar->setVisible(kind == 0);
    showExpPb(expectedExpBar, getExpPercent(int64_t(exp) + gainexp, level, attr, rank, type));
    currentExpBar->setVisible(base && !grows);    // the next level's bar starts from zero

    for (Node* part : {sheet.get(), values.get(), static_cast<Node*>(glow)}) part->setVisible(true);
}

void AnticipationPanel::hideAnticipation() {
    for (Node* part : {sheet.get(), values.get(), static_cast<Node*>(glow)}) part->setVisible(false);
    // A preview with a level-up has hidden this bar, so it comes back here if there is a base.
    currentExpBar->setVisible(bool(base));
}

}
