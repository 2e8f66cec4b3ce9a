/*
 * Builds the evolved look in layers so that flying can drop the lower figure: feet, arms, body1
 * and mantle hang under lower, ears and tails under body, and wing stands alone. Running shows
 * lower and body, flying shows body and wing, and a hit shows damage. The base class does not
 * handle lower and wing, so resetAnimation here clears them before each new state.
 */
#include "game/anim/NormalPlayerAnimation_Ver2.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"lower",       nullptr,          "figure", -1, {0.5, 0.5}},
    {"foot1",       "p11_foot1.png",  "lower",   0, {1, 1}},
    {"foot2",       "p11_foot2.png",  "lower",   0, {0, 1}},
    {"sya1",        "p11_sya1.png",   "lower",   0, {1, 1}},
    {"sya2",        "p11_sya2.png",   "lower",   0, {0, 1}},
    {"katana",      "p11_katana.png", "lower",   0, {1, 0.833}},
    {"arm1",        "p11_arm1.png",   "lower",   0, {0.8, 0.75}},
    {"arm2",        "p11_arm2.png",   "lower",   0, {0.2, 0.75}},
    {"body1",       "p11_body1.png",  "lower",   0, {0.5, 1}},
    {"mant1",       "p11_mant1.png",  "lower",   0, {0.5, 1}},
    {"mant2",       "p11_mant2.png",  "lower",   0, {0.5, 1}},
    {"mant3",       "p11_mant3.png",  "lower",   0, {0.5, 1}},
    {"mant4",       "p11_mant4.png",  "lower",   0, {0.5, 1}},
    {"ear1",        "p11_ear1.png",   "body",    0, {0.72, 0.16}},
    {"ear2",        "p11_ear2.png",   "body",    0, {0.28, 0.16}},
    {"tail1",       "p01_tail1.png",  "body",    0, {0.5, 1}},
    {"tail2",       "p01_tail2.png",  "body",    0, {0.5, 1}},
    {"tail3",       "p01_tail3.png",  "body",    0, {0.5, 1}},
    {"tail4",       "p01_tail4.png",  "body",    0, {0.5, 1}},
    {"wing",        "p11_wing.png",   "figure", -1, {0.5, 0.5}},
    {"damageImage", "p11_damage.png", "damage",  0, {0.5, 0.5}},
    {"damageEar1",  "p11_ear1.png",   "damage",  0, {0.72, 0.16}},
    {"damageEar2",  "p11_ear2.png",   "damage",  0, {0.28, 0.16}},
};

// lower has to be listed, because the shared stride shows body alone. The shadow row restores the
// scale that flying changes. mant1 to mant4 show one at a time for two frames each, in step with
// the tails.
const State run{.loop = true, .show = {"lower", "body"}, .rows = {
    {"shadow", {0, -50},   1, 0, full},
    {"katana", {-16, -18}, 1, 0, full, "move t2 0,2 t2 0,3 t2 0,-1.5 t1 0,-1.5 t1 0,-2;"
                                       "turn t2 -1 t2 3 t2 -1 t1 -1 d1"},
    {"mant1",  {0, -2},    1, 0, full, "fade j2 0 j6 f"},
    {"mant2",  {0, 0},     1, 0, 0,    "fade j2 f j2 0 d4"},
    {"mant3",  {0, 2},     1, 0, 0,    "fade j4 f j2 0 d2"},
    {"mant4",  {0, 1},     1, 0, 0,    "move d6 t1 0,-1 j1 0,1; fade j6 f j2 0"},
    {"tail1",  {0, -33},   1, 0, full, "fade j2 0 j6 f"},
    {"tail2",  {0, -31},   1, 0, 0,    "fade j2 f j2 0 d4"},
    {"tail3",  {0, -29},   1, 0, 0,    "fade j4 f j2 0 d2"},
    {"tail4",  {0, -30},   1, 0, 0,    "move j7 0,-1 j1 0,1; fade j6 f j2 0"},
}};

const State damage{.show = {"damage"}, .rows = {
    {"damage",      {0, 0}},
    {"shadow",      {0, -50},  1,    0,    full},
    {"damageImage", {0, -14},  1,    0,    full, "move t3 0,2"},
    {"damageEar1",  {-14, 16}, 1,    0,    full, "move t3 0,2; turn t3 10"},
    {"damageEar2",  {13, 16},  1,    0,    full, "move t3 0,2; turn t3 -10"},
}};

// The tails flip twice as fast as in the run, one frame each: tail1 shows in frames 0 and 4, tail2
// in 1 and 5, tail3 in 2 and 6, tail4 in 3 and 7. Ears and aura sit 40 higher than when running.
const State flying{.loop = true, .show = {"body", "wing"}, .rows = {
    {"aura",   {0, 40}},
    {"shadow", {0, -50},  {1.4, 0.8}, 0,    full},
    {"wing",   {0, 25},   1,          0},
    {"ear1",   {-14, 56}, 1,          0,    keep, "turn t4 -3 t3 3 d1"},
    {"ear2",   {14, 56},  1,          0,    keep, "turn t4 3 t3 -3 d1"},
    {"tail1",  {0, 8},    1,          0,    full, "fade (j1 0 j3 f)2"},
    {"tail2",  {0, 8},    1,          0,    0,    "fade j1 f j1 0 j3 f j1 0 d2"},
    {"tail3",  {0, 8},    1,          0,    0,    "fade j2 f j1 0 j3 f j1 0 d1"},
    {"tail4",  {0, 8},    1,          0,    0,    "fade (j3 f j1 0)2"},
}};

// Flying raises the aura, and neither the run nor the damage table puts it back, so this one does.
const State rest{.hide = {"wing", "lower"}, .rows = {
    {"aura", {0, 0}},
}};
// clang-format on

}

void NormalPlayerAnimation_Ver2::initAnimation() {
    // Puts the aura between the shadow at -10 and lower and wing at -1; with its built z of 0 it
    // would be drawn over them. The aura already exists, as init builds the common parts first.
    getPart("aura")->setZOrder(-5);
    parts.build(rig);
}

void NormalPlayerAnimation_Ver2::setRunAnimation() {
    NormalPlayerAnimation::setRunAnimation();
    parts.play(run);
}

void NormalPlayerAnimation_Ver2::setDamageAnimation() { parts.play(damage); }
void NormalPlayerAnimation_Ver2::setFlyingAnimation() { parts.play(flying); }

void NormalPlayerAnimation_Ver2::resetAnimation() {
    PlayerAnimationCluster::resetAnimation();
    // setAnimation stops body and damage only; the running feet and arms hang under lower, which
    // needs a stop of its own.
    parts.part<ZTSpriteCluster>("lower")->stopAction();
    parts.play(rest);
}

}
