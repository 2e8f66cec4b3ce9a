/*
 * Animates a boss whose seven picture parts hang under g1, so that turning or lifting g1 carries
 * the whole figure while the shadow, outside it, has its own motion. p06 and p07 replace each
 * other, and each state decides which of them is seen. wait, attack and back loop, while damage
 * plays once and reports its end through finishDamageAnimation.
 */
#include "game/anim/boss/BossAnimation01.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "bs_shadow.png",    "figure", 0, {0.5, 0.5},   {.at = {140, 40}}},
    {"g1",     nullptr,            "figure", 0, {0, 0},       {.at = {140, 30}}},
    {"p02",    "bs{boss}_p02.png", "g1",     0, {0.5, 0.25}},
    {"p06",    "bs{boss}_p06.png", "g1",     0, {0.5, 1}},
    {"p07",    "bs{boss}_p07.png", "g1",     0, {0.5, 1}},
    {"p01",    "bs{boss}_p01.png", "g1",     0, {0.5, 0.45}},
    {"p03",    "bs{boss}_p03.png", "g1",     0, {0.5, 0.93}},
    {"p04",    "bs{boss}_p04.png", "g1",     0, {0.13, 0.81}},
    {"p05",    "bs{boss}_p05.png", "g1",     0, {0.88, 0.81}},
};

// A loop of 25 frames. p06 is set to 255 because an attack that is cut short can leave it at 0.
// The turns of g1, -5 + 5 + 5 - 5, bring it upright again.
const State wait{.rate = 30, .loop = true, .show = {"p06"}, .hide = {"p07"}, .rows = {
    {"shadow", {140, 40},  keep, keep, keep, "move t6 -5,0 t6 5,0 t6 5,0 t6 -5,0 d1"},
    {"p06",    {0, 130.5}, keep, keep, 255,  "move (t6 0,3 t6 0,-3)2 d1"},
    {"p01",    {0, 110},   keep, keep, keep, "move (t6 0,3 t6 0,-3)2 d1"},
    {"p03",    {0, 64},    1,    0,    keep, "move (t3 0,1 t3 0,2 t3 0,-1 t3 0,-2)2 d1;"
                                             "turn (t3 -15 t3 15 t3 15 t3 -15)2 d1"},
    {"p04",    {-110, 76}, keep, keep, keep, "move (t6 1,4 t6 -1,-4)2 d1"},
    {"p05",    {110, 76},  keep, keep, keep, "move (t6 -1,4 t6 1,-4)2 d1"},
    {"g1",     {140, 30},  1,    0,    keep, "turn t6 -5 t6 5 t6 5 t6 -5 d1"},
}};

// p06 and p07 are both shown and trade places by opacity: p06 is seen in frames 0 to 11, p07 in 12
// to 24. p03 starts at 15, not 0, and swings to -15 and back.
const State attack{.rate = 30, .loop = true, .show = {"p06", "p07"}, .rows = {
    {"shadow", {140, 40},  keep, keep, keep, "move (t3 -20,0 t3 20,0 t3 20,0 t3 -20,0)2 d1"},
    {"p06",    {0, 130.5}, keep, keep, 255,  "move t6 0,3 t6 0,-3 j13 0,0; fade j12 0 j13 255"},
    {"p07",    {0, 130.5}, keep, keep, 0,    "move d12 t6 0,3 t6 0,-3 j1 0,0; fade j12 255 j13 0"},
    {"p01",    {0, 110},   keep, keep, keep, "move (t6 0,3 t6 0,-3)2 d1"},
    {"p03",    {0, 63},    1,    15,   keep, "move (t3 0,1 t3 0,2 t3 0,-1 t3 0,-2)2 d1;"
                                             "turn (t3 -15 t3 -15 t3 15 t3 15)2 d1"},
    {"p04",    {-110, 76}, keep, keep, keep, "move t6 2,6 t6 -2,-6 t6 2,4 t6 -2,-4 d1"},
    {"p05",    {110, 76},  keep, keep, keep, "move t6 -2,6 t6 2,-6 t6 -2,4 t6 2,-4 d1"},
    {"g1",     keep,       1,    0,    keep, "turn (t3 -15 t3 15 t3 15 t3 -15)2 d1"},
}};

