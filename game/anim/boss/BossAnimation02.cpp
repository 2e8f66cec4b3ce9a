/*
 * Moves a figure made of jointed pictures through waiting, attacking and taking a hit. The part
 * table is built once; its rows without a picture are groups, whose parts follow the group while
 * running tracks of their own. The states are tables too: a row gives a part its starting
 * position, scale, turn and opacity, with keep for a value to leave alone, then timed tracks.
 * Waiting and attacking play two tables side by side, which works because the two share no part.
 * The hit runs once and calls back.
 */
#include "game/anim/boss/BossAnimation02.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "bs_shadow.png", "figure", 0, {0.5, 0.5},   {.at = {140, 40}, .scale = 0.6}},
    {"g1",     nullptr,         "figure", 0, {0, 0}},
    {"p01",    "bs02_p01.png",  "g1",     0, {0.5, 0.04}},
    {"p09",    "bs02_p09.png",  "g1",     0, {0.5, 1.033}, {.at = {0, 117.5}}},
    {"p08",    "bs02_p08.png",  "g1",     0, {0.5, 1},     {.at = {0, 117}}},
    {"p03",    "bs02_p03.png",  "g1",     0, {0.92, 0.5},  {.at = {82, 80}}},
    {"p02",    "bs02_p02.png",  "g1",     0, {0.08, 0.5},  {.at = {-82, 80}}},
    {"g2",     nullptr,         "figure", 0, {0, 0}},
    {"p04-1",  "bs02_p04.png",  "g2",     0, {0.5, 0.618}},
    {"p06-1",  "bs02_p06.png",  "g2",     0, {0.5, 0.618}, {.scale = 1.01}},
    {"p06-2",  "bs02_p06.png",  "g2",     0, {0.5, 0.618}, {.scale = 1.02}},
    {"g3",     nullptr,         "figure", 0, {0, 0}},
    {"p04-2",  "bs02_p04.png",  "g3",     0, {0.5, 0.618}},
    {"p06-3",  "bs02_p06.png",  "g3",     0, {0.5, 0.618}, {.scale = 1.01}},
    {"p06-4",  "bs02_p06.png",  "g3",     0, {0.5, 0.618}, {.scale = 1.02}},
    {"g4",     nullptr,         "figure", 0, {0, 0}},
    {"p04-3",  "bs02_p04.png",  "g4",     0, {0.5, 0.618}},
    {"p06-5",  "bs02_p06.png",  "g4",     0, {0.5, 0.618}, {.scale = 1.01}},
    {"p06-6",  "bs02_p06.png",  "g4",     0, {0.5, 0.618}, {.scale = 1.02}},
    {"g5",     nullptr,         "figure", 0, {0, 0},       {.at = {140, 166}}},
    {"p04-4",  "bs02_p04.png",  "g5",     0, {0.5, 0.618}},
    {"p06-7",  "bs02_p06.png",  "g5",     0, {0.5, 0.618}, {.scale = 1.01}},
    {"p06-8",  "bs02_p06.png",  "g5",     0, {0.5, 0.618}, {.scale = 1.02}},
    {"p07-1",  "bs02_p07.png",  "figure", 0, {0.4, 0.6}},
    {"p07-2",  "bs02_p07.png",  "figure", 0, {0.4, 0.6}},
};

// Hides p09, the picture that stands in for p08 during a hit. It has no rate and no tracks, so it
// sets a pose and nothing moves.
const State rest{.rows = {
    {"p09", keep, keep, keep, 0},
}};

