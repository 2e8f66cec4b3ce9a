/*
 * Describes one hero's figure as tables of parts and states, and hands them to the inherited
 * player, parts. The rig holds two sets of images, one under "body" and one under "damage", and
 * each state shows the set it needs. The aura has parts of its own, built when it is requested.
 * Row names must match part names; the rows for "shadow" refer to a part that the rig doesn't
 * list.
 */
#include "game/anim/AssaultPlayerAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part auraParts[] = {
    {"aura1", "aura_p41.png", "aura", 0, {0.5, 0.5}},
    {"aura2", "aura_p42.png", "aura", 0, {0.5, 0.5}, {.at = {0, 6}}},
};

// Each track counts 30 steps. The fade of aura1 reaches 0 after 9 + 11 + 9 = 29, so the scale
// drops from 1.6 back to 1 while nothing is visible.
const State aura{.rate = 30, .loop = true, .rows = {
    {"aura1", keep, keep, keep, keep, "scale t9 1.279 t11 1.4 t9 1.6 t1 1; fade t9 f t11 150 t9 0 d1"},
    {"aura2", keep, keep, keep, keep, "scale (j2 1.06 j1 1)10"},
}};

// The ear images appear twice because the two sets are placed and turned separately.
const Part rig[] = {
    {"foot1",       "p05_foot1.png",  "body",   0, {1.1, 1}},
    {"foot2",       "p05_foot2.png",  "body",   0, {0.05, 1}},
    {"sya1",        "p05_sya1.png",   "body",   0, {1, 1}},
    {"sya2",        "p05_sya2.png",   "body",   0, {0, 1}},
    {"arm1",        "p05_arm1.png",   "body",   0, {0.8, 0.708}},
    {"arm2",        "p05_arm2.png",   "body",   0, {0.2, 0.708}},
    {"body1",       "p05_body1.png",  "body",   0, {0.5, 1}},
    {"ear1",        "p05_ear1.png",   "body",   0, {0.72, 0.16}},
    {"ear2",        "p05_ear2.png",   "body",   0, {0.26, 0.18}},
    {"tail1",       "p05_tail1.png",  "body",   0, {0.5, 1}},
    {"tail2",       "p05_tail2.png",  "body",   0, {0.5, 1}},
    {"tail3",       "p05_tail3.png",  "body",   0, {0.5, 1}},
    {"tail4",       "p05_tail4.png",  "body",   0, {0.5, 1}},
    {"damageImage", "p05_damage.png", "damage", 0, {0.5, 0.545}},
    {"damageEar1",  "p05_ear1.png",   "damage", 0, {0.74, 0.16}},
    {"damageEar2",  "p05_ear2.png",   "damage", 0, {0.26, 0.18}},
};

// Each track counts 8 steps, and its offsets add up to zero, as in foot1: -1 + 9 + 6 - 14. A
// change that breaks either sum lets parts drift or fall out of step.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -50},  1, 0, full},
    {"foot1",  {2, -22},  1, 0, full, "move (j1 0,-1 j1 0,9 j1 0,6 j1 0,-14)2"},
    {"foot2",  {1, -14},  1, 0, full, "move j1 0,6 j1 0,-14 j1 0,-1 j1 0,9 j1 0,6 j1 0,-14 j1 0,-2 j1 0,10"},
    {"sya1",   {0, -24},  1, 0, 0,    "move j3 0,1 j4 0,-2 j1 0,1; fade (j2 f j1 127 j1 0)2"},
    {"sya2",   {0, -26},  1, 0, full, "move j1 0,0.9 j3 0,3.1 j1 0,-1.1 j3 0,-2.9; fade (j1 127 j1 0 j2 f)2"},
    {"arm1",   {-17, -7}, 1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
                                      "turn t2 2 t2 1 t2 -2 j1 -1 d1"},
    {"arm2",   {16, -7},  1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
                                      "turn t2 -2 t2 -1 t2 2 j1 1 d1"},
    {"ear1",   {-14, 17}, 1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
                                      "turn t2 -8 t2 -4 t2 6 j1 3 j1 3"},
    {"ear2",   {13, 19},  1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
                                      "turn t2 8 t2 4 t2 -6 j1 -3 j1 -3"},
}};

// Plays once, 3 steps out and 3 back, so the parts end where they started.
const State damage{.show = {"damage"}, .rows = {
    {"shadow",      {0, -50},  1, 0, full},
    {"damageImage", {0, -14},  1, 0, full, "move t3 0,2 t3 0,-2"},
    {"damageEar1",  {-14, 16}, 1, 0, full, "move t3 1,2 t3 -1,-2; turn t3 10 t3 -10"},
    {"damageEar2",  {12, 18},  1, 0, full, "move t3 -1,3 t3 1,-3; turn t3 -10 t3 10"},
}};
// clang-format on

}

void AssaultPlayerAnimation::initAnimation() { parts.build(rig); }

void AssaultPlayerAnimation::setAuraAnimation() {
    // The parts must exist before the state that names them is played.
    parts.build(auraParts);
    parts.play(aura);
}

void AssaultPlayerAnimation::setRunAnimation() {
    PlayerAnimationCluster::setRunAnimation();
    parts.play(run);
}

void AssaultPlayerAnimation::setDamageAnimation() { parts.play(damage); }

}
