/*
 * Moves a figure of separate pictures through waiting, attacking, taking a hit and going back. The
 * pictures hang straight from the figure, without groups, so a body that sways as one is made by
 * giving its parts tracks of equal length. A state is a table whose rows set a part's start and
 * then its timed steps; three of the states loop, while the hit runs once and reports its end
 * through a callback. Opacity is changed by the hit and put right by the rest pose.
 */
#include "game/anim/boss/BossAnimation03.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "bs_shadow.png", "figure", 0, {0.5, 0.5},      {.at = {150, 60}, .scale = 0.9}},
    {"p10",    "bs03_p10.png",  "figure", 0, {0, 0}},
    {"p11",    "bs03_p11.png",  "figure", 0, {0.5, 1},        {.at = {150, 175}}},
    {"p09",    "bs03_p09.png",  "figure", 0, {1, 0}},
    {"p03",    "bs03_p03.png",  "figure", 0, {0.5, 0.875},    {.at = {150, 110}}},
    {"p04",    "bs03_p04.png",  "figure", 0, {0.5, 1},        {.at = {150, 175}}},
    {"p02",    "bs03_p02.png",  "figure", 0, {0.5, 1}},
    {"p06",    "bs03_p06.png",  "figure", 0, {0, 0.833}},
    {"p05",    "bs03_p05.png",  "figure", 0, {1, 0.833}},
    {"p01",    "bs03_p01.png",  "figure", 0, {0.5, 0.563}},
    {"p08",    "bs03_p08.png",  "figure", 0, {0.5, 0.417},    {.turn = 90}},
    {"p07",    "bs03_p07.png",  "figure", 0, {0.2069, 0.778}},
};

// Undoes the swap made by a hit, where p11 takes the place of p04. The wait, attack and back
// tables don't touch the opacity of these two, so without this pose the hit picture would stay.
const State rest{.rows = {
    {"p11", keep, keep, keep, 0},
    {"p04", keep, keep, keep, 255},
}};

// The loop takes 19 frames in all rows, for example 9 + 9 + 1, or 5 + 8 + 5 + 1 for p03. Steps add
// up and have to cancel out: p03 turns 5 - 13 + 8 = 0. A keep takes over what the part had before
// the state began.
const State wait{.rate = 30, .loop = true, .rows = {
    {"p10", {195, 170}, 1,    keep, keep, "move t9 0,3 t9 0,-3 d1; scale t9 0.9,1 t9 1 d1"},
    {"p09", {105, 170}, 1,    keep, keep, "move t9 0,3 t9 0,-3 d1; scale t9 0.9,1 t9 1 d1"},
    {"p03", keep,       1,    0,    keep, "turn t5 5 t8 -13 t5 8 d1"},
    {"p04", {150, 175}, keep, keep, keep, "move t9 0,4 t9 0,-4 d1"},
    {"p02", {150, 150}, keep, keep, keep, "move t9 0,2 t9 0,-2 d1"},
    {"p06", {202, 142}, 1,    0,    keep, "move t9 0,5 t9 0,-5 d1; turn t9 -3 t9 3 d1"},
    {"p05", {98, 142},  1,    0,    keep, "move t9 0,5 t9 0,-5 d1; turn t9 -12 t9 12 d1"},
    {"p01", {150, 203}, keep, keep, keep, "move t9 0,6 t9 0,-6 d1"},
    {"p08", {250, 105}, 1,    90,   keep, "move t9 2,10 t9 -2,-10 d1"},
    {"p07", {50, 113},  1,    -90,  keep, "move t9 6,-1 t9 -6,1 d1; turn t9 4 t9 -4 d1"},
}};

// A loop of 26 frames in two beats, a slow one and a quick return. Uneven steps still have to
// close: p08 moves -38 + 11.35 + 26.65 = 0. Where a part pauses, a delay holds its place in the
// count, as in 4 + 16 + 5 + 1 for the turn of p05.
const State attack{.rate = 30, .loop = true, .rows = {
    {"p10", {195, 170}, 1,    3,    keep, "move t18 0,1 t7 0,-1 d1;"
                                          "scale t18 0.901,1.001 t7 1 d1;"
                                          "turn t18 2.6 t7 -2.6 d1"},
    {"p09", {105, 170}, 1,    -3,   keep, "move t18 0,1 t7 0,-1 d1;"
                                          "scale t18 0.9,1.001 t7 1 d1;"
                                          "turn t18 -2.3 t7 2.3 d1"},
    {"p03", {150, 110}, 1,    0,    keep, "move t6 10,0 t19 -10,0 d1; turn t6 15 t19 -15 d1"},
    {"p04", {150, 175}, keep, keep, keep, "move t20 0,3 t5 0,-3 d1"},
    {"p02", {150, 148}, keep, keep, keep, "move t20 0,2 t5 0,-2 d1"},
    {"p06", {202, 145}, 1,    -5,   keep, "move t4 0,2 t16 0,2 t5 0,-4 d1; turn t4 17 t16 -7 t5 -10 d1"},
    {"p05", {98, 145},  1,    0,    keep, "move t4 0,5 t16 0,3 t5 0,-8 d1; turn t4 -12 d16 t5 12 d1"},
    {"p01", {150, 203}, keep, keep, keep, "move t20 0,6 t5 0,-6 d1"},
    {"p08", {250, 127}, keep, keep, keep, "move t4 0,-38 t16 0,11.35 t5 0,26.65 d1"},
    {"p07", {60, 120},  1,    -10,  keep, "move t4 0,-6 t16 0,3 t5 0,3 d1; turn t4 10 t16 -1 t5 -9 d1"},
}};

