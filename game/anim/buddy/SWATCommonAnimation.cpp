/*
 * Builds and animates one gun-carrying figure that serves several attributes. The attribute picks
 * the image set through a digit in the file names, while the motion table is the same for all of
 * them. Running and shooting share this one loop, since the run handler forwards to the shot
 * handler.
 */
#include "game/anim/buddy/SWATCommonAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",                   "body", 0, {0.5, 0.5}},
    {"foot1",  "bd4{elementDigit}_05_foot1.png", "body", 0, {1.04, 1.1}},
    {"foot2",  "bd4{elementDigit}_05_foot2.png", "body", 0, {0, 1.1}},
    {"sya1",   "bd01_sya1.png",                  "body", 0, {1, 1}},
    {"sya2",   "bd01_sya2.png",                  "body", 0, {0, 1}},
    {"gun1",   "bd4{elementDigit}_05_gun1.png",  "body", 0, {0.5, 0.1429}},
    {"arm1",   "bd4{elementDigit}_05_arm1.png",  "body", 0, {0.7, 0.633}},
    {"arm2",   "bd4{elementDigit}_05_arm2.png",  "body", 0, {0.1333, 0.733}},
    {"body1",  "bd4{elementDigit}_05_body1.png", "body", 0, {0.5, 1}},
    {"ear1",   "bd4{elementDigit}_05_ear1.png",  "body", 0, {0.854, 0.1957}},
    {"ear2",   "bd4{elementDigit}_05_ear2.png",  "body", 0, {0.1458, 0.1957}},
    {"gun2",   "bd4{elementDigit}_05_gun2.png",  "body", 0, {0.5, 0.833}},
};

// Each track lasts 8 frames and its moves sum to zero, so the loop closes without a jump. gun1 and
// gun2 have the same place and the same moves; change both together or the two pieces drift apart.
// The dust alternates: sya2 shows in the first two frames of every four and sya1 in the last two.
const State shot{.loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -50},   1, 0, full},
    {"foot1",  {1, -24},   1, 0, full, "move j1 0,-2 j1 0,7 j1 0,5 j1 0,-7 j1 0,-3 j1 0,6 j1 0,3 j1 0,-9;"
                                       "fade j2 76 j1 f j3 76 j1 f d1"},
    {"foot2",  {0, -20},   1, 0, 76,   "move j1 0,5 j1 0,-10 j2 0,9 j1 0,4 j1 0,-12 j1 0,-2 j1 0,6;"
                                       "fade (j1 f j3 76)2"},
    {"sya1",   {0, -29},   1, 0, 0,    "move j6 0,2 j1 0,-2 j1 0,0; fade (j2 f j1 127 j1 0)2"},
    {"sya2",   {0, -31},   1, 0, full, "move j1 0,1.9 j3 0,2.1 j1 0,0.9 j3 0,-4.9; fade (j1 127 j1 0 j2 f)2"},
    {"gun1",   {25, -28},  1, 0, full, "move (t2 0,1)3 t1 0,-1 t1 0,-2"},
    {"arm1",   {-17, -14}, 1, 0, full, "move t2 0,2.5 t2 0,2 t2 0,-1 t1 0,-1.5 t1 0,-2"},
    {"arm2",   {15, -11},  1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2"},
    {"body1",  {0, 37},    1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2"},
    {"ear1",   {-13, 16},  1, 0, full, "move t2 0,3 t2 0,1 d2 t1 0,-1 t1 0,-3;"
                                       "turn t2 -8 t2 -4 t2 6 t1 3 t1 3"},
    {"ear2",   {13, 16},   1, 0, full, "move t2 0,3 t2 0,1 d2 t1 0,-1 t1 0,-3;"
                                       "turn t2 8 t2 4 t2 -6 t1 -3 t1 -3"},
    {"gun2",   {25, -28},  1, 0, full, "move (t2 0,1)3 t1 0,-1 t1 0,-2"},
}};
// clang-format on

}

void SWATCommonAnimation::initAnimation(int attribute) {
    initDamageParts(attribute, 5, SWAT);
    // File names count attributes from 1 while the code counts from 0, so attribute 0 loads
    // bd41_05_foot1.png. initDamageParts() takes the unshifted value.
    parts.build(rig, {{"elementDigit", std::to_string(attribute + 1)}});
}

void SWATCommonAnimation::setShotAnimation() { parts.play(shot); }

}
