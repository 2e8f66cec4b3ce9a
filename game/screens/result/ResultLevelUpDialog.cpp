/*
 * Celebrates one new level with its rewards, and supplies the short banner that plays while the
 * experience is still counting. The dialog builds on the shared frame and light, adding two reward
 * cards and the level as a large number. Telling friends goes through a locked phase that ends in
 * one of two callbacks. The banner needs no dialog at all: it is a static effect on whatever board
 * it is given.
 */
#include "game/screens/result/ResultLevelUpDialog.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/result/ItemCard.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/User.h"
#include "game/ui/Add.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// A new level: its logo and the large number spring up before the star.
// Drawn over the celebration, in the same group. The dialog adds the number.
const Part levelUpParts[] = {
    {"logo",      "logo_lv_up_01.png",    "figure", 0, {0.5, 0.5}, {.at = {321.9, 726}, .opacity = 0}},
    {"logoFlash", "eff_lvup_logo_01.png", "figure", 0, {0.5, 0.5},
        {.at = {321, 788}, .opacity = 0, .additive = true}},
    {"level",     nullptr,                "figure", 2, {0.5, 0.5}, {.at = {310, 600}, .opacity = 0}},
};

// Played with the celebration, whose loop starts after 29 frames.
const State levelUp{.rate = 30, .rows = {
    {"star",  keep, keep,  keep, keep, "turn t10 30.6 t19 56.9; fade t10 204; then d29 call"},
    {"logo",  keep, 0.781, keep, keep, "move t4 0,60; scale t4 1; fade t4 255"},
    {"level", keep, keep,  keep, keep, "move t4 0,44 t1 0,-6 t1 0,2; fade t4 255"},
}};

