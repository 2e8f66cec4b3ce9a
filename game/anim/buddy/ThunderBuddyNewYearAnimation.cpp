/*
 * Puts the New Year costume on the shared body and adds sparks. Each state has one table for
 * everything that moves, and neither hook calls the rank 5 version: the stride played there has
 * rows for tails, which initBody builds only for the plain look. The run shows ele and the shot
 * hides it, so each table has to set it for itself. Neither table has a shadow row, as the shared
 * rig already places the shadow.
 */
#include "game/anim/buddy/ThunderBuddyNewYearAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part sparks[] = {
    {"ele",   nullptr,          "body", 0, {0.5, 0.5}, {.noChildStatus = true}},
    {"ele8",  "bd02_ele8.png",  "ele",  0, {0.5, 0.5}},
    {"ele9",  "bd02_ele9.png",  "ele",  0, {0.5, 0.5}},
    {"ele10", "bd02_ele10.png", "ele",  0, {0.5, 0.5}},
};

// The three ele parts together draw one spark that rises and grows. It shows as ele8 at scale 1.4,
// then ele9 at 1.553, ele10 at 1.678 and ele8 again at 1.775. Its opacity then falls to 229, 153
// and 76, and from 7 to 8 no spark is visible. Each part moves and scales at the count where it
// reappears, so a change to a fade needs the same change in the move and scale beside it.
const State run{.loop = true, .show = {"body", "ele"}, .rows = {
    {"foot1", {1, -19},   1,     0,  full, "move (j1 0,-2 j1 0,7 j1 0,9 j1 0,-14)2;"
                                           "fade j2 76 j1 f j3 76 j1 f d1"},
    {"foot2", {0, -14},   1,     0,  76,   "move (j1 0,9 j1 0,-14 j1 0,-2 j1 0,7)2; fade (j1 f j3 76)2"},
    {"sya1",  {0, -29},   1,     0,  0,    "move j3 0,1 j3 0,1 j1 0,1 j1 0,-3; fade (j2 f j1 127 j1 0)2"},
    {"sya2",  {0, -29},   1,     0,  full, "move j1 0,0.9 j3 0,1.1 j1 0,0.9 j3 0,-2.9;"
                                           "fade (j1 127 j1 0 j2 f)2"},
    {"arm1",  {-15, -11}, 1,     -3, full, "move t2 10,2 t2 -6,2 t2 -4,-1 t1 0,-1 t1 0,-2;"
                                           "scale t2 0.741,1.058 t2 0.9,1.02 t2 1 t1 1 t1 1;"
                                           "turn t2 30.5 t2 -18.5 t2 -12 t1 0 t1 0"},
    {"arm2",  {15, -11},  1,     3,  full, "move t2 0,2 t2 -10,2 t2 6,-1 t1 4,-1 t1 0,-2;"
                                           "scale t2 1 t2 0.741,1.058 t2 0.9,1.02 t1 1 t1 1;"
                                           "turn t2 0 t2 -30.5 t2 18.5 t1 12 t1 0"},
    {"body1", {0, 37},    1,     0,  full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2"},
    {"ear1",  {-14, 17},  1,     0,  full, "move t2 0,2 t2 -1,2 t2 1,0 j1 0,-1 j1 0,-3;"
                                           "turn t2 -8 t2 -4 t2 6 j1 3 j1 3"},
    {"ear2",  {14, 17},   1,     0,  full, "move t2 0,2 t2 0,3 t2 0,-1 j1 0,-1 j1 0,-3;"
                                           "turn t2 8 t2 4 t2 -6 j1 -3 j1 -3"},
    {"ele10", {0, 32.2},  1.678, 0,  0,    "move j5 0,9.15 j3 0,-9.15;"
                                           "scale j5 1.886 j3 1.678;"
                                           "fade j2 f j1 0 j2 153 j1 0 d2"},
    {"ele9",  {0, 26.7},  1.553, 0,  0,    "move j4 -0.05,12.75 j2 0,2.5 j2 0.05,-15.25;"
                                           "scale j4 1.844 j2 1.9 j2 1.553;"
                                           "fade j1 f j1 0 j2 229 j1 0 j1 76 j1 0 d1"},
    {"ele8",  {0, 20},    1.4,   0,  full, "move j3 0,16.45 j5 0,-16.45;"
                                           "scale j3 1.775 j5 1.4;"
                                           "fade j1 0 j2 f j1 0 j4 f"},
}};

// Does not loop. Both arms swing in together by 2, wait until 4 and swing back out by 7, while in
// the run they take turns. The body ends 2 higher than it started, and the arms end 2 higher with
// it.
const State shot{.show = {"body"}, .hide = {"ele"}, .rows = {
    {"foot1", {1, -19},   1, 0,  full, "move j1 0,-2 j1 0,7 j1 0,9 j1 0,-14 j1 0,-2 j1 0,7 j1 0,9;"
                                       "fade j2 76 j1 f j3 76 j1 f"},
    {"foot2", {0, -14},   1, 0,  76,   "move j1 0,9 j1 0,-14 j1 0,-2 j1 0,7 j1 0,9 j1 0,-14 j1 0,-2;"
                                       "fade j1 f j3 76 j1 f d2"},
    {"sya1",  {0, -29},   1, 0,  0,    "move j3 0,1 j3 0,1 j1 0,1; fade j2 f j1 127 j1 0 j2 f j1 127"},
    {"sya2",  {0, -29},   1, 0,  full, "move j1 0,0.9 j3 0,1.1 j1 0,0.9 d1;"
                                       "fade j1 127 j1 0 j2 f j1 127 j1 0"},
    {"arm1",  {-15, -11}, 1, -3, full, "move t2 10,2 d2 t3 -10,0;"
                                       "scale t2 0.741,1.058 d2 t3 1;"
                                       "turn t2 30.5 d2 t3 -31.5"},
    {"arm2",  {15, -11},  1, 3,  full, "move t2 -10,2 d2 t3 10,0;"
                                       "scale t2 0.74,1.057 d2 t3 1.049,1;"
                                       "turn t2 -30.3 d2 t3 31.1"},
    {"body1", {0, 37},    1, 0,  full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1"},
    {"ear1",  {-14, 17},  1, 0,  full, "move t2 0,2 t2 -1,2 t2 1,0 j1 0,-1; turn t2 -8 t2 -4 t2 6 j1 3"},
    {"ear2",  {14, 17},   1, 0,  full, "move t2 0,2 t2 0,3 t2 0,-1 j1 0,-1; turn t2 8 t2 4 t2 -6 j1 -3"},
}};
// clang-format on

}

void ThunderBuddyNewYearAnimation::initAnimation() {
    // Rank 5 selects the bd42 body files, and the costume leaves the tail parts out.
    initBody(5, NEWYEAR);
    parts.build(sparks);
}

void ThunderBuddyNewYearAnimation::setRunAnimation() { parts.play(run); }
void ThunderBuddyNewYearAnimation::setShotAnimation() { parts.play(shot); }

}
