/*
 * Draws the rank 5 wizard with a complete rig of its own and one self-contained table for each
 * state; neither hook calls its parent. Both tables loop. Running shows charge, a group of three
 * frames that flicker in turn, and a shot hides it while the wand goes up, so each table has to
 * set charge for itself. sya1, sya2 and wand2 have no rows in either table, so their place comes
 * from the rig.
 */
#include "game/anim/buddy/ThunderBuddyFantasyAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"wand1",   "bd42_04_wand1.png",   "body",    0, {0.3125, 0.433}},
    {"shadow",  "p_shadow.png",        "figure", -5, {0.5, 0.5}},
    {"foot1",   "bd42_04_foot1.png",   "body",    0, {1.033, 1}},
    {"foot2",   "bd42_04_foot2.png",   "body",    0, {0, 1}},
    {"sya1",    "bd01_sya1.png",       "body",    0, {1, 1},           {.at = {0, -25}, .opacity = 0}},
    {"sya2",    "bd01_sya2.png",       "body",    0, {0, 1},           {.at = {0, -25}}},
    {"arm1",    "bd42_04_arm1.png",    "body",    0, {0.714, 0.667}},
    {"arm2",    "bd42_04_arm2.png",    "body",    0, {0.2857, 0.667}},
    {"body1",   "bd42_04_body1.png",   "body",    0, {0.5, 0.9}},
    {"ear1",    "bd42_04_ear1.png",    "body",    0, {0.917, 0.1739}},
    {"ear2",    "bd42_04_ear2.png",    "body",    0, {0.0833, 0.1739}},
    {"charge",  nullptr,               "body",    5, {0.5, 0.5},       {.noChildStatus = true}},
    {"charge3", "bd42_04_charge3.png", "charge",  0, {0.5, 0.5}},
    {"charge2", "bd42_04_charge2.png", "charge",  0, {0.5, 0.5}},
    {"charge1", "bd42_04_charge1.png", "charge",  0, {0.5, 0.5}},
    {"wand2",   "bd42_04_wand1.png",   "damage",  0, {0.3125, 0.433},  {.at = {30, -45}, .turn = 45,
                                                                        .ignoreParentStatus = true}},
};

// One charge frame shows at a time: charge1 from 0 to 1, charge2 to 2 and charge3 to 3, then again
// from charge1. The charge rows add up to 9 and the moving body rows to 8, so the two groups do
// not have the same length.
const State run{.loop = true, .show = {"body", "charge"}, .rows = {
    {"charge3", {0, 0},     1, 0, 0,    "fade (j2 f j1 0)3"},
    {"charge2", {0, 0},     1, 0, 0,    "fade j1 f j1 0 (j2 f j1 0)2 d1"},
    {"charge1", {0, 0},     1, 0, full, "fade (j1 0 j2 f)3"},
    {"shadow",  {0, -50},   1, 0, full},
    {"foot1",   {1, -29},   1, 0, full, "move j2 0,-1 j2 0,10 j2 0,3 j2 0,-12"},
    {"foot2",   {0, -24},   1, 0, full, "move j2 0,6 j2 0,-7 j2 0,-4 j2 0,5"},
    {"wand1",   {38, -15},  1, 0, full, "move j2 0,1 j2 0,2 j2 0,1 j2 0,-4; turn j2 2 j2 2 j2 -2 j2 -2"},
    {"arm1",    {-20, -13}, 1, 0, full, "move j2 0,2 j2 0,2 j2 0,-1 j2 0,-3; turn j2 -4 j2 2 j2 4 j2 -2"},
    {"arm2",    {20, -13},  1, 0, full, "move j2 0,2 j2 0,2 j2 0,-1 j2 0,-3; turn j2 4 j2 -2 j2 -4 j2 2"},
    {"body1",   {0, 37},    1, 0, full, "move j2 0,2 j2 0,2 j2 0,-1 j2 0,-3"},
    {"ear1",    {-12, 19},  1, 0, full, "move j2 0,2 j2 0,2 j2 0,-1 j2 0,-3; turn j2 -4 j2 -2 j2 3 j2 3"},
    {"ear2",    {12, 19},   1, 0, full, "move j2 0,2 j2 0,2 j2 0,-1 j2 0,-3; turn j2 4 j2 2 j2 -3 j2 -3"},
}};

// Fits two strides into the 8 counts that one takes in the run, and sets its own rate. The wand
// climbs from (38, -15) to (24, 19) in three steps while arm2 turns by -90 in two. arm2 holds that
// angle for three steps, and both are back at their start by step 8, so the loop closes.
const State shot{.rate = 10, .loop = true, .show = {"body"}, .hide = {"charge"}, .rows = {
    {"shadow", {0, -50},   1, 0, full},
    {"foot1",  {1, -29},   1, 0, full, "move (j1 0,-1 j1 0,10 j1 0,3 j1 0,-12)2"},
    {"foot2",  {0, -24},   1, 0, full, "move (j1 0,6 j1 0,-7 j1 0,-4 j1 0,5)2"},
    {"wand1",  {38, -15},  1, 0, full,
        "move j1 2,16 j1 -16,15 j1 0,3 j1 0,-1 j1 0,-2 j1 16,-13 j1 -2,-14 j1 0,-4; turn j7 2 j1 -2"},
    {"arm1",   {-20, -13}, 1, 0, full,
        "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2; turn (j1 -4 j1 2 j1 4 j1 -2)2"},
    {"arm2",   {20, -13},  1, 0, full,
        "move j1 -4,2 j1 0,2 j1 0,-1 j1 0,-3 j1 0,2 j1 0,2 j1 4,-1 j1 0,-3;"
        "turn j1 -45 j1 -45 (j1 0)3 j1 45 j1 43 j1 2"},
    {"body1",  {0, 37},    1, 0, full, "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2"},
    {"ear1",   {-12, 19},  1, 0, full,
        "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2; turn (j1 -4 j1 -2 j1 3 j1 3)2"},
    {"ear2",   {12, 19},   1, 0, full,
        "move (j1 0,2 j1 0,2 j1 0,-1 j1 0,-3)2; turn (j1 4 j1 2 j1 -3 j1 -3)2"},
}};
// clang-format on

}

void ThunderBuddyFantasyAnimation::initAnimation() {
    // The rig hangs parts on figure, body and damage without declaring them, so this call comes
    // before the build.
    initDamageParts(THUNDER, 5, FANTASY);
    parts.build(rig);
}

void ThunderBuddyFantasyAnimation::setRunAnimation() { parts.play(run); }
void ThunderBuddyFantasyAnimation::setShotAnimation() { parts.play(shot); }

}
