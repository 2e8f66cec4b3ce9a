/*
 * Animates the two-sword cut of rank 4 as a table for arms and swords played together with the
 * common stride. Plain and metal buddies share all movement and differ in their pictures, their
 * damage parts and the tails, which only the plain one has.
 */
#include "game/anim/buddy/NormalBuddyRank4Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
constexpr unsigned tails = 1;

// Both arm5 parts use one picture, which the table mirrors for the right side with a scale of -1
// in x.
const Part rig[] = {
    {"arm5Right",    "bd01_arm5.png",            "body",    0, {0, 1}},
    {"arm5Left",     "bd01_arm5.png",            "body",    0, {0, 1}},
    {"ktn2",         "bd31{costume}_ktn2.png",   "body",    0, {0.5, 0.1857}},
    {"ktn1",         "bd31{costume}_ktn1.png",   "body",    0, {0.5, 0.1857}},
    {"shadow",       "p_shadow.png",             "figure", -5, {0.5, 0.5}},
    {"foot1",        "bd31{costume}_foot1.png",  "body",   -1, {1, 1}},
    {"foot2",        "bd31{costume}_foot2.png",  "body",   -1, {0, 1}},
    {"sya1",         "bd01_sya1.png",            "body",   -1, {1, 1}},
    {"sya2",         "bd01_sya2.png",            "body",   -1, {0, 1}},
    {"arm1",         "bd31{costume}_arm1.png",   "body",    0, {0.8, 0.75}},
    {"arm2",         "bd31{costume}_arm2.png",   "body",    0, {0.2, 0.75}},
    {"body1",        "bd31{costume}_body1.png",  "body",    0, {0.5, 1}},
    {"ear1",         "bd31{costume}_ear1.png",   "body",    0, {0.72, 0.16}},
    {"ear2",         "bd31{costume}_ear2.png",   "body",    0, {0.28, 0.16}},
    {"tail1",        "bd01_tail1.png",           "body",    0, {0.5, 1},       {.only = tails}},
    {"tail2",        "bd01_tail2.png",           "body",    0, {0.5, 1},       {.only = tails}},
    {"tail3",        "bd01_tail3.png",           "body",    0, {0.5, 0.983},   {.only = tails}},
    {"tail4",        "bd01_tail4.png",           "body",    0, {0.495, 0.983}, {.only = tails}},
    {"damageImage2", "bd31{costume}_damage.png", "damage",  0, {0.5, 0.5}},
};

// The swords swing out and return within the 24 counts of stride. ktn2 turns by -48 - 38 - 27 - 17
// - 5 - 15 = -150 in 8 counts, comes back in quicker steps, overshoots to 28 and settles at 0.
// That return ends at count 5 + 3 + 5 + 3 = 16, exactly when the arm5 pair lights up, so new sword
// timings mean new arm5 timings. ktn1 takes slightly different steps on its side but also peaks at
// 150 and cancels out.
const State shot{.loop = true, .show = {"body"}, .rows = {
    {"arm5Right", {80, 30},    {-1, 1}, 15,  0,    "fade j16 f t4 0 d4"},
    {"arm5Left",  {-77.5, 28}, 1,       -15, 0,    "fade j16 f t4 0 d4"},
    {"ktn2",      {34, -21},   1,       30,  full,
        "move j1 2.7,15 j1 -6.9,13 j1 -8.5,5 j1 -4.1,3 j1 -1.2,2 t3 -5,0 j5 1.7,-3.1 j1 10.2,-2.1 "
        "j1 14.05,-14.6 j1 -5.95,-21.2 d2 t5 3,3 j1 0,0;"
        "turn j1 -48 j1 -38 j1 -27 j1 -17 j1 -5 t3 -15 j5 12 j1 33 j1 55 j1 78 j1 0 j1 0 t5 -24 j1 -4"},
    {"ktn1",      {-34, -21},  1,       -30, full,
        "move j1 -2.4,15.65 j1 5.6,13 j1 7.65,4.15 j1 6.05,2.6 j1 1.1,2.6 t3 5,0 j5 -1.25,-3 j1 -11.2,-1.9 "
        "j1 -13.3,-15 j1 5.75,-21.1 d2 t5 -3,3 j1 0,0;"
        "turn j1 48 j1 38 j1 27 j1 17 j1 4.8 t3 15.2 j5 -12 j1 -33 j1 -55 j1 -78 j1 0 j1 0 t5 24 j1 4"},
    {"arm2",      {16, -7},    1,       0,   full,
        "move t5 -5,0 d7 t4 5,0 t8 0,0; turn t5 -120 t3 -10 d4 t4 140 d2 t5 -10 d1"},
    {"arm1",      {-16, -7},   1,       0,   full,
        "move t5 4,0 d7 t4 -4,0 t8 0,0; turn t5 120 t3 10 d4 t4 -140 t2 0 t5 10 d1"},
}};
// clang-format on

}

void NormalBuddyRank4Animation::initAnimation(int costume) {
    initDamageParts(SPIKE, 4, costume);
    // The same mask rule applies to metal costumes: they pass 0 and get 15 of the 19 parts.
    parts.build(rig, {{"costume", costumeSuffix(costume)}}, costume == PLAIN ? tails : 0);
}

void NormalBuddyRank4Animation::setShotAnimation() {
    // stride has no arm or sword rows and shot has nothing else, so both calls are needed for a
    // complete figure.
    playStride();
    parts.play(shot);
}

}
