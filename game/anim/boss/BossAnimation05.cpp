/*
 * Moves a drummer and the ring of drums around him, for more than one boss, since the picture
 * names are completed when the parts are built. Seven drums sit in groups of their own: the drum
 * beats inside its group, while attacks and shots move or scale the group, so the two motions
 * combine. For this reason the states play a drum table first and a body table after it, which
 * share no part. The shot covers drums and body in one table, outside the usual states, and
 * reports its end by callback.
 */
#include "game/anim/boss/BossAnimation05.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// All drums of the ring swell and rock alike, once or for ever.
constexpr const char* drumBeat = "move t6 0,2 t6 0,2 t6 0,-2 t5 0,-2;"
                                 "scale t6 1.1 t6 1 t6 1.1 t5 1;"
                                 "turn t6 1.8 t6 -1.8 t6 -1.8 t5 1.8";
// The beat lasts 6 + 6 + 6 + 5 = 23 frames and the looping form 24. The extra frame is an empty
// move or a delay in all three tracks; added to just one of them, it would let position, scale and
// turn slip against each other.
constexpr const char* drumRoll = "move t6 0,2 t6 0,2 t6 0,-2 t5 0,-2 t1 0,0;"
                                 "scale t6 1.1 t6 1 t6 1.1 t5 1 d1;"
                                 "turn t6 1.8 t6 -1.8 t6 -1.8 t5 1.8 d1";

// The text in braces is a placeholder for the value given to build, so "05" would turn the p08
// entry into bs05_p08.png. The group g1 holds two drums, p09-1 and p09-8; the second is for the
// shot, as is p09-9, which hangs from the figure itself so that it can grow without the group's
// scale.
const Part rig[] = {
    {"shadow", "bs_shadow.png",    "figure", 0, {0.5, 0.5},     {.at = {240, 62}, .scale = 0.8}},
    {"p08",    "bs{boss}_p08.png", "figure", 0, {0.5, 0.379},   {.at = {240, 170}}},
    {"g1",     nullptr,            "figure", 0, {0, 0},         {.at = {240, 325}}},
    {"p09-1",  "bs{boss}_p09.png", "g1",     0, {0.5, 0.417}},
    {"g2",     nullptr,            "figure", 0, {0, 0},         {.at = {335, 290}}},
    {"p09-2",  "bs{boss}_p09.png", "g2",     0, {0.5, 0.417}},
    {"g3",     nullptr,            "figure", 0, {0, 0},         {.at = {380, 205}}},
    {"p09-3",  "bs{boss}_p09.png", "g3",     0, {0.5, 0.417}},
    {"g4",     nullptr,            "figure", 0, {0, 0},         {.at = {330, 110}}},
    {"p09-4",  "bs{boss}_p09.png", "g4",     0, {0.5, 0.417}},
    {"g5",     nullptr,            "figure", 0, {0, 0},         {.at = {150, 110}}},
    {"p09-5",  "bs{boss}_p09.png", "g5",     0, {0.5, 0.417}},
    {"g6",     nullptr,            "figure", 0, {0, 0},         {.at = {100, 205}}},
    {"p09-6",  "bs{boss}_p09.png", "g6",     0, {0.5, 0.417}},
    {"g7",     nullptr,            "figure", 0, {0, 0},         {.at = {135, 290}}},
    {"p09-7",  "bs{boss}_p09.png", "g7",     0, {0.5, 0.417}},
    {"p07",    "bs{boss}_p07.png", "figure", 0, {0.1, 0.813},   {.at = {300, 170}}},
    {"p06",    "bs{boss}_p06.png", "figure", 0, {0.9, 0.813}},
    {"p05",    "bs{boss}_p05.png", "figure", 0, {0.5, 1},       {.at = {240, 115}}},
    {"p04",    "bs{boss}_p04.png", "figure", 0, {0.5, 0.1176}},
    {"p03",    "bs{boss}_p03.png", "figure", 0, {0.5, 1}},
    {"p02",    "bs{boss}_p02.png", "figure", 0, {0.5, 1}},
    {"p01",    "bs{boss}_p01.png", "figure", 0, {0.5, 1}},
    {"p10",    "bs{boss}_p10.png", "figure", 0, {0.485, 0.513}},
    {"p09-8",  "bs{boss}_p09.png", "g1",     0, {0.5, 0.417}},
    {"p09-9",  "bs{boss}_p09.png", "figure", 0, {0.5, 0.417}},
};

