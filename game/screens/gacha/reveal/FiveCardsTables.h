/*
 * Describes each effect as a list of parts, with their pictures and parents, and a state that
 * gives the parts their starting values and timed tracks. Steps within a track follow one another,
 * so their frame counts add up, while the tracks of a row, divided by semicolons, run side by
 * side. Scale and fade steps name the value to reach, but move and turn steps name a change from
 * the last value. Names tie it together: a row must use the name of its part, and a picture in
 * braces is filled in by FiveCards.cpp. Removing "figure", the root of the parts, ends a whole
 * effect.
 */
#pragma once

#include "game/ui/Keyframes.h"

// The cards of a draw of five. FiveCards.cpp plays them.
namespace kirzo::keyframes {

// clang-format off
// One of five drawn companions pops up, its name and numbers below. 12 frames; it stays.
// From the screen's top left corner; cards 2 to 5 moved by (-196, -160), (196, -160), (-130, -408) and
// (130, -408). The code adds pictures, numbers and the keep buttons.
const Part fiveCardParts[] = {
    {"picture",    "{picture}",            "figure", 0, {0.5, 0.5}},
    {"element",    "{element}",            "figure", 0, {0.5, 0.5}},
    {"name",       "{name}",               "figure", 0, {0.5, 0.5}},
    {"plate",      "status_bg_s_01.png",   "figure", 0, {0.5, 0.5}},
    {"attack",     nullptr,                "figure", 0, {0.5, 0.5}},
    {"attackLogo", "logo_attack_s_01.png", "figure", 0, {0.5, 0.5}},
    {"level",      nullptr,                "figure", 0, {0.5, 0.5}},
    {"stars",      "{stars}",              "figure", 1, {0.5, 0.5}},
};

// The picture waits 4 frames, overshoots to 1.04 in 5, dips to 0.98 in 2 and settles at 1 in the
// last: 4 + 5 + 2 + 1 = 12 frames, or 0.4 seconds. The stars mirror it on the same frames,
// shrinking from 1.6 past 1 and back. The other parts use j9 to match the 4 + 5 frames of the
// picture's fade, so change them together. There is no "then" track, which is why the card stays.
// Keep the places equal to those in keptCard, or kept and new cards will not line up in a redraw.
const State fiveCard{.rate = 30, .rows = {
    {"picture",    {320, -180},   0.4,  keep, 0, "scale d4 t5 1.04 t2 0.98 t1 1; fade d4 t5 255"},
    {"element",    {320, -346},   keep, keep, 0, "fade j9 255"},
    {"name",       {321, -310},   keep, keep, 0, "fade j9 255"},
    {"plate",      {320, -274},   keep, keep, 0, "fade j9 255"},
    {"attack",     {411, -276},   keep, keep, 0, "fade j9 255"},
    {"attackLogo", {332, -276},   keep, keep, 0, "fade j9 255"},
    {"level",      {267, -276},   keep, keep, 0, "fade j9 255"},
    {"stars",      {321.5, -232}, 1.6,  keep, 0, "scale d4 t5 0.96 t2 1.02 t1 1; fade d4 t5 255"},
}};

// One that stays while the others are drawn again.
const State keptCard{.rows = {
    {"picture",    {320, -180}},
    {"element",    {320, -346}},
    {"name",       {321, -310}},
    {"plate",      {320, -274}},
    {"attack",     {411, -276}},
    {"attackLogo", {332, -276}},
    {"level",      {267, -276}},
    {"stars",      {321.5, -232}},
}};

// The lights of every card. 59 frames. Placed like their card, but behind all five.
const Part fiveCardLightParts[] = {
    {"ring1",    "eff_rare_s_02.png",      "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring2",    "eff_rare_s_02.png",      "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring3",    "eff_rare_s_02.png",      "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"flash1",   "eff_rare_s_03.png",      "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"flash2",   "eff_rare_s_03.png",      "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"flash3",   "eff_rare_s_03.png",      "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"twinkle1", "eff_rare_s_01.png",      "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"twinkle2", "eff_rare_s_01.png",      "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"twinkle3", "eff_rare_s_01.png",      "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"twinkle4", "eff_rare_s_01.png",      "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"twinkle5", "eff_rare_s_01.png",      "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"twinkle6", "eff_rare_s_01.png",      "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle1", "eff_get_buddy_s_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle2", "eff_get_buddy_s_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle3", "eff_get_buddy_s_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle4", "eff_get_buddy_s_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle5", "eff_get_buddy_s_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle6", "eff_get_buddy_s_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle7", "eff_get_buddy_s_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle8", "eff_get_buddy_s_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// Everything starts at opacity 0 and stays unseen until its wait is over, which staggers the
// lights. Rings and flashes share the waits 9, 19 and 29; twinkles start every 4 frames from 19
// and sparkles every 4 from 21. Each "then" wait is the sum of the row's other steps, as in
// sparkle8 with 49 + 5 + 5 = 59, so a changed delay must be changed there too. The last row must
// wait at least as long as the longest part, because it removes them all. Turns add to the
// starting angle: ring2 goes from 45 to 45 + 7.9 + 8 = 60.9.
const State fiveCardLight{.rate = 30, .rows = {
    {"ring1",    {320, -233},     1,     0,    0,    "scale d9 t10 1.049 t10 1.099; turn d9 t10 7.8 t10 8;"
                                                     "fade d9 t10 101 t10 0; then d29 remove"},
    {"ring2",    {320, -233},     1,     45,   0,
        "scale d19 t10 1.048 t10 1.098; turn d19 t10 7.9 t10 8; fade d19 t10 101 t10 0; then d39 remove"},
    {"ring3",    {320, -233},     1,     80.5, 0,    "scale d29 t10 1.05 t10 1.1; turn d29 t10 8 t10 7.8;"
                                                     "fade d29 t10 101 t10 0; then d49 remove"},
    {"flash1",   {320, -233},     0.8,   0,    0,    "scale d9 t10 1.2 t10 1.6; fade d9 t10 101 t10 0;"
                                                     "then d29 remove"},
    {"flash2",   {320, -233},     0.8,   0,    0,    "scale d19 t10 1.2 t10 1.6; fade d19 t10 101 t10 0;"
                                                     "then d39 remove"},
    {"flash3",   {320, -233},     0.8,   0,    0,    "scale d29 t10 1.2 t10 1.6; fade d29 t10 101 t10 0;"
                                                     "then d49 remove"},
    {"twinkle1", {303, -220},     1,     0,    0,    "scale d19 t5 1.2 t5 1.4; fade d19 t5 255 t5 0;"
                                                     "then d29 remove"},
    {"twinkle2", {337.4, -240.8}, 0.821, 0,    0,    "scale d23 t5 0.986 t5 1.15; fade d23 t5 255 t5 0;"
                                                     "then d33 remove"},
    {"twinkle3", {304.7, -242.6}, 0.795, 0,    0,    "scale d27 t5 0.955 t5 1.114; fade d27 t5 255 t5 0;"
                                                     "then d37 remove"},
    {"twinkle4", {346.2, -220},   0.789, 0,    0,    "scale d31 t5 0.947 t5 1.105; fade d31 t5 255 t5 0;"
                                                     "then d41 remove"},
    {"twinkle5", {299.4, -230.5}, 0.789, 0,    0,    "scale d35 t5 0.947 t5 1.105; fade d35 t5 255 t5 0;"
                                                     "then d45 remove"},
    {"twinkle6", {354.7, -238.3}, 0.724, 0,    0,    "scale d39 t5 0.869 t5 1.014; fade d39 t5 255 t5 0;"
                                                     "then d49 remove"},
    {"sparkle1", {354.7, -181},   1,     0,    0,    "scale d21 t5 1.199 t5 1.4; turn d21 t5 11.8 t5 12.2;"
                                                     "fade d21 t5 255 t5 0; then d31 remove"},
    {"sparkle2", {286, -148.3},   0.808, 0,    0,
        "scale d25 t5 0.969 t5 1.131; turn d25 t5 11.8 t5 12.2; fade d25 t5 255 t5 0; then d35 remove"},
    {"sparkle3", {366.7, -125},   0.75,  0,    0,    "scale d29 t5 0.9 t5 1.051; turn d29 t5 11.8 t5 12.2;"
                                                     "fade d29 t5 255 t5 0; then d39 remove"},
    {"sparkle4", {263.3, -222.9}, 0.791, 0,    0,
        "scale d33 t5 0.948 t5 1.107; turn d33 t5 11.8 t5 12.2; fade d33 t5 255 t5 0; then d43 remove"},
    {"sparkle5", {397.9, -187.3}, 0.843, 0,    0,    "scale d37 t5 1.011 t5 1.18; turn d37 t5 11.8 t5 12.2;"
                                                     "fade d37 t5 255 t5 0; then d47 remove"},
    {"sparkle6", {321.1, -191},   0.913, 0,    0,
        "scale d41 t5 1.095 t5 1.278; turn d41 t5 11.8 t5 12.2; fade d41 t5 255 t5 0; then d51 remove"},
    {"sparkle7", {363.6, -227.7}, 0.878, 0,    0,
        "scale d45 t5 1.053 t5 1.229; turn d45 t5 11.8 t5 12.2; fade d45 t5 255 t5 0; then d55 remove"},
    {"sparkle8", {279.3, -217.3}, 0.756, 0,    0,
        "scale d49 t5 0.906 t5 1.058; turn d49 t5 11.8 t5 12.2; fade d49 t5 255 t5 0; then d59 remove"},
    {"figure",   keep,            keep,  keep, keep, "then d59 call remove"},
}};

// The title of a rank pops in over its card and fades again; rank 1 has none. 59 frames.
// In front of the card. The code sets the place and the picture of the rank.
const Part fiveCardTitleParts[] = {
    {"title", "{title}", "figure", 0, {0.5, 0.5}},
};

// The place is {0, 0} because playLights already adds the title's own place to the corner of the
// card. The pop takes 5 + 2 + 1 = 8 frames and the fade 5 + 44 + 10 = 59: the title is fully
// visible from frame 5 to 49, then fades for 10 frames. To show it longer, raise d44 and the d59
// of the last row by the same amount, or the title is removed before it has faded out. It has no
// wait of its own, so it starts 4 frames ahead of the card's picture.
const State fiveCardTitle{.rate = 30, .rows = {
    {"title",  {0, 0}, 0.6,  keep, 0,    "scale t5 1.08 t2 0.96 t1 1; fade t5 255 d44 t10 0"},
    {"figure", keep,   keep, keep, keep, "then d59 call remove"},
}};

// Rank 3: a halo behind the title. Starts with the lights, at the same place, like the next two.
const Part fiveCardHaloParts[] = {
    {"halo", "eff_logo_rare_s_04.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// Waits 4 frames like the card's picture, then brightens to 204 by frame 19 and is gone by 4 + 15
// + 15 = 34, the frame on which the figure is removed. Scale grows by about 0.1 in each half and
// the turn adds up to 15 + 15 = 30, so the motion runs on evenly while only the fade reverses. The
// halo needs no "then" track, being the only part. It ends 25 frames before the title, which stays
// until frame 59.
const State fiveCardHalo{.rate = 30, .rows = {
    {"halo",   {322, -178}, 1,    0,    0,    "scale d4 t15 1.098 t15 1.198; turn d4 t15 15 t15 15;"
                                              "fade d4 t15 204 t15 0"},
    {"figure", keep,        keep, keep, keep, "then d34 call remove"},
}};

// Ranks 4 to 6: a flare over the title, and stars around the companion.
const Part fiveCardStarsParts[] = {
    {"flare", "eff_logo_rare_s_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"star1", "eff_logo_rare_s_07.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"star2", "eff_logo_rare_s_07.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"star3", "eff_logo_rare_s_07.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"star4", "eff_logo_rare_s_07.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"star5", "eff_logo_rare_s_07.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"star6", "eff_logo_rare_s_07.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"star7", "eff_logo_rare_s_07.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"star8", "eff_logo_rare_s_07.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// Each star waits 4 frames longer than the one before, from 11 up to 39, so neighbours overlap:
// star2 starts at 15 while star1 runs until 11 + 5 + 5 = 21. Every part is removed one frame after
// its fade ends, star1 at 22 and the flare at 35, and the figure goes with star8 at 50. A star's
// three scales keep the ratio 0.8 to 0.9 to 1, as in star2 with 0.605, 0.68 and 0.756; multiply
// all three to resize one. A ninth star would need a later wait in the last row.
const State fiveCardStars{.rate = 30, .rows = {
    {"flare",  {319, -68},      0.6,   0,    0,    "scale d4 t15 0.859 t15 1.118; turn d4 t15 9.8 t15 10.2;"
                                                   "fade d4 t15 101 t15 0; then d35 remove"},
    {"star1",  {306.2, -122.1}, 0.8,   0,    0,    "scale d11 t5 0.899 t5 1; turn d11 t5 14.8 t5 15.2;"
                                                   "fade d11 t5 204 t5 0; then d22 remove"},
    {"star2",  {384.1, -194.9}, 0.605, 0,    0,    "scale d15 t5 0.68 t5 0.756; turn d15 t5 14.8 t5 15.2;"
                                                   "fade d15 t5 204 t5 0; then d26 remove"},
    {"star3",  {257.9, -146},   0.644, 0,    0,    "scale d19 t5 0.724 t5 0.805; turn d19 t5 14.8 t5 15.2;"
                                                   "fade d19 t5 204 t5 0; then d30 remove"},
    {"star4",  {361.9, -168},   0.605, 0,    0,    "scale d23 t5 0.68 t5 0.756; turn d23 t5 14.8 t5 15.2;"
                                                   "fade d23 t5 204 t5 0; then d34 remove"},
    {"star5",  {257.6, -197.8}, 0.683, 0,    0,    "scale d27 t5 0.768 t5 0.853; turn d27 t5 14.8 t5 15.2;"
                                                   "fade d27 t5 204 t5 0; then d38 remove"},
    {"star6",  {385.2, -151.5}, 0.468, 0,    0,    "scale d31 t5 0.526 t5 0.585; turn d31 t5 14.8 t5 15.2;"
                                                   "fade d31 t5 204 t5 0; then d42 remove"},
    {"star7",  {299, -152.2},   0.644, 0,    0,    "scale d35 t5 0.724 t5 0.805; turn d35 t5 14.8 t5 15.2;"
                                                   "fade d35 t5 204 t5 0; then d46 remove"},
    {"star8",  {340.1, -123},   0.741, 0,    0,    "scale d39 t5 0.833 t5 0.927; turn d39 t5 14.8 t5 15.2;"
                                                   "fade d39 t5 204 t5 0; then d50 remove"},
    {"figure", keep,            keep,  keep, keep, "then d50 call remove"},
}};

// Ranks 5 and 6: four sparks shoot out of the title.
const Part fiveCardSparksParts[] = {
    {"ray1",   nullptr,                  "figure", 0, {0, 0},     {.at = {321, -159}, .turn = 240}},
    {"spark1", "eff_logo_rare_s_03.png", "ray1",   0, {0.5, 0.5}, {.additive = true}},
    {"ray2",   nullptr,                  "figure", 0, {0, 0},     {.at = {321, -159}, .turn = -90}},
    {"spark2", "eff_logo_rare_s_03.png", "ray2",   0, {0.5, 0.5}, {.additive = true}},
    {"ray3",   nullptr,                  "figure", 0, {0, 0},     {.at = {321, -159}, .turn = -60}},
    {"spark3", "eff_logo_rare_s_03.png", "ray3",   0, {0.5, 0.5}, {.additive = true}},
    {"ray4",   nullptr,                  "figure", 0, {0, 0},     {.at = {321, -159}, .turn = -30}},
    {"spark4", "eff_logo_rare_s_03.png", "ray4",   0, {0.5, 0.5}, {.additive = true}},
};

// Sparks move in the space of their ray, so one and the same move along y sends them four ways.
// The rays have no rows here because their place and turn are fixed in the parts; 240 is the same
// direction as -120, so the four stand 30 apart from -120 to -30. The move is split only where the
// fade reverses: 28.41 over 9 frames and 31.59 over 10 are both about 3.16 a frame, 60 in all.
// Sparks 3 and 4 start at -1 and so end at 59. All is faded at frame 19, and removed at 20.
const State fiveCardSparks{.rate = 30, .rows = {
    {"spark1", {0, 0},  1,    keep, 0,    "move t9 0,28.41 t10 0,31.59; scale t9 1.095 t10 1.2;"
                                          "fade t9 255 t10 0"},
    {"spark2", {0, 0},  1,    keep, 0,    "move t9 0,28.41 t10 0,31.59; scale t9 1.095 t10 1.2;"
                                          "fade t9 255 t10 0"},
    {"spark3", {0, -1}, 1,    keep, 0,    "move t9 0,28.41 t10 0,31.59; scale t9 1.095 t10 1.2;"
                                          "fade t9 255 t10 0"},
    {"spark4", {0, -1}, 1,    keep, 0,    "move t9 0,28.41 t10 0,31.59; scale t9 1.095 t10 1.2;"
                                          "fade t9 255 t10 0"},
    {"figure", keep,    keep, keep, keep, "then d20 call remove"},
}};

// GET! pops in between the cards, and stays. The close button appears at its callback.
// From the screen's top left corner, behind the cards. The code hides it for candidates.
const Part fiveGetParts[] = {
    {"get",      "logo_get_02.png",       "figure", 0, {0.5, 0.5}},
    {"getFlash", "eff_logo_get_s_01.png", "figure", 0, {0.5, 0.5}},
};

// The last row calls without removing, so the logo stays on the screen. The call comes at frame 9,
// as the logo settles after 6 + 2 + 1 frames; that is 0.3 seconds in, while the cards still need
// until frame 12. playFiveCards hands areOpen to this effect alone, so without this call nobody
// learns that the cards are open. The flash is unseen for 4 frames, then matches the logo's scale
// at frame 6 (1.1) and frame 8 (0.98), where it has faded out. Retime the two rows together to
// keep them aligned.
const State fiveGet{.rate = 30, .rows = {
    {"get",      {319, -404}, 0.2,  keep, 0,    "scale t6 1.1 t2 0.98 t1 1; fade t6 255"},
    {"getFlash", {318, -401}, 0.2,  keep, 0,    "scale t4 0.8 t2 1.1 t2 0.98; fade d4 t2 255 t2 0"},
    {"figure",   keep,        keep, keep, keep, "then d9 call"},
}};

// A card of rank 2 or higher glitters until the result of the five closes. Repeats every 60 frames.
// Behind the card: from the screen's top left corner for the top one, moved like the card for the others.
// Starts 24 frames after the cards, on all of them at once.
const Part cardGlitterParts[] = {
    {"rays",     "eff_get_buddy_s_04.png", "figure", 0, {0.5, 0.501}, {.additive = true}},
    {"halo",     "eff_get_buddy_s_03.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle1", "eff_get_buddy_s_02.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle2", "eff_get_buddy_s_02.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle3", "eff_get_buddy_s_02.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle4", "eff_get_buddy_s_02.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle5", "eff_get_buddy_s_02.png", "figure", 0, {0.5, 0.5},   {.additive = true}},
};

// Every track must add up to 60 frames, or the parts fall out of step as it loops: sparkle1 has 13
// + 5 + 5 + 37, and a longer wait shortens the last step. Moves and turns must also cancel out, as
// in 11.8 + 12.2 - 24 = 0, or a part creeps further each round; scale returns to its starting
// value instead. These resets come after the fade has reached 0, so the jump back is not seen. The
// rays likewise leave additive blending at frame 20, when they have faded, and regain it at 20 +
// 40 = 60. With no "remove", nothing here ends the glitter.
const State cardGlitter{.rate = 30, .loop = true, .rows = {
    {"rays",     {324.1, -185.9}, 1,     45,   0,
        "move t10 -0.343,-0.2522 t10 0.378,0.2028 j40 -0.035,0.0494; scale t10 1.399 t10 1.798 j40 1;"
        "turn t10 7.8 t10 8 j40 -15.8; fade t10 101 t10 0 d40; then d20 normal d40 add"},
    {"halo",     {316, -178},     0.6,   keep, 0,
        "move t10 0.0002441,-0.0002441 t10 0.0002441,-0.0002441 j40 -0.0004882,0.0004882;"
        "scale t10 0.9 t10 1.2 j40 0.6; fade t10 101 t10 0 d40"},
    {"sparkle1", {354.7, -181},   0.913, 0,    0,
        "move d13 t5 -0.2696,0.0436 t5 -0.0415,-0.1392 j37 0.3111,0.0956;"
        "scale d13 t5 1.095 t5 1.278 j37 0.913; turn d13 t5 11.8 t5 12.2 j37 -24; fade d13 t5 255 t5 0 d37"},
    {"sparkle2", {286, -148.3},   0.75,  0,    0,
        "move d17 t5 -0.351,-0.0348 t5 0.1535,0.368 j33 0.1975,-0.3332; scale d17 t5 0.9 t5 1.051 j33 0.75;"
        "turn d17 t5 11.8 t5 12.2 j33 -24; fade d17 t5 255 t5 0 d33"},
    {"sparkle3", {366.7, -125},   0.791, 0,    0,
        "move d21 t5 -0.1815,0.374 t5 0.472,-0.384 j29 -0.2905,0.01; scale d21 t5 0.948 t5 1.107 j29 0.791;"
        "turn d21 t5 11.8 t5 12.2 j29 -24; fade d21 t5 255 t5 0 d29"},
    {"sparkle4", {263.3, -222.9}, 0.843, 0,    0,
        "move d25 t5 -0.2932,0.2923 t5 0.1658,-0.1424 j25 0.1274,-0.1499;"
        "scale d25 t5 1.011 t5 1.18 j25 0.843; turn d25 t5 11.8 t5 12.2 j25 -24; fade d25 t5 255 t5 0 d25"},
    {"sparkle5", {397.9, -187.3}, 0.913, 0,    0,
        "move d29 t5 -0.317,0.23 t5 0.324,-0.2412 j21 -0.007,0.0112; scale d29 t5 1.095 t5 1.278 j21 0.913;"
        "turn d29 t5 11.8 t5 12.2 j21 -24; fade d29 t5 255 t5 0 d21"},
}};
// clang-format on

}
