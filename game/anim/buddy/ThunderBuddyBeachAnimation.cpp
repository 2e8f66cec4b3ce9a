/*
 * Dresses the rank 5 thunder buddy in beach art by building a complete rig of its own, sparks and
 * tails included, instead of calling initBody. For running it plays the rank 5 animation and then
 * its own ear rows. For a shot it goes past the rank 5 class to the ThunderBuddyAnimation shot and
 * plays its own rows over that. The part names in the rig therefore have to match those in the
 * inherited tables.
 */
#include "game/anim/buddy/ThunderBuddyBeachAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",      "figure", -5, {0.5, 0.5}},
    {"foot1",  "bd42_06_foot1.png", "body",    0, {1.048, 1}},
    {"foot2",  "bd42_06_foot2.png", "body",    0, {0, 1}},
    {"sya1",   "bd01_sya1.png",     "body",    0, {1, 1}},
    {"sya2",   "bd01_sya2.png",     "body",    0, {0, 1}},
    {"arm1",   "bd42_06_arm1.png",  "body",    0, {0.8, 0.75}},
    {"arm2",   "bd42_06_arm2.png",  "body",    0, {0.2, 0.75}},
    {"body1",  "bd42_06_body1.png", "body",    0, {0.5, 1}},
    {"ear1",   "bd42_06_ear1.png",  "body",    0, {0.74, 0.2}},
    {"ear2",   "bd42_06_ear2.png",  "body",    0, {0.26, 0.2}},
    {"tail1",  "bd42_tail1.png",    "body",    0, {0.5, 0.983}},
    {"tail2",  "bd42_tail2.png",    "body",    0, {0.51, 0.983}},
    {"tail3",  "bd42_tail3.png",    "body",    0, {0.5, 0.983}},
    {"tail4",  "bd42_tail4.png",    "body",    0, {0.495, 0.983}},
    {"ele",    nullptr,             "body",    0, {0.5, 0.5},     {.noChildStatus = true}},
    {"ele8",   "bd02_ele8.png",     "ele",     0, {0.5, 0.5}},
    {"ele9",   "bd02_ele9.png",     "ele",     0, {0.5, 0.5}},
    {"ele10",  "bd02_ele10.png",    "ele",     0, {0.5, 0.5}},
};

// Only the ears differ from the rank 5 run. Their rows add up to 16, like the stride they run
// beside, and come back to where they started.
const State run{.loop = true, .show = {"body", "ele"}, .rows = {
    {"ear1", {-15.5, 17}, 1, 0, full,
        "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2 t2 0,2 t2 -0.5,2 t2 0.5,-1 j1 0,-1 j1 0,-2;"
        "turn (t2 -8 t2 -4 t2 6 j1 3 j1 3)2"},
    {"ear2", {16.5, 18},  1, 0, full,
        "move t2 -0.5,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2 t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0.5,-2;"
        "turn (t2 8 t2 4 t2 -6 j1 -3 j1 -3)2"},
}};

// arm1 turns from 100 down to 0 (-15 -10 -15 -15 -25 -20) and arm2 from 260 up to 360, and there
// they stay, as this table does not loop. The moving rows add up to 15, the same as the feet in
// the inherited shot.
const State shot{.rows = {
    {"shadow", {0, -50},      1, 0,   full},
    {"arm1",   {-13, -6},     1, 100, full,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2 t2 0,2 t2 0,2 t2 -1,-2 t1 0,-1;"
        "turn t2 -15 t2 -10 t2 0 t1 0 t1 -15 t2 -15 t2 -25 t2 -20 t1 0"},
    {"arm2",   {13, -6},      1, 260, full,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2 t2 0,2 t2 0,2 t2 0,-2 t1 0,-1;"
        "turn t2 15 t2 10 t2 0 d1 t1 15 t2 15 t2 25 t2 20 d1"},
    {"body1",  {0, 33},       1, 0,   full,
        "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2 t2 0,2 t2 0,2 t2 0,-1 j1 0,-1"},
    {"ear1",   {-15.5, 16.5}, 1, 0,   full,
        "move t2 -0.5,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-1.5 t2 0,1.5 t2 0,2 t2 0,-1 j1 0,-1;"
        "turn t2 -8 t2 -4 t2 6 j1 3 j1 3 t2 -8 t2 -4 t2 6 j1 3"},
    {"ear2",   {16.5, 18},    1, 0,   full,
        "move t2 0,2 t2 0,2 t2 0,-1.5 j1 0,-0.5 j1 0,-2 t2 0,2 t2 0,2 t2 0,-1 j1 0,-1;"
        "turn t2 8 t2 4 t2 -6 j1 -3 j1 -3 t2 8 t2 4 t2 -6 j1 -3"},
}};
// clang-format on

}

void ThunderBuddyBeachAnimation::initAnimation() {
    initDamageParts(THUNDER, 5, BEACH);
    parts.build(rig);
}

void ThunderBuddyBeachAnimation::setRunAnimation() {
    ThunderBuddyRank5Animation::setRunAnimation();
    parts.play(run);
}

void ThunderBuddyBeachAnimation::setShotAnimation() {
    // Comes first because it moves the feet and tails and hides ele, none of which the table below
    // does.
    ThunderBuddyAnimation::setShotAnimation();
    parts.play(shot);
}

}
