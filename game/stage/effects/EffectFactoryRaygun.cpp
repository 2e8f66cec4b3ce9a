/*
 * Builds the glow that loops on the charged raygun button and starts the flash behind it. The
 * glow's sprites come from a table of parts and are made inside the container, while the flash is
 * a cluster the caller already has, so it only gets a timeline. Both loops last 60 frames and
 * start in the same call, which keeps them in step.
 */
#include "game/stage/effects/EffectFactory.h"

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// The raygun button is charged: light whirls over it, the frog puffs up his cheeks, a ring bursts. 2 seconds.
const Part raygunGlowParts[] = {
    {"frog",        "ico_flog_02.png", "figure", 0,   {0.5, 0.5}},
    {"puffedFrog",  "ico_flog_03.png", "figure", 0,   {0.5, 0.5}},
    {"leftSwirl",   "eff_bomb_03.png", "figure", 0,   {0.5, 0.497}, {.additive = true}},
    {"rightSwirl1", "eff_bomb_02.png", "figure", 0,   {0.5, 0.5},   {.additive = true}},
    {"rightSwirl2", "eff_bomb_02.png", "figure", 0,   {0.5, 0.5},   {.additive = true}},
    {"star",        "eff_bomb_01.png", "figure", 0,   {0.501, 0.5}, {.additive = true}},
    {"ring",        "eff_bomb_05.png", "figure", 0,   {0.5, 0.5},   {.additive = true}},
};

// In a track, d waits, t glides and j waits and then jumps. The tracks here add up to 60 frames
// each, so a longer step needs a shorter one beside it. The frogs swap without a gap: the first
// goes at 23 + 3 = 26, just when the puffed one comes, and is back at 26 + 12 = 38. Turns are
// relative: -116.5 - 129.6 - 113.9 = -360, a full circle.
const State raygunGlow{.rate = 30, .loop = true, .rows = {
    {"frog",        {65.6, 63.8}, 1.4,  0,  0, "fade j23 255 j3 0 j12 255 j2 0 d20"},
    {"puffedFrog",  {65.6, 63.8}, 1.4,  0,  0, "fade j26 255 j12 0 d22"},
    {"leftSwirl",   {79.4, 76.1}, 1.4,  20, 0, "turn d2 t15 -116.5 t14 -129.6 j29 -113.9;"
                                               "fade d2 t15 101 t14 0 d29"},
    {"rightSwirl1", {79.6, 76.5}, 1.4,  34, 0, "turn t15 -119.7 t14 -134.3 j31 -106; fade t15 178 t14 0 d31"},
    {"rightSwirl2", {79.6, 76.5}, 1.4,  34, 0, "turn d2 t15 -119.7 t14 -134.3 j29 -106;"
                                               "fade d2 t15 50 t14 0 d29"},
    {"star",        {116, 40},    0.84, 0,  0, "scale d18 t11 1.258 t10 1.678 j21 0.84;"
                                               "turn d18 t11 15 t10 15 j21 -30;"
                                               "fade d18 t11 255 t10 0 d21"},
    {"ring",        {81, 75},     1.4,  0,  0, "scale d18 t11 2.427 t10 3.36 j21 1.4;"
                                               "fade d18 t11 73 t10 0 d21"},
}};

// The flash behind the button, in the same rhythm.
const State raygunFlash{.rate = 30, .loop = true, .rows = {
    {"figure", keep, 1.68, 0, 0, "scale d19 t10 2.66 t10 3.64 j21 1.68; fade d19 t10 101 t10 0 d21"},
}};
// clang-format on

}

void EffectFactory::createFlogBtnEffect(Node* container, ZTSpriteCluster* flash) {
    playEffect(container, {}, 0, raygunGlowParts, raygunGlow);
    // The timeline has a row for the figure alone, so no parts need to be built first.
    KeyframePlayer(*flash).play(raygunFlash);
}

}
