/*
 * Keeps the total of a run's coins and draws it beside a coin that dips and sparkles at each
 * arrival. The total and the digits are changed apart: addCoin() raises coinNum and plays the
 * animation, and the digits follow at the next updateCount(). init() has to come first, as it
 * makes the number layer that the other methods write to.
 */
#include "game/stage/hud/GameCoinCounter.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part coinCounterParts[] = {
    {"plate",  "num_free_bg_01.png",  "figure", 0, {0.5, 0.5}, {.at = {85, 873}}},
    {"coin",   "ico_coin_03.png",     "figure", 0, {0, 1},     {.at = {14, 894}}},
    {"number", nullptr,               "figure", 0, {0, 1},     {.at = {52, 892}}},
    {"flash",  "eff_get_coin_02.png", "figure", 0, {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"halo",   "eff_get_coin_02.png", "figure", 0, {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"star1",  "eff_get_coin_01.png", "figure", 0, {0, 1},     {.opacity = 0, .additive = true}},
    {"star2",  "eff_get_coin_01.png", "figure", 0, {0, 1},     {.opacity = 0, .additive = true}},
    {"star3",  "eff_get_coin_01.png", "figure", 0, {0, 1},     {.opacity = 0, .additive = true}},
    {"star4",  "eff_get_coin_01.png", "figure", 0, {0, 1},     {.opacity = 0, .additive = true}},
    {"star5",  "eff_get_coin_01.png", "figure", 0, {0, 1},     {.opacity = 0, .additive = true}},
    {"star6",  "eff_get_coin_01.png", "figure", 0, {0, 1},     {.opacity = 0, .additive = true}},
    {"star7",  "eff_get_coin_01.png", "figure", 0, {0, 1},     {.opacity = 0, .additive = true}},
};

// At 100 steps a second, coin and number dip by 6 and are back after 0.14 s. Their moves are
// relative, so the rows name the resting places: a restart in mid-dip begins there again and the
// dips can't add up. The stars follow one another 0.1 s apart: star1 starts to light up at step 7,
// star2 at 17, star7 at 67. The last one has faded at 67 + 13 + 17 = 97, just after the halo at
// 96.
const State coinGet{.rate = 100, .rows = {
    {"coin",   {14, 894},      keep, keep, keep, "move t7 0,-6 t7 0,6"},
    {"number", {52, 892},      keep, keep, keep, "move t7 0,-6 t7 0,6"},
    {"flash",  {34, 874},      1,    keep, 0,    "move t7 0,-6 t7 0,6; scale t7 1.1 t7 1.2; "
                                                 "fade t7 201 t7 0"},
    {"halo",   {39.4, 874.7},  1,    keep, 0,    "scale d13 t23 1.3 t60 1.6; fade d13 t23 73 t60 0"},
    {"star1",  {12, 905.9},    0.88, keep, 0,    "move d20 t17 -7.3,10.5; scale d20 t17 1.3; "
                                                 "fade d7 t13 255 t17 0"},
    {"star2",  {36.6, 871.8},  0.47, keep, 0,    "move d30 t17 -4,5.7; scale d30 t17 0.7; "
                                                 "fade d17 t13 255 t17 0"},
    {"star3",  {34.3, 904.7},  0.55, keep, 0,    "move d40 t17 -4.6,6.6; scale d40 t17 0.8; "
                                                 "fade d27 t13 255 t17 0"},
    {"star4",  {15.2, 877.7},  0.55, keep, 0,    "move d50 t17 -4.5,6.5; scale d50 t17 0.8; "
                                                 "fade d37 t13 255 t17 0"},
    {"star5",  {92.9, 877.2},  0.57, keep, 0,    "move d60 t17 -4.7,6.8; scale d60 t17 0.9; "
                                                 "fade d47 t13 255 t17 0"},
    {"star6",  {46.6, 887.5},  0.71, keep, 0,    "move d70 t17 -6,8.5; scale d70 t17 1.1; "
                                                 "fade d57 t13 255 t17 0"},
    {"star7",  {106.6, 894.8}, 0.47, keep, 0,    "move d80 t17 -3.9,5.6; scale d80 t17 0.7; "
                                                 "fade d67 t13 255 t17 0"},
}};

// clang-format on

constexpr float room = 106;    // for the number, beside the coin

}

// Builds the counter once; start() is what readies it for a run.
bool GameCoinCounter::init() {
    noChildStatus = true;
    number =
        ZTNumberLayer::create(0, {.digits = counterDigits, .align = NumAlign::left, .anchor = upperLeft});
    // The table has no image for "number", so the layer must be handed over under that name before
    // build() goes through the parts.
    parts.give("number", number);
    parts.build(coinCounterParts);
    return true;
}

// Draws the zero at once, so the last total doesn't stay on display until the next updateCount().
void GameCoinCounter::start() {
    coinNum = 0;
    updateCount();
}

// The number is fitted after it is set, since its width depends on its digits. With its left edge
// at 52 and 106 of room, it ends at 158 at the latest.
void GameCoinCounter::updateCount() {
    number->setNum(coinNum);
    number->fitInto(room);
}

// Leaves the digits alone: when three coins arrive between two calls of updateCount(), the number
// is set once, to the sum. getCoinNum() has the new total right away.
void GameCoinCounter::addCoin(int coins) {
    coinNum += coins;
    parts.play(coinGet);    // restarts with every coin
}

}