// Brings the drums home in two layers, the groups to their places in the ring and the pictures to
// 0,0 inside them. An attack or a shot can be broken off with a group enlarged or moved, and the
// wait and back tables have no rows for the groups. The two drums of the shot are hidden here as
// well.
const State rest{.hide = {"p09-8", "p09-9"}, .rows = {
    {"p10",   keep,       keep, keep, 0},
    {"p08",   keep,       1,    keep, 255},
    {"p09-1", {0, 0},     1,    0},
    {"g1",    {240, 325}, 1},
    {"p09-2", {0, 0},     1,    0},
    {"g2",    {335, 290}, 1},
    {"p09-3", {0, 0},     1,    0},
    {"g3",    {380, 205}, 1},
    {"p09-4", {0, 0},     1,    0},
    {"g4",    {330, 110}, 1},
    {"p09-5", {0, 0},     1,    0},
    {"g5",    {150, 110}, 1},
    {"p09-6", {0, 0},     1,    0},
    {"g6",    {100, 205}, 1},
    {"p09-7", {0, 0},     1,    0},
    {"g7",    {135, 290}, 1},
}};

// A loop of 30 frames, for example 7 + 7 + 8 + 7 + 1, over a drum loop of 24. Body and drums thus
// shift against each other and meet again after 120 frames. Steps cancel out within the loop: p05
// turns 5 - 10 + 5 = 0.
const State wait{.rate = 30, .loop = true, .rows = {
    {"p08", keep,       keep, keep, 255,  "fade t14 127 t15 255 d1"},
    {"p07", {300, 170}, 1,    0,    keep, "move t7 0,10 t7 0,4 t8 0,-4 t7 0,-10 t1 0,0;"
                                          "turn t7 -3 t7 -3 t8 3 t7 3 d1"},
    {"p06", {180, 170}, 1,    0,    keep, "move t7 0,10 t7 0,4 t8 0,-4 t7 0,-10 t1 0,0;"
                                          "turn t7 3 t7 3 t8 -3 t7 -3 d1"},
    {"p05", keep,       1,    0,    keep, "turn t7 5 t15 -10 t7 5 d1"},
    {"p04", {240, 105}, keep, keep, keep, "move t7 0,2 t7 0,3 t8 0,-3 t7 0,-2 t1 0,0"},
    {"p03", {240, 145}, keep, keep, keep, "move t7 0,6 t7 0,5 t8 0,-5 t7 0,-6 t1 0,0"},
    {"p02", {240, 202}, keep, keep, keep, "move (t7 0,10)2 t8 0,-10 t7 0,-10 t1 0,0"},
    {"p01", {240, 294}, keep, keep, keep, "move t7 0,6 t7 0,5 t8 0,-5 t7 0,-6 t1 0,0"},
}};

// Plays once, with 17 frames to wind up, 5 to strike, 36 to shake and 11 to settle, 69 in all. The
// groups leave the ring as the strike begins, after their delay of 17, and take 47 frames to
// return, which is 36 + 11. The long tracks depend on that split: p02 moves 43 + 10 - 131 + 78 = 0
// around a shake that cancels itself. There is no call, so the last pose holds until another state
// is set.
const State attack{.rate = 30, .rows = {
    {"p10", {267, 181}, 0.5,  keep, 0,    "move d3 t4 0,2 t3 0,2 t4 0,-1 d1;"
                                          "scale d3 t4 1.3 t3 1.5 t4 0.5 d1;"
                                          "fade d3 t4 255 d3 t4 0 d1"},
    {"p08", {240, 170}, 1,    keep, 255,  "move d17 t10 0,20 t42 0,-20;"
                                          "scale d17 t10 1.6 t42 1;"
                                          "fade t3 127 t14 50 t10 255 d42"},
    {"g1",  {240, 325}, 1,    keep, keep, "move d17 t5 0,135 t47 0,-135; scale d17 t5 2 t47 1"},
    {"g2",  {335, 290}, 1,    keep, keep, "move d17 t5 90,90 t47 -90,-90; scale d17 t5 2 t47 1"},
    {"g3",  {380, 205}, 1,    keep, keep, "move d17 t5 110,0 t47 -110,0; scale d17 t5 2 t47 1"},
    {"g4",  {330, 110}, 1,    keep, keep, "move d17 t5 40,-50 t47 -40,50; scale d17 t5 2 t47 1"},
    {"g5",  {150, 110}, 1,    keep, keep, "move d17 t5 -40,-50 t47 40,50; scale d17 t5 2 t47 1"},
    {"g6",  {100, 205}, 1,    keep, keep, "move d17 t5 -110,0 t47 110,0; scale d17 t5 2 t47 1"},
    {"g7",  {135, 290}, 1,    keep, keep, "move d17 t5 -90,90 t47 90,-90; scale d17 t5 2 t47 1"},
    {"p07", {300, 170}, 1,    0,    keep, "move t4 0,12 t13 0,15 t5 0,-27 d47;"
                                          "turn t4 -6 t13 3 t5 -37 (t6 -10 t6 10)3 t11 40"},
    {"p06", {180, 170}, 1,    0,    keep, "move t4 0,12 t13 0,15 t5 0,-27 d47;"
                                          "turn t4 6 t13 -3 t5 37 (t6 10 t6 -10)3 t11 -40"},
    {"p05", {240, 115}, keep, keep, keep, "move t6 0,4 t16 0,-4 d47"},
    {"p04", {240, 106}, keep, keep, keep, "move t6 0,6 t11 0,6 t5 0,-23 d36 t11 0,11"},
    {"p03", {240, 145}, keep, keep, keep, "move t4 0,27 t13 0,6 t5 0,-38 d36 t11 0,5"},
    {"p02", {240, 192}, 1,    keep, keep, "move t5 0,43 t12 0,10 t5 0,-131 (t3 0,-8 t3 0,8)6 t11 0,78;"
                                          "scale d17 t5 1.1 d36 t11 1"},
    {"p01", {240, 294}, 1,    keep, keep, "move t3 0,26 t14 0,5 t5 0,-61 (t3 0,-4 t3 0,4)6 t11 0,30;"
                                          "scale d17 t5 1.1 d36 t11 1"},
}};

