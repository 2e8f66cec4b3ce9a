/*
 * Builds one rig for two ranks and gives it a single looping movement. The rank goes into the
 * picture names and the damage parts, while places, pivots and keyframes are shared, so an edit to
 * the run table shows in both ranks. The header sends a shot to the same loop, so there is no
 * callback for the end of a shot.
 */
#include "game/anim/buddy/CureBuddyAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",               "figure", -10, {0.5, 0.5}},
    {"foot1",  "bds{rankDigit}2_foot1.png",  "body",     0, {1.063, 1}},
    {"foot2",  "bds{rankDigit}2_foot2.png",  "body",     0, {0.0625, 1}},
    {"stick1", "bds{rankDigit}2_stick1.png", "body",     0, {0.5, 0.2381}},
    {"arm1",   "bds{rankDigit}2_arm1.png",   "body",     0, {0.906, 0.844}},
    {"arm2",   "bds{rankDigit}2_arm2.png",   "body",     0, {0.0938, 0.844}},
    {"body1",  "bds{rankDigit}2_body1.png",  "body",     0, {0.5, 1}},
    {"ear1",   "bds{rankDigit}2_ear1.png",   "body",     0, {0.929, 0.0952}},
    {"ear2",   "bds{rankDigit}2_ear2.png",   "body",     0, {0.0714, 0.0952}},
    {"tail1",  "bds{rankDigit}2_tail1.png",  "body",     0, {0.5, 1}},
    {"tail2",  "bds{rankDigit}2_tail2.png",  "body",     0, {0.5, 1}},
    {"tail3",  "bds{rankDigit}2_tail3.png",  "body",     0, {0.5, 1}},
    {"tail4",  "bds{rankDigit}2_tail4.png",  "body",     0, {0.5, 1}},
};

// Lasts 8 frames, with moves and turns that add up to zero, such as foot1's 6 + 6 - 10 - 2. The
// tails take 2 frames apiece: tail1 starts visible and goes out at 2, just as tail2 comes on, and
// tail4 goes out at 8 as tail1 returns.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -50},  1, 0, full},
    {"foot1",  {1, -26},  1, 0, full, "move t2 0,6 t2 0,6 t3 0,-10 j1 0,-2"},
    {"foot2",  {1, -19},  1, 0, full, "move t2 0,-2.5 t2 0,-2 t3 0,6 j1 0,-1.5"},
    {"stick1", {36, -14}, 1, 0, full, "move t2 -2,0 t2 0,3 t2 1,0 j1 1,-1 j1 0,-2; turn t2 6 t2 -1 t2 -5 d2"},
    {"arm1",   {-14, -2}, 1, 0, full, "move t2 0,2 t2 0,3 t2 0,-1 j1 0,-2 j1 0,-2;"
                                      "turn t2 -6 t2 0 t2 4 j1 2 d1"},
    {"arm2",   {13, -2},  1, 0, full, "move t2 0,2 t2 0,3 t2 0,-1 j1 0,-2 j1 0,-2;"
                                      "turn t2 6 t2 0 t2 -4 j1 -2 d1"},
    {"body1",  {0, 58},   1, 0, full, "move t2 0,2 t2 0,3 t2 0,-1 j1 0,-2 j1 0,-2"},
    {"ear1",   {-12, 19}, 1, 0, full, "move t2 0,2 t2 0,3 t2 0,-1 j1 0,-2 j1 0,-2;"
                                      "turn t2 -8 t2 -4 t2 6 j1 3 j1 3"},
    {"ear2",   {11, 19},  1, 0, full, "move t2 0,2 t2 0,3 t2 0,-1 j1 0,-2 j1 0,-2;"
                                      "turn t2 8 t2 4 t2 -6 j1 -3 j1 -3"},
    {"tail1",  {0, -27},  1, 0, full, "fade j2 0 j6 f"},
    {"tail2",  {0, -25},  1, 0, 0,    "fade j2 f j2 0 d4"},
    {"tail3",  {0, -22},  1, 0, 0,    "fade j4 f j2 0 d2"},
    {"tail4",  {0, -23},  1, 0, 0,    "move j7 0,-2 j1 0,2; fade j6 f j2 0"},
}};
// clang-format on

}

void CureBuddyAnimation::initAnimation(int rank) {
    initDamageParts(CURE, rank, PLAIN);
    // Rank 2 becomes "0" and rank 3 becomes "1", which gives bds02_foot1.png and bds12_foot1.png.
    // A rank below 2 would put a minus sign into the names.
    parts.build(rig, {{"rankDigit", std::to_string(rank - 2)}});
}

void CureBuddyAnimation::setRunAnimation() { parts.play(run); }

}
