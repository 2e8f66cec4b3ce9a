/*
 * Poses a costumed thunder buddy and animates it with two tables over one rig. The run table loops
 * and shows the charge group, while the shot table hides that group and plays once. Run therefore
 * has to list charge in show, or a run that follows a shot would leave it hidden. The shot is
 * played without a callback and none of its rows holds a call, so its end is not signalled from
 * here.
 */
#include "game/anim/buddy/CostumeThunderBuddyAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow",  "p_shadow.png",        "figure", -5, {0.5, 0.5},        {.at = {0, -50}}},
    {"foot1",   "bd42_03_foot1.png",   "body",    0, {1.05, 1}},
    {"foot2",   "bd42_03_foot2.png",   "body",    0, {0, 1}},
    {"sya1",    "bd01_sya1.png",       "body",    0, {1, 1}},
    {"sya2",    "bd01_sya2.png",       "body",    0, {0, 1}},
    {"arm1",    "bd42_03_arm1.png",    "body",    0, {0.886, 0.733}},
    {"arm2",    "bd42_03_arm2.png",    "body",    0, {0.1143, 0.733}},
    {"body1",   "bd42_03_body1.png",   "body",    0, {0.5, 1}},
    {"ear1",    "bd42_03_ear1.png",    "body",    0, {0.896, 0.1087}},
    {"ear2",    "bd42_03_ear2.png",    "body",    0, {0.1042, 0.1087}},
    {"charge",  nullptr,               "body",    5, {0.5, 0.5},       {.noChildStatus = true}},
    {"charge3", "bd42_03_charge3.png", "charge",  0, {0.5, 0.5}},
    {"charge2", "bd42_03_charge2.png", "charge",  0, {0.5, 0.5}},
    {"charge1", "bd42_03_charge1.png", "charge",  0, {0.5, 0.5}},
};

