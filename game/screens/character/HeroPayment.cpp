/*
 * Plays the flight of coins or gems from the counter to a hero's price out of tables of keyframes.
 * The parts are built once, and a flight's table names the parts of one currency, so the other
 * keeps its state meanwhile. Two tables run together for a payment: the flight, picked by price
 * type and currency, and the light. The light, the flash and the big coin or gem belong to
 * "price", so moving that one part shifts them to their place on the plate. After play() the big
 * one stays lit until rest() puts it out.
 */
#include "game/screens/character/HeroPayment.h"

#include "game/phone/Display.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part heroPaymentParts[] = {
    {"farCoin",   "ico_coin_01.png",       "figure", 0, {0.5, 0.5},     {.opacity = 0}},
    {"nearCoin",  "ico_coin_01.png",       "figure", 0, {0.5, 0.5},     {.opacity = 0}},
    {"coin",      "ico_coin_01.png",       "figure", 0, {0.5, 0.5},     {.opacity = 0}},
    {"farGem",    "ico_gem_01.png",        "figure", 0, {0.5, 0.5},     {.opacity = 0}},
    {"nearGem",   "ico_gem_01.png",        "figure", 0, {0.5, 0.5},     {.opacity = 0}},
    {"gem",       "ico_gem_01.png",        "figure", 0, {0.5, 0.5},     {.at = {398, 904}}},
    {"price",     nullptr,                 "figure", 1, {0, 0}},
    {"bigCoin",   "ico_coin_03.png",       "price",  0, {0.5, 0.5},     {.opacity = 0}},
    {"coinFlash", "eff_buy_coin_s_02.png", "price",  0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"ring1",     "eff_buy_gem_s_03.png",  "price",  0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"ring2",     "eff_buy_gem_s_03.png",  "price",  0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"bigGem",    "ico_gem_03.png",        "price",  0, {0.5, 0.5},     {.opacity = 0}},
    {"gemFlash",  "eff_buy_gem_s_02.png",  "price",  0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"spark1",    "eff_buy_gem_s_01.png",  "price",  0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"spark2",    "eff_buy_gem_s_01.png",  "price",  0, {0.502, 0.503}, {.opacity = 0, .additive = true}},
    {"spark3",    "eff_buy_gem_s_01.png",  "price",  0, {0.498, 0.5},   {.opacity = 0, .additive = true}},
    {"spark4",    "eff_buy_gem_s_01.png",  "price",  0, {0.502, 0.501}, {.opacity = 0, .additive = true}},
    {"spark5",    "eff_buy_gem_s_01.png",  "price",  0, {0.5, 0.501},   {.opacity = 0, .additive = true}},
    {"spark6",    "eff_buy_gem_s_01.png",  "price",  0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
};

// Once the hero is bought, the big coin or gem goes out and the small gem returns. The small coin is
// hidden, because its place is slightly below the counter's own coin.
const State heroPaymentRest{.rows = {
    {"coin",    {60, 900},  1,    keep, 0},
    {"gem",     {398, 904}, 1,    keep, 255},
    {"bigCoin", keep,       keep, keep, 0},
    {"bigGem",  keep,       keep, keep, 0},
}};

