/*
 * Gives the lower thunder buddies the shared body and run plus sparks set off to one side, and
 * leaves the shot to the base class, which hides those sparks.
 */
#include "game/anim/buddy/ThunderBuddyLowerAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part sparks[] = {
    {"ele",  nullptr,         "body", 0, {0.5, 0.5}},
    {"ele1", "bd02_ele1.png", "ele",  0, {0.45, 0.5}},
    {"ele2", "bd02_ele2.png", "ele",  0, {0.45, 0.5}},
    {"ele3", "bd02_ele3.png", "ele",  0, {0.45, 0.5}},
    {"ele4", "bd02_ele4.png", "ele",  0, {0.5, 0.5}},
};

// ele1, ele2 and ele3 are visible in turn for one count each: ele1 from 0 to 1, ele2 to 2, ele3 to
// 3. There are no arm rows, so the arms keep the moves of the shared run.
const State run{.loop = true, .show = {"body", "ele"}, .rows = {
    {"ele1", {40, 0},  1, 0,   full,
        "move j3 0,3 j3 0,-1 j3 0,-1 j3 0,3 j3 0,-3 j3 0,1 j3 0,1 j3 0,-3; fade (j1 0 j2 f)8"},
    {"ele2", {40, 1},  1, 0,   0,
        "move j4 0,3 j3 0,-3 j3 0,1 j3 0,1 j3 0,-3 j3 0,3 j3 0,-1 j2 0,-1; fade j1 f j1 0 (j2 f j1 0)7 d1"},
    {"ele3", {40, 2},  1, 0,   0,
        "move j5 0,1 j3 0,-3 j3 0,3 j3 0,-1 j3 0,-1 j3 0,3 j3 0,-3 j1 0,1; fade (j2 f j1 0)8"},
    {"ele4", {60, 23}, 1, 235, 0,
        "move d2 t3 -21.5,-28.5 j1 17.5,20.5 t3 -30,-25 j2 9,22 t3 30,-20 j5 -16,2 t4 -5,30 j1 16,-1;"
        "turn d2 t3 0 j1 -125 t3 -15 j2 -85 t3 -30 j1 0 j4 -65 t4 -60 j1 20;"
        "fade j2 f t3 127 (j1 f t3 127 j1 0)2 j4 f t4 127 j1 0"},
}};
// clang-format on

}

void ThunderBuddyLowerAnimation::initAnimation(int rank, int type) {
    initBody(rank, type);
    parts.build(sparks);
}

void ThunderBuddyLowerAnimation::setRunAnimation() {
    ThunderBuddyAnimation::setRunAnimation();
    parts.play(run);
}

}
