/*
 * Dresses the katana buddy for New Year with a hat and one shipo1 part in place of the four tail
 * pictures, and has no weapon part. The shadow gets its place from the rig, because the table has
 * no row for it; the other 11 parts get theirs from the table. One looping table serves for
 * running and cutting through the inherited run hook.
 */
#include "game/anim/buddy/NormalBuddyNewYearAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",       "figure", -5, {0.5, 0.5},    {.at = {0, -50}}},
    {"foot1",  "bd41_02_foot1.png",  "body",   -1, {1.05, 1}},
    {"foot2",  "bd41_02_foot2.png",  "body",   -1, {0, 1}},
    {"sya1",   "bd01_sya1.png",      "body",   -1, {1, 1}},
    {"sya2",   "bd01_sya2.png",      "body",   -1, {0, 1}},
    {"arm1",   "bd41_02_arm1.png",   "body",    0, {0.829, 0.6}},
    {"arm2",   "bd41_02_arm2.png",   "body",    0, {0.1714, 0.6}},
    {"body1",  "bd41_02_body1.png",  "body",    0, {0.5, 1}},
    {"ear1",   "bd41_02_ear1.png",   "body",    0, {0.76, 0.24}},
    {"ear2",   "bd41_02_ear2.png",   "body",    0, {0.24, 0.24}},
    {"shipo1", "bd41_02_shipo1.png", "body",    0, {0.5, 0.7}},
    {"hat1",   "bd41_02_hat1.png",   "body",    0, {0.5, 0.5}},
};

// Lasts 16 counts, two body rounds of 8, but the arm turns use the full length. arm1 sways by -3 +
// 6 + 1 - 2 - 2 = 0 in the first half, then swings by 40 + 10 - 30 - 18 - 2 = 0 in the second,
// reaching 50 at count 12; arm2 has the same turns with the signs reversed. The hat lags behind
// the body: at count 6 it is up by 5 and the body by 3, and both are back at 0 by 8.
const State shot{.loop = true, .show = {"body"}, .rows = {
    {"foot1",  {1, -19},   1, 0, full, "move (j1 0,-2 j1 0,7 j1 0,9 j1 0,-14)4;"
                                       "fade j2 76 (j1 f j3 76)3 j1 f d1"},
    {"foot2",  {0, -14},   1, 0, 76,   "move (j1 0,9 j1 0,-14 j1 0,-2 j1 0,7)4; fade (j1 f j3 76)4"},
    {"sya1",   {0, -29},   1, 0, 0,    "move j3 0,1 j3 0,1 j1 0,1 j3 0,-3 j1 0,1 j3 0,1 j1 0,1 j1 0,-3;"
                                       "fade (j2 f j1 127 j1 0)4"},
    {"sya2",   {0, -29},   1, 0, full, "move (j1 0,0.9 j3 0,1.1 j1 0,0.9 j3 0,-2.9)2;"
                                       "fade (j1 127 j1 0 j2 f)4"},
    {"arm1",   {-16, -10}, 1, 0, full, "move (t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2)2;"
                                       "turn t2 -3 t2 6 t2 1 t1 -2 t1 -2 t2 40 t2 10 t2 -30 t1 -18 t1 -2"},
    {"arm2",   {15, -10},  1, 0, full, "move (t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2)2;"
                                       "turn t2 3 t2 -6 t2 -1 t1 2 t1 2 t2 -40 t2 -10 t2 30 t1 18 t1 2"},
    {"body1",  {0, 37},    1, 0, full, "move (t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2)2"},
    {"ear1",   {-14, 17},  1, 0, full, "move (t2 0,2 t2 -1,2 t2 1,0 j1 0,-1 j1 0,-3)2;"
                                       "turn (t2 -8 t2 -4 t2 6 j1 3 j1 3)2"},
    {"ear2",   {14, 17},   1, 0, full, "move (t2 0,2 t2 0,3 t2 0,-1 j1 0,-1 j1 0,-3)2;"
                                       "turn (t2 8 t2 4 t2 -6 j1 -3 j1 -3)2"},
    {"shipo1", {0, -36},   1, 0, full, "move (t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2)2;"
                                       "turn (t2 -20 t2 20 t2 10 t1 -5 t1 -5)2"},
    {"hat1",   {0, 24.5},  1, 0, full, "move (t2 0,2 t2 0,2 t2 0,1 t1 0,-2 t1 0,-3)2"},
}};
// clang-format on

}

void NormalBuddyNewYearAnimation::initAnimation() {
    initDamageParts(SPIKE, 5, NEWYEAR);
    // The names in this rig are complete, so build needs no rankDigit as it does in the base
    // class.
    parts.build(rig);
}

void NormalBuddyNewYearAnimation::setShotAnimation() { parts.play(shot); }

}
