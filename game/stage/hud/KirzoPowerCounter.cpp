/*
 * Shows the party's combat power as a number that runs towards the real value, and plays a burst
 * of light over it on request. No target is stored: updateCount reads the party's power afresh at
 * each call and moves the shown number one step closer, so several changes in a row merge into a
 * single run. The burst is independent of the number, and a new one replaces one that is still
 * playing. init has to come first, as it creates the number that updateCount reads.
 */
#include "game/stage/hud/KirzoPowerCounter.h"

#include "game/stage/party/PlayerController.h"
#include "game/ui/Add.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// A rescued companion joins: light swells over the party's power, sparks fly apart, stars twinkle. 29 frames.
// At (0, 0) in the power counter, in front of the number.
const Part powerBurstParts[] = {
    {"halo1",  "eff_kirzopower_03.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"halo2",  "eff_kirzopower_03.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"halo3",  "eff_kirzopower_03.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"way1",   nullptr,                 "figure", 0, {0, 0}},
    {"spark1", "eff_kirzopower_02.png", "way1",   0, {0.5, 0.5},     {.additive = true}},
    {"way2",   nullptr,                 "figure", 0, {0, 0}},
    {"spark2", "eff_kirzopower_02.png", "way2",   0, {0.5, 0.5},     {.additive = true}},
    {"way3",   nullptr,                 "figure", 0, {0, 0}},
    {"spark3", "eff_kirzopower_02.png", "way3",   0, {0.5, 0.5},     {.additive = true}},
    {"way4",   nullptr,                 "figure", 0, {0, 0}},
    {"spark4", "eff_kirzopower_02.png", "way4",   0, {0.5, 0.5},     {.additive = true}},
    {"way5",   nullptr,                 "figure", 0, {0, 0}},
    {"spark5", "eff_kirzopower_02.png", "way5",   0, {0.5, 0.5},     {.additive = true}},
    {"way6",   nullptr,                 "figure", 0, {0, 0}},
    {"spark6", "eff_kirzopower_02.png", "way6",   0, {0.5, 0.5},     {.additive = true}},
    {"way7",   nullptr,                 "figure", 0, {0, 0}},
    {"spark7", "eff_kirzopower_02.png", "way7",   0, {0.5, 0.5},     {.additive = true}},
    {"way8",   nullptr,                 "figure", 0, {0, 0}},
    {"spark8", "eff_kirzopower_02.png", "way8",   0, {0.5, 0.5},     {.additive = true}},
    {"star1",  "eff_kirzopower_01.png", "figure", 0, {0.498, 0.5},   {.additive = true}},
    {"star2",  "eff_kirzopower_01.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"star3",  "eff_kirzopower_01.png", "figure", 0, {0.498, 0.502}, {.additive = true}},
    {"star4",  "eff_kirzopower_01.png", "figure", 0, {0.5, 0.498},   {.additive = true}},
    {"star5",  "eff_kirzopower_01.png", "figure", 0, {0.498, 0.502}, {.additive = true}},
    {"star6",  "eff_kirzopower_01.png", "figure", 0, {0.502, 0.504}, {.additive = true}},
};

// Each way is a node without a picture that carries one spark. The way's row sets the path and the
// time in which the spark can be seen, the spark's own row its size, turn and fade. way3, for
// example, stays hidden for 4 frames and is then shown for 15. The delays stagger the parts, yet
// the last of each kind ends on frame 29, when the figure is removed: halo3 at 10 + 10 + 9, way8
// at 14 + 15, star6 at 19 + 5 + 5. Later delays would need a later removal.
const State powerBurst{.rate = 30, .rows = {
    {"halo1",  {572, 874},     0.783, 0,    0,    "scale t10 1.007 t9 1.209; turn t10 15.8 t9 14.2; "
                                                  "fade t10 153 t9 0"},
    {"halo2",  {572, 874},     0.783, 0,    0,    "scale d5 t10 1.007 t9 1.209; turn d5 t10 15.8 t9 14.2; "
                                                  "fade d5 t10 153 t9 0"},
    {"halo3",  {572, 874},     0.783, 0,    0,    "scale d10 t10 1.007 t9 1.209; turn d10 t10 15.8 t9 14.2; "
                                                  "fade d10 t10 153 t9 0"},
    {"way1",   {571.1, 876.2}, keep,  keep, keep, "move t14 22.65,-22.65; then show d15 hide"},
    {"way2",   {571.1, 876.2}, keep,  keep, keep, "move d2 t14 -15,21.15; then hide d2 show d15 hide"},
    {"way3",   {571.1, 876.2}, keep,  keep, keep, "move d4 t14 17.15,17.1; then hide d4 show d15 hide"},
    {"way4",   {571.1, 876.2}, keep,  keep, keep, "move d6 t14 -19.3,-22.55; then hide d6 show d15 hide"},
    {"way5",   {571.1, 876.2}, keep,  keep, keep, "move d8 t14 5.75,-32.4; then hide d8 show d15 hide"},
    {"way6",   {571.1, 876.2}, keep,  keep, keep, "move d10 t14 0.3,24.75; then hide d10 show d15 hide"},
    {"way7",   {571.1, 876.2}, keep,  keep, keep, "move d12 t14 37.6,-0.4; then hide d12 show d15 hide"},
    {"way8",   {571.1, 876.2}, keep,  keep, keep, "move d14 t14 -34.8,-2.4; then hide d14 show d15 hide"},
    {"spark1", keep,           0.448, 0,    0,    "scale t9 0.66 t10 0.896; turn t9 14.1 t10 15.9; "
                                                  "fade t9 101 t10 0"},
    {"spark2", keep,           0.448, 0,    0,    "scale t9 0.66 t10 0.896; turn t9 14.1 t10 15.9; "
                                                  "fade t9 101 t10 0"},
    {"spark3", keep,           0.448, 0,    0,    "scale t9 0.66 t10 0.896; turn t9 14.1 t10 15.9; "
                                                  "fade t9 101 t10 0"},
    {"spark4", keep,           0.448, 0,    0,    "scale t9 0.66 t10 0.896; turn t9 14.1 t10 15.9; "
                                                  "fade t9 101 t10 0"},
    {"spark5", keep,           0.448, 0,    0,    "scale t9 0.66 t10 0.896; turn t9 14.1 t10 15.9; "
                                                  "fade t9 101 t10 0"},
    {"spark6", keep,           0.448, 0,    0,    "scale t9 0.66 t10 0.896; turn t9 14.1 t10 15.9; "
                                                  "fade t9 101 t10 0"},
    {"spark7", keep,           0.448, 0,    0,    "scale t9 0.66 t10 0.896; turn t9 14.1 t10 15.9; "
                                                  "fade t9 101 t10 0"},
    {"spark8", keep,           0.448, 0,    0,    "scale t9 0.66 t10 0.896; turn t9 14.1 t10 15.9; "
                                                  "fade t9 101 t10 0"},
    {"star1",  {536.3, 883.8}, 0.561, keep, 0,    "scale d4 t5 0.811 t5 1.06; fade d4 t5 204 t5 0"},
    {"star2",  {605.7, 865.7}, 0.63,  keep, 0,    "scale d7 t5 0.91 t5 1.19; fade d7 t5 204 t5 0"},
    {"star3",  {578.2, 886.9}, 0.481, keep, 0,    "scale d10 t5 0.695 t5 0.908; fade d10 t5 204 t5 0"},
    {"star4",  {555.9, 867.8}, 0.495, keep, 0,    "scale d13 t5 0.715 t5 0.935; fade d13 t5 204 t5 0"},
    {"star5",  {591, 880.4},   0.415, keep, 0,    "scale d16 t5 0.599 t5 0.783; fade d16 t5 204 t5 0"},
    {"star6",  {555.5, 875.6}, 0.374, keep, 0,    "scale d19 t5 0.54 t5 0.706; fade d19 t5 204 t5 0"},
    {"figure", keep,           keep,  keep, keep, "then d29 remove"},
}};

// clang-format on

}

bool KirzoPowerCounter::init() {
    addSprite(this, "n_power_bg_01.png", {527, 878});
    // Starting from the present power makes a new counter show the right value at once, with no
    // run up from zero. The party is a plain pointer that is used unchecked here and in
    // updateCount, so it must not be null and must live as long as the counter is updated.
    number = addNumber(this, party->getCombatPower(), {powerDigits}, {598, 877});
    return true;
}

// Each step is a tenth of the difference plus one, so that it gets there.
void KirzoPowerCounter::updateCount() {
    const int shown = number->getNum(), way = party->getCombatPower() - shown;
    // Integer division cuts towards zero, so the step has the right sign both ways and never
    // overshoots. From 100 to 157 the number goes to 106, then 112, then 117; within nine of the
    // goal it moves by 1 a call, and at a difference of -8 the step is -1. The check for zero
    // matters: without it the last term would still give -1, and the number would flicker around
    // its goal.
    if (way) number->setNum(shown + way / 10 + (way > 0 ? 1 : -1));
}

void KirzoPowerCounter::setAddKirzoPowerEff() {
    // The burst removes itself after its 29 frames, and the weak pointer then reads as null, so
    // there is nothing left to take away. If another companion joins sooner, the old burst is cut
    // short; two at once would add up their light, since the parts are drawn additively.
    if (burst) burst->removeFromParent();
    burst = playEffect(this, {}, 0, powerBurstParts, powerBurst);
}

}
