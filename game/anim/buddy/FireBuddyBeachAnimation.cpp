/*
 * Animates a fire buddy in beach costume, with a run table of its own and a shot put together from
 * two tables. The inherited long throw drives the arms, ears, tails and foot1 and carries the
 * callback to endShot, and the local shot table adds the parts that throw leaves out. The rig has
 * to keep the part names used by the base class, since the long throw finds its parts by them.
 */
#include "game/anim/buddy/FireBuddyBeachAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",      "figure", -10, {0.5, 0.5}},
    {"fra",    "bld_06_fra05.png",  "body",    10, {0.5, 0.5},      {.at = {50, 15}}},
    {"foot1",  "bd43_06_foot1.png", "body",     0, {1.048, 1}},
    {"foot2",  "bd43_06_foot2.png", "body",     0, {0.0476, 1}},
    {"sya1",   "bd01_sya1.png",     "body",     0, {1, 1}},
    {"sya2",   "bd01_sya2.png",     "body",     0, {0, 1}},
    {"arm1",   "bd43_06_arm1.png",  "body",     0, {0.75, 0.769}},
    {"arm2",   "bd43_06_arm2.png",  "body",     0, {0.1875, 0.769}},
    {"body1",  "bd43_06_body1.png", "body",     0, {0.5, 1}},
    {"ear1",   "bd43_06_ear1.png",  "body",     0, {0.78, 0.22}},
    {"ear2",   "bd43_06_ear2.png",  "body",     0, {0.22, 0.22}},
    {"tail1",  "bd03_tail1.png",    "body",     0, {0.5, 0.983}},
    {"tail2",  "bd03_tail2.png",    "body",     0, {0.51, 0.983}},
    {"tail3",  "bd03_tail3.png",    "body",     0, {0.5, 0.983}},
    {"tail4",  "bd03_tail4.png",    "body",     0, {0.495, 0.983}},
};

// Loops over 8 frames, with moves and turns that add up to zero. fra is shown but has no row, so
// it stands still at the .at given in the rig. arm2 has no turn track and keeps its angle of -45
// throughout.
const State run{.loop = true, .show = {"body", "fra"}, .rows = {
    {"shadow", {0, -50},   1, 0,   255},
    {"foot1",  {1, -19},   1, 0,   255,
        "move j1 1,-3 j1 0,7 j1 -1,5 j1 0,-8 j1 1,-3 j1 0,6 j1 -1,5 j1 0,-9;"
        "fade j2 101 j1 255 j3 101 j1 255 d1"},
    {"foot2",  {0.8, -16}, 1, 0,   101,
        "move j1 0,4 j1 0.25,-6 j1 0,-1 j1 0,6 j1 0,1 j1 0,-5 j1 0,-1 j1 -0.25,2; fade (j1 255 j3 101)2"},
    {"sya1",   {0, -25},   1, 0,   0,   "move j3 0,1 j3 0,-1 j1 0,1 j1 0,-1; fade (j2 255 j1 127 j1 0)2"},
    {"sya2",   {0, -25},   1, 0,   255, "move (j1 0,0.9 j3 0,-0.9)2; fade (j1 127 j1 0 j2 255)2"},
    {"arm1",   {-16, -6},  1, 0,   255,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2; turn t2 -4 t2 4 t2 3 t1 -3 d1"},
    {"arm2",   {10, -5},   1, -45, 255, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2"},
    {"body1",  {0, 26},    1, 0,   255, "move t2 0,1 t2 0,2.5 t2 0,-1 j1 0,-2 j1 0,-0.5"},
    {"ear1",   {-11, 21},  1, 0,   255,
        "move t2 0,1 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-1; turn t2 -8 t2 -4 t2 6 j1 3 j1 3"},
    {"ear2",   {12, 21},   1, 0,   255,
        "move t2 0,1 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-1; turn t2 8 t2 4 t2 -6 j1 -3 j1 -3"},
    {"tail1",  {0, -32.5}, 1, 0,   255, "fade j2 0 j6 255"},
    {"tail2",  {0, -30.5}, 1, 0,   0,   "fade j2 255 j2 0 d4"},
    {"tail3",  {0, -28.5}, 1, 0,   0,   "fade j4 255 j2 0 d2"},
    {"tail4",  {0, -29.5}, 1, 0,   0,   "move j7 0,-1.5 j1 0,1.5; fade j6 255 j2 0"},
}};

// Holds just foot2 and body1, the two parts without a row in the long throw, and matches its 15
// frames. It lists nothing to show or hide, leaving that to the long throw. body1 ends 1 above its
// start, as the ears do.
const State shot{.rows = {
    {"foot2", {0.5, -16}, 1, 0, 101,
        "move j1 0,4 j1 1,-6 j1 0,-1 j1 0,6 j1 0,1 j1 0,-5 j1 0,-1 j1 -1,2 j1 0,4 j1 1,-6 j1 0,-1 j1 0,6 "
        "j1 0,1 j1 0,-5;"
        "fade j1 f (j3 101 j1 f)3 d2"},
    {"body1", {0, 26},    1, 0, full,
        "move t2 0,1 t2 0,2.5 t2 0,-1.25 j1 0,-1.25 j1 0,-1 t2 0,1 t2 0,2.5 t2 0,-1.25 j1 0,-1.25"},
}};
// clang-format on

}

void FireBuddyBeachAnimation::initAnimation() {
    initDamageParts(FIRE, 5, BEACH);
    parts.build(rig);
}

void FireBuddyBeachAnimation::setRunAnimation() { parts.play(run); }

void FireBuddyBeachAnimation::setShotAnimation() {
    // Hides fra and passes endShot along, which the table played next does not do. Without this
    // call the arms would not throw and the end of the shot would not be reported.
    playLongThrow();
    parts.play(shot);
}

}
