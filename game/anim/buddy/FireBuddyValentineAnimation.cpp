/*
 * Animates a buddy that carries the part fra while it runs and does without it during a shot. Both
 * states are tables of start poses and tracks for the parts of one rig. The run state loops, while
 * the shot plays once and reports its end through a callback to endShot. That call is written into
 * the tracks of arm1, so the timing of the shot and its end are set in the same table.
 */
#include "game/anim/buddy/FireBuddyValentineAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",      "figure", -10, {0.5, 0.5}},
    {"fra",    "bld_03_fra05.png",  "body",    10, {0.5, 0.5}},
    {"foot1",  "bd43_03_foot1.png", "body",     0, {1.05, 1}},
    {"foot2",  "bd43_03_foot2.png", "body",     0, {0, 1}},
    {"sya1",   "bd01_sya1.png",     "body",     0, {1, 1}},
    {"sya2",   "bd01_sya2.png",     "body",     0, {0, 1}},
    {"arm1",   "bd43_03_arm1.png",  "body",     0, {0.886, 0.733}},
    {"arm2",   "bd43_03_arm2.png",  "body",     0, {0.1143, 0.733}},
    {"body1",  "bd43_03_body1.png", "body",     0, {0.5, 1}},
    {"ear1",   "bd43_03_ear1.png",  "body",    -1, {0.896, 0.1087}},
    {"ear2",   "bd43_03_ear2.png",  "body",    -1, {0.1042, 0.1087}},
};

