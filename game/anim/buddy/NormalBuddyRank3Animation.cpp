/*
 * Animates the one-sword swing of rank 3 by playing two tables together, the common stride and a
 * local one for the arms. Neither table names a part of the other, so they do not compete. The
 * costume decides the picture names and whether the tails are built.
 */
#include "game/anim/buddy/NormalBuddyRank3Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
constexpr unsigned tails = 1;

// damageImage2 hangs from a parent called damage, which is not a part of this rig and has to exist
// by the time the part is built.
const Part rig[] = {
    {"arm5",         "bd01_arm5.png",            "body",    0, {0, 1}},
    {"arm3",         "bd21{costume}_arm3.png",   "body",    0, {0.8, 0.75}},
    {"arm4",         "bd21{costume}_arm4.png",   "body",    0, {0.481, 0.885}},
    {"shadow",       "p_shadow.png",             "figure", -5, {0.5, 0.5}},
    {"foot1",        "bd21{costume}_foot1.png",  "body",   -1, {1, 1}},
    {"foot2",        "bd21{costume}_foot2.png",  "body",   -1, {0, 1}},
    {"sya1",         "bd01_sya1.png",            "body",   -1, {1, 1}},
    {"sya2",         "bd01_sya2.png",            "body",   -1, {0, 1}},
    {"arm1",         "bd21{costume}_arm1.png",   "body",    0, {0.8, 0.75}},
    {"body1",        "bd21{costume}_body1.png",  "body",    0, {0.5, 1}},
    {"ear1",         "bd21{costume}_ear1.png",   "body",    0, {0.72, 0.16}},
    {"ear2",         "bd21{costume}_ear2.png",   "body",    0, {0.28, 0.16}},
    {"tail1",        "bd01_tail1.png",           "body",    0, {0.5, 1},       {.only = tails}},
    {"tail2",        "bd01_tail2.png",           "body",    0, {0.5, 1},       {.only = tails}},
    {"tail3",        "bd01_tail3.png",           "body",    0, {0.5, 0.983},   {.only = tails}},
    {"tail4",        "bd01_tail4.png",           "body",    0, {0.495, 0.983}, {.only = tails}},
    {"damageImage2", "bd21{costume}_damage.png", "damage",  0, {0.5, 0.5}},
};

// The 24 counts match stride. Two pictures share one arm: arm1 goes dark at 2 as arm3 lights, and
// they change back at 12, so these fade counts have to be edited as a pair.
const State shot{.loop = true, .show = {"body"}, .rows = {
    {"arm5", {-34, 42}, 1, 0,  0,    "fade j3 f t5 0 d16"},
    {"arm1", {-16, -6}, 1, 45, full,
        "move j12 0,4 t2 0,-1 t2 0,-3 t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
        "turn j12 -35 t2 30 t2 5 d4 t2 0 j1 0 d1;"
        "fade j2 0 j10 f d12"},
    {"arm3", {-16, -4}, 1, 0,  0,    "move d2 t2 0,2 t2 0,-1 t2 0,-3 t2 0,2 j14 0,0; fade j2 f j10 0 d12"},
    {"arm4", {16, -7},  1, 0,  full,
        "move t1 -5,0 t1 -1,-3 t1 2,8 t6 0,-2 t3 -1,2 t4 5,-5 t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2;"
        "turn t1 -80 t1 -49.9 t1 -141.9 d6 t3 172 t4 99.8 d4 t2 5 j1 -5 d1"},
}};
// clang-format on

}

void NormalBuddyRank3Animation::initAnimation(int costume) {
    initDamageParts(SPIKE, 3, costume);
    // A costume other than PLAIN passes 0, which leaves out the four parts marked with tails and
    // builds 13 of the 17.
    parts.build(rig, {{"costume", costumeSuffix(costume)}}, costume == PLAIN ? tails : 0);
}

void NormalBuddyRank3Animation::setShotAnimation() {
    playStride();
    parts.play(shot);
}

}
