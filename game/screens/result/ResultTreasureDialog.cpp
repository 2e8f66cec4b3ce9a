/*
 * Presents an item the player has received: a card with its name, picture and count, and above it
 * a chest that opens in the celebration's lights. The article number picks the name and picture
 * from a small table. The parts are added before the opening plays, since its rows address them by
 * name, and the chest's own loop later joins the celebration's.
 */
#include "game/screens/result/ResultTreasureDialog.h"

#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/result/ItemCard.h"

#include <algorithm>

namespace kirzo {

using namespace keyframes;

namespace {

// By article number, from 1; the last row is for all others.
constexpr struct {
    // Points to the text variable, not to the text, so the table can be constant while the words
    // are read only when the dialog is shown.
    const char* const* name;
    const char* picture;
} articles[] = {
    {&t00211, "img_gold_01.png"},           {&t00210, "img_cheese_02.png"},
    {&t00050, "img_roll_thunder_s_02.png"}, {&t00048, "img_roll_s_02_plus_01.png"},
    {&t00209, "img_cheese_01.png"},
};

// clang-format off
// A treasure chest drops in, bounces and throws its lid open; golden light wells out of it.
// Drawn over the celebration, in the same group.
const Part treasureParts[] = {
    {"logo",      "logo_item_get_01.png",    "figure", 0, {0.5, 0.5},    {.at = {322, 726}, .opacity = 0}},
    {"logoFlash", "eff_itemget_logo_01.png", "figure", 0, {0.5, 0.5},
        {.at = {320, 784}, .opacity = 0, .additive = true}},
    {"chest",     nullptr,                   "figure", 2, {0, 0},        {.at = {319.9, 645}}},
    {"box",       "tb_open01.png",           "chest",  0, {0.5, 0},      {.at = {0, -105}, .opacity = 0}},
    {"lid",       "tb_open02.png",           "chest",  0, {0.5, 0.7},    {.at = {0, 75}, .opacity = 0}},
    {"openLid",   "tb_open03.png",           "chest",  0, {0.5, 0.0625}, {.at = {0, 65}, .opacity = 0}},
    {"light",     "tb_open04.png",           "chest",  0, {0.5, 0.6},    {.at = {0, 13}, .opacity = 0}},
    {"glow",      nullptr,                   "chest",  0, {0, 0},        {.at = {0, 25}, .opacity = 0}},
    {"glowRays",  "tb_open05.png",           "glow",   0, {0.5, 0.5}},
    {"glowLight", "tb_open04.png",           "glow",   0, {0.5, 0.6},    {.at = {0, 9.7}}},
};

// Played with the celebration; the loops start after 40 frames.
const State treasure{.rate = 30, .rows = {
    {"star",      keep, 0.438,       -30,  keep, "scale t9 0.564 t30 0.985; turn t9 27 t30 90; fade t9 153"},
    {"logo",      keep, 0.78,        keep, keep, "move t4 0,56; scale t4 1; fade t4 255; then d40 call"},
    {"chest",     keep, 0.9,         3,    keep,
        "move t6 0,-60 t2 0,9.09 t2 0,-9.09 t2 0,3.135 t2 0,-3.135 d12 t2 0,5.89 t2 0,-5.89; scale t6 1;"
        "turn t6 -3 t2 -2 t2 2 t2 1 t2 -1 d12 t2 -1 t2 1"},
    {"box",       keep, keep,        keep, keep, "fade t6 255"},
    {"lid",       keep, keep,        keep, keep, "move d17 t7 0,25; scale d17 t7 1,0.8; fade t6 255 j19 0"},
    {"openLid",   keep, {1.02, 0.8}, keep, keep, "scale d25 t3 1; fade j25 255"},
    {"light",     keep, {1.3, 0.25}, keep, keep, "move d19 t5 0,30 t1 0,2;"
                                                 "scale d19 t5 1.5,1 t1 1.5,1.3 t12 1.357,1.176;"
                                                 "fade j19 101 t5 229 d1 t12 127"},
    {"glow",      keep, {1, 0.2},    keep, keep, "move d21 t7 0,10; scale d21 t7 1.8,0.9 t9 1.6,0.8;"
                                                 "fade d21 t7 255"},
    {"glowRays",  keep, 1.6,         keep, keep, "scale t14 1.997 t15 1.6; turn t14 41.9 t15 45.1"},
    {"glowLight", keep, {0.8, 1},    keep, keep, "fade t7 0 t7 153 t8 0 t7 153"},
}};

// With the celebration's loop: the light in the chest pulses. 30 frames.
const State treasureLoop{.rate = 30, .loop = true, .rows = {
    {"glowRays",  keep, keep, keep, keep, "scale t14 1.997 t15 1.6 d1; turn t30 90"},
    {"glowLight", keep, keep, keep, keep, "fade t7 0 t7 153 t8 0 t7 153 d1"},
}};
// clang-format on

}

void ResultTreasureDialog::show() {
    ResultDialog::show();
    // Numbers past the table share its last row: 2 picks index 1, while 9 is cut to 5 and picks
    // index 4. The number must be at least 1, or the index falls below zero. The cast gives
    // std::min two arguments of the same type.
    const auto& article = articles[std::min(articleId, int(std::size(articles))) - 1];
    addItemCard(base, *article.name, article.picture, count, 320);
    // No pictures are handed over here: "chest" and "glow" have none because they only group other
    // parts, which move, scale and fade with them.
    addLights(treasureParts);
    // The chest falls 60 points in six frames and its later hops cancel out, so it rests at 645 -
    // 60 = 585. The closed lid disappears at frame 6 + 19 = 25, just when the open one appears;
    // these two times must stay equal, or the chest shows two lids or none.
    playOpening(treasure);
    playJingle(fanfare, 3);
}

void ResultTreasureDialog::showLoopAnimation() {
    // The base class starts the celebration's loop here, whereas the new record and rank up
    // dialogs play the late loop in its place.
    ResultDialog::showLoopAnimation();
    lights->play(treasureLoop);
}

}
