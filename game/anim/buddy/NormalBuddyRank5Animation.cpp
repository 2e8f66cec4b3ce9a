/*
 * Builds the sprite rig of a four-sword buddy and gives it a looping attack. The rig table says
 * which image each named part uses and what it hangs from, and the state table drives parts by
 * those same names. initAnimation() has to build the rig before setShotAnimation() can play
 * anything on it. The attack comes in two layers: the inherited stride first, then the swords and
 * arms of this table.
 */
#include "game/anim/buddy/NormalBuddyRank5Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
constexpr unsigned tails = 1;

// Only the names with {costume} change with the outfit; the swords, the arm5 parts and the upper
// arms share one image each across all costumes. The parents body, figure and damage have no row
// of their own here, so they must come from elsewhere. Renaming a part also means renaming its row
// in the state.
const Part rig[] = {
    {"arm5LowerRight", "bd41_arm5.png",            "body",    0, {0, 1}},
    {"arm5LowerLeft",  "bd41_arm5.png",            "body",    0, {0, 1}},
    {"arm5UpperRight", "bd41_arm5.png",            "body",    0, {0, 1}},
    {"arm5UpperLeft",  "bd41_arm5.png",            "body",    0, {0, 1}},
    {"ktn2Lower",      "bd41_ktn2.png",            "body",    0, {0.5, 0.1857}},
    {"ktn1Lower",      "bd41_ktn1.png",            "body",    0, {0.5, 0.1857}},
    {"ktn2Upper",      "bd41_ktn2.png",            "body",    0, {0.5, 0.1857}},
    {"ktn1Upper",      "bd41_ktn1.png",            "body",    0, {0.5, 0.1857}},
    {"arm2Upper",      "bd41_arm2.png",            "body",    0, {0.2, 0.75}},
    {"arm1Upper",      "bd41_arm1.png",            "body",    0, {0.8, 0.75}},
    {"tail1",          "bd41_tail1.png",           "body",    0, {0.5, 0.983},   {.only = tails}},
    {"tail2",          "bd01_tail2.png",           "body",    0, {0.51, 0.983},  {.only = tails}},
    {"tail3",          "bd41_tail3.png",           "body",    0, {0.5, 0.983},   {.only = tails}},
    {"tail4",          "bd41_tail4.png",           "body",    0, {0.495, 0.983}, {.only = tails}},
    {"shadow",         "p_shadow.png",             "figure", -5, {0.5, 0.5}},
    {"foot1",          "bd41{costume}_foot1.png",  "body",   -1, {1, 1}},
    {"foot2",          "bd41{costume}_foot2.png",  "body",   -1, {0, 1}},
    {"sya1",           "bd01_sya1.png",            "body",   -1, {1, 1}},
    {"sya2",           "bd01_sya2.png",            "body",   -1, {0, 1}},
    {"arm1",           "bd41{costume}_arm1.png",   "body",    0, {0.8, 0.75}},
    {"arm2",           "bd41{costume}_arm2.png",   "body",    0, {0.2, 0.75}},
    {"body1",          "bd41{costume}_body1.png",  "body",    0, {0.5, 1}},
    {"ear1",           "bd41{costume}_ear1.png",   "body",    0, {0.72, 0.16}},
    {"ear2",           "bd41{costume}_ear2.png",   "body",    0, {0.28, 0.16}},
    {"damageImage2",   "bd41{costume}_damage.png", "damage",  0, {0.5, 0.5}},
};