// A short hit of 4 + 4 = 8 frames, matched by the delay before the call. The rows start from the
// displaced pose and return to it, not to the pose of the wait loop: p07 goes from 296 to 304 and
// back. The next state has to set its own start.
const State damage{.rate = 30, .rows = {
    {"p10", keep,       keep, keep, 0},
    {"p07", {296, 180}, 1,    0,    keep, "move t4 8,0 t4 -8,0; turn t4 -40 t4 40"},
    {"p06", {176, 180}, 1,    0,    keep, "move t4 8,0 t4 -8,0; turn t4 40 t4 -40"},
    {"p05", keep,       1,    10,   keep, "turn t4 -20 t4 20; then d8 call"},
    {"p04", {240, 115}, keep, -3,   keep, "move t4 0,-1 t4 0,1; turn t4 6 t4 -6"},
    {"p03", {226, 155}, keep, keep, keep, "move t4 28,-5 t4 -28,5"},
    {"p02", {224, 222}, keep, keep, keep, "move t4 32,-1 t4 -32,1"},
    {"p01", {230, 304}, 1,    0,    keep, "move t4 10,0 t4 -10,0; turn t4 -5 t4 5"},
}};

// Loops in 15 frames, half of the wait loop. The shaking of p02 fits in as (2 + 2) * 3 + 2 + 1,
// and its single moves of 10 cancel out in pairs.
const State back{.rate = 30, .loop = true, .rows = {
    {"p07", keep,       1,    15,   keep, "turn t5 -15 t9 15 d1"},
    {"p06", {180, 170}, 1,    -15,  keep, "move t5 0,0.05 t9 0,-0.05 t1 0,0; turn t5 15 t9 -15 t1 0"},
    {"p05", keep,       keep, 3,    keep, "turn t7 -6 t7 6 d1"},
    {"p04", {240, 110}, keep, keep, keep, "move t7 0,-4 t7 0,4 t1 0,0"},
    {"p03", {240, 155}, keep, keep, keep, "move t7 0,-4 t7 0,4 t1 0,0"},
    {"p02", {240, 202}, keep, keep, keep, "move (t2 0,10 t2 0,-10)3 t2 0,10 t1 0,-10"},
    {"p01", {240, 304}, keep, keep, keep, "move t7 0,-4 t7 0,4 t1 0,0"},
}};

// Hides p10 as well, which is seen for a moment during the attack and could be left showing if
// that is broken off.
const State drums{.rate = 30, .loop = true, .rows = {
    {"p10",   keep,   keep, keep, 0},
    {"p09-1", {0, 0}, 1,    0,    keep, drumRoll},
    {"p09-2", {0, 0}, 1,    0,    keep, drumRoll},
    {"p09-3", {0, 0}, 1,    0,    keep, drumRoll},
    {"p09-4", {0, 0}, 1,    0,    keep, drumRoll},
    {"p09-5", {0, 0}, 1,    0,    keep, drumRoll},
    {"p09-6", {0, 0}, 1,    0,    keep, drumRoll},
    {"p09-7", {0, 0}, 1,    0,    keep, drumRoll},
}};

// The single beat for attack and hit. Its rows set position, scale and turn outright, so a drum
// caught in the middle of a roll starts from home again instead of adding new steps to an
// unfinished one.
const State drumsOnce{.rate = 30, .rows = {
    {"p09-1", {0, 0}, 1, 0, keep, drumBeat},
    {"p09-2", {0, 0}, 1, 0, keep, drumBeat},
    {"p09-3", {0, 0}, 1, 0, keep, drumBeat},
    {"p09-4", {0, 0}, 1, 0, keep, drumBeat},
    {"p09-5", {0, 0}, 1, 0, keep, drumBeat},
    {"p09-6", {0, 0}, 1, 0, keep, drumBeat},
    {"p09-7", {0, 0}, 1, 0, keep, drumBeat},
}};

