/*
 * Builds the start button in one of two forms, chosen by whether there is a title. Both forms put
 * their picture at the same point and hand `start` straight to it. Gold changes the picture and
 * adds a mark, but not what a press does. The bonus form also gets two labels and a looping glow.
 * The node keeps no state of its own, so a change of gold or title takes a new button.
 */
#include "game/screens/prepare/ShopStartButton.h"

#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/GoldTicketMark.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

namespace {

using namespace keyframes;

// Shared by both forms. The labels, the gold marks and the glow have fixed places of their own
// around this point, such as the flash at {325, 92}, so moving the button means moving those too.
constexpr Point buttonPlace{324, 92};

// clang-format off
// A bonus stage's button pulses with light, and sparks rise from it. The halos are behind its picture.
const Part specialStageButtonParts[] = {
    {"halo1",   "eff_bounus_stage_04.png", "figure", -5, {0.5, 0.5}},
    {"halo2",   "eff_bounus_stage_04.png", "figure", -5, {0.5, 0.5}, {.additive = true}},
    {"halo3",   "eff_bounus_stage_04.png", "figure", -5, {0.5, 0.5}, {.additive = true}},
    {"flash",   "eff_bounus_stage_03.png", "figure", 0,  {0.5, 0.5}},
    {"ring",    "eff_bounus_stage_02.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark1",  "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark2",  "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark3",  "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark4",  "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark5",  "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark6",  "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark7",  "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark8",  "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark9",  "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark10", "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark11", "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark12", "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark13", "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark14", "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark15", "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
    {"spark16", "eff_bounus_stage_01.png", "figure", 0,  {0.5, 0.5}, {.additive = true}},
};

const State specialStageButton{.rate = 30, .loop = true, .rows = {
    {"halo1",   {318, 94},      0.8,  keep, 0, "scale t15 1 t15 1.2 j30 0.8; fade t15 50 t15 0;"
                                               "then d15 add d45 normal"},
    {"halo2",   {318, 94},      0.8,  keep, 0, "scale d10 t15 1 t15 1.2 j20 0.8; fade d10 t15 50 t15 0"},
    {"halo3",   {318, 94},      0.8,  keep, 0, "scale d21 t14 1 t15 1.2 j10 0.8; fade d21 t14 50 t15 0"},
    {"flash",   {325, 92},      1,    keep, 0, "fade j14 50 t7 76 t8 0 d31; then d21 add d8 normal"},
    {"ring",    {321, 93},      0.6,  keep, 0, "scale d7 t7 0.979 t7 1.4 j39 0.6; fade d7 t7 76 t7 0;"
                                               "then d14 normal d7 add"},
    {"spark1",  {218, 82},      1,    keep, 0, "move d21 t9 0,47.4 t10 0,52.7 j20 0,-100.1;"
                                               "fade d21 t9 153 t10 0"},
    {"spark2",  {408.9, 91.1},  0.9,  keep, 0, "move d21 t9 0,42.7 t10 0,47.4 j20 0,-90.1;"
                                               "fade d21 t9 153 t10 0"},
    {"spark3",  {278, 82},      1,    keep, 0, "move d23 t9 0,47.4 t10 0,52.7 j18 0,-100.1;"
                                               "fade d23 t9 153 t10 0"},
    {"spark4",  {398.4, 105.6}, 0.8,  keep, 0, "move d25 t9 0,37.9 t10 0,42.2 j16 0,-80.1;"
                                               "fade d25 t9 153 t10 0"},
    {"spark5",  {418.4, 105.6}, 0.8,  keep, 0, "move d26 t9 0,37.9 t10 0,42.2 j15 0,-80.1;"
                                               "fade d26 t9 153 t10 0"},
    {"spark6",  {378, 102},     0.85, keep, 0, "move d26 t9 0,40.3 t10 0,44.8 j15 0,-85.1;"
                                               "fade d26 t9 153 t10 0"},
    {"spark7",  {258.8, 91.1},  0.9,  keep, 0, "move d28 t9 0,42.7 t10 0,47.4 j13 0,-90.1;"
                                               "fade d28 t9 153 t10 0"},
    {"spark8",  {318, 102},     0.9,  keep, 0, "move d30 t9 0,42.7 t10 0,47.4 j11 0,-90.1;"
                                               "fade d30 t9 153 t10 0"},
    {"spark9",  {288, 122},     0.9,  keep, 0, "move d31 t9 0,42.7 t10 0,47.4 j10 0,-90.1;"
                                               "fade d31 t9 153 t10 0"},
    {"spark10", {398, 102},     0.85, keep, 0, "move d33 t9 0,40.3 t10 0,44.8 j8 0,-85.1;"
                                               "fade d33 t9 153 t10 0"},
    {"spark11", {358, 112},     0.85, keep, 0, "move d35 t9 0,40.3 t10 0,44.8 j6 0,-85.1;"
                                               "fade d35 t9 153 t10 0"},
    {"spark12", {378, 112},     0.85, keep, 0, "move d36 t9 0,40.3 t10 0,44.8 j5 0,-85.1;"
                                               "fade d36 t9 153 t10 0"},
    {"spark13", {358, 92},      0.8,  keep, 0, "move d37 t9 0,37.9 t10 0,42.2 j4 0,-80.1;"
                                               "fade d37 t9 153 t10 0"},
    {"spark14", {378, 92},      0.8,  keep, 0, "move d38 t9 0,37.9 t10 0,42.2 j3 0,-80.1;"
                                               "fade d38 t9 153 t10 0"},
    {"spark15", {278, 92},      0.95, keep, 0, "move d40 t9 0,45 t10 0,50.1 j1 0,-95.1;"
                                               "fade d40 t9 153 t10 0"},
    {"spark16", {248, 112},     0.95, keep, 0, "move d41 t9 0,45 t10 0,50.1 j0 0,-95.1;"
                                               "fade d41 t9 153 t10 0 d1"},
}};
// clang-format on

}

ShopStartButton::ShopStartButton(bool isGold, const std::string& title, const std::string& subtitle,
                                 const Callback& start) {
    // The title alone decides. With an empty title the subtitle is ignored, and with a title the
    // bonus form is built even if the subtitle is empty.
    if (title.empty()) addNormalButton(isGold, start);
    else addBonusStageButton(isGold, title, subtitle, start);
}

void ShopStartButton::addNormalButton(bool isGold, const Callback& start) {
    const char* picture = isGold ? "btn_start_true_02.png" : "btn_start_true_01.png";
    // During the tutorial the button goes into a TopPriorityMenu, the same kind of menu that
    // ShopTutorial uses for the buttons on its pages. Outside it an ordinary menu is enough.
    if (User::getInstance()->getIsTutorial()) addButton<TopPriorityMenu>(this, picture, buttonPlace, start);
    else addButton(this, picture, buttonPlace, start);
    if (isGold) addGoldTicketMark(this, {244, 96});
}

void ShopStartButton::addBonusStageButton(bool isGold, const std::string& title, const std::string& subtitle,
                                          const Callback& start) {
    addButton(this, isGold ? "btn_bounus_stage_02.png" : "btn_bounus_stage_01.png", buttonPlace, start);
    // The title hangs from y 118 and the subtitle from y 86. At size 26 the title reaches down to
    // about 92, so there is room for one line before it meets the subtitle.
    addLabel(this, title, 26, {322, 118}, upperCenter);
    addLabel(this, subtitle, 18, {320, 86}, upperCenter);
    // build makes the sprites that play then moves by the rows of the same names, so build has to
    // come first. The player is a local and isn't kept, so nothing in this class can stop the glow
    // or switch it to another state later.
    KeyframePlayer glow(*this);
    glow.build(specialStageButtonParts);
    glow.play(specialStageButton);
    // The labels take up the middle here, so the mark sits above the title instead of 80 points to
    // the left as on the normal button.
    if (isGold) addGoldTicketMark(this, {324, 140});
}

}
