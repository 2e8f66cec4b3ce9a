/*
 * Plays the light effects of the bonus roulette from tables: a list of parts names the pictures
 * and their anchors, and a State gives the start values and the timed tracks of those parts. The
 * functions at the end hand both to playEffect together with the dialog. The spin and win effects
 * end with a call to remove, so their functions return nothing. The pocket and the double chance
 * have no such step, so their nodes go back to the caller, who decides how long they stay. In the
 * tracks, t steps take frames to reach a value, d steps wait, and a count after a bracket repeats
 * its contents.
 */
#include "game/screens/result/RouletteEffects.h"

#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// Depth for the double chance words, while the start and win effects are added at 0 and the pocket
// takes its depth from the caller.
constexpr int aboveAll = 20;

// clang-format off
// The multiplier at which the wheel has stopped blinks five times and stays. 70 frames.
// In the roulette's dialog, between stake and result. The picture depends on the multiplier.
const Part pocketParts[] = {
    {"pocket", "pocket_2.png", "figure", 0, {0.5, 0.5}, {.at = {320, 344}}},
};

// Opacity starts at 0, and one blink is 7 frames down and 7 up, so five make (7 + 7) * 5 = 70
// frames. Each blink ends at 255, which is why the pocket stays visible afterwards without a
// further step. The keep entries leave place, scale and angle as pocketParts set them.
const State pocketBlink{.rate = 30, .rows = {
    {"pocket", keep, keep, keep, 0, "fade (t7 0 t7 255)5"},
}};

