/*
 * Holds the tables for one hero's figure and plays them through the inherited parts. The aura
 * consists of three rings that shrink one after another around a glow, built on request. The
 * figure itself is a rig with a running set and a damage set, and the state being played decides
 * which is shown. Timing lives entirely in the tracks, so rows that belong together must keep
 * equal lengths.
 */
#include "game/anim/MagnetPlayerAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part auraParts[] = {
    {"ring1", "aura_p11.png", "aura", 0, {0.5, 0.5}, {.scale = 1.4, .additive = true}},
    {"ring2", "aura_p11.png", "aura", 0, {0.5, 0.5}, {.scale = 0.802, .additive = true}},
    {"ring3", "aura_p11.png", "aura", 0, {0.5, 0.5}, {.scale = 0.991, .additive = true}},
    {"glow",  "aura_p12.png", "aura", 0, {0.5, 0.5}, {.additive = true}},
};

// Every track counts 88 steps; the rings run through 44 steps twice. All three follow one curve,
// shrinking from 1.4 to 0.6 while fading out, but reach the bottom at different steps: ring2 at 8,
// ring3 at 23 and ring1 at 11 + 27 = 38. The leap back to 1.4 comes 6 steps later, while the
// opacity is still 0, so it isn't seen. Scale and fade of a ring must be shifted together to keep
// it hidden.
const State aura{.rate = 30, .loop = true, .rows = {
    {"ring1", keep, keep, keep, keep, "scale (t11 1 t27 0.6 j6 1.4)2; fade (t11 f t27 0 d6)2"},
    {"ring2", keep, keep, keep, keep,
        "scale (j1 0.781 j1 0.758 j1 0.734 j1 0.71 j1 0.684 j1 0.657 j1 0.629 j1 0.6 j6 1.4 j1 1.331 "
        "j1 1.268 j1 1.212 j1 1.162 j1 1.119 j1 1.083 j1 1.053 j1 1.03 j1 1.013 j1 1.003 j1 1 j1 0.999 "
        "j1 0.998 j1 0.995 j1 0.991 j1 0.986 j1 0.98 j1 0.973 j1 0.965 j1 0.956 j1 0.945 j1 0.934 j1 0.921 "
        "j1 0.907 j1 0.892 j1 0.877 j1 0.86 j1 0.841 j1 0.822 j1 0.802)2;"
        "fade (j1 114 j1 99 j1 86 j1 68 j1 53 j1 35 j1 17 j1 0 j7 43 j1 83 j1 119 j1 150 j1 178 j1 201 "
        "j1 222 j1 237 j1 247 j1 252 j1 f j3 252 j1 250 j1 245 j1 242 j1 237 j1 232 j1 227 j1 219 j1 214 "
        "j1 204 j1 196 j1 186 j1 176 j1 165 j1 155 j1 140 j1 127)2"},
    {"ring3", keep, keep, keep, keep,
        "scale (j1 0.986 j1 0.98 j1 0.973 j1 0.965 j1 0.956 j1 0.945 j1 0.934 j1 0.921 j1 0.907 j1 0.892 "
        "j1 0.877 j1 0.86 j1 0.841 j1 0.822 j1 0.802 j1 0.781 j1 0.758 j1 0.734 j1 0.71 j1 0.684 j1 0.657 "
        "j1 0.629 j1 0.6 j6 1.4 j1 1.331 j1 1.268 j1 1.212 j1 1.162 j1 1.119 j1 1.083 j1 1.053 j1 1.03 "
        "j1 1.013 j1 1.003 j1 1 j1 0.999 j1 0.998 j1 0.995 j1 0.991)2;"
        "fade (j1 245 j1 242 j1 237 j1 232 j1 227 j1 219 j1 214 j1 204 j1 196 j1 186 j1 176 j1 165 j1 155 "
        "j1 140 j1 127 j1 114 j1 99 j1 86 j1 68 j1 53 j1 35 j1 17 j1 0 j7 43 j1 83 j1 119 j1 150 j1 178 "
        "j1 201 j1 222 j1 237 j1 247 j1 252 j1 f j3 252 j1 250)2"},
    {"glow",  keep, keep, keep, keep, "fade t30 0 t25 f d33"},
}};

