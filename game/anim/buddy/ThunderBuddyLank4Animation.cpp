/*
 * Gives the rank 4 thunder buddy the shared body and run plus sparks of its own, and leaves the
 * shot to the base class, which hides those sparks.
 */
#include "game/anim/buddy/ThunderBuddyLank4Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part sparks[] = {
    {"ele",  nullptr,         "body", 0, {0.5, 0.5},  {.noChildStatus = true}},
    {"ele5", "bd02_ele5.png", "ele",  0, {0.5, 0.38}},
    {"ele6", "bd02_ele6.png", "ele",  0, {0.5, 0.38}},
    {"ele7", "bd02_ele7.png", "ele",  0, {0.5, 0.38}},
    {"ele4", "bd02_ele4.png", "ele",  0, {0.5, 0.5}},
};

// The arm rows take over from the shared run, so arm2 swings from 0 here instead of resting at
// -45. The tracks add up to 24, the same as there. ele4 turns by -360 in all, from 235 to -125,
// and so ends at the angle it began with.
const State run{.loop = true, .show = {"body", "ele"}, .rows = {
    {"arm1", {-16, -6},  1,   0,   full,
        "move (t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2)3; turn (d4 t2 10 t1 -6 t1 -4)3"},
    {"arm2", {15, -6},   1,   0,   full,
        "move (t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2)3; turn (d4 t2 -10 t1 6 t1 4)3"},
    {"ele5", {0.5, -12}, 1.2, 0,   full,
        "move j3 -0.5,3 j3 0,-1 j3 0,-1 j3 0,3 j3 0,-3 j3 0,1 j3 0,1 j3 0.5,-3; fade (j1 0 j2 f)8"},
    {"ele6", {0.5, -11}, 1.2, 0,   0,
        "move j4 -0.5,3 j3 0,-3 j3 0,1 j3 0,1 j3 0,-3 j3 0,3 j3 0,-1 j2 0.5,-1;"
        "fade j1 f j1 0 (j2 f j1 0)7 d1"},
    {"ele7", {0, -10},   1.2, 0,   0,
        "move j5 0,1 j3 0,-3 j3 0,3 j3 0,-1 j3 0,-1 j3 0,3 j3 0,-3 j1 0,1; fade (j2 f j1 0)8"},
    {"ele4", {0, 23},    1,   235, 0,
        "move d2 t3 -6.5,-33.5 j1 17.5,10.5 t3 -25,0 j2 14,-3 t3 -10,0 j5 9,2 t4 -5,5 j1 6,19;"
        "turn d2 t3 0 j1 -125 t3 45 j2 -145 t3 -30 j1 0 j4 -65 t4 -60 j1 20;"
        "fade j2 f t3 127 (j1 f t3 127 j1 0)2 j4 f t4 127 j1 0"},
}};
// clang-format on

}

void ThunderBuddyLank4Animation::initAnimation(int type) {
    initBody(4, type);
    parts.build(sparks);
}

void ThunderBuddyLank4Animation::setRunAnimation() {
    // Moves the feet, body, ears and tails, for which the table below has no rows.
    ThunderBuddyAnimation::setRunAnimation();
    parts.play(run);
}

}