// The full experience bar flashes, light runs from it to the right, where the letters of LV UP!! hop up.
// Placed from the result screen's upper left corner, each time the experience counts past a level.
// The count continues at the callback, after 39 frames.
const Part levelUpBannerParts[] = {
    {"barGlow",  "eff_lvup_s_03.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"l",        "logo_lvup_s_01.png", "figure", 0, {0.5, 0.5}},
    {"v",        "logo_lvup_s_02.png", "figure", 0, {0.5, 0.5}},
    {"u",        "logo_lvup_s_03.png", "figure", 0, {0.5, 0.5}},
    {"p",        "logo_lvup_s_04.png", "figure", 0, {0.5, 0.5}},
    {"mark1",    "logo_lvup_s_05.png", "figure", 0, {0.5, 0.5}},
    {"mark2",    "logo_lvup_s_05.png", "figure", 0, {0.5, 0.5}},
    {"sweep",    nullptr,              "figure", 0, {0, 0}},
    {"streak",   "eff_lvup_s_02.png",  "sweep",  0, {0.5, 0.5}},
    {"flare",    "eff_lvup_s_04.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle1", "eff_lvup_s_01.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle2", "eff_lvup_s_01.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle3", "eff_lvup_s_01.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle4", "eff_lvup_s_01.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle5", "eff_lvup_s_01.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle6", "eff_lvup_s_01.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// Heights are negative because they count down from the upper edge. Each letter starts one frame
// after the one before it and ends 34 - 6 + 2 = 30 higher, so the first goes from -121 to -91. The
// streak is a child of the sweep and disappears with it after 10 frames. The last sparkle ends at
// 29 + 5 + 5 = 39, which is when the whole figure calls back and is removed; a longer row would be
// cut off there.
const State levelUpBanner{.rate = 30, .rows = {
    {"barGlow",  {319, -93},    1,     0,    0,    "fade t2 204 t7 0"},
    {"l",        {483, -121},   1,     0,    0,    "move t6 0,34 t2 0,-6 t1 0,2; fade t6 255"},
    {"v",        {500, -124},   1,     0,    0,    "move d1 t6 0,34 t2 0,-6 t1 0,2; fade d1 t6 255"},
    {"u",        {532, -123},   1,     0,    0,    "move d2 t6 0,34 t2 0,-6 t1 0,2; fade d2 t6 255"},
    {"p",        {554, -123},   1,     0,    0,    "move d3 t6 0,34 t2 0,-6 t1 0,2; fade d3 t6 255"},
    {"mark1",    {568, -124},   1,     0,    0,    "move d4 t6 0,34 t2 0,-6 t1 0,2; fade d4 t6 255"},
    {"mark2",    {578, -124},   1,     0,    0,    "move d5 t6 0,34 t2 0,-6 t1 0,2; fade d5 t6 255"},
    {"sweep",    {400, -97},    1,     0,    0,    "move t9 150,0; fade t9 204; then d10 remove"},
    {"streak",   keep,          keep,  0,    keep, "turn t10 180"},
    {"flare",    {550, -98},    1,     0,    0,    "scale d7 t5 1.397 t5 1.794; turn d7 t5 22.5 t5 22.5;"
                                                   "fade d7 t5 150 t5 0"},
    {"sparkle1", {564, -100},   1,     0,    0,    "scale d9 t5 1.35 t5 1.7; fade d9 t5 204 t5 0"},
    {"sparkle2", {476.8, -82},  0.706, 0,    0,    "scale d13 t5 0.953 t5 1.2; fade d13 t5 204 t5 0"},
    {"sparkle3", {583.4, -84},  0.647, 0,    0,    "scale d17 t5 0.874 t5 1.1; fade d17 t5 204 t5 0"},
    {"sparkle4", {494, -103.5}, 0.809, 0,    0,    "scale d21 t5 1.092 t5 1.375; fade d21 t5 204 t5 0"},
    {"sparkle5", {540, -83},    0.706, 0,    0,    "scale d25 t5 0.953 t5 1.2; fade d25 t5 204 t5 0"},
    {"sparkle6", {474.5, -96},  0.646, 0,    0,    "scale d29 t5 0.872 t5 1.098; fade d29 t5 204 t5 0"},
    {"figure",   keep,          keep,  keep, keep, "then d39 call remove"},
}};
// clang-format on

}

// The order is also the drawing order: the cards and the backing of the number come before the
// light, so that rays and logo lie over them.
void ResultLevelUpDialog::show() {
    ResultDialog::show();
    addToldButton({this, &ResultLevelUpDialog::toldLevelUp});
    addSprite(base, "logo_bonus_01.png", {320, 451});
    // Looked up by the level this dialog celebrates, not by the one reached at the end of the run,
    // so after a jump of several levels each dialog shows its own rewards. The table must have an
    // entry for the level.
    const UserLevelMaster& reward = *User::getInstance()->getUserLevelMasterForLevelUp(level);
    addItemCard(base, t00148, "img_gem_plus_s_01.png", reward.gems, 192, NumAlign::left);
    addItemCard(base, t00048, "img_roll_s_02_plus_01.png", reward.scrolls, 444, NumAlign::left);
    addSprite(base, "lv_up_bg_01.png", {323, 652});
    // The "level" part has no picture of its own; the number layer takes its place and gets its
    // position, fade and hop. It rises from 600 to 600 + 44 - 6 + 2 = 640.
    addLights(levelUpParts, {{"level", ZTNumberLayer::create(level, {hugeLevelDigits, NumAlign::center})}});
    playOpening(levelUp);
    playJingle(fanfare, 3);
}

// Friends are told the final level whichever dialog the button is pressed in: after a run from
// level 3 to 5, the dialogs for 4 and for 5 both announce 5. The first callback leaves only
// closing, the second lets the player try again.
void ResultLevelUpDialog::toldLevelUp() {
    startTelling();
    KirzoGKBUtil::registerMupoTimelineActivity(KirzoGKBUtil::newLevelPost, levelAfterRun,
                                               {this, &ResultDialog::enableCloseMenu},
                                               {this, &ResultDialog::enableCloseAndToldMenu}, t00221);
}

// Raising the figure by the screen height puts its origin at the upper edge, so the glow at -93
// appears 93 below it on a screen of any height. `then` runs just before the figure is removed.
void ResultLevelUpDialog::showLevelUpMini(Node* board, const Callback& then) {
    playEffect(board, {0, float(winHeight)}, 0, levelUpBannerParts, levelUpBanner, then);
}

}