// Moves and turns are steps that add up, while scales and opacities are targets. A loop therefore
// closes when its steps sum to zero and its last target equals the starting value. For g2 the
// moves give 2 - 5 + 4 - 1 = 0, the turns -3 + 5.7 - 2.7 = 0, and the scale returns to 0.55. The
// tracks here last 45 frames, such as 13 + 20 + 11 + 1. Change one step without its counterpart
// and the part jumps or drifts where the loop starts again.
const State wait{.rate = 30, .loop = true, .rows = {
    {"g1",    {140, 40},      keep,           keep, keep, "move t11 0,5 t11 0,-3 t12 0,2 t10 0,-4 d1"},
    {"g2",    {140, 65},      0.55,           0,    keep,
        "move t13 0,2 t20 0,-5 t11 0,4 t1 0,-1;"
        "scale t13 0.58 t20 0.6,0.54 t11 0.55 d1;"
        "turn t13 -3 t20 5.7 t11 -2.7 d1"},
    {"g3",    {140, 102},     0.8,            0,    keep,
        "move t7 0,2 t10 0,-4.2 t12 0.1,3.6 t8 -0.1,-6.4 t7 0,5 d1;"
        "scale t7 0.84 t10 0.82,0.79 t12 0.83 t8 0.78 t7 0.8 d1;"
        "turn t7 -4 t10 4 t12 3 t8 -3 d8"},
    {"g4",    {140, 145},     1,              0,    keep,
        "move t8 0,4 t10 0,-6 t9 0,2 t18 0,0;"
        "scale t8 1.1,1.059 t10 1 t9 1.03 t10 1.04,1 t7 1 d1;"
        "turn t8 -2.9 t10 2.9 t9 3 t10 -4 t7 1 d1"},
    {"g5",    keep,           0.88,           0,    keep,
        "scale t10 0.94 t11 1,0.88 t12 0.92 t11 0.88 d1; turn t10 4 t11 -4 t12 -3.8 t11 3.8 d1"},
    {"p07-1", {233.8, 180.8}, {0.527, 1.012}, 259,  0,
        "move j14 -0.7,-3.9 j1 -12.2,-23.2 j1 -17.3,-19.8 j1 -19.4,-17.8 j1 -20.8,-16.1 j1 -22,-14.5 "
        "j1 -23.1,-12.7 j1 -24.1,-10.4 j1 -25.5,-6.7 j1 -26.1,1.1 j1 -19.3,16.6 j1 -4.5,25.7 j1 3.4,26.1 "
        "j1 6.9,25.4 j1 9,24.8 j1 10.3,24.2 j16 185.4,-18.8;"
        "scale j14 0.528,1.026 j1 0.534,1.041 j1 0.551,1.055 j1 0.577,1.07 j1 0.611,1.085 j1 0.65,1.099 "
        "j1 0.694,1.113 j1 0.74,1.128 j1 0.788,0.635 j1 0.834,0.655 j1 0.878,0.707 j1 0.917,0.779 "
        "j1 0.951,0.856 j1 0.977,0.928 j1 0.994,0.98 j1 1,1 j16 0.527,1.012;"
        "turn j14 0.6 j1 5.3 j1 5.3 j1 5.5 j1 6 j1 6.9 j1 7.9 j1 8.7 j1 9.1 j1 8.8 j1 7.9 j1 6.9 j1 6 "
        "j1 5.5 j1 5.3 j1 5.3 j16 -101;"
        "fade j13 76 j1 153 j1 255 j13 153 j1 76 j1 0 d15"},
    {"p07-2", {228.2, 221.2}, {0.4, 1},       0,    0,
        "move j2 -0.4,-17.1 j1 -1.9,-17.1 j1 -3.5,-16.7 j1 -5.1,-16.4 j1 -6.7,-15.7 j1 -8.2,-15.1 "
        "j1 -9.6,-14.2 j1 -10.9,-13.2 j1 -12,-12.2 j1 -13.2,-11 j1 -14.1,-9.7 j1 -14.9,-8.4 j1 -15.8,-6.7 "
        "j1 -16.4,-4.9 j1 -16.9,-2.4 j1 -17.1,0.7 j1 -16.3,5.1 j1 -13.2,10.8 j1 -7.5,15.2 j1 -1.9,17 "
        "j3 185.5,-67.7 j1 -18.5,-1 j1 -18.6,-0.7 j1 -18.5,-0.5 j1 -18.5,-0.1 j1 -18.6,0.4 j1 -18.5,1 "
        "j1 -18.5,1.8 j1 -18.3,2.9 j1 -17.9,4.7 j1 -16.9,7.6 j1 -13.8,12.2 j1 -6.8,17 j1 0.6,18.5 "
        "j1 4.7,17.9 j1 6.9,17.2 j1 7.9,16.8 j1 8.5,16.4 (j1 8.9,16.3)2 j2 177.1,35;"
        "scale j2 0.601,1.013 j1 0.802,1.024 j1 0.999,1.035 j1 0.997,1.042 j1 0.991,1.047 j1 0.983,1.049 "
        "j1 0.971,1.046 j1 0.957,1.038 j1 0.942,1.025 j1 0.926,1.008 j1 0.908,0.989 j1 0.891,0.968 "
        "j1 0.873,0.946 j1 0.857,0.924 j1 0.842,0.903 j1 0.828,0.884 j1 0.816,0.867 j1 0.808,0.854 "
        "j1 0.802,0.846 j1 0.8,0.843 j3 0.998 j1 0.985,1 j1 0.982,1.007 j1 0.972,1.013 j1 0.956,1.02 "
        "j1 0.936,1.025 j1 0.912,1.03 j1 0.885,1.034 j1 0.856,1.037 j1 0.824,1.038 j1 0.792,1.039 "
        "j1 0.761,1.038 j1 0.729,1.037 j1 0.7,1.034 j1 0.673,1.03 j1 0.649,1.025 j1 0.629,1.02 "
        "j1 0.613,1.013 j1 0.603,1.007 j1 0.6,1 j2 0.4,1;"
        "turn j2 1.8 j1 2.1 j1 2.6 j1 3.3 j1 4.2 j1 5 j1 5.7 j1 6.4 j1 6.8 j1 7.1 j1 7.1 j1 6.8 j1 6.4 "
        "j1 5.7 j1 5 j1 4.2 j1 3.3 j1 2.6 j1 2.1 j1 1.8 j3 -134.9 (j1 1.7)3 j1 1.8 j1 1.9 j1 2.3 j1 2.7 "
        "j1 3.2 j1 3.6 j1 3.7 j1 3.6 j1 3.2 j1 2.7 j1 2.3 j1 1.9 j1 1.8 (j1 1.7)3 d2;"
        "fade j1 76 j1 153 j1 255 j17 153 j1 76 j1 0 j2 76 j1 153 j1 255 j16 153 j1 76 j1 0 d1"},
}};