// The roulette's logo glows five times while the wheel gets going. 145 frames.
// In the roulette's dialog, over the logo; starts with every spin.
const Part rouletteStartParts[] = {
    {"glow", "eff_logo_roulette_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// One glow takes 14 + 15 = 29 frames, and five take 145. The figure's wait of 145 must match this:
// a shorter one would cut off the last glow, a longer one would leave an invisible node in the
// dialog.
const State rouletteStart{.rate = 30, .rows = {
    {"glow",   {322, 774}, 2,    0,    0,    "fade (t14 255 t15 0)5"},
    {"figure", keep,       keep, keep, keep, "then d145 call remove"},
}};

// Rings and sparkles spread from the gold that a spin has won, for as long as it counts up.
// In the roulette's dialog, under its numbers, and only if the gold has grown.
const Part rouletteWinParts[] = {
    {"halo",      "eff_score_roulette_04.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring1",     "eff_score_roulette_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring2",     "eff_score_roulette_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring3",     "eff_score_roulette_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring4",     "eff_score_roulette_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring5",     "eff_score_roulette_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"thinRing1", "eff_score_roulette_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"thinRing2", "eff_score_roulette_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"thinRing3", "eff_score_roulette_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle1",  "eff_score_roulette_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle2",  "eff_score_roulette_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle3",  "eff_score_roulette_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle4",  "eff_score_roulette_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle5",  "eff_score_roulette_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle6",  "eff_score_roulette_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle7",  "eff_score_roulette_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle8",  "eff_score_roulette_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// The parts start staggered but have all faded out by frame 59, when the figure removes itself.
// The last ones end exactly there: ring5 at 40 + 9 + 10, thinRing3 at 20 + 19 + 20, sparkle8 at 45
// + 7 + 7. Whoever delays or lengthens a track must raise the figure's wait too. Each sparkle
// grows to twice and then three times its first scale, such as 0.6 to 1.2 to 1.8, so a new start
// scale needs new targets.
const State rouletteWin{.rate = 30, .rows = {
    {"halo",      {500.8, 344.9}, 1,    32,   0,    "turn t9 17.9 t40 79.7 t10 20; fade t9 76 d40 t10 0"},
    {"ring1",     {500.8, 345},   1.2,  32,   0,    "scale t9 1.663 t10 2.16; fade t9 76 t10 0"},
    {"ring2",     {500.8, 345},   1.2,  32,   0,    "scale d10 t9 1.663 t10 2.16; fade d10 t9 76 t10 0"},
    {"ring3",     {500.8, 345},   1.2,  32,   0,    "scale d20 t9 1.663 t10 2.16; fade d20 t9 76 t10 0"},
    {"ring4",     {500.8, 345},   1.2,  32,   0,    "scale d30 t9 1.663 t10 2.16; fade d30 t9 76 t10 0"},
    {"ring5",     {500.8, 345},   1.2,  32,   0,    "scale d40 t9 1.663 t10 2.16; fade d40 t9 76 t10 0"},
    {"thinRing1", {502, 343},     1,    0,    0,    "scale t19 1.481 t20 1.998; turn t19 14.3 t20 15.7;"
                                                    "fade t19 76 t20 0"},
    {"thinRing2", {501.9, 342.9}, 1,    16,   0,    "scale d10 t19 1.481 t20 1.998;"
                                                    "turn d10 t19 14.3 t20 15.7; fade d10 t19 76 t20 0"},
    {"thinRing3", {501.9, 342.8}, 1,    16,   0,    "scale d20 t19 1.481 t20 1.998;"
                                                    "turn d20 t19 14.3 t20 15.7; fade d20 t19 76 t20 0"},
    {"sparkle1",  {467, 365},     0.6,  45,   0,    "scale d10 t7 1.2 t7 1.8; fade d10 t7 204 t7 0"},
    {"sparkle2",  {557, 355},     0.48, 45,   0,    "scale d15 t7 0.96 t7 1.44; fade d15 t7 204 t7 0"},
    {"sparkle3",  {517, 355},     0.54, 45,   0,    "scale d20 t7 1.08 t7 1.62; fade d20 t7 204 t7 0"},
    {"sparkle4",  {447, 325.1},   0.66, 45,   0,    "scale d25 t7 1.32 t7 1.98; fade d25 t7 204 t7 0"},
    {"sparkle5",  {507, 345.1},   0.48, 45,   0,    "scale d30 t7 0.96 t7 1.44; fade d30 t7 204 t7 0"},
    {"sparkle6",  {437, 351},     0.54, 45,   0,    "scale d35 t7 1.08 t7 1.62; fade d35 t7 204 t7 0"},
    {"sparkle7",  {547, 335},     0.54, 45,   0,    "scale d40 t7 1.08 t7 1.62; fade d40 t7 204 t7 0"},
    {"sparkle8",  {485, 335},     0.6,  45,   0,    "scale d45 t7 1.2 t7 1.8; fade d45 t7 204 t7 0"},
    {"figure",    keep,           keep, keep, keep, "then d59 call remove"},
}};

// DOUBLE CHANCE! pulses below the wheel, sparkles rise from it: a second spin is on offer. 30 frames.
// In the roulette's dialog, once the first spin's gold is counted; removed at the next spin.
const Part doubleChanceParts[] = {
    {"words",    "logo_w_chance_01.png",     "figure", 0, {0.5, 0.5}},
    {"halo",     "eff_logo_w_chance_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"outline",  "eff_logo_w_chance_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle1", "eff_logo_w_chance_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle2", "eff_logo_w_chance_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle3", "eff_logo_w_chance_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle4", "eff_logo_w_chance_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle5", "eff_logo_w_chance_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle6", "eff_logo_w_chance_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle7", "eff_logo_w_chance_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle8", "eff_logo_w_chance_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// Every track must add up to the same 30 frames, or the parts would drift apart as the effect
// loops. For example, sparkle1 waits 10, rises 2 * 7 and jumps back after 6 more, while its fade
// takes 10 + 7 + 7 + 6. The moves are relative, so the jump has to undo the whole rise: two steps
// of 20 need -40, and the two steps of 24 in sparkle8 need -48. The jumps come while the part is
// at opacity 0 and are therefore not seen.
const State doubleChance{.rate = 30, .loop = true, .rows = {
    {"words",    {319, 416},   1,   0, 255, "scale t5 1.2 t24 1 d1"},
    {"halo",     {320, 424},   1.2, 0, 0,   "scale t9 1.548 t10 1.92 j11 1.2; fade t9 255 t10 0 d11"},
    {"outline",  {319, 421},   1,   0, 0,   "scale d9 t10 3 j11 1; fade t9 255 t10 0 d11"},
    {"sparkle1", {365, 445},   1,   0, 0,   "move d10 (t7 0,20)2 j6 0,-40; fade d10 t7 204 t7 0 d6"},
    {"sparkle2", {175, 425},   1,   0, 0,   "move d5 (t7 0,20)2 j11 0,-40; fade d5 t7 204 t7 0 d11"},
    {"sparkle3", {455, 415},   1,   0, 0,   "move d10 (t7 0,20)2 j6 0,-40; fade d10 t7 204 t7 0 d6"},
    {"sparkle4", {265, 405},   1,   0, 0,   "move d15 (t7 0,20)2 j1 0,-40; fade d15 t7 204 t7 0 d1"},
    {"sparkle5", {395, 415},   1,   0, 0,   "move d10 (t7 0,20)2 j6 0,-40; fade d10 t7 204 t7 0 d6"},
    {"sparkle6", {295, 435},   1,   0, 0,   "move d5 (t7 0,20)2 j11 0,-40; fade d5 t7 204 t7 0 d11"},
    {"sparkle7", {335, 405},   1,   0, 0,   "move d15 (t7 0,20)2 j1 0,-40; fade d15 t7 204 t7 0 d1"},
    {"sparkle8", {230, 425.2}, 1.2, 0, 0,   "move d5 (t7 0,24)2 j11 0,-48; fade d5 t7 204 t7 0 d11"},
}};

// Without rows nothing is animated, and the pocket simply stands where pocketParts puts it.
const State pocketStill{};
// clang-format on

}

// The given picture takes the place of the file named in pocketParts under the same name,
// "pocket", so that name must stay equal in the parts, the blink row and here. The flag chooses
// between blinking and standing still.
Node* addPocket(Node* dialog, const Ptr<Node>& picture, int z, bool blink) {
    const auto pocket =
        playEffect(dialog, {}, z, pocketParts, blink ? pocketBlink : pocketStill, {}, {{"pocket", picture}});
    return pocket;
}

// Needs no cleanup by the caller, since the last row of rouletteStart removes the effect after 145
// frames.
void showRouletteStart(Node* dialog) { playEffect(dialog, {}, 0, rouletteStartParts, rouletteStart); }

// Runs for a fixed 59 frames and then removes itself, whatever the caller's counting does
// meanwhile.
void showRouletteWin(Node* dialog) { playEffect(dialog, {}, 0, rouletteWinParts, rouletteWin); }

// The effect loops without an end of its own, so the caller has to keep the returned node and
// remove it.
Node* showDoubleChance(Node* dialog) {
    const auto words = playEffect(dialog, {}, aboveAll, doubleChanceParts, doubleChance);
    return words;
}

}