// The light at the price, played together with one of the four below. 49 frames.
const State heroPaymentLight{.rate = 30, .rows = {
    {"ring1",  {277, 548.1},   0.572, 0, 0, "scale d19 t10 0.898 t10 1.227; turn d19 t10 14.8 t10 15.2;"
                                            "fade d19 t10 153 t10 0"},
    {"ring2",  {277, 548.1},   0.572, 0, 0, "scale d19 t10 0.945 t10 1.32; turn d19 t10 14.8 t10 15.2;"
                                            "fade d19 t10 153 t10 0"},
    {"spark1", {270, 535.1},   1,     0, 0, "scale d19 t5 1.382 t5 1.765; fade d19 t5 255 t5 0"},
    {"spark2", {290.9, 562.1}, 0.665, 0, 0, "scale d23 t5 0.919 t5 1.174; fade d23 t5 255 t5 0"},
    {"spark3", {265, 556.8},   0.622, 0, 0, "scale d27 t5 0.86 t5 1.098; fade d27 t5 255 t5 0"},
    {"spark4", {291.5, 534.7}, 0.69,  0, 0, "scale d31 t5 0.955 t5 1.219; fade d31 t5 255 t5 0"},
    {"spark5", {277.3, 565.6}, 0.683, 0, 0, "scale d35 t5 0.945 t5 1.206; fade d35 t5 255 t5 0"},
    {"spark6", {278.4, 530.4}, 0.642, 0, 0, "move d44 t5 -1.813,-1.924; scale d39 t5 0.888 t5 1.133;"
                                            "fade d39 t5 255 t5 0"},
}};

// A hero sold for gold alone. The big coin stays lit.
const State heroPaymentGold{.rate = 30, .rows = {
    {"farCoin",   {60, 900},  1,    keep, 0, "go d2 t16 243.7,600.4 t3 278.2,544.2;"
                                             "scale d2 t16 0.705 t3 0.65; fade j2 76 d16 t3 0"},
    {"nearCoin",  {60, 900},  1,    keep, 0, "go d1 t17 255.3,582 t2 278.18,544.5;"
                                             "scale d1 t17 0.687 t2 0.65; fade j1 153 d17 t2 0"},
    {"price",     {0, 0}},
    {"bigCoin",   {276, 546}, keep, keep, 0, "fade j18 255"},
    {"coinFlash", {280, 544}, 0.72, keep, 0, "move d29 t10 -2.051,-0.232; scale d19 t10 1.128 t10 1.516;"
                                             "fade d19 t10 204 t10 0"},
}};

// A hero sold for gems alone.
const State heroPaymentGems{.rate = 30, .rows = {
    {"farGem",   {398, 904}, 1,     keep, 0,   "go d2 t16 297,602.5 t3 278.03,546;"
                                               "scale d2 t16 0.705 t3 0.65; fade j2 76 d16 t3 0"},
    {"nearGem",  {398, 904}, 1,     keep, 0,   "go d1 t17 290.6,584 t2 277.96,546.3;"
                                               "scale d1 t17 0.687 t2 0.65; fade j1 153 d17 t2 0"},
    {"gem",      {398, 904}, 1,     keep, 255, "go t18 284.3,565 t1 277.98,546.17; scale t18 0.668 t1 0.65;"
                                               "fade d18 t1 0"},
    {"price",    {0, 0}},
    {"bigGem",   {280, 544}, keep,  keep, 0,   "fade j18 255"},
    {"gemFlash", {278, 545}, 0.741, keep, 0,   "move d29 t10 -2.031,-0.1806; scale d19 t10 1.128 t10 1.516;"
                                               "fade d19 t10 204 t10 0"},
}};

// A hero with two prices: gold at the left of the plate, gems at the right.
const State heroPaymentGoldOfTwo{.rate = 30, .rows = {
    {"farCoin",   {60, 900},  1,    keep, 0,   "go d2 t16 141,600.4 t3 156.2,544.2;"
                                               "scale d2 t16 0.705 t3 0.65; fade j2 76 d16 t3 0"},
    {"nearCoin",  {60, 900},  1,    keep, 0,   "go d1 t17 146,582 t2 156.15,544.5;"
                                               "scale d1 t17 0.687 t2 0.65; fade j1 153 d17 t2 0"},
    {"coin",      {60, 900},  1,    keep, 255, "go t18 151.4,563 t1 156.52,544.26; scale t18 0.678 t1 0.66;"
                                               "fade d18 t1 0"},
    {"price",     {-122, 0}},
    {"bigCoin",   {276, 546}, keep, keep, 0,   "fade j18 255"},
    {"coinFlash", {280, 544}, 0.72, keep, 0,   "move d29 t10 -2.108,-0.232; scale d19 t10 1.128 t10 1.516;"
                                               "fade d19 t10 204 t10 0"},
}};