// Keeps the 45 frames of the wait loop but with wider moves, such as 20 + 10 - 10 - 20 = 0 for g5.
// The p07 parts fly while the boss waits, so they are hidden here. Their long jump back to the
// start relies on being unseen: in the wait loop p07-1 has faded to 0 by frame 30, and its step of
// 185.4,-18.8 falls on frame 45.
const State attack{.rate = 30, .loop = true, .rows = {
    {"p07-2", keep,       keep, keep, 0},
    {"p07-1", keep,       keep, keep, 0},
    {"g1",    {140, 40},  1,    keep, keep, "move t11 0,5 t11 0,-3 t12 0,2 t10 0,-4 d1;"
                                            "scale t11 1,1.06 t11 1,1.03 t12 1 d11"},
    {"g2",    {140, 65},  0.55, 0,    keep, "move t13 0,6 t20 0,-3 t11 0,-2 t1 0,-1;"
                                            "scale t13 0.58 t20 0.6,0.54 t11 0.55 d1;"
                                            "turn t13 -3 t20 5.7 t11 -2.7 d1"},
    {"g3",    {140, 102}, 0.8,  0,    keep, "move t7 0,7 t10 0,0.8 t12 0.1,3.6 t8 -0.1,-11.4 t8 0,0;"
                                            "scale t7 0.84 t10 0.82,0.79 t12 0.83 t8 0.78 t7 0.8 d1;"
                                            "turn t7 -4 t10 4 t12 3 t8 -3 d8"},
    {"g4",    {140, 145}, 1,    0,    keep, "move t8 0,14 t10 0,4 t9 0,2 t10 0,-10 t7 0,-10 d1;"
                                            "scale t8 1.1,1.059 t10 1 t9 1.03 t10 1.04,1 t7 1 d1;"
                                            "turn t8 -2.9 t10 2.9 t9 3 t10 -4 t7 1 d1"},
    {"g5",    {140, 166}, 0.88, 0,    keep, "move t10 0,20 t11 0,10 t12 0,-10 t11 0,-20 d1;"
                                            "scale t10 0.94 t11 1,0.88 t12 0.92 t11 0.88 d1;"
                                            "turn t10 4 t11 -4 t12 -3.8 t11 3.8 d1"},
}};

