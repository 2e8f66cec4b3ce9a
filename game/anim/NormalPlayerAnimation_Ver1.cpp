/*
 * Builds the first look with its parts directly under body or damage, and lays tails and katana
 * over the shared stride. No part has a row in both tables, so the two can run at once.
 */
#include "game/anim/NormalPlayerAnimation_Ver1.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"foot1",        "p01_foot1.png",  "body",   0, {1, 1}},
    {"foot2",        "p01_foot2.png",  "body",   0, {0, 1}},
    {"sya1",         "p01_sya1.png",   "body",   0, {1, 1}},
    {"sya2",         "p01_sya2.png",   "body",   0, {0, 1}},
    {"arm1",         "p01_arm1.png",   "body",   0, {0.8, 0.75}},
    {"arm2",         "p01_arm2.png",   "body",   0, {0.2, 0.75}},
    {"body1",        "p01_body1.png",  "body",   0, {0.5, 1}},
    {"ear1",         "p01_ear1.png",   "body",   0, {0.72, 0.16}},
    {"ear2",         "p01_ear2.png",   "body",   0, {0.28, 0.16}},
    {"tail1",        "p01_tail1.png",  "body",   0, {0.5, 0.983}},
    {"tail2",        "p01_tail2.png",  "body",   0, {0.51, 0.983}},
    {"tail3",        "p01_tail3.png",  "body",   0, {0.5, 0.983}},
    {"tail4",        "p01_tail4.png",  "body",   0, {0.495, 0.983}},
    {"katana",       "p01_katana.png", "body",   0, {0.545, 0.49}},
    {"damageImage",  "p01_damage.png", "damage", 0, {0.5, 0.5}},
    {"damageEar1",   "p01_ear1.png",   "damage", 0, {0.72, 0.16}},
    {"damageEar2",   "p01_ear2.png",   "damage", 0, {0.28, 0.16}},
    {"damageKatana", "p01_katana.png", "damage", 0, {0.545, 0.49}},
};

// The four tails work as a flip book: tail1 is seen in frames 0 and 1, tail2 in 2 and 3, tail3 in
// 4 and 5, tail4 in 6 and 7. Only tail1 starts at full opacity, so one tail shows at a time.
const State run{.loop = true, .rows = {
    {"tail1",  {0, -33.5}, 1, 0, full, "fade j2 0 j6 f"},
    {"tail2",  {0, -31.5}, 1, 0, 0,    "fade j2 f j2 0 d4"},
    {"tail3",  {0, -29.5}, 1, 0, 0,    "fade j4 f j2 0 d2"},
    {"tail4",  {0, -30.5}, 1, 0, 0,    "move j7 0,-1.5 j1 0,1.5; fade j6 f j2 0"},
    {"katana", {4, -16},   1, 0, full, "move t2 0,3 t2 0,3 t2 0,-2 j1 0,-2 j1 0,-2"},
}};

// damage is the parent of the other parts and rises 2 itself, so the ears rise 2 + 2 = 4 in all
// and the katana 2 + 4 = 6. The state does not loop, so the parts stay where they end; the {0, 0}
// start takes back the parent's rise at the next hit.
const State damage{.show = {"damage"}, .rows = {
    {"damage",       {0, 0},    keep, keep, keep, "move t3 0,2"},
    {"damageImage",  {0, -14},  1,    0,    full},
    {"damageEar1",   {-14, 16}, 1,    0,    full, "move t3 0,2; turn t3 10"},
    {"damageEar2",   {13, 16},  1,    0,    full, "move t3 0,2; turn t3 -10"},
    {"damageKatana", {4, -13},  1,    0,    full, "move t4 0,4"},
}};
// clang-format on

}

void NormalPlayerAnimation_Ver1::initAnimation() { parts.build(rig); }

void NormalPlayerAnimation_Ver1::setRunAnimation() {
    // The stride also makes body visible; run has no show list of its own.
    NormalPlayerAnimation::setRunAnimation();
    parts.play(run);
}

void NormalPlayerAnimation_Ver1::setDamageAnimation() { parts.play(damage); }

}
