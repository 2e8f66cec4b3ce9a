/*
 * Plays the rising word as one of two effects that share a rhythm and a length of 35 frames. For
 * each effect, one table names the pictures and another gives the parts their start values and
 * movements; playSuccess picks the pair by the value it gets and hands both to playEffect. The
 * part names tie the two tables together, so a part renamed in one must be renamed in the other.
 */
#include "game/screens/fusion/SuccessWord.h"

#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// SUCCESS! rises above the buddy, among sparkles, for a material that does especially well. 35 frames.
// At the top of the fusion screen. Starts with the material's flight.
const Part fusionSuccessParts[] = {
    {"logo",     "logo_success_01.png",      "figure", 0, {0.5, 0.5}},
    {"flash",    "eff_success_logo_01.png",  "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"sparkle1", "eff_success_light_02.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"sparkle2", "eff_success_light_02.png", "figure", 0, {0.499, 0.499}, {.additive = true}},
    {"sparkle3", "eff_success_light_02.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"sparkle4", "eff_success_light_02.png", "figure", 0, {0.499, 0.501}, {.additive = true}},
};

// In the movements, d waits for a number of frames and t takes a number of frames to reach the
// value after it. The logo waits 10, appears within 5, stays for 10 and fades within 5, so it is
// gone at frame 30. The pictures start at opacity 0 and stay unseen while they wait. The last
// sparkle ends at 25 + 5 + 5 = 35, which is when the figure removes itself; a longer movement
// needs a longer d35 or is cut off.
const State fusionSuccess{.rate = 30, .rows = {
    {"logo",     {322, -279},   0.8,   0,    0,    "move d10 t5 0,30; scale d10 t5 1;"
                                                   "fade d10 t5 255 d10 t5 0"},
    {"flash",    {323, -277},   1,     0,    0,    "move d10 t5 0,30; fade d10 t5 178 t5 0"},
    {"sparkle1", {225, -213},   1,     0,    0,    "scale d15 t5 1.2 t5 1.4; fade d15 t5 191 t5 0"},
    {"sparkle2", {417.4, -265}, 0.821, 0,    0,    "scale d18 t5 0.986 t5 1.15; fade d18 t5 191 t5 0"},
    {"sparkle3", {341, -213},   0.75,  0,    0,    "scale d21 t5 0.9 t5 1.05; fade d21 t5 191 t5 0"},
    {"sparkle4", {268.4, -264}, 0.714, 0,    0,    "scale d25 t5 0.857 t5 1; fade d25 t5 191 t5 0"},
    {"figure",   keep,          keep,  keep, keep, "then d35 remove"},
}};

// GREAT SUCCESS! does the same, with stars as well.
const Part fusionGreatSuccessParts[] = {
    {"logo",     "logo_success_02.png",      "figure", 0, {0.5, 0.5}},
    {"flash",    "eff_success_logo_02.png",  "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"sparkle1", "eff_success_light_02.png", "figure", 0, {0.5, 0.499},   {.additive = true}},
    {"sparkle2", "eff_success_light_02.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"sparkle3", "eff_success_light_02.png", "figure", 0, {0.5, 0.499},   {.additive = true}},
    {"sparkle4", "eff_success_light_02.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"star1",    "eff_success_light_01.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"star2",    "eff_success_light_01.png", "figure", 0, {0.5, 0.501},   {.additive = true}},
    {"star3",    "eff_success_light_01.png", "figure", 0, {0.501, 0.499}, {.additive = true}},
    {"star4",    "eff_success_light_01.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
};

// The word and the sparkles keep the times of the smaller effect. The stars start one frame before
// the sparkle of the same number, at 14, 17, 20 and 24, and the 2 after the brackets runs the turn
// twice, so it lasts 5 + 5 frames, as long as the fade. The last star ends at 34, within the 35.
const State fusionGreatSuccess{.rate = 30, .rows = {
    {"logo",     {319, -272},     0.8,   0,    0,    "move d10 t5 0,30; scale d10 t5 1;"
                                                     "fade d10 t5 255 d10 t5 0"},
    {"flash",    {319.8, -268},   0.8,   0,    0,    "move d10 t5 0,30; scale d10 t5 1;"
                                                     "fade d10 t5 178 t5 0"},
    {"sparkle1", {227, -226.7},   0.893, 0,    0,    "scale d15 t5 1.071 t5 1.25; fade d15 t5 191 t5 0"},
    {"sparkle2", {452, -253},     0.893, 0,    0,    "scale d18 t5 1.071 t5 1.25; fade d18 t5 191 t5 0"},
    {"sparkle3", {371.3, -217.9}, 0.89,  0,    0,    "scale d21 t5 1.068 t5 1.246; fade d21 t5 191 t5 0"},
    {"sparkle4", {189.7, -241.1}, 0.875, 0,    0,    "scale d25 t5 1.05 t5 1.225; fade d25 t5 191 t5 0"},
    {"star1",    {428.6, -242.8}, 0.8,   0,    0,    "turn d14 (t5 10)2; fade d14 t5 191 t5 0"},
    {"star2",    {369.2, -234.9}, 0.702, 0,    0,    "turn d17 (t5 10)2; fade d17 t5 191 t5 0"},
    {"star3",    {442, -214.5},   0.655, 0,    0,    "turn d20 (t5 10)2; fade d20 t5 191 t5 0"},
    {"star4",    {253.5, -242.8}, 0.727, 0,    0,    "turn d24 (t5 10)2; fade d24 t5 191 t5 0"},
    {"figure",   keep,            keep,  keep, keep, "then d35 remove"},
}};
// clang-format on

}

Ptr<Node> playSuccess(Node* parent, int z, int success) {
    // Other values add nothing to the parent, and the caller must be ready for null.
    if (success != 2 && success != 3) return nullptr;
    const auto effect = success == 2 ? playEffect(parent, {}, z, fusionSuccessParts, fusionSuccess)
                                     : playEffect(parent, {}, z, fusionGreatSuccessParts, fusionGreatSuccess);
    // Hands back the effect's first child, not the effect itself, so there must be at least one
    // child here.
    return effect->getChildren().front();
}

}