// The recoil runs around the ring: g1 swells to 2.2, its neighbours g2 and g3 to 1.6, the rest
// less. The tracks of groups and body take 14 frames, like the delay before the call, but the drum
// beat needs 23 and is still going then. p09-9 starts where g1 stands, at 240,325, and grows from
// 1.4 to 6 while its opacity goes from 0 to 101 and back to 0.
const State shot{.rate = 30, .show = {"p09-8", "p09-9"}, .rows = {
    {"p08",   keep,       1,    keep, keep, "scale t6 1.06 t8 1"},
    {"g1",    keep,       1,    keep, keep, "scale t4 2 t3 2.2 t4 1.6 t3 1"},
    {"g2",    keep,       1,    keep, keep, "scale d3 t4 1.6 d3 t4 1"},
    {"g3",    keep,       1,    keep, keep, "scale d3 t4 1.6 d3 t4 1"},
    {"g4",    keep,       1,    keep, keep, "scale t7 1.3 t7 1"},
    {"g5",    keep,       1,    keep, keep, "scale t7 1.1 t7 1"},
    {"g6",    keep,       1,    keep, keep, "scale t7 1.1 t7 1"},
    {"g7",    keep,       1,    keep, keep, "scale t7 1.3 t7 1"},
    {"p09-8", {0, 0},     1,    0,    keep, drumBeat},
    {"p09-2", {0, 0},     1,    0,    keep, drumBeat},
    {"p09-3", {0, 0},     1,    0,    keep, drumBeat},
    {"p09-4", {0, 0},     1,    0,    keep, drumBeat},
    {"p09-5", {0, 0},     1,    0,    keep, drumBeat},
    {"p09-6", {0, 0},     1,    0,    keep, drumBeat},
    {"p09-7", {0, 0},     1,    0,    keep, drumBeat},
    {"p07",   {300, 180}, 1,    0,    keep, "move t3 -10,5 t4 -10,5 t4 10,-5 t3 10,-5;"
                                            "turn d3 t4 5 t4 0 t3 -5"},
    {"p06",   {200, 190}, 1,    0,    keep, "move t3 -10,-5 t4 -10,-5 t4 10,5 t3 10,5;"
                                            "turn t3 0 t4 -5 t4 0 t3 5"},
    {"p05",   keep,       1,    0,    keep, "turn t3 -5 t4 5 t4 5 t3 -5"},
    {"p04",   {240, 105}, 1,    5,    keep, "move t3 0,0.05 d4 t4 0.05,-0.1 t3 -0.05,0.05;"
                                            "turn t3 -5 t4 -5 t4 5 t3 5"},
    {"p02",   {250, 170}, keep, keep, keep, "move t4 -10,20 t3 -10,-10 t4 10,0 t3 10,-10"},
    {"p01",   {250, 284}, keep, keep, keep, "move t4 -10,4 t3 -10,-4 t4 10,4 t3 10,-4; then d14 call"},
    {"p09-9", {240, 325}, 1.4,  keep, 0,    "move t6 0,0.05 t8 0,-0.05; scale t6 3.5 t8 6; fade t6 101 t8 0"},
}};
// clang-format on

}

void BossAnimation05::initAnimation(const char* boss) {
    // Fills the placeholder in the picture names, then creates the parts; the first state needs
    // them in place.
    parts.build(rig, {{"boss", boss}});
    setAnimation(ENEMY_ANIME_STATE::wait);
}

void BossAnimation05::resetAnimation() { parts.play(rest); }
void BossAnimation05::setWaitAnimation() {
    // The drums keep rolling in a table of their own, so the wait and back tables can have a
    // different length.
    parts.play(drums);
    parts.play(wait);
}
void BossAnimation05::setAttackAnimation() {
    // One beat of 23 frames runs inside the groups while the attack table, which has no rows for
    // the drum pictures, throws the groups outwards from frame 17.
    parts.play(drumsOnce);
    parts.play(attack);
}
void BossAnimation05::setDamageAnimation() {
    parts.play(drumsOnce);
    // The callback belongs to the body table. It comes at frame 8, with the beat not yet over, so
    // the state that follows takes over drums in motion.
    parts.play(damage, {this, &BossAnimation05::finishDamageAnimation});
}
void BossAnimation05::setBackAnimation() {
    parts.play(drums);
    parts.play(back);
}

void BossAnimation05::shotAnimation() {
    // Comes before the shot, which shows p09-8 and p09-9: the rest pose hides both, and applied
    // afterwards it would take them away again.
    setAnimation(ENEMY_ANIME_STATE::none);
    // No drum table is played first, because the shot has beat rows of its own, with p09-8 in
    // place of p09-1.
    parts.play(shot, {this, &BossAnimation05::finishShotAnimation});
}

}