// Plays once in 14 frames; p07, for example, rises 9 and falls 2 + 7 to end where it began. The
// call in the row of p01 waits d14, the length of the motion, so a change to one needs the same
// change to the other. p07 is set to 255 because attack starts it at 0.
const State damage{.rate = 30, .show = {"p07"}, .hide = {"p06"}, .rows = {
    {"shadow", {140, 40},  keep, keep, keep, "move t4 -6,0 t3 6,0 t3 6,0 t4 -6,0"},
    {"p07",    {0, 130},   keep, keep, 255,  "move t4 0,9 t3 0,-2 t5 0,-7 d2"},
    {"p01",    {0, 110},   keep, keep, keep, "move t4 0,7 d3 t5 0,-7 d2; then d14 call"},
    {"p03",    {0, 63},    1,    0,    keep, "move t2 0,4 t2 0,2 t1 0.1,0 d2 t2 0,-1 t2 0,-3 t2 0.1,-2 d1;"
                                             "turn t2 -15 t2 15 t1 15 t2 -15 t2 -15 t2 15 t2 15 t1 -15"},
    {"p04",    {-108, 78}, 1,    0,    keep, "move t4 4,12 t2 0,-2 t3 -1,-2 t3 -3,-6 t2 0,-2;"
                                             "scale t4 1.042,1.147 t2 1.075,0.977 t3 1.083,0.984 t3 1 t2 1;"
                                             "turn t4 -47.3 t2 19.7 t3 4.6 t3 8 t2 15"},
    {"p05",    {108, 78},  1,    0,    keep, "move t3 -4,11 t3 1,2 t3 -1,-2 t3 3,-9 t2 1,-2;"
                                             "scale t3 1.074,0.977 t3 1.024,1.127 t3 1 t3 1 t2 1;"
                                             "turn t3 27.7 t3 29.9 t3 -12.6 t3 -9 t2 -36"},
    {"g1",     keep,       1,    0,    keep, "scale t4 0.99,1.06 t3 0.99,1.08 t3 0.99,1.06 t4 1;"
                                             "turn t4 -5.4 t3 5.4 t3 5.4 t4 -5.4"},
}};

// g1 hops up 30 and down again while the shadow shrinks to 0.9 and recovers, both in steps of 4
// frames, so the shadow is smallest when g1 is highest. Moves are offsets but scales are absolute:
// the 1 that follows 1.06 restores the normal size.
const State back{.rate = 30, .loop = true, .show = {"p06"}, .hide = {"p07"}, .rows = {
    {"shadow", keep,       1,    keep, keep, "scale (t4 0.9 t4 1)2 d1"},
    {"p06",    {0, 130.5}, keep, keep, 255,  "move (t6 0,3 t6 0,-3)2 d1"},
    {"p01",    {0, 110},   keep, keep, keep, "move (t6 0,3 t6 0,-3)2 d1"},
    {"p03",    {0, 64},    1,    0,    keep, "move (t6 0,3 t6 0,-3)2 d1; turn t6 30 t6 -30 t6 -30 t6 30 d1"},
    {"p04",    {-108, 78}, 1,    0,    keep, "move (t3 1,4 t3 -1,-4 t3 0,-1 t3 0,1)2 d1;"
                                             "turn t3 10 t3 -10 d6 t3 10 t3 -10 d7"},
    {"p05",    {110, 76},  1,    0,    keep, "move d6 t3 -1,4 t3 1,-4 t3 0,-1 t3 0,1 t3 -1,4 t3 1,-4 d1;"
                                             "turn (d6 t3 -10 t3 10)2 d1"},
    {"g1",     {140, 30},  1,    0,    keep, "move (t4 0,30 t4 0,-30)2 d1;"
                                             "scale (t4 1,1.06 t4 1)2 d1;"
                                             "turn t4 -3.2 t4 3.2 t4 3.2 t4 -3.2 d1"},
}};
// clang-format on

}

void BossAnimation01::initAnimation(const char* boss) {
    // boss is text put into the picture names, so "01" would give bs01_p02.png. The shadow's name
    // has no such mark, so its picture does not depend on boss.
    parts.build(rig, {{"boss", boss}});
    setAnimation(ENEMY_ANIME_STATE::wait);
}

// Hides nothing, because the state tables set the visibility of p06 and p07 themselves.
void BossAnimation01::resetAnimation() { resetRotateAndScale(); }
void BossAnimation01::setWaitAnimation() { parts.play(wait); }
void BossAnimation01::setAttackAnimation() { parts.play(attack); }
void BossAnimation01::setDamageAnimation() {
    // The handler is what the call in the damage table runs; the other tables have no call and get
    // none.
    parts.play(damage, {this, &BossAnimation01::finishDamageAnimation});
}
void BossAnimation01::setBackAnimation() { parts.play(back); }

}