// Each track fills eight counts, and the moves and turns sum to zero so that no part drifts from
// loop to loop. The feet dim in turn, foot2 at counts 0 and 4 and foot1 at 2 and 6. The row of fra
// sets only its position and keeps scale, angle and opacity; its move steps equal those of body1,
// so it rises and sinks with the body.
const State run{.loop = true, .show = {"body", "fra"}, .rows = {
    {"shadow", {0, -50},   1,    0,    full},
    {"foot1",  {1, -25},   1,    0,    full,
        "move j1 0,-2 j1 0,7 j1 0,5 j1 0,-7 j1 0,-3 j1 0,6 j1 0,3 j1 0,-9; fade j2 76 j1 f j3 76 j1 f d1"},
    {"foot2",  {0, -20},   1,    0,    76,
        "move j1 0,5 j1 0,-10 j2 0,9 j1 0,4 j1 0,-12 j1 0,-2 j1 0,6; fade (j1 f j3 76)2"},
    {"sya1",   {0, -29},   1,    0,    0,    "move j6 0,2 j1 0,-2 j1 0,0; fade (j2 f j1 127 j1 0)2"},
    {"sya2",   {0, -31},   1,    0,    full,
        "move j1 0,1.9 j3 0,2.1 j1 0,0.9 j3 0,-4.9; fade (j1 127 j1 0 j2 f)2"},
    {"arm1",   {-23, -16}, 1,    0,    full,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2; turn t2 -5 t2 3 t2 4 t1 -2 t1 0"},
    {"arm2",   {33, -11},  1,    -50,  full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2"},
    {"ear1",   {-13, 19},  1,    0,    full,
        "move t2 0,2 t2 -1,2 t2 1,0 t1 0,-1 t1 0,-3; turn t2 -8 t2 -4 t2 6 t1 3 t1 3"},
    {"ear2",   {13, 19},   1,    0,    full,
        "move t2 0,2 t2 0,3 t2 0,-1 t1 0,-1 t1 0,-3; turn t2 8 t2 4 t2 -6 t1 -3 t1 -3"},
    {"body1",  {0, 50},    1,    0,    full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2"},
    {"fra",    {50, 15},   keep, keep, keep, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2"},
}};

// Lasts 15 counts, one full round of eight and seven counts of the next. Meanwhile arm2 swings on
// its own timing: from -50 it turns by -40 to -90 at count 4 and is back at -50 at count 10. The
// last entry of arm1 waits 15 counts and then makes the call, as long as the move and turn tracks
// beside it. If the shot gets longer or shorter, that delay has to change too, or endShot comes at
// the wrong moment.
const State shot{.show = {"body"}, .hide = {"fra"}, .rows = {
    {"shadow", {0, -50},   1, 0,   full},
    {"foot1",  {1, -25},   1, 0,   full,
        "move j1 0,-2 j1 0,7 j1 0,5 j1 0,-7 j1 0,-3 j1 0,6 j1 0,3 j1 0,-9 j1 0,-2 j1 0,7 j1 0,5 j1 0,-7 "
        "j1 0,-3 j1 0,6 j1 0,3;"
        "fade j2 76 j1 f (j3 76 j1 f)3"},
    {"foot2",  {0, -20},   1, 0,   76,
        "move j1 0,5 j1 0,-10 j2 0,9 j1 0,4 j1 0,-12 j1 0,-2 j1 0,6 j1 0,5 j1 0,-10 j2 0,9 j1 0,4 j1 0,-12 "
        "j1 0,-2;"
        "fade j1 f (j3 76 j1 f)3 d2"},
    {"sya1",   {0, -29},   1, 0,   0,
        "move j6 0,2 j1 0,-2 j7 0,2 j1 0,-2; fade j2 f j1 127 (j1 0 j2 f j1 127)3"},
    {"sya2",   {0, -31},   1, 0,   full,
        "move j1 0,1.9 j3 0,2.1 j1 0,0.9 j3 0,-4.9 j1 0,1.9 j3 0,2.1 j1 0,0.9 d1;"
        "fade j1 127 j1 0 (j2 f j1 127 j1 0)3"},
    {"arm1",   {-23, -16}, 1, 0,   full,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2 t2 0,2 t2 0,2 t2 0,-1 t1 0,-1;"
        "turn t2 -5 t2 3 t2 4 t1 -2 t1 0 t2 -5 t2 3 t2 4 t1 -2; then d15 call"},
    {"arm2",   {33, -11},  1, -50, full,
        "move t1 0,2 t3 0,2 t6 0,-2 t2 0,2 t2 0,-1 t1 0,-1; turn t1 0 t3 -40 t6 40 t2 0 t2 0 t1 0"},
    {"ear1",   {-13, 19},  1, 0,   full,
        "move t2 0,2 t2 -1,2 t2 1,0 t1 0,-1 t1 0,-3 t2 0,2 t2 -1,2 t2 1,0 t1 0,-1;"
        "turn t2 -8 t2 -4 t2 6 t1 3 t1 3 t2 -8 t2 -4 t2 6 t1 3"},
    {"ear2",   {13, 19},   1, 0,   full,
        "move t2 0,2 t2 0,3 t2 0,-1 t1 0,-1 t1 0,-3 t2 0,2 t2 0,3 t2 0,-1 t1 0,-1;"
        "turn t2 8 t2 4 t2 -6 t1 -3 t1 -3 t2 8 t2 4 t2 -6 t1 -3"},
    {"body1",  {0, 50},    1, 0,   full,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2 t2 0,2 t2 0,2 t2 0,-1 t1 0,-1"},
}};
// clang-format on

}

void FireBuddyValentineAnimation::initAnimation() {
    initDamageParts(FIRE, 5, VALENTINE);
    // Has to come before the first play, since the state rows refer to parts by the names built
    // here.
    parts.build(rig);
}

void FireBuddyValentineAnimation::setRunAnimation() { parts.play(run); }
void FireBuddyValentineAnimation::setShotAnimation() {
    // The callback belongs to the call entry in the arm1 row of shot; without that entry the table
    // has no point at which to run endShot. The shot hides fra, and it is the next play of run
    // that shows it again.
    parts.play(shot, {this, &FireBuddyValentineAnimation::endShot});
}

}
