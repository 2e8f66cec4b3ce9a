/*
 * Draws the buddy as one body of fourteen pictures and moves them through two keyframe states. The
 * rig names each picture and its anchor once, and the rows of both states refer to those names, so
 * a renamed part has to change in all three tables. Each row gives a starting position, scale,
 * angle and opacity, followed by tracks of timed steps. initAnimation builds the parts, and the
 * two setters then merely choose which table is played on them, so building has to come first.
 */
#include "game/anim/buddy/ThunderBuddyRank6Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",   "body", 0, {0.5, 0.5}},
    {"foot1",  "bd52_foot1.png", "body", 0, {1, 1}},
    {"foot2",  "bd52_foot2.png", "body", 0, {0.05, 1}},
    {"arm1",   "bd52_arm1.png",  "body", 0, {0.8, 0.733}},
    {"arm2",   "bd52_arm2.png",  "body", 0, {0.2, 0.733}},
    {"body1",  "bd52_body1.png", "body", 0, {0.5, 1}},
    {"foot3",  "bd52_foot3.png", "body", 0, {0.667, 0.75}},
    {"foot4",  "bd52_foot4.png", "body", 0, {0.333, 0.75}},
    {"ear1",   "bd52_ear1.png",  "body", 0, {0.904, 0.1333}},
    {"ear2",   "bd52_ear2.png",  "body", 0, {0.0577, 0.1333}},
    {"tail1",  "bd52_tail1.png", "body", 0, {0.5, 0.22},      {.additive = true}},
    {"tail2",  "bd52_tail2.png", "body", 0, {0.5, 0.22},      {.additive = true}},
    {"tail3",  "bd52_tail3.png", "body", 0, {0.5, 0.22},      {.additive = true}},
    {"tail4",  "bd52_tail4.png", "body", 0, {0.5, 0.22},      {.additive = true}},
};

