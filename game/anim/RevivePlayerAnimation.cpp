/*
 * Builds a hero with an aura of its own and lets the base stride drive body1 and the tails. The
 * run table adds feet, sya, arms and ears; no part has a row in both tables, so they can play
 * together. A hit shows the separate damage group, which has its own ears.
 */
#include "game/anim/RevivePlayerAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part auraParts[] = {
    {"aura1", "aura_p31.png", "aura", 0, {0.5, 0.5}},
    {"aura2", "aura_p32.png", "aura", 0, {0.5, 0.5}, {.at = {0, 10}}},
};

// Each track lasts 40 frames. aura1 turns 21.8 + 58.2 + 10 = 90 and grows to 1.7, then goes back
// to its first angle and to scale 1 in the last frame. Its opacity is already 0 by frame 39, so
// that jump is not seen.
const State aura{.rate = 30, .loop = true, .rows = {
    {"aura1", keep, keep, keep, keep, "scale t9 1.162 t24 1.6 t6 1.7 t1 1;"
                                      "turn t9 21.8 t24 58.2 t6 10 t1 -90;"
                                      "fade t9 f d24 t6 0 d1"},
    {"aura2", keep, keep, keep, keep, "scale t6 1.2 t13 1 t7 1.2 t13 1.3 t1 1;"
                                      "fade t6 f t13 73 t7 f t13 76 t1 73"},
}};

const Part rig[] = {
    {"foot1",       "p04_foot1.png",  "body",   0, {1.05, 1}},
    {"foot2",       "p04_foot2.png",  "body",   0, {0.05, 1}},
    {"sya1",        "p04_sya1.png",   "body",   0, {1, 1}},
    {"sya2",        "p04_sya2.png",   "body",   0, {0, 1}},
    {"arm1",        "p04_arm1.png",   "body",   0, {0.8, 0.75}},
    {"arm2",        "p04_arm2.png",   "body",   0, {0.2, 0.75}},
    {"body1",       "p04_body1.png",  "body",   0, {0.5, 1}},
    {"ear1",        "p04_ear1.png",   "body",   0, {0.72, 0.22}},
    {"ear2",        "p04_ear2.png",   "body",   0, {0.24, 0.22}},
    {"tail1",       "p04_tail1.png",  "body",   0, {0.5, 1}},
    {"tail2",       "p04_tail2.png",  "body",   0, {0.5, 1}},
    {"tail3",       "p04_tail3.png",  "body",   0, {0.5, 1}},
    {"tail4",       "p04_tail4.png",  "body",   0, {0.5, 1}},
    {"damageImage", "p04_damage.png", "damage", 0, {0.5, 0.5}},
    {"damageEar1",  "p04_ear1.png",   "damage", 0, {0.72, 0.22}},
    {"damageEar2",  "p04_ear2.png",   "damage", 0, {0.22, 0.22}},
};

// The feet step in turn: foot1 moves by -2, 10, 6, -14 and foot2 by 6, -14, -2, 10, the same steps
// two frames apart. Arms and ears repeat the offsets of body1 in the base stride, which keeps them
// attached to it; change one and the others must follow. The arms start at 28 and -28, and their
// turns bring them back there.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"foot1", {1, -22},  1, 0,   full, "move (j1 0,-2 j1 0,10 j1 0,6 j1 0,-14)2"},
    {"foot2", {1, -14},  1, 0,   full, "move (j1 0,6 j1 0,-14 j1 0,-2 j1 0,10)2"},
    {"sya1",  {0, -25},  1, 0,   0,    "move j3 0,3 j3 0,-3 j1 0,3 j1 0,-3; fade (j2 f j1 127 j1 0)2"},
    {"sya2",  {0, -25},  1, 0,   full, "move (j1 0,2.9 j3 0,-2.9)2; fade (j1 127 j1 0 j2 f)2"},
    {"arm1",  {-16, -7}, 1, 28,  full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
                                       "turn t2 -6 t2 4 t2 4 j1 -2 j1 0"},
    {"arm2",  {16, -7},  1, -28, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
                                       "turn t2 6 t2 -4 t2 -4 j1 2 d1"},
    {"ear1",  {-14, 18}, 1, 0,   full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
                                       "turn t2 -8 t2 -4 t2 6 j1 3 j1 3"},
    {"ear2",  {15, 18},  1, 0,   full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
                                       "turn t2 8 t2 4 t2 -6 j1 -3 j1 -3"},
}};

// Does not loop, so after 3 frames the ears stay tilted by 10 and -10 until another state is set.
const State damage{.show = {"damage"}, .rows = {
    {"damageImage", {0, -14},  1, 0, full, "move t3 0,2"},
    {"damageEar1",  {-14, 19}, 1, 0, full, "move t3 1,3; turn t3 10"},
    {"damageEar2",  {11, 19},  1, 0, full, "move t3 -1,3; turn t3 -10"},
}};
// clang-format on

}

void RevivePlayerAnimation::initAnimation() { parts.build(rig); }

void RevivePlayerAnimation::setAuraAnimation() {
    // The parent aura comes from the common parts, which init has built before it calls this.
    parts.build(auraParts);
    parts.play(aura);
}

void RevivePlayerAnimation::setRunAnimation() {
    PlayerAnimationCluster::setRunAnimation();
    parts.play(run);
}

void RevivePlayerAnimation::setDamageAnimation() { parts.play(damage); }

}
