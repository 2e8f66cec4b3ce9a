/*
 * Builds and moves one hero's figure from constant tables, played by the inherited parts. The
 * figure's images are made once as a rig with a running set and a damage set, of which a state
 * shows one; the aura's parts are added separately. Positions in the rows are starting points, and
 * the moves that follow are offsets from them.
 */
#include "game/anim/AwakenPlayerAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part auraParts[] = {
    {"pulse", nullptr,        "aura",  0, {0, 0},     {.additive = true}},
    {"aura1", "aura_p21.png", "pulse", 0, {0.5, 0.5}, {.additive = true}},
    {"aura2", "aura_p22.png", "aura",  0, {0.5, 0.5}, {.additive = true}},
};

// The part "pulse" has no image: it carries aura1, so its slow growth to 1.2 and back adds to the
// turning of aura1. The tracks of pulse and aura2 count 41 steps, those of aura1 17, which makes
// 90.3125 / 17 = 5.3125 a step.
const State aura{.rate = 30, .loop = true, .rows = {
    {"pulse", keep, keep, keep, keep, "scale t10 1.1 t10 1.2 t10 1.1 t10 1 d1"},
    {"aura1", keep, keep, keep, keep, "scale t16 1 t1 1; turn t17 90.3125"},
    {"aura2", keep, keep, keep, keep, "fade t14 0 t11 f d16"},
}};

const Part rig[] = {
    {"foot1",       "p03_foot1.png",  "body",   0, {1.048, 1}},
    {"foot2",       "p03_foot2.png",  "body",   0, {0.0476, 1}},
    {"sya1",        "p03_sya1.png",   "body",   0, {1, 1}},
    {"sya2",        "p03_sya2.png",   "body",   0, {0, 1}},
    {"arm1",        "p03_arm1.png",   "body",   0, {0.8, 0.75}},
    {"arm2",        "p03_arm2.png",   "body",   0, {0.2, 0.75}},
    {"body1",       "p03_body1.png",  "body",   0, {0.5, 1}},
    {"ear1",        "p03_ear1.png",   "body",   0, {0.76, 0.2}},
    {"ear2",        "p03_ear2.png",   "body",   0, {0.24, 0.2}},
    {"tail1",       "p03_tail1.png",  "body",   0, {0.5, 1},     {.at = {0, -33}}},
    {"tail2",       "p03_tail2.png",  "body",   0, {0.5, 1},     {.at = {0, -31}}},
    {"tail3",       "p03_tail3.png",  "body",   0, {0.5, 1},     {.at = {0, -29}}},
    {"tail4",       "p03_tail4.png",  "body",   0, {0.5, 1}},
    {"damageImage", "p03_damage.png", "damage", 0, {0.5, 0.545}},
    {"damageEar1",  "p03_ear1.png",   "damage", 0, {0.76, 0.2}},
    {"damageEar2",  "p03_ear2.png",   "damage", 0, {0.24, 0.2}},
};

// Both feet take the same four steps, half a round apart. From -22, foot1 goes to -24, -14, -8 and
// -22; from -14, foot2 goes to -8, -22, -24 and -14. Every track lasts 8 steps and returns to its
// start, which the loop relies on.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"foot1", {1, -22},  1, 0, full, "move (j1 0,-2 j1 0,10 j1 0,6 j1 0,-14)2"},
    {"foot2", {1, -14},  1, 0, full, "move (j1 0,6 j1 0,-14 j1 0,-2 j1 0,10)2"},
    {"sya1",  {0, -24},  1, 0, 0,    "move j3 0,1 j4 0,-2 j1 0,1; fade (j2 f j1 127 j1 0)2"},
    {"sya2",  {0, -26},  1, 0, full, "move j1 0,0.9 j3 0,3.1 j1 0,-1.1 j3 0,-2.9; fade (j1 127 j1 0 j2 f)2"},
    {"arm1",  {-17, -7}, 1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
                                     "turn t2 2 t2 2 t2 -2 j1 -2 d1"},
    {"arm2",  {14, -7},  1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
                                     "turn t2 -2 t2 -2 t2 2 j1 2 d1"},
    {"ear1",  {-14, 18}, 1, 0, full, "move t2 0,1 t2 -1,2 t2 1,0 j1 0,-1 j1 0,-2;"
                                     "turn t2 -8 t2 -4 t2 6 j1 3 j1 3"},
    {"ear2",  {13, 19},  1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
                                     "turn t2 8 t2 4 t2 -6 j1 -3 j1 -3"},
}};

// The moves go one way only: damageEar1 ends at {-14, 21}, turned by 10, and no later step takes
// it back.
const State damage{.show = {"damage"}, .rows = {
    {"damageImage", {0, -14},  1, 0, full, "move t3 0,2"},
    {"damageEar1",  {-15, 18}, 1, 0, full, "move t3 1,3; turn t3 10"},
    {"damageEar2",  {13, 20},  1, 0, full, "move t3 -1,3; turn t3 -10"},
}};
// clang-format on

}

void AwakenPlayerAnimation::initAnimation() { parts.build(rig); }

void AwakenPlayerAnimation::setAuraAnimation() {
    parts.build(auraParts);
    parts.play(aura);
}

void AwakenPlayerAnimation::setRunAnimation() {
    // The base's part of the change comes first, then this hero's own rows.
    PlayerAnimationCluster::setRunAnimation();
    parts.play(run);
}

void AwakenPlayerAnimation::setDamageAnimation() { parts.play(damage); }

}
