/*
 * Animates a buddy that runs in a loop of eight counts and shoots in two layers. The run state
 * poses each part of the rig, while the shot state covers seven of them and is played on top of
 * playLongThrow. The anchors matter to the poses: body1 uses a vertical anchor of 1.54, outside
 * its own image, so that it can share the position {0, 35} with head1.
 */
#include "game/anim/buddy/FireBuddyRare6Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",    "figure", -10, {0.5, 0.5}},
    {"fra",    "bld_fra06.png",   "body",    10, {0.5, 0.5},      {.ignoreParentStatus = true}},
    {"foot1",  "bd53_foot1.png",  "body",     0, {1.048, 1}},
    {"foot2",  "bd53_foot2.png",  "body",     0, {0.0476, 1}},
    {"sya1",   "bd01_sya1.png",   "body",     0, {1, 1}},
    {"sya2",   "bd01_sya2.png",   "body",     0, {0, 1}},
    {"arm1",   "bd53_arm1.png",   "body",     0, {0.75, 0.769}},
    {"arm2",   "bd53_arm2.png",   "body",     0, {0.1875, 0.769}},
    {"body1",  "bd53_body1.png",  "body",     0, {0.5, 1.54}},
    {"ear1",   "bd53_ear1.png",   "body",     1, {0.78, 0.22}},
    {"ear2",   "bd53_ear2.png",   "body",     1, {0.22, 0.22}},
    {"tail1",  "bd03_tail1.png",  "body",     0, {0.5, 0.983}},
    {"tail2",  "bd03_tail2.png",  "body",     0, {0.51, 0.983}},
    {"tail3",  "bd03_tail3.png",  "body",     0, {0.5, 0.983}},
    {"tail4",  "bd03_tail4.png",  "body",     0, {0.495, 0.983}},
    {"flare1", "bd53_flare1.png", "body",     0, {0.444, 0.389}},
    {"flare2", "bd53_flare2.png", "body",     0, {0.444, 0.389}},
    {"flare3", "bd53_flare3.png", "body",     0, {0.444, 0.389}},
    {"flare4", "bd53_flare4.png", "body",     0, {0.444, 0.389}},
    {"head1",  "bd53_head1.png",  "body",     0, {0.5, 1}},
};

// Except for the turn of fra, the tracks add up to eight counts and their moves and turns to zero,
// which keeps the loop free of drift. The flare images show for two counts each, flare1 from 0,
// flare2 from 2, flare3 from 4 and flare4 from 6, and the tail images follow the same pattern. The
// turn of fra adds 10 and never comes back, so its angle is kept and not set; a fixed start angle
// would make it jump whenever run is played again.
const State run{.loop = true, .show = {"body", "fra"}, .rows = {
    {"shadow", {0, -50},   1,    0,    full},
    {"foot1",  {1, -19},   1,    0,    full,
        "move j1 1,-3 j1 0,7 j1 -1,5 j1 0,-8 j1 1,-3 j1 0,6 j1 -1,5 j1 0,-9;"
        "fade j2 101 j1 f j3 101 j1 f d1"},
    {"foot2",  {1, -16},   1,    0,    101,
        "move j1 0,4 j1 1,-6 j1 0,-1 j1 0,6 j1 0,1 j1 0,-5 j1 0,-1 j1 -1,2; fade (j1 f j3 101)2"},
    {"sya1",   {0, -25},   1,    0,    0,    "move j3 0,1 j3 0,-1 j1 0,1 j1 0,-1; fade (j2 f j1 127 j1 0)2"},
    {"sya2",   {0, -25},   1,    0,    full, "move (j1 0,0.9 j3 0,-0.9)2; fade (j1 127 j1 0 j2 f)2"},
    {"arm1",   {-16, -6},  1,    0,    full,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2; turn t2 -4 t2 4 t2 3 t1 -3 d1"},
    {"arm2",   {10, -5},   1,    -45,  full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2"},
    {"body1",  {0, 35},    1,    0,    full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2"},
    {"flare1", {0, 4},     1,    0,    204,  "fade j2 0 j6 204"},
    {"flare2", {0, 6},     1,    -5,   0,    "fade j2 204 j2 0 d4"},
    {"flare3", {0, 7},     1,    -5,   0,    "fade j4 204 j2 0 d2"},
    {"flare4", {0, 6},     1,    0,    0,    "move j7 0,-1 j1 0,1; fade j6 204 j2 0"},
    {"head1",  {0, 35},    1,    0,    full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2"},
    {"ear1",   {-11, 21},  1,    0,    full,
        "move t2 0,1 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-1; turn t2 -8 t2 -4 t2 6 j1 3 j1 3"},
    {"ear2",   {12, 21},   1,    0,    full,
        "move t2 0,1 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-1; turn t2 8 t2 4 t2 -6 j1 -3 j1 -3"},
    {"tail1",  {0, -32.5}, 1,    0,    full, "fade j2 0 j6 f"},
    {"tail2",  {0, -30.5}, 1,    0,    0,    "fade j2 f j2 0 d4"},
    {"tail3",  {0, -28.5}, 1,    0,    0,    "fade j4 f j2 0 d2"},
    {"tail4",  {0, -29.5}, 1,    0,    0,    "move j7 0,-1.5 j1 0,1.5; fade j6 f j2 0"},
    {"fra",    {50, 15},   0.7,  keep, full, "turn t2 10"},
}};

// Repeats the eight counts of run and then seven more, 15 in all, so the pose at the end is not
// the opening one: body1 stops 2 above its start. Give head1 the same steps as body1, or the two
// come apart. The second round of flares ends with flare4, which appears at 14 and stays visible.
const State shot{.rows = {
    {"foot2",  {1, -16}, 1, 0,  101,
        "move j1 0,4 j1 1,-6 j1 0,-1 j1 0,6 j1 0,1 j1 0,-5 j1 0,-1 j1 -1,2 j1 0,4 j1 1,-6 j1 0,-1 j1 0,6 "
        "j1 0,1 j1 0,-5;"
        "fade j1 f (j3 101 j1 f)3 d2"},
    {"body1",  {0, 35},  1, 0,  full,
        "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2 t2 0,2 t2 0,2 t2 0,-1 j1 0,-1"},
    {"flare1", {0, 4},   1, 0,  204,  "fade j2 0 j6 204 j2 0"},
    {"flare2", {0, 6},   1, -5, 0,    "fade j2 204 j2 0 j6 204 j2 0"},
    {"flare3", {0, 7},   1, -5, 0,    "fade j4 204 j2 0 j6 204 j2 0"},
    {"flare4", {0, 6},   1, 0,  0,    "move j7 0,-1 j7 0,1 j1 0,-1; fade j6 204 j2 0 j6 204 d1"},
    {"head1",  {0, 35},  1, 0,  full,
        "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2 t2 0,2 t2 0,2 t2 0,-1 j1 0,-1"},
}};
// clang-format on

}

void FireBuddyRare6Animation::initAnimation() {
    initDamageParts(FIRE, 6, PLAIN);
    // Both states find their parts by the names built here, so a play must come later.
    parts.build(rig);
}

void FireBuddyRare6Animation::setRunAnimation() { parts.play(run); }

// The shot table has no rows for the arms, ears, tails or fra and changes no visibility, so it is
// not a full pose by itself. It is played after playLongThrow, which makes its rows the last ones
// set for the seven parts it names.
void FireBuddyRare6Animation::setShotAnimation() {
    playLongThrow();
    parts.play(shot);
}

}
