/*
 * Animates the plain rank 5 thunder buddy and is the base for some of its costumes. Each state is
 * two tables played one after the other: stride, which both states share, drives the feet, body,
 * ears and tails, and a second table drives the arms and, when running, the sparks. No part has a
 * row in both tables of a pair. The tracks all add up to 16, which keeps the two tables in step as
 * they loop.
 */
#include "game/anim/buddy/ThunderBuddyRank5Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part sparks[] = {
    {"ele",   nullptr,          "body", 0, {0.5, 0.5}, {.noChildStatus = true}},
    {"ele8",  "bd02_ele8.png",  "ele",  0, {0.5, 0.5}},
    {"ele9",  "bd02_ele9.png",  "ele",  0, {0.5, 0.5}},
    {"ele10", "bd02_ele10.png", "ele",  0, {0.5, 0.5}},
};

// Sets neither show nor hide, so the table played after it has to do that. A new or changed track
// must still add up to 16.
const State stride{.loop = true, .rows = {
    {"shadow", {0, -50},   1, 0, full},
    {"foot1",  {1, -19},   1, 0, full, "move (j1 1,-2 j1 0,7 j1 0,9 j1 -1,-14)4;"
                                       "fade j2 76 j1 f (j3 76 j1 f)3 d1"},
    {"foot2",  {-1, -14},  1, 0, 76,   "move (j1 0,9 j1 0,-14 j1 0,-2 j1 0,7)4; fade (j1 f j3 76)4"},
    {"sya1",   {0, -25},   1, 0, 0,    "move j3 0,1 j4 0,2 j3 0,-3 j1 0,1 j4 0,2 j1 0,-3;"
                                       "fade (j2 f j1 127 j1 0)4"},
    {"sya2",   {0, -25},   1, 0, full, "move (j1 0,0.9 j3 0,0.1 j1 0,0.9 j3 0,-1.9)2;"
                                       "fade (j1 127 j1 0 j2 f)4"},
    {"body1",  {0, 33},    1, 0, full, "move (t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2)2"},
    {"ear1",   {-13, 18},  1, 0, full, "move (t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2)2;"
                                       "turn (t2 -8 t2 -4 t2 6 j1 3 j1 3)2"},
    {"ear2",   {14, 18},   1, 0, full, "move (t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2)2;"
                                       "turn (t2 8 t2 4 t2 -6 j1 -3 j1 -3)2"},
    {"tail1",  {0, -32.5}, 1, 0, full, "fade (j2 0 j6 f)2"},
    {"tail2",  {0, -30.5}, 1, 0, 0,    "fade j2 f j2 0 j6 f j2 0 d4"},
    {"tail3",  {0, -28.5}, 1, 0, 0,    "fade j4 f j2 0 j6 f j2 0 d2"},
    {"tail4",  {0, -29.5}, 1, 0, 0,    "move j7 0,-1.5 j7 0,1.5 j1 0,-1.5 j1 0,1.5; fade (j6 f j2 0)2"},
}};

// One spark frame shows at a time, in the order ele8, ele9, ele10. The opacity climbs through 127,
// 178 and 217 to full, which lasts from 3 to 11, then drops through 204, 153 and 76. From 14 to 16
// no spark is visible, and ele8 returns at 127.
const State run{.loop = true, .show = {"body", "ele"}, .rows = {
    {"arm1",  {-16, -6},  1,     0,    full,
        "move (t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2)2; turn (t2 -5 t2 3 t2 4 t1 -2 t1 0)2"},
    {"arm2",  {15, -6},   1,     0,    full,
        "move (t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2)2; turn (t2 5 t2 -3 t2 -4 t1 2 t1 0)2"},
    {"ele10", {0, -17.9}, 1.26,  3,    0,
        "move j5 0.05,9.45 j3 0.05,9 j3 -0.15,13.25 j5 0.05,-31.7;"
        "scale j5 1.42,1.419 j3 1.479,1.48 j3 1.419,1.42 j5 1.26;"
        "turn j5 3 j3 -11.8 j3 1 j5 7.8;"
        "fade j2 217 j1 0 (j2 f j1 0)2 j2 204 j1 0 d4"},
    {"ele9",  {0, -23.3}, 1.15,  -2.8, 0,
        "move j4 -0.05,11.8 j3 0.05,9 j3 -0.1,11 j3 0.05,22.05 j3 0.05,-53.8;"
        "scale j4 1.4 j3 1.46 j3 1.498,1.499 j3 1.2 j3 1.15;"
        "turn j4 12.8 j3 -11.8 j3 -6.7 j1 0 j2 18.5 j3 -12.8;"
        "fade j1 178 j1 0 (j2 f j1 0)3 j2 76 j1 0 d2"},
    {"ele8",  {0, -30},   0.899, -10,  127,
        "move j3 0.05,16 j3 0.05,8.45 j3 -0.1,9 j3 -0.05,17.7 j4 0.05,-51.1;"
        "scale j3 1.35,1.349 j3 1.44 j3 1.5 j3 1.33 j4 0.899;"
        "turn j3 17.3 j3 -5.3 j3 -12 j1 0 j2 11.2 j4 -11.3;"
        "fade j1 0 (j2 f j1 0)3 j2 153 j1 0 j3 127"},
}};

// Loops, unlike the shared shot. arm1 turns from 100 down to 0, and its last step, t1 100, takes
// it back; arm2 goes from 260 up to 360 and returns with t1 -100.
const State shot{.loop = true, .show = {"body"}, .hide = {"ele"}, .rows = {
    {"arm1", {-13, -6}, 1, 100, full,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2 t2 0,2 t2 0,2 t2 -1,-2 t1 0,-1 t1 1,-1;"
        "turn t2 -15 t2 -10 t2 0 t1 0 t1 -15 t2 -15 t2 -25 t2 -20 t1 0 t1 100"},
    {"arm2", {13, -6},  1, 260, full,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2 t2 0,2 t2 0,2 t2 0,-2 t1 0,-1 t1 0,-1;"
        "turn t2 15 t2 10 t2 0 d1 t1 15 t2 15 t2 25 t2 20 d1 t1 -100"},
}};
// clang-format on

}

void ThunderBuddyRank5Animation::initAnimation() {
    // The plain look makes initBody build the tails that stride animates.
    initBody(5, PLAIN);
    parts.build(sparks);
}

void ThunderBuddyRank5Animation::setRunAnimation() {
    parts.play(stride);
    parts.play(run);
}

void ThunderBuddyRank5Animation::setShotAnimation() {
    parts.play(stride);
    parts.play(shot);
}

}
