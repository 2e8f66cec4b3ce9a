/*
 * Draws the katana buddies of ranks 1 and 2 from one rig and one looping table. The rank affects
 * the picture names and the damage parts, never the movement. Running and cutting look the same,
 * because the inherited run hook calls the shot hook.
 */
#include "game/anim/buddy/NormalBuddyLowerAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",              "figure", -5, {0.5, 0.5}},
    {"foot1",  "bd{rankDigit}1_foot1.png",  "body",   -1, {1, 1}},
    {"foot2",  "bd{rankDigit}1_foot2.png",  "body",   -1, {0, 1}},
    {"sya1",   "bd01_sya1.png",             "body",   -1, {1, 1}},
    {"sya2",   "bd01_sya2.png",             "body",   -1, {0, 1}},
    {"arm1",   "bd{rankDigit}1_arm1.png",   "body",    0, {0.8, 0.75}},
    {"arm2",   "bd{rankDigit}1_arm2.png",   "body",    0, {0.2, 0.75}},
    {"body1",  "bd{rankDigit}1_body1.png",  "body",    0, {0.5, 1}},
    {"ear1",   "bd{rankDigit}1_ear1.png",   "body",    0, {0.72, 0.16}},
    {"ear2",   "bd{rankDigit}1_ear2.png",   "body",    0, {0.28, 0.16}},
    {"tail1",  "bd01_tail1.png",            "body",    0, {0.5, 1}},
    {"tail2",  "bd01_tail2.png",            "body",    0, {0.5, 1}},
    {"tail3",  "bd01_tail3.png",            "body",    0, {0.5, 0.983}},
    {"tail4",  "bd01_tail4.png",            "body",    0, {0.495, 0.983}},
    {"katana", "bd{rankDigit}1_katana.png", "body",    0, {0.545, 0.49}},
};

// Loops over 16 counts. foot2 repeats the cycle of foot1 two steps late: foot1 passes through y
// -19, -21, -14, -5 and foot2 through -14, -5, -19, -21, so the feet alternate, and a change to
// one cycle needs the same change in the other. The tails form a flip-book of 8 counts with each
// picture lit for 2: tail2 lights at 2 as tail1 goes dark, tail3 follows at 4 and tail4 at 6.
const State shot{.loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -50},   1, 0, full},
    {"foot1",  {1, -19},   1, 0, full, "move (j1 0,-2 j1 0,7 j1 0,9 j1 0,-14)4;"
                                       "fade j2 76 (j1 f j3 76)3 j1 f d1"},
    {"foot2",  {-1, -14},  1, 0, 76,   "move (j1 0,9 j1 0,-14 j1 0,-2 j1 0,7)4; fade (j1 f j3 76)4"},
    {"sya1",   {0, -25},   1, 0, 0,    "move j3 0,1 (j3 0,-1 j1 0,1)3 j1 0,-1; fade (j2 f j1 127 j1 0)4"},
    {"sya2",   {0, -25},   1, 0, full, "move (j1 0,0.9 j3 0,-0.9)4; fade (j1 127 j1 0 j2 f)4"},
    {"arm1",   {-16, -7},  1, 0, full, "move t3 0,2 t3 5,3 d3 t4 -5,-4 t2 0,-1 t1 0,0;"
                                       "turn d3 t3 100 t3 -10 t4 -90 d3"},
    {"arm2",   {16, -7},   1, 0, full, "move t3 -6,5 d3 t4 6,-5 t2 0,2 t2 0,-1 t1 0,-1 t1 0,0;"
                                       "turn t3 -100 t3 10 t4 90 d4 t1 0 t1 0"},
    {"body1",  {0, 26},    1, 0, full, "move (t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2)2"},
    {"ear1",   {-14, 16},  1, 0, full, "move (t2 0,2 t2 -1,2 t2 1,0 j1 0,-1 j1 0,-3)2;"
                                       "turn (t2 -8 t2 -4 t2 6 j1 3 j1 3)2"},
    {"ear2",   {14, 16},   1, 0, full, "move (t2 0,2 t2 0,3 t2 0,-1 j1 0,-1 j1 0,-3)2;"
                                       "turn (t2 8 t2 4 t2 -6 j1 -3 j1 -3)2"},
    {"tail1",  {0, -32.5}, 1, 0, full, "fade (j2 0 j6 f)2"},
    {"tail2",  {0, -30.5}, 1, 0, 0,    "fade j2 f j2 0 j6 f j2 0 d4"},
    {"tail3",  {0, -28.5}, 1, 0, 0,    "fade j4 f j2 0 j6 f j2 0 d2"},
    {"tail4",  {0, -29.5}, 1, 0, 0,    "move j7 0,-1.5 j7 0,1.5 j1 0,-1.5 j1 0,1.5; fade (j6 f j2 0)2"},
    {"katana", {4, -16},   1, 0, full, "move (t2 0,3 t2 0,3 t2 0,-2 j1 0,-2 j1 0,-2)2"},
}};
// clang-format on

}

void NormalBuddyLowerAnimation::initAnimation(int rank) {
    initDamageParts(SPIKE, rank, PLAIN);
    // The picture names count from zero: rank 1 loads bd01_body1.png and rank 2 loads
    // bd11_body1.png. The rank is not checked here, and one below 1 would put a minus sign into
    // the name.
    parts.build(rig, {{"rankDigit", std::to_string(rank - 1)}});
}

void NormalBuddyLowerAnimation::setShotAnimation() { parts.play(shot); }

}