// The fade and scale tracks of the aura don't touch these parts. Ears are listed once for each
// set, with the same image and the same pivot values.
const Part rig[] = {
    {"foot1",       "p02_foot1.png",  "body",   0, {1.05, 1}},
    {"foot2",       "p02_foot2.png",  "body",   0, {0.05, 1}},
    {"sya1",        "p02_sya1.png",   "body",   0, {1, 1}},
    {"sya2",        "p02_sya2.png",   "body",   0, {0, 1}},
    {"arm1",        "p02_arm1.png",   "body",   0, {0.8, 0.75}},
    {"arm2",        "p02_arm2.png",   "body",   0, {0.2, 0.75}},
    {"body1",       "p02_body1.png",  "body",   0, {0.5, 1}},
    {"ear1",        "p02_ear1.png",   "body",   0, {0.72, 0.16}},
    {"ear2",        "p02_ear2.png",   "body",   0, {0.28, 0.16}},
    {"tail1",       "p02_tail1.png",  "body",   0, {0.5, 1}},
    {"tail2",       "p02_tail2.png",  "body",   0, {0.5, 1}},
    {"tail3",       "p02_tail3.png",  "body",   0, {0.5, 1}},
    {"tail4",       "p02_tail4.png",  "body",   0, {0.5, 1}},
    {"damageImage", "p02_damage.png", "damage", 0, {0.5, 0.5}},
    {"damageEar1",  "p02_ear1.png",   "damage", 0, {0.72, 0.16}},
    {"damageEar2",  "p02_ear2.png",   "damage", 0, {0.28, 0.16}},
};

// One round is 8 steps, and the offsets cancel out: arm1 turns by 4 + 4 - 8 = 0 and rests for the
// last 2 steps. The fades of sya1 and sya2 are half a turn apart, so one appears as the other has
// gone.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"foot1", {1, -22},  1, 0, full, "move (j1 0,-2 j1 0,10 j1 0,6 j1 0,-14)2"},
    {"foot2", {1, -14},  1, 0, full, "move (j1 0,6 j1 0,-14 j1 0,-2 j1 0,10)2"},
    {"sya1",  {0, -25},  1, 0, 0,    "move j3 0,3 j3 0,-3 j1 0,3 j1 0,-3; fade (j2 f j1 127 j1 0)2"},
    {"sya2",  {0, -25},  1, 0, full, "move (j1 0,2.9 j3 0,-2.9)2; fade (j1 127 j1 0 j2 f)2"},
    {"arm1",  {-16, -7}, 1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2; turn t2 4 t2 4 t2 -8 d2"},
    {"arm2",  {16, -7},  1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2; turn t2 -4 t2 -4 t2 8 d2"},
    {"ear1",  {-14, 16}, 1, 0, full, "move t2 0,1 t2 -1,2 t2 1,0 j1 0,-1 j1 0,-2;"
                                     "turn t2 -8 t2 -4 t2 6 j1 3 j1 3"},
    {"ear2",  {14, 16},  1, 0, full, "move t2 0,1 t2 0,2 j3 0,-1 j1 0,-2; turn t2 8 t2 4 t2 -6 j1 -3 j1 -3"},
}};

// Without a loop or a way back, the parts stay where the 3 steps take them: damageImage goes from
// -14 to -12, the ears from 16 to 18 while turning in opposite directions.
const State damage{.show = {"damage"}, .rows = {
    {"damageImage", {0, -14},  1, 0, full, "move t3 0,2"},
    {"damageEar1",  {-14, 16}, 1, 0, full, "move t3 0,2; turn t3 10"},
    {"damageEar2",  {13, 16},  1, 0, full, "move t3 0,2; turn t3 -10"},
}};
// clang-format on

}

void MagnetPlayerAnimation::initAnimation() { parts.build(rig); }

void MagnetPlayerAnimation::setAuraAnimation() {
    // Adds the rings and the glow that the rows of the aura state refer to by name, so it has to
    // come before play().
    parts.build(auraParts);
    parts.play(aura);
}

void MagnetPlayerAnimation::setRunAnimation() {
    // The base prepares the change to running before this hero's rows are applied.
    PlayerAnimationCluster::setRunAnimation();
    parts.play(run);
}

void MagnetPlayerAnimation::setDamageAnimation() { parts.play(damage); }

}
