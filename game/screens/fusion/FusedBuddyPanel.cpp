#include "game/screens/fusion/FusedBuddyPanel.h"

#include "game/phone/Display.h"
#include "game/server/BuddyMaster.h"
#include "game/ui/Add.h"
#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTExternalSprite.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// The fused buddy's name, level, attack and a close button, all at once. After a skip, built but not played.
// On the fusion screen at (0, winHeight / 2 - 480). The callback, after two seconds, hides Skip.
// The code adds the numbers and the button, and sets the pictures of the name, element and kind of attack.
const Part fusionResultParts[] = {
    {"attackPlate", "buddy_info_attack_bg_02.png", "figure",      0, {0.5, 0.5},   {.at = {320.5, 214}}},
    {"attackLogo",  "logo_attack_01.png",          "attackPlate", 0, {0, 0},       {.at = {12, 12}}},
    {"attack",      nullptr,                       "figure",      0, {0.5, 0.5},   {.at = {392, 213}}},
    {"levelPlate",  "buddy_info_lv_bg_02.png",     "figure",      0, {0.5, 0.5},   {.at = {320, 284}}},
    {"element",     "ico_element_00.png",          "figure",      0, {0.5, 0.5},   {.at = {256, 284}}},
    {"level",       nullptr,                       "figure",      0, {0.5, 0.5},   {.at = {392, 283}}},
    {"name",        "logo_buddy_m_0_1.png",        "figure",      0, {0.5, 0.475}, {.at = {321, 347}}},
};

const State fusionResult{.rate = 30, .rows = {
    {"attackPlate", keep, keep, keep, 0,    "fade j14 255"},
    {"attack",      keep, keep, keep, 0,    "fade j14 255"},
    {"levelPlate",  keep, keep, keep, 0,    "fade j14 255"},
    {"element",     keep, keep, keep, 0,    "fade j14 255"},
    {"level",       keep, keep, keep, 0,    "fade j14 255"},
    {"name",        keep, keep, keep, 0,    "fade j14 255"},
    {"close",       keep, keep, keep, 0,    "fade j14 255"},
    {"figure",      keep, keep, keep, keep, "then d60 call"},
}};

// After a level-up, LevelUpPanel already shows these.
const State fusionResultOfLevelUp{.hide = {"attackPlate", "attack", "levelPlate", "element", "level"}};

// A star of the fused buddy's rank drops into place, flashes and sparkles. After a skip, just the star.
// One figure for each, in the result's place, at y 423. Each starts 5 frames after the one on its left.
// Six are 96 apart, starting at x 79; fewer are 108 apart, centred on x 319.
const Part fusionStarParts[] = {
    {"star",     "eff_rare_04.png", "figure", 0, {0.5, 0.5}},
    {"flash",    "eff_rare_03.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"sparkle1", "eff_rare_02.png", "figure", 0, {0.501, 0.499}, {.additive = true}},
    {"sparkle2", "eff_rare_02.png", "figure", 0, {0.501, 0.499}, {.additive = true}},
    {"sparkle3", "eff_rare_02.png", "figure", 0, {0.501, 0.499}, {.additive = true}},
    {"sparkle4", "eff_rare_02.png", "figure", 0, {0.501, 0.499}, {.additive = true}},
    {"sparkle5", "eff_rare_02.png", "figure", 0, {0.501, 0.499}, {.additive = true}},
};

const State fusionStar{.rate = 30, .rows = {
    {"star",     {0, 0},     2.163,  0, 0, "scale d9 t4 0.938 t1 0.999 t1 1; fade d9 t4 171 t1 214 t1 255"},
    {"flash",    {0, -2},    0.977,  0, 0, "move d9 t16 0,1; scale d9 t5 1.784 t11 2.59;"
                                           "fade d9 t5 204 t11 0; then d25 remove"},
    {"sparkle1", {-32, 13},  0.482,  0, 0, "scale d14 t3 0.724 t3 1.378; fade d14 t3 255 t3 0;"
                                           "then d20 remove"},
    {"sparkle2", {28, -27},  0.385,  0, 0, "scale d16 t3 0.579 t3 1.102; fade d16 t3 255 t3 0;"
                                           "then d22 remove"},
    {"sparkle3", {28, 23},   0.2892, 0, 0, "scale d18 t3 0.434 t3 0.826; fade d18 t3 255 t3 0;"
                                           "then d24 remove"},
    {"sparkle4", {-27, -21}, 0.241,  0, 0, "scale d20 t3 0.362 t3 0.689; fade d20 t3 255 t3 0;"
                                           "then d26 remove"},
    {"sparkle5", {-5, 31},   0.2892, 0, 0, "scale d22 t3 0.434 t3 0.826; fade d22 t3 255 t3 0;"
                                           "then d28 remove"},
}};
// clang-format on

constexpr double starPause = 5 / 30.0;

Point placeOfStar(int i, int rank) {
    return {rank == 6 ? 79 + 96.0f * i : 319 + 54.0f * (2 * i - rank + 1), 423};
}

}

FusedBuddyPanel::FusedBuddyPanel(const FusionResult& result, bool isStill, const Callback& close,
                                 const Callback& shown) {
    const UserBuddyData& buddy = *result.buddy;
    add(this, figure, {0, lift()}, lowerLeft);
    KeyframePlayer player(*figure);
    player.give("close", addButton(this, "btn_close_l_01.png", {324, 92}, close));
    player.give("attack", ZTNumberLayer::create(getStaticBuddyData(&buddy).attack, {levelDigits}));
    player.give("level", ZTNumberLayer::create(buddy.level, {levelDigits}));
    player.build(fusionResultParts);
    player.part<Sprite>("attackLogo")->setPicture(getBuddyAttackLogoFilename(buddy.attr));
    player.part<Sprite>("element")->setPicture(getBuddyElementIconFilename(buddy.attr, buddy.type, false));
    ZTExternalSprite::setPicture(player.part<Sprite>("name"),
                                 getBuddyLogoFilename(BuddyLogoFileType::medium, &buddy));
    if (!isStill) player.play(fusionResult, shown);
    if (result.isLevelUp()) player.play(fusionResultOfLevelUp);
    addStars(buddy.rank, isStill);
}

void FusedBuddyPanel::addStars(int rank, bool isStill) {
    for (int i = 0; i < rank; ++i) {
        const Point place = placeOfStar(i, rank);
        const auto appear = [this, place] { playEffect(figure, place, 0, fusionStarParts, fusionStar); };
        if (isStill) addSprite(figure, "eff_rare_04.png", place);
        else runAction(sequence(delay(i * starPause), call({this, appear})));
    }
}

}
