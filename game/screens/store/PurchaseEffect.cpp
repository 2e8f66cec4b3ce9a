/*
 * Plays the shine over the header's gold or gem counter. Both effects use one set of parts and the
 * shared `purchase` animation of rings and sparkles, and they differ only in position and in the
 * flash that starts with it. Each call builds a new figure on the store, which removes itself when
 * the shared animation is over, so callers have nothing to clean up.
 */
#include "game/screens/store/PurchaseEffect.h"

#include "game/phone/Display.h"
#include "game/ui/Figure.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part purchaseParts[] = {
    {"ring1",     "eff_buy_coin_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring2",     "eff_buy_coin_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle1",  "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle2",  "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle3",  "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle4",  "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle5",  "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle6",  "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"goldFlash", "eff_buy_coin_02.png", "figure", 0, {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"gemFlash",  "eff_buy_gem_02.png",  "figure", 0, {0.5, 0.5}, {.opacity = 0, .additive = true}},
};

// At 30 frames per second, the sparkles start one after another through growing delays. The last
// one fades out at 19 + 5 + 5 = 29 frames, just under a second, and the `figure` row removes
// everything at frame 29. If a part is made to last longer, that delay has to grow too, or the
// part is cut off.
const State purchase{.rate = 30, .rows = {
    {"ring1",    {0, 0},        0.643, 0,    0,    "scale t7 0.79 t10 1; turn t7 9 t10 13.2;"
                                                   "fade t7 153 t10 0"},
    {"ring2",    {0, 0},        0.64,  65.2, 0,    "scale t7 0.786 t10 0.996; turn t7 2.5 t10 3.4;"
                                                   "fade t7 204 t10 0"},
    {"sparkle1", {-15, -17},    1,     0,    0,    "scale d5 t5 1.565; fade t5 255 t5 0"},
    {"sparkle2", {15.6, 27.9},  0.78,  0,    0,    "scale d9 t5 1.222; fade d4 t5 255 t5 0"},
    {"sparkle3", {17, -30.5},   0.6,   0,    0,    "scale d14 t5 0.939; fade d9 t5 255 t5 0"},
    {"sparkle4", {-19.5, 30.3}, 0.66,  0,    0,    "scale d18 t5 1.033; fade d13 t5 255 t5 0"},
    {"sparkle5", {10.3, 5.2},   0.771, 0,    0,    "scale d22 t5 1.206; fade d17 t5 255 t5 0"},
    {"sparkle6", {1.1, -24.3},  0.854, 0,    0,    "scale d24 t5 1.337; fade d19 t5 255 t5 0"},
    {"figure",   keep,          keep,  keep, keep, "then d29 call remove"},
}};

// The flash in the counter's own colour; one of these two starts with `purchase`.
const State goldFlash{.rate = 30, .rows = {
    {"goldFlash", {-3, 2.1}, 0.479, 0, 0, "scale t7 0.976 t7 1.685; fade t7 201 t7 0"},
}};
// Takes 14 frames like the gold flash, well before `purchase` removes the figure.
const State gemFlash{.rate = 30, .rows = {
    {"gemFlash", {5, -0.8}, 0.479, 0, 0, "scale t7 0.939 t7 1.4; fade t7 204 t7 0"},
}};
// clang-format on

constexpr float goldCounter = 56, gemCounter = 394, countersBelowTop = 57;

// Both flashes are built each time, but their parts start with opacity 0, so the one that isn't
// played stays invisible. The two states can run on one figure together because they move
// different parts. `flash` doesn't remove anything, so `purchase` always has to be played as well.
void play(Node* store, float x, const State& flash) {
    auto effect = Figure::create();
    effect->setPosition(x, belowTop(countersBelowTop));
    KeyframePlayer player(*effect);
    player.build(purchaseParts);
    store->addChild(effect);
    player.play(purchase);
    player.play(flash);
}

}

void playGoldArrival(Node* store) { play(store, goldCounter, goldFlash); }
void playGemArrival(Node* store) { play(store, gemCounter, gemFlash); }

}
