/*
 * Animates a fire buddy that hops rather than runs, using one rig and two tables. Both have the
 * body rise, fall and squash while the feet sprites drift outwards, grow and fade. The run table
 * loops and brings everything back to its start, whereas the shot stops at the squash and calls
 * endShot.
 */
#include "game/anim/buddy/FireBuddyNewYearAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",      "figure", -10, {0.5, 0.5}},
    {"fra",    "bld_02_fra05.png",  "body",    10, {0.5, 0.5}},
    {"foot1",  "bd43_02_foot1.png", "body",     0, {1, 0.333}},
    {"foot2",  "bd43_02_foot2.png", "body",     0, {0, 0.333}},
    {"arm1",   "bd43_02_arm1.png",  "body",     0, {1, 0.5}},
    {"arm2",   "bd43_02_arm2.png",  "body",     0, {0, 0.5}},
    {"body1",  "bd43_02_body1.png", "body",     0, {0.5, 1.056}},
    {"ear1",   "bd43_02_ear1.png",  "body",     0, {0.76, 0.26}},
    {"ear2",   "bd43_02_ear2.png",  "body",     0, {0.24, 0.26}},
};

// Lasts 12 frames. The body is 15 up at frame 7, 7 below its start at frame 10 and 14 below at 11,
// then jumps back to 0, with its widest squash on the lowest frame. The feet have faded out by
// frame 7, so their jump back at frame 11 happens unseen before they reappear. fra copies the
// body's move and scale tracks to stay level with it, so the two rows have to be edited together.
const State run{.loop = true, .show = {"body", "fra"}, .rows = {
    {"shadow", {0, -50},   1, 0,    full},
    {"foot1",  {0, -46},   1, 0,    full, "move t7 -10,-4 j4 10,4 j1 0,0;"
                                          "scale t7 1.4 j4 0.8 j1 1;"
                                          "fade t7 0 j4 f d1"},
    {"foot2",  {0, -46},   1, 0,    full, "move t7 10,-4 j4 -10,4 j1 0,0;"
                                          "scale t7 1.4 j4 0.8 j1 1;"
                                          "fade t7 0 j4 f d1"},
    {"arm1",   {-20, -10}, 1, 0,    full, "move t3 0,13 t4 0,3 t3 -2,-18 j1 -3,-4 j1 5,6"},
    {"arm2",   {20, -10},  1, 0,    full, "move t3 0,13 t4 0,3 t3 2,-18 j1 2,-4 j1 -4,6"},
    {"body1",  {0, 40},    1, 0,    full, "move t3 0,12 t4 0,3 t3 0,-22 j1 0,-7 j1 0,14;"
                                          "scale d7 t3 1.08,0.92 j1 1.2,0.85 j1 1"},
    {"ear1",   {-12, 17},  1, 0,    full, "move t3 0,12 t4 0,2 t3 0,-19 j1 0,-6 j1 0,11;"
                                          "turn t3 -8 t4 8 t3 20 j1 -10 j1 -10"},
    {"ear2",   {12, 17},   1, 0,    full, "move t3 0,12 t4 -1,3 t3 1,-20 j1 0,-6 j1 0,11;"
                                          "turn t3 8 t4 -8 t3 -20 j1 10 j1 10"},
    {"fra",    {50, 15},   1, keep, keep, "move t3 0,12 t4 0,3 t3 0,-22 j1 0,-7 j1 0,14;"
                                          "scale d7 t3 1.08,0.92 j1 1.2,0.85 j1 1"},
}};

// A quicker hop of 9 frames that leaves out the last step of the run. The body ends 14 below its
// start and squashed, since 12 + 3 - 22 - 7 = -14, and the feet end invisible. The state played
// next has to set place, scale and opacity afresh, as the rows of run do. The call waits in the
// arm2 row for d9, the full length.
const State shot{.show = {"body"}, .hide = {"fra"}, .rows = {
    {"shadow", {0, -50},   1, 0, full},
    {"foot1",  {0, -46},   1, 0, full, "move t6 -10,-4 d1; scale t6 1.4 d1; fade t6 0 d1"},
    {"foot2",  {0, -46},   1, 0, full, "move t6 10,-4 d1; scale t6 1.4 d1; fade t6 0 d1"},
    {"arm1",   {-20, -10}, 1, 0, full, "move t2 0,13 t4 0,3 t2 -2,-18 j1 -3,-4"},
    {"arm2",   {20, -10},  1, 0, full, "move t2 0,13 t4 0,3 t2 2,-18 j1 2,-4; turn t2 -60 t4 0 t2 10 j1 10;"
                                       "then d9 call"},
    {"body1",  {0, 40},    1, 0, full, "move t2 0,12 t4 0,3 t2 0,-22 j1 0,-7;"
                                       "scale d6 t2 1.08,0.92 j1 1.2,0.85"},
    {"ear1",   {-12, 17},  1, 0, full, "move t2 0,12 t4 0,2 t2 0,-19 j1 0,-6; turn t2 -8 t4 8 t2 20 j1 -10"},
    {"ear2",   {12, 17},   1, 0, full, "move t2 0,12 t4 -1,3 t2 1,-20 j1 0,-6; turn t2 8 t4 -8 t2 -20 j1 10"},
}};
// clang-format on

}

void FireBuddyNewYearAnimation::initAnimation() {
    initDamageParts(FIRE, 5, NEWYEAR);
    parts.build(rig);
}

void FireBuddyNewYearAnimation::setRunAnimation() { parts.play(run); }
void FireBuddyNewYearAnimation::setShotAnimation() {
    // Links the call in the arm2 row to endShot, which runs at the squash.
    parts.play(shot, {this, &FireBuddyNewYearAnimation::endShot});
}

}