// Shows p11 instead of p04, which shares its anchor and position, so the body changes its picture
// without a jump. The tracks run for 11 frames, for example 5 + 2 + 2 + 2, and the delay before
// the call has the same length. A longer motion needs a longer delay, or the next state may cut it
// off.
const State damage{.rate = 30, .rows = {
    {"p11", {150, 175}, keep, keep, 255,  "move t5 0,7 t2 0,-3 t2 0,2 t2 0,-6; then d11 call"},
    {"p04", keep,       keep, keep, 0},
    {"p10", {195, 170}, 1,    0,    keep, "move t3 0,2 t3 0,1 t3 0,-1 t2 0,-2; turn t3 3 t3 -3 t3 -5 t2 5"},
    {"p09", {105, 170}, 1,    0,    keep, "move t3 0,2 t3 0,1 t3 0,-1 t2 0,-2; turn t3 5 t3 -5 t3 -3 t2 3"},
    {"p03", keep,       1,    5,    keep, "turn t2 -10 t3 10 t3 -10 t3 10"},
    {"p02", {150, 150}, keep, keep, keep, "move t5 0,4 t2 0,-2 t2 0,2 t2 0,-4"},
    {"p06", {202, 142}, 1,    -30,  keep, "move t3 0,5 t3 0,-1.9 t3 0.1,-1.8 t2 -0.1,-1.2;"
                                          "turn t3 -20 t3 20 t3 -20 t2 20"},
    {"p05", {98, 142},  1,    15,   keep, "move t6 0,5 t5 0,-5; turn t6 18 t5 -18"},
    {"p01", {150, 205}, 1,    0,    keep, "move t3 0,3 t3 0,3 t3 0,-3.6 t2 0,-2.4;"
                                          "turn t3 3 t3 -3 t3 -3 t2 3"},
    {"p08", {267, 136}, 1,    100,  keep, "move t3 -1.5,29.5 t3 -0.5,-27.5 t3 2.4,21.8 t2 -0.4,-23.8;"
                                          "turn t3 -5.2 t3 -4.8 t3 5.8 t2 4.2"},
    {"p07", {40, 122},  1,    -90,  keep, "move t6 4,23 t5 -4,-23; turn t6 20 t5 -20"},
}};

// A quick loop of 13 frames. The bracket with a 3 behind it repeats its steps, so p03 swings (2 +
// 2) * 3 = 12 frames and waits one more to end with the others.
const State back{.rate = 30, .loop = true, .rows = {
    {"p10", {195, 168}, 1,    keep, keep, "move t6 0,8 t6 0,-8 d1; scale t6 1.06,1 t6 1 d1"},
    {"p09", {105, 168}, 1,    0,    keep, "move t6 0,8 t6 0,-8 d1; scale t6 1.06,1 t6 1 d1"},
    {"p03", keep,       1,    10,   keep, "turn (t2 -20 t2 20)3 d1"},
    {"p04", {150, 175}, keep, keep, keep, "move t6 0,4 t6 0,-4 d1"},
    {"p02", {150, 150}, keep, keep, keep, "move t6 0,2 t6 0,-2 d1"},
    {"p06", {202, 142}, keep, keep, keep, "move t6 0,5 t6 0,-5 d1"},
    {"p05", {98, 142},  1,    0,    keep, "move t6 0,5 t6 0,-5 d1; turn t6 -8 t6 8 d1"},
    {"p01", {150, 203}, keep, keep, keep, "move t6 0,6 t6 0,-6 d1"},
    {"p08", {252, 105}, 1,    130,  keep, "move t6 0,10 t6 0,-10 d1; turn t6 10 t6 -10 d1"},
    {"p07", {50, 113},  1,    -30,  keep, "move t6 6,-1 t6 -6,1 d1; turn t6 15 t6 -15 d1"},
}};
// clang-format on

}

void BossAnimation03::initAnimation() {
    // Build first: the state set next addresses the parts by the names given in this table.
    parts.build(rig);
    setAnimation(ENEMY_ANIME_STATE::wait);
}

void BossAnimation03::resetAnimation() { parts.play(rest); }
void BossAnimation03::setWaitAnimation() { parts.play(wait); }
void BossAnimation03::setAttackAnimation() { parts.play(attack); }
void BossAnimation03::setDamageAnimation() {
    // The hit doesn't loop, so the figure would stand still in its last pose if nothing followed.
    // The callback, reached from the row of p11, lets the base class go on from here.
    parts.play(damage, {this, &BossAnimation03::finishDamageAnimation});
}
void BossAnimation03::setBackAnimation() { parts.play(back); }

}