// Each track here lasts 8 units, waits included, so the parts stay in step when the state loops.
// Moves and turns are relative and add up to zero: foot1 goes -5, -2, +6, +3, -2, which is 0.
// Scales are absolute and end at the row's own value. A remainder would show as a jump or a drift
// at each loop, so change steps in pairs. The tails take turns, two units each: tail1 goes dark at
// 2, tail2 shows until 4, tail3 until 6, tail4 until 8.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -50},   1,              0,    full},
    {"foot1",  {0, -14},   1,              0,    full, "move t2 0,-5 t2 0,-2 t2 0,6 t1 0,3 t1 0,-2"},
    {"foot2",  {1, -20},   1,              0,    full, "move t2 0,-2 t2 0,12 d2 t1 0,-4 t1 0,-6"},
    {"arm1",   {-10, -3},  1,              0,    full,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2; turn t2 -5 t2 3 t2 4 t1 -2 t1 0"},
    {"arm2",   {10, -3},   1,              0,    full,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2; turn t2 5 t2 -3 t2 -4 t1 2 t1 0"},
    {"body1",  {0, 30},    1,              0,    full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2"},
    {"foot3",  {-15, -30}, 1,              0,    full,
        "move t2 0,2 t2 0,2 d2 t1 0,-2 t1 0,-2;"
        "scale t2 1,1.06 t2 0.999,0.949 t2 0.999,0.949 t1 0.999,0.95 t1 1;"
        "turn d2 t2 4.8 t2 1.9 t1 -3.8 t1 -2.9"},
    {"foot4",  {15, -29},  {0.999, 0.949}, -6.7, full,
        "move t2 0,1 t2 0,2 d2 t1 0,-2 t1 0,-1;"
        "scale t2 1 t2 1,1.1 t2 0.999,0.949 t1 0.998,0.949 t1 0.999,0.949;"
        "turn t2 6.7 d2 t2 -4.8 t1 -0.8 t1 -1.1"},
    {"ear1",   {-13, 21},  1,              0,    full,
        "move t2 0,2 t2 0,2 d2 t1 0,-1 t1 0,-3; turn t2 -8 t2 -4 t2 6 t1 3 t1 3"},
    {"ear2",   {12, 21},   1,              0,    full,
        "move t2 0,2 t2 0,2 t2 0,-1 d1 t1 0,-3; turn t2 8 t2 4 t2 -6 t1 -3 t1 -3"},
    {"tail1",  {0, -28},   1,              0,    full, "fade j2 0 j6 f"},
    {"tail2",  {0, -26},   1,              0,    0,    "fade j2 127 j2 0 d4"},
    {"tail3",  {0, -24},   1,              0,    0,    "fade j4 f j2 0 d2"},
    {"tail4",  {0, -25},   1,              0,    0,    "move d6 t1 0,-1 j1 0,1; fade j6 127 j2 0"},
}};

// Has no loop and lasts 15 units: feet, body and ears go through the 8 units of the run once, then
// again without the last unit, so they stop just short of their starting pose. The arms have a
// course of their own. arm1 turns by -5, +85, -10, -70 and so stands at -5, 80, 70 and 0, staying
// raised for the six units in the middle; arm2 mirrors it with the signs reversed. tail1 goes dark
// after one unit, tail2 shows at half strength until unit 5, and the other two stay dark.
const State shot{.show = {"body"}, .rows = {
    {"shadow", {0, -50},   1,              0,    full},
    {"foot1",  {0, -14},   1,              0,    full,
        "move t2 0,-5 t2 0,-2 t2 0,6 t1 0,3 t1 0,-2 t2 0,-5 t2 0,-2 t2 0,6 t1 0,3"},
    {"foot2",  {1, -20},   1,              0,    full,
        "move t2 0,-2 t2 0,12 d2 t1 0,-4 t1 0,-6 t2 0,-2 t2 0,12 d2 t1 0,-4"},
    {"arm1",   {-10, -3},  1,              0,    full,
        "move t1 0,1 t2 2,-3 t6 0,-4 t3 -2,11 t2 0,-3 t1 0,-1; turn t1 -5 t2 85 t6 -10 t3 -70 t2 0 t1 0"},
    {"arm2",   {10, -3},   1,              0,    full,
        "move t1 0,1 t2 -2,-3 t6 0,-4 t3 2,11 t2 0,-3 t1 0,-1; turn t1 5 t2 -85 t6 10 t3 70 d3"},
    {"body1",  {0, 30},    1,              0,    full,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2 t2 0,2 t2 0,2 t2 0,-1 t1 0,-1"},
    {"foot3",  {-15, -30}, 1,              0,    full,
        "move t2 0,2 t2 0,2 d2 t1 0,-2 t1 0,-2 t2 0,2 t2 0,2 d2 t1 0,-2;"
        "scale t2 1,1.06 t2 0.999,0.949 t2 0.999,0.949 t1 0.999,0.95 t1 1 t2 1,1.06 t2 0.999,0.949 "
        "t2 0.999,0.949 t1 0.999,0.95;"
        "turn d2 t2 4.8 t2 1.9 t1 -3.8 t1 -2.9 d2 t2 4.8 t2 1.9 t1 -3.8"},
    {"foot4",  {15, -29},  {0.999, 0.949}, -6.7, full,
        "move t2 0,1 t2 0,2 d2 t1 0,-2 t1 0,-1 t2 0,1 t2 0,2 d2 t1 0,-2;"
        "scale t2 1 t2 1,1.1 t2 0.999,0.949 t1 0.998,0.949 t1 0.999,0.949 t2 1 t2 1,1.1 t2 0.999,0.949 "
        "t1 0.998,0.949;"
        "turn t2 6.7 d2 t2 -4.8 t1 -0.8 t1 -1.1 t2 6.7 d2 t2 -4.8 t1 -0.8"},
    {"ear1",   {-13, 21},  1,              0,    full,
        "move t2 0,2 t2 0,2 d2 t1 0,-1 t1 0,-3 t2 0,2 t2 0,2 d2 t1 0,-1;"
        "turn t2 -8 t2 -4 t2 6 t1 3 t1 3 t2 -8 t2 -4 t2 6 t1 3"},
    {"ear2",   {12, 21},   1,              0,    full,
        "move t2 0,2 t2 0,2 t2 0,-1 d1 t1 0,-3 t2 0,2 t2 0,2 t2 0,-1 d1;"
        "turn t2 8 t2 4 t2 -6 t1 -3 t1 -3 t2 8 t2 4 t2 -6 t1 -3"},
    {"tail1",  {0, -28},   1,              0,    full, "fade j1 0"},
    {"tail2",  {0, -26},   1,              0,    0,    "fade j1 127 j4 0"},
    {"tail3",  {0, -24},   1,              0,    0},
    {"tail4",  {0, -25},   1,              0,    0},
}};
// clang-format on

}

// The type goes to the damage parts alone. The rank stays 6 and the rig stays the same whatever
// the type, which lets one figure serve several costumes.
void ThunderBuddyRank6Animation::initAnimation(int type) {
    initDamageParts(THUNDER, 6, type);
    parts.build(rig);
}

void ThunderBuddyRank6Animation::setRunAnimation() { parts.play(run); }
void ThunderBuddyRank6Animation::setShotAnimation() { parts.play(shot); }

}
