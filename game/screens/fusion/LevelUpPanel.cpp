#include "game/screens/fusion/LevelUpPanel.h"

#include "game/server/BuddyMaster.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// The attack before and after a new level, with a blinking arrow between them and the level above.
// On the fusion screen at (0, winHeight / 2 - 480), from the first LEVEL UP!! until the result is closed.
// The code adds the numbers and sets the pictures of the buddy's element and kind of attack.
const Part levelUpPanelParts[] = {
    {"newPlate",   "buddy_info_attack_bg_02.png", "figure",   0, {0.5, 0.5}, {.at = {470.5, 204}}},
    {"newLogo",    "logo_attack_01.png",          "newPlate", 0, {0, 0},     {.at = {12, 12}}},
    {"newAttack",  nullptr,                       "figure",   0, {0.5, 0.5}, {.at = {542, 203}}},
    {"arrow",      "arrow_lv_up_01.png",          "figure",   0, {0.5, 0.5}, {.at = {320, 205}}},
    {"oldPlate",   "buddy_info_attack_bg_02.png", "figure",   0, {0.5, 0.5}, {.at = {170.5, 204}}},
    {"oldLogo",    "logo_attack_01.png",          "oldPlate", 0, {0, 0},     {.at = {12, 12}}},
    {"oldAttack",  nullptr,                       "figure",   0, {0.5, 0.5}, {.at = {242, 203}}},
    {"levelPlate", "buddy_info_lv_bg_02.png",     "figure",   0, {0.5, 0.5}, {.at = {320, 284}}},
    {"element",    "ico_element_00.png",          "figure",   0, {0.5, 0.5}, {.at = {256, 284}}},
    {"level",      nullptr,                       "figure",   0, {0.5, 0.5}, {.at = {392, 283}}},
};

const State levelUpPanel{.rate = 30, .loop = true, .rows = {
    {"arrow", keep, keep, keep, 255, "fade t9 0 t10 255 (t10 0 t10 255)2"},
}};
// clang-format on

}

LevelUpPanel::LevelUpPanel(const Ptr<UserBuddyData>& buddy) : buddy(buddy) {
    for (Ptr<ZTNumberLayer>* number : {&oldAttack, &newAttack, &level})
        *number = ZTNumberLayer::create(0, {levelDigits});
    KeyframePlayer player(*this);
    player.give("oldAttack", oldAttack);
    player.give("newAttack", newAttack);
    player.give("level", level);
    player.build(levelUpPanelParts);
    for (const char* logo : {"oldLogo", "newLogo"})
        player.part<Sprite>(logo)->setPicture(getBuddyAttackLogoFilename(buddy->attr));
    player.part<Sprite>("element")->setPicture(getBuddyElementIconFilename(buddy->attr, buddy->type, false));
    player.play(levelUpPanel);
    setVisible(false);
}

void LevelUpPanel::show(int newLevel) {
    const auto attackAt = [this](int level) {
        return getStaticBuddyData(buddy->attr, buddy->rank, level, buddy->type).attack;
    };
    oldAttack->setNum(attackAt(newLevel - 1));
    newAttack->setNum(attackAt(newLevel));
    level->setNum(newLevel);
    setVisible(true);
}

}
