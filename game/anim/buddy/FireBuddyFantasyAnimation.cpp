/*
 * Animates a fire buddy that casts instead of throwing: run and shot are both loops over the same
 * rig. A shot has no closing call and is played without a callback, so it goes on until another
 * state is played, and endShot is not reached from here. The shot hides fra and the run shows it
 * again.
 */
#include "game/anim/buddy/FireBuddyFantasyAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",      "figure", -10, {0.5, 0.5}},
    {"fra",    "bld_04_fra05.png",  "body",    10, {0.5, 0.5}},
    {"foot1",  "bd43_04_foot1.png", "body",     0, {1.033, 1}},
    {"foot2",  "bd43_04_foot2.png", "body",     0, {0, 1}},
    {"arm1",   "bd43_04_arm1.png",  "body",     0, {0.714, 0.667}},
    {"arm2",   "bd43_04_arm2.png",  "body",     0, {0.2857, 0.667}},
    {"body1",  "bd43_04_body1.png", "body",     0, {0.5, 0.9}},
    {"ear1",   "bd43_04_ear1.png",  "body",    -1, {0.917, 0.1739}},
    {"ear2",   "bd43_04_ear2.png",  "body",    -1, {0.0833, 0.1739}},
};

// Moves in four jumps of 2 frames, which add up to zero, as in 2 + 2 - 1 - 3 for the body. The fra
// row uses keep to leave scale, turn and opacity as they are, and sets the place because the rig
// gives none. fra slides with t while the body jumps, but both are back at their start after 8
// frames.
const State run{.loop = true, .show = {"body", "fra"}, .rows = {
    {"shadow", {0, -50},   1,    0,    full},
    {"foot1",  {1, -29},   1,    0,    full, "move j2 0,-1 j2 0,10 j2 0,3 j2 0,-12"},
    {"foot2",  {0, -24},   1,    0,    full, "move j2 0,6 j2 0,-7 j2 0,-4 j2 0,5"},
    {"arm1",   {-20, -13}, 1,    0,    full, "move j2 0,2 j2 0,2 j2 0,-1 j2 0,-3;"
                                             "turn j2 -4 j2 2 j2 4 j2 -2"},
    {"arm2",   {20, -13},  1,    -45,  full, "move j2 0,2 j2 0,2 j2 0,-1 j2 0,-3"},
    {"body1",  {0, 37},    1,    0,    full, "move j2 0,2 j2 0,2 j2 0,-1 j2 0,-3"},
    {"ear1",   {-12, 19},  1,    0,    full, "move j2 0,2 j2 0,2 j2 0,-1 j2 0,-3;"
                                             "turn j2 -4 j2 -2 j2 3 j2 3"},
    {"ear2",   {12, 19},   1,    0,    full, "move j2 0,2 j2 0,2 j2 0,-1 j2 0,-3;"
                                             "turn j2 4 j2 2 j2 -3 j2 -3"},
    {"fra",    {50, 15},   keep, keep, keep, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2"},
}};

// Repeats the run's four steps twice in 8 frames by halving each wait, and sets its own rate. Just
// arm2 spans the whole loop: from -45 it goes to -75, -90, -90, -75, -45, -15 and 0, then the last
// -45 brings it back to where it began. That sum has to stay zero for the loop to close without a
// change of angle.
const State shot{.rate = 10, .loop = true, .show = {"body"}, .hide = {"fra"}, .rows = {
    {"shadow", {0, -50},   1, 0,   full},
    {"foot1",  {1, -29},   1, 0,   full, "move (j1 0,-1 j1 0,10 j1 0,3 j1 0,-12)2"},
    {"foot2",  {0, -24},   1, 0,   full, "move (j1 0,6 j1 0,-7 j1 0,-4 j1 0,5)2"},
    {"arm1",   {-20, -13}, 1, 0,   full, "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2;"
                                         "turn (j1 -4 j1 2 j1 4 j1 -2)2"},
    {"arm2",   {20, -13},  1, -45, full, "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2;"
                                         "turn j1 -30 j1 -15 j1 0 j1 15 j1 30 j1 30 j1 15 j1 -45"},
    {"body1",  {0, 37},    1, 0,   full, "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2"},
    {"ear1",   {-12, 19},  1, 0,   full, "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2;"
                                         "turn (j1 -4 j1 -2 j1 3 j1 3)2"},
    {"ear2",   {12, 19},   1, 0,   full, "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2;"
                                         "turn (j1 4 j1 2 j1 -3 j1 -3)2"},
}};
// clang-format on

}

void FireBuddyFantasyAnimation::initAnimation() {
    initDamageParts(FIRE, 5, FANTASY);
    parts.build(rig);
}

void FireBuddyFantasyAnimation::setRunAnimation() { parts.play(run); }
void FireBuddyFantasyAnimation::setShotAnimation() { parts.play(shot); }

}