// Runs once. The opacity tracks stop on p06-2, p06-4, p06-6 and p06-8 instead of cycling, and p09
// replaces p08 for the length of the hit. The delay before the call matches the 3 + 4 + 4 = 11
// frames of g1, so change both together. The call sits in one row, so that the owner hears of the
// end once.
const State damage{.rate = 30, .rows = {
    {"p07-2", keep,       keep, keep, 0},
    {"p07-1", keep,       keep, keep, 0},
    {"p08",   keep,       keep, keep, 0},
    {"p09",   keep,       keep, keep, 255},
    {"p03",   {82, 80},   1,    -10,  keep, "turn t4 10 t7 -10"},
    {"p02",   keep,       1,    0,    keep, "turn t4 -10 t7 10"},
    {"g1",    {140, 40},  1,    0,    keep, "move t3 0,2 t4 0,2 t4 0,-4;"
                                            "scale t3 0.982,1.042 t4 0.991,1.021 t4 1;"
                                            "turn t3 10.6 t4 -20.9 t4 10.3; then d11 call"},
    {"p04-1", keep,       keep, keep, 255,  "fade j1 0"},
    {"p06-1", keep,       keep, keep, 0,    "fade j1 255 j1 0"},
    {"p06-2", keep,       keep, keep, 0,    "fade j2 255"},
    {"g2",    {140, 65},  keep, keep, keep, "move t4 5,5 t4 -10,0 t3 5,-5"},
    {"p04-2", keep,       keep, keep, 255,  "fade j1 0"},
    {"p06-3", keep,       keep, keep, 0,    "fade j1 255 j1 0"},
    {"p06-4", keep,       keep, keep, 0,    "fade j2 255"},
    {"g3",    {140, 109}, 0.8,  0,    keep, "move t4 10,6 t4 -20,0 t3 10,-6; turn t4 5 t4 -10 t3 5"},
    {"p04-3", keep,       keep, keep, 255,  "fade j1 0"},
    {"p06-5", keep,       keep, keep, 0,    "fade j1 255 j1 0"},
    {"p06-6", keep,       keep, keep, 0,    "fade j2 255"},
    {"g4",    {140, 157}, 1,    0,    keep, "move t4 15,4 t4 -30,0 t3 15,-4; turn t4 15 t4 -30 t3 15"},
    {"p04-4", keep,       keep, keep, 255,  "fade j1 0"},
    {"p06-7", keep,       keep, keep, 0,    "fade j1 255 j1 0"},
    {"p06-8", keep,       keep, keep, 0,    "fade j2 255"},
    {"g5",    {140, 180}, 0.88, 0,    keep, "move t4 20,6 t4 -40,0 t3 20,-6; turn t4 25 t4 -50 t3 25"},
}};

