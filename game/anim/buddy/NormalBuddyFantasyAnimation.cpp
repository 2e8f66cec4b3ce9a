/*
 * Shows the knight with a small rig of eight parts, without sya, tail or separate weapon parts,
 * and a loop of four poses. The inherited run hook calls setShotAnimation, so the same loop serves
 * for running and for cutting.
 */
#include "game/anim/buddy/NormalBuddyFantasyAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",      "figure", -5, {0.5, 0.5}},
    {"foot1",  "bd41_04_foot1.png", "body",   -1, {1.033, 1}},
    {"foot2",  "bd41_04_foot2.png", "body",   -1, {0, 1}},
    {"arm1",   "bd41_04_arm1.png",  "body",    0, {0.671, 0.2}},
    {"arm2",   "bd41_04_arm2.png",  "body",    0, {0.1714, 0.667}},
    {"body1",  "bd41_04_body1.png", "body",    0, {0.5, 0.9}},
    {"ear1",   "bd41_04_ear1.png",  "body",    0, {0.917, 0.1739}},
    {"ear2",   "bd41_04_ear2.png",  "body",    0, {0.0833, 0.1739}},
};

// Each track is four steps of one count, and the table sets its own rate. The steps still cancel:
// foot1 goes from y -29 to -30, -20, -17 and back to -29, and arm2 turns to -30, -40, 20 and back
// to 0.
const State shot{.rate = 10, .loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -50},  1, 0, full},
    {"foot1",  {1, -29},  1, 0, full, "move j1 0,-1 j1 0,10 j1 0,3 j1 0,-12"},
    {"foot2",  {0, -24},  1, 0, full, "move j1 0,6 j1 0,-7 j1 0,-4 j1 0,5"},
    {"arm1",   {-13, -5}, 1, 0, full, "move j1 0,4 j1 0,2 j1 0,-3 j1 0,-3"},
    {"arm2",   {16, -5},  1, 0, full, "move j1 0,2 j1 0,2 j1 0,-1 j1 0,-3; turn j1 -30 j1 -10 j1 60 j1 -20"},
    {"body1",  {0, 37},   1, 0, full, "move j1 0,2 j1 0,2 j1 0,-1 j1 0,-3"},
    {"ear1",   {-12, 19}, 1, 0, full, "move j1 0,2 j1 0,2 j1 0,-1 j1 0,-3; turn j1 -4 j1 -2 j1 3 j1 3"},
    {"ear2",   {12, 19},  1, 0, full, "move j1 0,2 j1 0,2 j1 0,-1 j1 0,-3; turn j1 4 j1 2 j1 -3 j1 -3"},
}};
// clang-format on

}

void NormalBuddyFantasyAnimation::initAnimation() {
    initDamageParts(SPIKE, 5, FANTASY);
    parts.build(rig);
}

void NormalBuddyFantasyAnimation::setShotAnimation() { parts.play(shot); }

}