// The gems' half of a plate with two prices. "price" moves 116 to the right, which brings the big
// gem from x 280 to 396, where HeroPrice has its own gem; for gold, 276 - 122 gives 154 in the
// same way. The small gems belong to "figure" and don't shift with it, so their flight needs end
// points of its own, near x 394. They arrive one after another: t18 t1 makes 19 frames, d1 t17 t2
// makes 20 and d2 t16 t3 makes 21, while the big gem lights up at frame 18.
const State heroPaymentGemsOfTwo{.rate = 30, .rows = {
    {"farGem",   {398, 904}, 1,     keep, 0,   "go d2 t16 394.67,602.5 t3 394,546;"
                                               "scale d2 t16 0.705 t3 0.65; fade j2 76 d16 t3 0"},
    {"nearGem",  {398, 904}, 1,     keep, 0,   "go d1 t17 394.39,584 t2 393.995,546.3;"
                                               "scale d1 t17 0.687 t2 0.65; fade j1 153 d17 t2 0"},
    {"gem",      {398, 904}, 1,     keep, 255, "go t18 394.19,565 t1 394,546.17; scale t18 0.668 t1 0.65;"
                                               "fade d18 t1 0"},
    {"price",    {116, 0}},
    {"bigGem",   {280, 544}, keep,  keep, 0,   "fade j18 255"},
    {"gemFlash", {278, 545}, 0.741, keep, 0,   "move d29 t10 -2.031,-0.1806; scale d19 t10 1.128 t10 1.516;"
                                               "fade d19 t10 204 t10 0"},
}};
// clang-format on

}

HeroPayment::HeroPayment() {
    player.build(heroPaymentParts);
    // The parts have to be built by now, because the table and liftToCounter() refer to them by
    // name.
    rest();
}

void HeroPayment::rest() {
    // The far and near coins and gems, the flashes, rings and sparks aren't in this table, because
    // their own tracks already end at opacity 0. That relies on the effect having run its full
    // length: the light is the longest with 49 frames, about 1.6 seconds at a rate of 30.
    player.play(heroPaymentRest);
    // The table has just put the coin at y 900 and the gem at 904, so the lift comes after it; the
    // other way round, the table would undo it.
    liftToCounter();
}

void HeroPayment::play(PayType price, bool inGems) {
    // The currency alone isn't enough to pick a table: gold on a plate of its own lands at about x
    // 278, but on a plate with two prices at about 156. For a single price inGems has to agree
    // with it, as nothing here compares the two.
    const bool ofTwo = price == PayType::either;
    if (inGems) player.play(ofTwo ? heroPaymentGemsOfTwo : heroPaymentGems);
    else player.play(ofTwo ? heroPaymentGoldOfTwo : heroPaymentGold);
    // One light serves the four flights, since its rings and sparks are placed relative to
    // "price", which the flight's table sets. It waits 19 frames, the time the foremost coin or
    // gem takes to land. The sparks start 4 frames apart, from 19 to 39, and the last one ends at
    // 39 + 5 + 5 = 49.
    player.play(heroPaymentLight);
    liftToCounter();
}

// On taller screens the counter is higher up.
void HeroPayment::liftToCounter() {
    // The tables fit a screen 960 high: 60 below its top is their 900 for coins, and 56 below is
    // their 904 for gems. A change to these heights in the tables needs the same change here. The
    // big coin and gem are left out, because they belong to the price and not to the counter.
    for (const char* coin : {"farCoin", "nearCoin", "coin"}) player.part(coin)->setPositionY(belowTop(60));
    for (const char* gem : {"farGem", "nearGem", "gem"}) player.part(gem)->setPositionY(belowTop(56));
}

}