// Every track adds up to 24 frames, so the parts stay in step when the loop restarts. Moves and
// turns are relative steps that sum to zero: arm2 turns -20, -120, -10, 152 and -2. Fades are
// absolute. A j step waits and then sets its value, so the arm5 parts stay hidden for 16 frames,
// appear at once, and fade out over 3 frames (lower) or 6 (upper). The negative x scale mirrors
// the single arm5 image for the right side.
const State shot{.loop = true, .show = {"body"}, .rows = {
    {"arm5LowerRight", {100, -11},  {-1.098, 1.098}, 44.9,  0,    "fade j16 f t3 0 d5"},
    {"arm5LowerLeft",  {-97, -13},  1.098,           -44.9, 0,    "fade j16 f t3 0 d5"},
    {"arm5UpperRight", {82, 39},    {-1, 1},         15,    0,    "fade j16 f t6 0 d2"},
    {"arm5UpperLeft",  {-79.5, 37}, 1,               -15,   0,    "fade j16 f t6 0 d2"},
    {"ktn2Lower",      {31, -27},   1,               60,    full,
        "move t3 2.7,9 t1 0.55,7 j1 0.55,9 j1 -8.5,10 j1 -11.1,6 j1 -6.2,0 t2 -2,-5 t2 2,2 j1 3.7,-2.1 "
        "j1 7.2,1.1 j1 11.05,-13 j1 -0.95,-21 j8 1,-3;"
        "turn t3 -30 t1 -10 j1 -76 j1 -27 j1 -17 j1 -5 t2 5 j3 10 j1 10 j1 70 j1 108 j1 0 j1 0 t5 -33 j1 -5"},
    {"ktn1Lower",      {-31, -27},  1,               -60,   full,
        "move t3 -2.7,9 t1 -0.55,7 j1 -0.55,9 j1 8.5,10 j1 11.1,6 j1 6.2,0 t2 2,-5 t2 -2,2 j1 -3.7,-2.1 "
        "j1 -7.2,1.1 j1 -11.05,-13 j1 0.95,-21 j8 -1,-3;"
        "turn t3 30 t1 10 j1 76 j1 27 j1 17 j1 4.8 t2 -4.8 t2 0 j1 -10 j1 -10 j1 -70 j1 -108 j1 0 j1 0 "
        "t5 33 j1 5"},
    {"arm2",           {16, -12},   1,               20,    full,
        "move t3 0,2 t4 -5,3 t2 0,-2 d3 t4 5,0 t3 0,1 t4 0,-2 t1 0,-2;"
        "turn t3 -20 t4 -120 t2 -10 d3 t4 152 d3 t4 -2 d1"},
    {"arm1",           {-16, -12},  1,               -20,   full,
        "move t3 0,2 t4 4,3 t2 0,-2 d3 t4 -4,0 t3 0,1 t4 0,-2 t1 0,-2;"
        "turn t3 20 t4 120 t2 10 d3 t4 -152 d3 t4 2 d1"},
    {"ktn2Upper",      {33, -11},   1,               30,    full,
        "move j1 0.7,12 j1 -8.9,7 j1 -4.5,4 j1 -5.1,2 j1 -0.2,3 t3 -6,-2 t4 0,6 j1 3.7,-7.1 j1 7.2,-1.9 "
        "j1 11.05,-9 j1 2.05,-19 d2 t5 0,7 j1 0,-2;"
        "turn j1 -48 j1 -38 j1 -27 j1 -17 j1 -5 t3 -15 j5 12 j1 33 j1 55 j1 78 j1 0 j1 0 t5 -13 j1 -15"},
    {"ktn1Upper",      {-33, -11},  1,               -30,   full,
        "move j1 -0.7,12 j1 8.9,7 j1 4.5,4 j1 5.1,2 j1 0.2,3 t3 6,-2 t4 0,6 j1 -3.7,-7.1 j1 -7.2,-1.9 "
        "j1 -11.05,-9 j1 -2.05,-19 d2 t5 0,7 j1 0,-2;"
        "turn j1 48 j1 38 j1 27 j1 17 j1 4.8 t3 15.2 j5 -12 j1 -33 j1 -55 j1 -78 j1 0 j1 0 t5 13 j1 15"},
    {"arm2Upper",      {16, -4},    1,               0,     full,
        "move t5 -5,-3 d7 t4 5,3 d2 t5 0,3 j1 0,-3; turn t5 -120 t3 -10 d4 t4 140 d2 t5 -10 d1"},
    {"arm1Upper",      {-16, -4},   1,               0,     full,
        "move t5 4,-3 d7 t4 -4,3 d2 t5 0,3 j1 0,-3; turn t5 120 t3 10 d4 t4 -140 t2 0 t5 10 d1"},
}};
// clang-format on

}

void NormalBuddyRank5Animation::initAnimation(int costume) {
    initDamageParts(SPIKE, 5, costume);
    // The tail rows are built for the plain costume only; any other costume passes 0 and gets none
    // of the four.
    parts.build(rig, {{"costume", costumeSuffix(costume)}}, costume == PLAIN ? tails : 0);
}

void NormalBuddyRank5Animation::setShotAnimation() {
    // The stride goes first because the shot table has no rows for the feet, body or ears. Playing
    // the shot second lets its rows have the last word on the arms and swords.
    playStride();
    parts.play(shot);
}

}