// Flickers the rings by showing one of three pictures at a time: p04-1 in the first frame, p06-1
// in the second, p06-2 in the third, then p04-1 again. The other three groups do the same. Delays
// such as d1 fill the tracks up to three frames; without them the pictures would fall out of step
// and overlap or leave gaps. The first two rows also undo the swap of p08 and p09 made by a hit.
const State rings{.rate = 30, .loop = true, .rows = {
    {"p09",   keep, keep, keep, 0},
    {"p08",   keep, keep, keep, 255},
    {"p03",   keep, 1,    -10,  keep, "scale t3 1.039,0.999 t3 1 t3 0.96,1 t3 1 d1;"
                                      "turn t3 3.3 t3 -3.3 t3 2.7 t3 -2.7 d1"},
    {"p02",   keep, 1,    0,    keep, "scale t3 0.96,1 t3 1 t3 1.04,1 t3 1 d1;"
                                      "turn t3 -3.1 t3 3.1 t3 -2.9 t3 2.9 d1"},
    {"p04-1", keep, keep, keep, 255,  "fade j1 0 j2 255"},
    {"p06-1", keep, keep, keep, 0,    "fade j1 255 j1 0 d1"},
    {"p06-2", keep, keep, keep, 0,    "fade j2 255 j1 0"},
    {"p04-2", keep, keep, keep, 255,  "fade j1 0 j2 255"},
    {"p06-3", keep, keep, keep, 0,    "fade j1 255 j1 0 d1"},
    {"p06-4", keep, keep, keep, 0,    "fade j2 255 j1 0"},
    {"p04-3", keep, keep, keep, 255,  "fade j1 0 j2 255"},
    {"p06-5", keep, keep, keep, 0,    "fade j1 255 j1 0 d1"},
    {"p06-6", keep, keep, keep, 0,    "fade j2 255 j1 0"},
    {"p04-4", keep, keep, keep, 255,  "fade j1 0 j2 255"},
    {"p06-7", keep, keep, keep, 0,    "fade j1 255 j1 0 d1"},
    {"p06-8", keep, keep, keep, 0,    "fade j2 255 j1 0"},
}};

// Puts the parts that the hit has moved back in their places. The values are those the looping
// states start from or leave alone: p03 returns to a turn of -10, as in the rings table, and p08
// to 0,117, as in the part table.
const State afterDamage{.rows = {
    {"g1",  {140, 40}},
    {"p01", {0, 0}},
    {"p09", {0, 117.5}},
    {"p08", {0, 117}},
    {"p03", {82, 80},   1,    -10},
    {"p02", {-82, 80},  1},
}};
// clang-format on

}

void BossAnimation02::initAnimation() {
    // The parts have to exist before the first state is set, because the state tables find them by
    // name.
    parts.build(rig);
    setAnimation(ENEMY_ANIME_STATE::wait);
}

void BossAnimation02::resetAnimation() { parts.play(rest); }
void BossAnimation02::setWaitAnimation() {
    // The rings table moves what is inside the groups and the wait table moves the groups
    // themselves, so both motions add up on screen. This needs the second play to leave the tracks
    // of the first running.
    parts.play(rings);
    parts.play(wait);
}
void BossAnimation02::setAttackAnimation() {
    // The rings are started anew here too, since the attack table has no rows for the pictures
    // inside the groups.
    parts.play(rings);
    parts.play(attack);
}
void BossAnimation02::setDamageAnimation() {
    // The rings table isn't played, as the damage table has its own rows for the same pictures,
    // and two sets of tracks would compete for their opacity.
    parts.play(damage, {this, &BossAnimation02::finishDamageAnimation});
}

// The base calls the owner, who switches to another state; that doesn't reset the whole pose.
void BossAnimation02::finishDamageAnimation() {
    EnemyAnimationCluster::finishDamageAnimation();
    // Comes after the base call on purpose: the owner may have started the next state by then, and
    // this pose corrects what that state leaves alone, such as the places of p08 and p09. Played
    // before the call, it would be in place too early to correct anything the new state does.
    parts.play(afterDamage);
}

}
