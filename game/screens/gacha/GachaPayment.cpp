/*
 * Plays the flight of gems or coins from their counter to the price of a draw, where they burst
 * into light. playGachaPayment picks the figures by currency and by one draw or five, builds each
 * from the same table of parts and starts the table of movements that belongs to it. Where some
 * parts pass above the price and others below, two figures share the work, since a figure has a
 * single z on the screen. Both start in the same call and so stay in step. The screen holds them
 * until their last frame removes them.
 */
#include "game/screens/gacha/GachaPayment.h"

#include "game/phone/Display.h"
#include "game/ui/Figure.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

namespace {

using namespace keyframes;

// clang-format off
// The money flies from the counter down to the price and bursts into light there. 49 frames.
const Part paymentParts[] = {
    {"trail2",   "{icon}",               "figure", 0, {0.5, 0.5},     {.opacity = 0}},
    {"trail1",   "{icon}",               "figure", 0, {0.5, 0.5},     {.opacity = 0}},
    {"icon",     "{icon}",               "figure", 0, {0.5, 0.5},     {.opacity = 0}},
    {"ring1",    "eff_buy_gem_s_03.png", "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"ring2",    "eff_buy_gem_s_03.png", "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"flash",    "{flash}",              "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"sparkle1", "eff_buy_gem_s_01.png", "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"sparkle2", "eff_buy_gem_s_01.png", "figure", 0, {0.5, 0.501},   {.opacity = 0, .additive = true}},
    {"sparkle3", "eff_buy_gem_s_01.png", "figure", 0, {0.498, 0.499}, {.opacity = 0, .additive = true}},
    {"sparkle4", "eff_buy_gem_s_01.png", "figure", 0, {0.5, 0.501},   {.opacity = 0, .additive = true}},
    {"sparkle5", "eff_buy_gem_s_01.png", "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"sparkle6", "eff_buy_gem_s_01.png", "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
};

// One draw for gems: z 1, above the price. Only the leading gem passes below it: z 0.
const State paymentGems{.rate = 30, .rows = {
    {"trail2",   {398, 904},     1,     keep, 0,    "go d2 t16 144.4,371 t3 96.8,271.1;"
                                                    "scale d2 t16 0.705 t3 0.65; fade j2 76 d16 t3 0;"
                                                    "then d22 remove"},
    {"trail1",   {398, 904},     1,     keep, 0,    "go d1 t17 128.5,338 t2 96.8,271.4;"
                                                    "scale d1 t17 0.687 t2 0.65; fade j1 153 d17 t2 0;"
                                                    "then d21 remove"},
    {"ring1",    {97, 274.1},    0.572, 0,    0,
        "move d19 t10 0.1498,0.1936 t10 -0.0958,-0.098; scale d19 t10 0.898 t10 1.227;"
        "turn d19 t10 14.8 t10 15.2; fade d19 t10 153 t10 0; then d40 remove"},
    {"ring2",    {97, 274.1},    0.572, 0,    0,
        "move d19 t10 0.1781,-0.0455 t10 -0.0109,-0.1154; scale d19 t10 0.945 t10 1.32;"
        "turn d19 t10 14.8 t10 15.2; fade d19 t10 153 t10 0; then d40 remove"},
    {"flash",    {98, 271},      0.741, keep, 0,    "move d19 t10 0.0755,0.1447 t10 -2.088,-0.1806;"
                                                    "scale d19 t10 1.128 t10 1.516; fade d19 t10 204 t10 0;"
                                                    "then d40 remove"},
    {"sparkle1", {90, 261.1},    1,     keep, 0,    "move d19 t5 -0.0117,0 t5 0.0765,0;"
                                                    "scale d19 t5 1.382 t5 1.765; fade d19 t5 255 t5 0;"
                                                    "then d30 remove"},
    {"sparkle2", {110.9, 288.1}, 0.665, keep, 0,    "move d23 t5 0.093,-0.0516 t5 0.0267,0.0233;"
                                                    "scale d23 t5 0.919 t5 1.174; fade d23 t5 255 t5 0;"
                                                    "then d34 remove"},
    {"sparkle3", {85, 282.7},    0.622, keep, 0,    "move d27 t5 0.0359,0.0798 t5 0.1744,0.1823;"
                                                    "scale d27 t5 0.86 t5 1.098; fade d27 t5 255 t5 0;"
                                                    "then d38 remove"},
    {"sparkle4", {111.4, 260.7}, 0.69,  keep, 0,    "move d31 t5 0.0183,-0.0229 t5 0.0898,0.0731;"
                                                    "scale d31 t5 0.955 t5 1.219; fade d31 t5 255 t5 0;"
                                                    "then d42 remove"},
    {"sparkle5", {97.3, 291.6},  0.683, keep, 0,    "move d35 t5 0.127,0.2917 t5 0.0243,-0.2748;"
                                                    "scale d35 t5 0.945 t5 1.206; fade d35 t5 255 t5 0;"
                                                    "then d46 remove"},
    {"sparkle6", {98.4, 256.4},  0.642, keep, 0,    "move d39 t5 -0.1807,-0.0636 t5 -1.826,-1.879;"
                                                    "scale d39 t5 0.888 t5 1.133; fade d39 t5 255 t5 0;"
                                                    "then d49 remove"},
    {"figure",   keep,           keep,  keep, keep, "then d49 call remove"},
}};

// Holds the leading gem alone, which paymentGems leaves out. It flies 18 frames to 112.7,304 and 1
// more to 96.86,270.7, fading out in that last one, so it is gone at frame 19, just when the
// rings, the flash and the first sparkle of paymentGems begin. A change to the flight time
// therefore has to be made in both tables. The opacity of 255 is needed here because paymentParts
// starts the icon at 0. The figure goes after 20 frames, or 0.67 seconds.
const State paymentGemsBelow{.rate = 30, .rows = {
    {"icon",   {398, 904}, 1,    keep, 255,  "go t18 112.7,304 t1 96.86,270.7; scale t18 0.668 t1 0.65;"
                                             "fade d18 t1 0; then d20 remove"},
    {"figure", keep,       keep, keep, keep, "then d20 call remove"},
}};

// One draw for gold: z 1, above the price. Only the first sparkle is below it: z 0.
const State paymentGold{.rate = 30, .rows = {
    {"trail2",   {60, 900},      1,     keep, 0,    "go d2 t16 88.85,371 t3 94.27,271.7;"
                                                    "scale d2 t16 0.705 t3 0.65; fade j2 76 d16 t3 0;"
                                                    "then d22 remove"},
    {"trail1",   {60, 900},      1,     keep, 0,    "go d1 t17 90.65,337 t2 94.27,270.8;"
                                                    "scale d1 t17 0.687 t2 0.65; fade j1 153 d17 t2 0;"
                                                    "then d21 remove"},
    {"icon",     {60, 900},      1,     keep, 255,
        "go t18 92.7,304 t1 94.52,270.9; scale t18 0.678 t1 0.66; fade d18 t1 0; then d20 remove"},
    {"ring1",    {97, 276.1},    0.572, 0,    0,
        "move d19 t10 0.2366,0.1706 t10 -0.2133,-0.1281; scale d19 t10 0.898 t10 1.227;"
        "turn d19 t10 14.8 t10 15.2; fade d19 t10 153 t10 0; then d40 remove"},
    {"ring2",    {97, 276.1},    0.572, 0,    0,
        "move d19 t10 0.0989,0.0243 t10 0.0442,-0.0951; scale d19 t10 0.945 t10 1.32;"
        "turn d19 t10 14.8 t10 15.2; fade d19 t10 153 t10 0; then d40 remove"},
    {"flash",    {100, 271.9},   0.72,  keep, 0,    "move d19 t10 0.0382,0.1738 t10 -2.108,-0.232;"
                                                    "scale d19 t10 1.128 t10 1.516; fade d19 t10 204 t10 0;"
                                                    "then d40 remove"},
    {"sparkle2", {110.9, 290.1}, 0.665, keep, 0,    "move d23 t5 0.093,-0.0389 t5 0.0267,-0.0226;"
                                                    "scale d23 t5 0.919 t5 1.174; fade d23 t5 255 t5 0;"
                                                    "then d34 remove"},
    {"sparkle3", {85, 284.7},    0.622, keep, 0,    "move d27 t5 0.0359,0.0368 t5 0.1195,0.1704;"
                                                    "scale d27 t5 0.86 t5 1.098; fade d27 t5 255 t5 0;"
                                                    "then d38 remove"},
    {"sparkle4", {111.4, 262.7}, 0.69,  keep, 0,    "move d31 t5 -0.0772,-0.0706 t5 0.1852,0.1208;"
                                                    "scale d31 t5 0.955 t5 1.219; fade d31 t5 255 t5 0;"
                                                    "then d42 remove"},
    {"sparkle5", {97.3, 293.6},  0.683, keep, 0,    "move d35 t5 0.127,0.3048 t5 0.0243,-0.322;"
                                                    "scale d35 t5 0.945 t5 1.206; fade d35 t5 255 t5 0;"
                                                    "then d46 remove"},
    {"sparkle6", {98.4, 258.4},  0.642, keep, 0,    "move d39 t5 -0.1807,-0.0957 t5 -1.769,-1.879;"
                                                    "scale d39 t5 0.888 t5 1.133; fade d39 t5 255 t5 0;"
                                                    "then d49 remove"},
    {"figure",   keep,           keep,  keep, keep, "then d49 call remove"},
}};

// Holds the first sparkle alone, which paymentGold leaves out. It waits 19 frames, as long as the
// coin there flies (18 + 1), brightens for 5 and fades for 5, so it ends at frame 29 and is
// removed at 30. The other sparkles follow in paymentGold at intervals of 4 frames: 23, 27, 31, 35
// and 39. The last one ends at 39 + 5 + 5 = 49, the frame at which that figure is removed, so a
// longer sparkle there would be cut off.
const State paymentGoldBelow{.rate = 30, .rows = {
    {"sparkle1", {90, 263.1}, 1,    keep, 0,    "move d19 t5 0.0574,0 t5 0.0074,0;"
                                                "scale d19 t5 1.382 t5 1.765; fade d19 t5 255 t5 0;"
                                                "then d30 remove"},
    {"figure",   keep,        keep, keep, keep, "then d30 call remove"},
}};

// Five draws: z 0, all of it below the price.
const State paymentFiveGems{.rate = 30, .rows = {
    {"trail2",   {398, 904},     1,     keep, 0,    "go d2 t16 400.33,371 t3 400.8,271.1;"
                                                    "scale d2 t16 0.705 t3 0.65; fade j2 76 d16 t3 0;"
                                                    "then d22 remove"},
    {"trail1",   {398, 904},     1,     keep, 0,    "go d1 t17 400.5,338 t2 400.8,271.4;"
                                                    "scale d1 t17 0.687 t2 0.65; fade j1 153 d17 t2 0;"
                                                    "then d21 remove"},
    {"icon",     {398, 904},     1,     keep, 255,
        "go t18 400.64,304 t1 400.8,270.7; scale t18 0.668 t1 0.65; fade d18 t1 0; then d20 remove"},
    {"ring1",    {397, 268.1},   0.572, 0,    0,
        "move d19 t10 4.08,4.21 t10 -0.083,-0.1626; scale d19 t10 0.898 t10 1.227;"
        "turn d19 t10 14.8 t10 15.2; fade d19 t10 153 t10 0; then d40 remove"},
    {"ring2",    {397, 268.1},   0.572, 0,    0,
        "move d19 t10 4.1,3.97 t10 0.0677,-0.0703; scale d19 t10 0.945 t10 1.32;"
        "turn d19 t10 14.8 t10 15.2; fade d19 t10 153 t10 0; then d40 remove"},
    {"flash",    {398, 265},     0.741, keep, 0,    "move d19 t10 4.08,4.14 t10 -2.164,-0.1806;"
                                                    "scale d19 t10 1.128 t10 1.516; fade d19 t10 204 t10 0;"
                                                    "then d40 remove"},
    {"sparkle1", {390, 255.1},   1,     keep, 0,    "move d19 t5 0.0574,0 t5 4.01,4;"
                                                    "scale d19 t5 1.382 t5 1.765; fade d19 t5 255 t5 0;"
                                                    "then d30 remove"},
    {"sparkle2", {410.9, 282.1}, 0.665, keep, 0,    "move d23 t5 4.01,3.96 t5 0.0727,-0.0226;"
                                                    "scale d23 t5 0.919 t5 1.174; fade d23 t5 255 t5 0;"
                                                    "then d34 remove"},
    {"sparkle3", {385, 276.7},   0.622, keep, 0,    "move d27 t5 3.96,4.04 t5 0.1625,0.1704;"
                                                    "scale d27 t5 0.86 t5 1.098; fade d27 t5 255 t5 0;"
                                                    "then d38 remove"},
    {"sparkle4", {415.4, 258.7}, 0.69,  keep, 0,    "move d31 t5 0.0183,-0.0229 t5 0.0898,0.0731;"
                                                    "scale d31 t5 0.955 t5 1.219; fade d31 t5 255 t5 0;"
                                                    "then d42 remove"},
    {"sparkle5", {401.3, 289.6}, 0.683, keep, 0,    "move d35 t5 0.1742,0.2575 t5 -0.0832,-0.2748;"
                                                    "scale d35 t5 0.945 t5 1.206; fade d35 t5 255 t5 0;"
                                                    "then d46 remove"},
    {"sparkle6", {402.4, 254.4}, 0.642, keep, 0,    "move d39 t5 -0.1807,-0.0957 t5 -1.826,-1.879;"
                                                    "scale d39 t5 0.888 t5 1.133; fade d39 t5 255 t5 0;"
                                                    "then d49 remove"},
    {"figure",   keep,           keep,  keep, keep, "then d49 call remove"},
}};

// Has a row for each of the twelve parts, as no second figure takes one over. The coin leaves from
// 60,900 as in paymentGold but lands at x 398.82 instead of 94.52, on the price for five, and the
// light lies about 300 further right to match. The trails start one and two frames after the coin,
// at opacity 153 and 76, and arrive at frames 20 and 21, so they close up on it where it vanished.
const State paymentFiveGold{.rate = 30, .rows = {
    {"trail2",   {60, 900},      1,     keep, 0,    "go d2 t16 344.8,371 t3 398.2,271.7;"
                                                    "scale d2 t16 0.705 t3 0.65; fade j2 76 d16 t3 0;"
                                                    "then d22 remove"},
    {"trail1",   {60, 900},      1,     keep, 0,    "go d1 t17 362.6,337 t2 398.2,270.8;"
                                                    "scale d1 t17 0.687 t2 0.65; fade j1 153 d17 t2 0;"
                                                    "then d21 remove"},
    {"icon",     {60, 900},      1,     keep, 255,
        "go t18 381,304 t1 398.82,270.9; scale t18 0.678 t1 0.66; fade d18 t1 0; then d20 remove"},
    {"ring1",    {399, 274.1},   0.572, 0,    0,
        "move d19 t10 0.2515,0.1591 t10 -0.2343,-0.2004; scale d19 t10 0.898 t10 1.227;"
        "turn d19 t10 14.8 t10 15.2; fade d19 t10 153 t10 0; then d40 remove"},
    {"ring2",    {399, 274.1},   0.572, 0,    0,
        "move d19 t10 0.116,0.0122 t10 -0.0916,-0.1071; scale d19 t10 0.945 t10 1.32;"
        "turn d19 t10 14.8 t10 15.2; fade d19 t10 153 t10 0; then d40 remove"},
    {"flash",    {402, 270},     0.72,  keep, 0,    "move d19 t10 0.0382,0.1378 t10 -2.108,-0.1562;"
                                                    "scale d19 t10 1.128 t10 1.516; fade d19 t10 204 t10 0;"
                                                    "then d40 remove"},
    {"sparkle1", {392, 261.1},   1,     keep, 0,    "move d19 t5 0.0574,0 t5 0.0074,0;"
                                                    "scale d19 t5 1.382 t5 1.765; fade d19 t5 255 t5 0;"
                                                    "then d30 remove"},
    {"sparkle2", {412.9, 288.1}, 0.665, keep, 0,    "move d23 t5 0.093,-0.0516 t5 0.0267,0.0233;"
                                                    "scale d23 t5 0.919 t5 1.174; fade d23 t5 255 t5 0;"
                                                    "then d34 remove"},
    {"sparkle3", {387, 282.7},   0.622, keep, 0,    "move d27 t5 0.0048,0.0798 t5 0.1195,0.1823;"
                                                    "scale d27 t5 0.86 t5 1.098; fade d27 t5 255 t5 0;"
                                                    "then d38 remove"},
    {"sparkle4", {413.5, 260.7}, 0.69,  keep, 0,    "move d31 t5 -0.1117,-0.0229 t5 0.1852,0.0731;"
                                                    "scale d31 t5 0.955 t5 1.219; fade d31 t5 255 t5 0;"
                                                    "then d42 remove"},
    {"sparkle5", {399.3, 291.6}, 0.683, keep, 0,    "move d35 t5 0.127,0.2917 t5 0.0243,-0.2748;"
                                                    "scale d35 t5 0.945 t5 1.206; fade d35 t5 255 t5 0;"
                                                    "then d46 remove"},
    {"sparkle6", {400.4, 256.4}, 0.642, keep, 0,    "move d39 t5 -0.1807,-0.0636 t5 -1.769,-1.879;"
                                                    "scale d39 t5 0.888 t5 1.133; fade d39 t5 255 t5 0;"
                                                    "then d49 remove"},
    {"figure",   keep,           keep,  keep, keep, "then d49 call remove"},
}};
// clang-format on

struct Payment {
    // Points to one of the constant tables above, which last as long as the program, so a Payment
    // owns nothing.
    const State* state;
    // The figure's place among the screen's children. At 0 it stays below GachaMenu's front node,
    // which has z 1. At 1 it shares that depth and has to be added after the front to appear over
    // it.
    int z;
};
// For one draw and for five, in gold and in gems
const Payment singleGold[] = {{&paymentGold, 1}, {&paymentGoldBelow, 0}};
// Divided differently from gold: here the gem passes below the price and all of the light is
// above, while in singleGold the coin is above and the first sparkle below. In both, the two
// tables together give each part one row, so nothing appears twice.
const Payment singleGems[] = {{&paymentGems, 1}, {&paymentGemsBelow, 0}};
// One figure is enough, because the coin, its trails and the light all stay below the price.
const Payment fiveGold[] = {{&paymentFiveGold, 0}};
// Also a single figure: paymentFiveGems moves the gem itself, which for one draw is left to
// paymentGemsBelow.
const Payment fiveGems[] = {{&paymentFiveGems, 0}};

}

// Returns at once, while the figures play on for up to 49 frames, about 1.63 seconds. GachaMenu
// doesn't wait for the end: its smoke rises after 1.5 seconds or 1 second, at frame 45 or 30, when
// the money has landed but sparkles may still glow. There is no case for a draw without money, so
// the caller has to leave out free draws, as startResultAnimation does.
void playGachaPayment(Node* screen, bool isInGems, bool isFive) {
    // The arrays differ in length, two figures for one draw and one for five. Without a span on
    // one side, both sides of the choice would turn into plain pointers and lose that length. The
    // span only refers to the arrays, which are constants of this file.
    const std::span<const Payment> payments =
        isInGems ? (isFive ? std::span<const Payment>(fiveGems) : singleGems)
                 : (isFive ? std::span<const Payment>(fiveGold) : singleGold);
    // Fills the placeholders in paymentParts, so one table serves both currencies. The icon's
    // picture goes to the trails as well, which are fainter copies of the money; the rings and
    // sparkles have fixed pictures and are the same for gems and gold.
    const KeyframePlayer::Names names = {
        {"icon", isInGems ? "ico_gem_01.png" : "ico_coin_01.png"},
        {"flash", isInGems ? "eff_buy_gem_s_02.png" : "eff_buy_coin_s_02.png"}};
    // For one draw for gold this runs twice: first the coin with most of the light at z 1, then
    // the first sparkle at z 0. The depth comes from z, not from the order here.
    for (const Payment& payment : payments) {
        auto effect = Figure::create();
        // Lives for one pass only, whereas the figure stays behind as a child of the screen and
        // plays on.
        KeyframePlayer player(*effect);
        // Makes all twelve parts in each figure, even those its state has no row for. They start
        // at opacity 0, so a part without a row, such as the icon in paymentGems, stays unseen.
        player.build(paymentParts, names);
        // The effect isn't part of GachaMenu's stage, so show doesn't remove it. It goes by the
        // "figure" row that ends each state; a state without that row would leave its figure on
        // the screen.
        screen->addChild(effect, payment.z);
        // Puts the parts at the starting points of their rows, which the shift below builds on.
        player.play(*payment.state);
        // The counters are placed from the top of the screen, the price from the bottom.
        for (const char* flying : {"icon", "trail1", "trail2"}) {
            // Found in each figure, because build has made the part whether or not the state uses
            // it. The names must match those in paymentParts.
            Node* money = player.part(flying);
            // Has to follow play, or the row's starting point would replace the shift. Only the
            // start moves up with the counter, while the end stays at the price, which makes the
            // flight longer on a taller screen. With a lift of 20, a gem starts at y 904 + 40 =
            // 944 and still lands near 271. The rings, flash and sparkles belong to the price and
            // are not shifted.
            money->placeAt(money->getPosition() + Point{0, 2 * lift()});
        }
    }
}

}