// The charge group has no picture of its own, and its three sprites share one place and show for a
// frame in turn: charge1 on frame 0, charge2 on frame 1, charge3 on frame 2, three rounds in 9
// frames. The other rows take 8 frames, and their moves and turns add up to zero. sya1 and sya2
// alternate as well, sya2 for two frames and then sya1 for two. The shadow has no row here and
// relies on the .at in the rig.
const State run{.loop = true, .show = {"charge", "body"}, .rows = {
    {"charge3", {0, 0},     1, 0, 0,    "fade (j2 f j1 0)3"},
    {"charge2", {0, 0},     1, 0, 0,    "fade j1 f j1 0 (j2 f j1 0)2 d1"},
    {"charge1", {0, 0},     1, 0, full, "fade (j1 0 j2 f)3"},
    {"foot1",   {1, -25},   1, 0, full, "move j1 0,-2 j1 0,7 j1 0,5 j1 0,-7 j1 0,-3 j1 0,6 j1 0,3 j1 0,-9;"
                                        "fade j2 76 j1 f j3 76 j1 f d1"},
    {"foot2",   {0, -20},   1, 0, 76,   "move j1 0,5 j1 0,-10 j2 0,9 j1 0,4 j1 0,-12 j1 0,-2 j1 0,6;"
                                        "fade (j1 f j3 76)2"},
    {"sya1",    {0, -29},   1, 0, 0,    "move j6 0,2 j1 0,-2 j1 0,0; fade (j2 f j1 127 j1 0)2"},
    {"sya2",    {0, -31},   1, 0, full, "move j1 0,1.9 j3 0,2.1 j1 0,0.9 j3 0,-4.9;"
                                        "fade (j1 127 j1 0 j2 f)2"},
    {"arm1",    {-15, -11}, 1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2;"
                                        "turn t2 -5 t2 3 t2 4 t1 -2 t1 0"},
    {"arm2",    {15, -11},  1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2;"
                                        "turn t2 5 t2 -3 t2 -4 t1 2 t1 0"},
    {"body1",   {0, 37},    1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2"},
    {"ear1",    {-13, 16},  1, 0, full, "move t2 0,2 t2 -1,2 t2 1,0 t1 0,-1 t1 0,-3;"
                                        "turn t2 -8 t2 -4 t2 6 t1 3 t1 3"},
    {"ear2",    {13, 16},   1, 0, full, "move t2 0,2 t2 0,3 t2 0,-1 t1 0,-1 t1 0,-3;"
                                        "turn t2 8 t2 4 t2 -6 t1 -3 t1 -3"},
}};

// Lasts 15 frames, which is two 8-frame run cycles without the last frame, so feet, body and ears
// keep the rhythm of the run. The arms make a single throw across both cycles: arm1 turns by -5 +
// 105 - 10 - 88 - 2 = 0 and so ends at its starting angle, and arm2 mirrors it. Body and arms both
// finish 2 above their start, so a change to the height of one needs the same change in the other
// to keep them joined.
const State shot{.show = {"body"}, .hide = {"charge"}, .rows = {
    {"foot1",  {1, -25},   1, 0, full,
        "move j1 0,-2 j1 0,7 j1 0,5 j1 0,-7 j1 0,-3 j1 0,6 j1 0,3 j1 0,-9 j1 0,-2 j1 0,7 j1 0,5 j1 0,-7 "
        "j1 0,-3 j1 0,6 j1 0,3;"
        "fade j2 76 j1 f (j3 76 j1 f)3"},
    {"foot2",  {0, -20},   1, 0, 76,
        "move j1 0,5 j1 0,-10 j2 0,9 j1 0,4 j1 0,-12 j1 0,-2 j1 0,6 j1 0,5 j1 0,-10 j2 0,9 j1 0,4 j1 0,-12 "
        "j1 0,-2;"
        "fade j1 f (j3 76 j1 f)3 d2"},
    {"sya1",   {0, -29},   1, 0, 0,
        "move j6 0,2 j1 0,-2 j1 0,0 j6 0,2 j1 0,-2; fade j2 f j1 127 (j1 0 j2 f j1 127)3"},
    {"sya2",   {0, -31},   1, 0, full,
        "move j1 0,1.9 j3 0,2.1 j1 0,0.9 j3 0,-4.9 j1 0,1.9 j3 0,2.1 j1 0,0.9 d2;"
        "fade j1 127 j1 0 (j2 f j1 127 j1 0)3 d1"},
    {"arm1",   {-15, -11}, 1, 0, full,
        "move t1 0,2 t2 3,5 t7 -1,-2 t3 -2,-1 t2 0,-2; turn t1 -5 t2 105 t7 -10 t3 -88 t2 -2"},
    {"arm2",   {15, -11},  1, 0, full,
        "move t1 0,2 t2 -3,5 t7 1,-2 t3 2,-1 t2 0,-2; turn t1 5 t2 -105 t7 10 t3 88 t2 2"},
    {"body1",  {0, 37},    1, 0, full,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2 t2 0,2 t2 0,2 t2 0,-1 t1 0,-1"},
    {"ear1",   {-13, 16},  1, 0, full,
        "move t2 0,2 t2 -1,2 t2 1,0 t1 0,-1 t1 0,-3 t2 0,2 t2 -1,2 t2 1,0 t1 0,-1;"
        "turn t2 -8 t2 -4 t2 6 t1 3 t1 3 t2 -8 t2 -4 t2 6 t1 3"},
    {"ear2",   {13, 16},   1, 0, full,
        "move t2 0,2 t2 0,3 t2 0,-1 t1 0,-1 t1 0,-3 t2 0,2 t2 0,3 t2 0,-1 t1 0,-1;"
        "turn t2 8 t2 4 t2 -6 t1 -3 t1 -3 t2 8 t2 4 t2 -6 t1 -3"},
    {"shadow", {0, -50},   1, 0, full},
}};
// clang-format on

}

void CostumeThunderBuddyAnimation::initAnimation() {
    initDamageParts(THUNDER, 5, VALENTINE);
    parts.build(rig);
}

void CostumeThunderBuddyAnimation::setRunAnimation() { parts.play(run); }
void CostumeThunderBuddyAnimation::setShotAnimation() { parts.play(shot); }

}
