/*
 * Builds a wand-carrying water buddy with its own rig and its own complete run loop. Unlike the
 * variants that layer a table over the common run, it replaces that run outright, so each part
 * that should move needs a row here. The rig has no dust or tails.
 */
#include "game/anim/buddy/SplushBuddyFantasyAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"wand1",  "bd44_04_wand1.png", "body",     0, {0.375, 0.444}},
    {"shadow", "p_shadow.png",      "figure", -10, {0.5, 0.5}},
    {"foot1",  "bd44_04_foot1.png", "body",     0, {1.033, 1}},
    {"foot2",  "bd44_04_foot2.png", "body",     0, {0, 1}},
    {"arm1",   "bd44_04_arm1.png",  "body",     0, {0.714, 0.667}},
    {"arm2",   "bd44_04_arm2.png",  "body",     0, {0.2857, 0.667}},
    {"body1",  "bd44_04_body1.png", "body",     0, {0.5, 0.9}},
    {"ear1",   "bd44_04_ear1.png",  "body",     0, {0.917, 0.1739}},
    {"ear2",   "bd44_04_ear2.png",  "body",     0, {0.0833, 0.1739}},
    {"wand2",  "bd44_04_wand1.png", "damage",   0, {0.375, 0.433},   {.at = {30, -45}, .turn = 45,
                                                                      .ignoreParentStatus = true}},
};

// This loop is 8 frames long and sets its own rate, so its counts cannot be compared directly with
// the 16-frame common run. Moves and turns sum to zero: the wand turns 15 and 15, then -10 three
// times. wand2 has no row because it hangs from the damage node and keeps the place and tilt given
// in the rig.
const State run{.rate = 10, .loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -50},   1, 0, full},
    {"foot1",  {1, -29},   1, 0, full, "move (j1 0,-1 j1 0,10 j1 0,3 j1 0,-12)2"},
    {"foot2",  {0, -24},   1, 0, full, "move (j1 0,6 j1 0,-7 j1 0,-4 j1 0,5)2"},
    {"wand1",  {34, -15},  1, 0, full,
        "move j1 0,17 j1 0,6 j1 0,1 j1 0,-5 j1 0,-2 j1 0,-10 j1 0,-3 j1 0,-4; turn j1 15 j1 15 (j1 -10)3 d3"},
    {"arm1",   {-20, -13}, 1, 0, full,
        "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2; turn (j1 -4 j1 2 j1 4 j1 -2)2"},
    {"arm2",   {20, -13},  1, 0, full,
        "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2; turn j1 -40 j1 -20 j1 -5 j1 5 j1 15 j1 35 j1 8 j1 2"},
    {"body1",  {0, 37},    1, 0, full, "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2"},
    {"ear1",   {-12, 19},  1, 0, full,
        "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2; turn (j1 -4 j1 -2 j1 3 j1 3)2"},
    {"ear2",   {12, 19},   1, 0, full,
        "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2; turn (j1 4 j1 2 j1 -3 j1 -3)2"},
}};
// clang-format on

}

void SplushBuddyFantasyAnimation::initAnimation() {
    initDamageParts(SPLUSH, 5, FANTASY);
    parts.build(rig);
}

// The inherited shot handler calls this one, so the same loop also serves for shooting.
void SplushBuddyFantasyAnimation::setRunAnimation() { parts.play(run); }

}
