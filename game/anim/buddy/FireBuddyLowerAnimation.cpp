/*
 * Draws the fire buddies of the lower ranks from one rig whose picture names and optional parts
 * depend on rank and type, and lends a longer throw to derived classes. initAnimation works out
 * the names and the set of parts, then builds the rig. The run table loops and shows fra; both
 * throws hide it, play once and end in a call that leads to endShot. Parts are matched by name, so
 * a derived class with its own rig can still use the long throw if it keeps these names.
 */
#include "game/anim/buddy/FireBuddyLowerAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
constexpr unsigned tails = 1, coat = 2;

const Part rig[] = {
    {"shadow", "p_shadow.png",                      "figure", -10, {0.5, 0.5},      {.at = {0, -50}}},
    {"fra",    "bld{costume}_fra0{rank}.png",       "body",    10, {0.5, 0.5}},
    {"foot1",  "bd{rankDigit}3{costume}_foot1.png", "body",     0, {1.048, 1}},
    {"foot2",  "bd{rankDigit}3{costume}_foot2.png", "body",     0, {0, 1}},
    {"sya1",   "bd01_sya1.png",                     "body",     0, {1, 1}},
    {"sya2",   "bd01_sya2.png",                     "body",     0, {0, 1}},
    {"arm1",   "bd{rankDigit}3{costume}_arm1.png",  "body",     0, {0.75, 0.769}},
    {"arm2",   "bd{rankDigit}3{costume}_arm2.png",  "body",     0, {0.1875, 0.769}},
    {"body1",  "bd{rankDigit}3{costume}_body1.png", "body",     0, {0.5, 1}},
    {"ear1",   "bd{rankDigit}3{costume}_ear1.png",  "body",     0, {0.72, 0.16}},
    {"ear2",   "bd{rankDigit}3{costume}_ear2.png",  "body",     0, {0.28, 0.16}},
    {"tail1",  "bd03_tail1.png",                    "body",     0, {0.5, 0.983},    {.only = tails}},
    {"tail2",  "bd03_tail2.png",                    "body",     0, {0.51, 0.983},   {.only = tails}},
    {"tail3",  "bd03_tail3.png",                    "body",     0, {0.5, 0.983},    {.only = tails}},
    {"tail4",  "bd03_tail4.png",                    "body",     0, {0.495, 0.983},  {.only = tails}},
    {"coat1",  "bd{rankDigit}3{costume}_coat1.png", "body",     0, {0.5, 1},        {.only = coat}},
};

// Runs 15 frames, two 8-frame cycles without the last frame, and calls back from the arm1 row
// after d15. arm2 does the throwing: it starts at -45, draws back to -80 by frame 3, holds until
// frame 5, swings by 84 to 4 by frame 10 and settles at 0. There are no rows for foot2 and body1,
// so whoever plays this has to move them separately, as FireBuddyBeachAnimation does.
const State longThrow{.show = {"body"}, .hide = {"fra"}, .rows = {
    {"shadow", {0, -50},   1, 0,   full},
    {"foot1",  {1, -19},   1, 0,   full,
        "move j1 1,-3 j1 0,7 j1 -1,5 j1 0,-8 j1 1,-3 j1 0,6 j1 -1,5 j1 0,-9 j1 1,-3 j1 0,7 j1 -1,5 j1 0,-8 "
        "j1 1,-3 j1 0,6;"
        "fade j2 101 j1 f (j3 101 j1 f)3"},
    {"sya1",   {0, -25},   1, 0,   0,
        "move j3 0,1 (j3 0,-1 j1 0,1)3; fade j2 f j1 127 (j1 0 j2 f j1 127)3"},
    {"sya2",   {0, -25},   1, 0,   full,
        "move j1 0,0.9 (j3 0,-0.9 j1 0,0.9)3 d1; fade j1 127 j1 0 (j2 f j1 127 j1 0)3"},
    {"arm1",   {-16, -6},  1, 0,   full,
        "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2 t2 0,2 t2 0,2 t2 0,-1 t1 0,-1;"
        "turn t2 -4 t2 4 t2 3 t1 -3 d1 t2 -4 t2 4 t2 3 t1 -3; then d15 call"},
    {"arm2",   {10, -5},   1, -45, full,
        "move t1 0,2 t2 -2,-4 t2 -1,0 t5 9,4 t2 -1,2 t2 -1,-1 t1 0,-1;"
        "turn t1 0 t2 -35 t2 0 t5 84 t2 -4 t2 -3 t1 3"},
    {"ear1",   {-11, 21},  1, 0,   full,
        "move t2 0,1 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-1 t2 0,1 t2 0,2 t2 0,-1 j1 0,-1;"
        "turn t2 -8 t2 -4 t2 6 j1 3 j1 3 t2 -8 t2 -4 t2 6 j1 3"},
    {"ear2",   {12, 21},   1, 0,   full,
        "move t2 0,1 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-1 t2 0,1 t2 0,2 t2 0,-1 j1 0,-1;"
        "turn t2 8 t2 4 t2 -6 j1 -3 j1 -3 t2 8 t2 4 t2 -6 j1 -3"},
    {"tail1",  {0, -32.5}, 1, 0,   full, "fade j2 0 j6 f j2 0"},
    {"tail2",  {0, -30.5}, 1, 0,   0,    "fade j2 f j2 0 j6 f j2 0"},
    {"tail3",  {0, -28.5}, 1, 0,   0,    "fade j4 f j2 0 j6 f j2 0"},
    {"tail4",  {0, -29.5}, 1, 0,   0,    "move j7 0,-1.5 j7 0,1.5 j1 0,-1.5; fade j6 f j2 0 j6 f d1"},
}};

// Closes after 8 frames, with moves and turns that add up to zero, so the loop restarts in the
// pose it ended in. The tails show for 2 frames apiece, in order. Rows for tails and coat1 are
// listed for every buddy, including those whose looks leave these parts out.
const State run{.loop = true, .show = {"body", "fra"}, .rows = {
    {"fra",   {50, 15},   keep, keep, keep, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2"},
    {"foot1", {1, -19},   1,    0,    full, "move (j1 1,-2 j1 0,7 j1 0,9 j1 -1,-14)2;"
                                            "fade j2 76 j1 f j3 76 j1 f d1"},
    {"foot2", {-1, -14},  1,    0,    76,   "move (j1 0,9 j1 0,-14 j1 0,-2 j1 0,7)2; fade (j1 f j3 76)2"},
    {"sya1",  {0, -25},   1,    0,    0,    "move j3 0,1 j3 0,-1 j1 0,1 j1 0,-1; fade (j2 f j1 127 j1 0)2"},
    {"sya2",  {0, -25},   1,    0,    full, "move (j1 0,1 j3 0,-1)2; fade (j1 127 j1 0 j2 f)2"},
    {"arm1",  {-16, -6},  1,    0,    full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2;"
                                            "turn t2 -4 t2 4 t2 3 t1 -3 d1"},
    {"arm2",  {10, -5},   1,    -45,  full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2"},
    {"body1", {0, 26},    1,    0,    full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2"},
    {"ear1",  {-14, 16},  1,    0,    full, "move t2 0,1 t2 -1,1 t2 1,0 j1 0,-1 j1 0,-1;"
                                            "turn t2 -8 t2 -4 t2 6 j1 3 j1 3"},
    {"ear2",  {14, 16},   1,    0,    full, "move t2 0,1 t2 1,1 t2 -1,0 j1 0,-1 j1 0,-1;"
                                            "turn t2 8 t2 4 t2 -6 j1 -3 j1 -3"},
    {"tail1", {0, -32.5}, 1,    0,    full, "fade j2 0 j6 f"},
    {"tail2", {0, -30.5}, 1,    0,    0,    "fade j2 f j2 0 d4"},
    {"tail3", {0, -28.5}, 1,    0,    0,    "fade j4 f j2 0 d2"},
    {"tail4", {0, -29.5}, 1,    0,    0,    "move j7 0,-1.5 j1 0,1.5; fade j6 f j2 0"},
    {"coat1", {0, -8},    1,    0,    full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2;"
                                            "turn t2 2 t2 -2 t2 -2 t1 2 t1 0"},
}};

// One run cycle without its last frame, 7 frames in all, so the body ends 2 above its start and
// the call waits for d7. arm2 begins at -80 instead of the run's -45 and reaches -100 by frame 2,
// then holds that angle to the end.
const State shot{.show = {"body"}, .hide = {"fra"}, .rows = {
    {"foot1", {1, -19},   1, 0,   full, "move j1 1,-2 j1 0,7 j1 0,9 j1 -1,-14 j1 1,-2 j1 0,7 j1 0,9;"
                                        "fade j2 76 j1 f j3 76 j1 f"},
    {"foot2", {-1, -14},  1, 0,   76,   "move j1 0,9 j1 0,-14 j1 0,-2 j1 0,7 j1 0,9 j1 0,-14 j1 0,-2;"
                                        "fade j1 f j3 76 j1 f d2"},
    {"sya1",  {0, -25},   1, 0,   0,    "move j3 0,1 j3 0,-1 j1 0,1; fade j2 f j1 127 j1 0 j2 f j1 127"},
    {"sya2",  {0, -25},   1, 0,   full, "move j1 0,1 j3 0,-1 j1 0,1 d1; fade j1 127 j1 0 j2 f j1 127 j1 0"},
    {"arm1",  {-16, -6},  1, 15,  full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1; turn t2 -15 d5; then d7 call"},
    {"arm2",  {9, -7},    1, -80, full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1; turn t2 -20 t2 0 t2 0 t1 0"},
    {"body1", {0, 26},    1, 0,   full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1"},
    {"ear1",  {-14, 16},  1, 0,   full, "move t2 0,1 t2 -1,1 t2 1,0 d1; turn t2 -8 t2 -4 t2 6 j1 3"},
    {"ear2",  {14, 16},   1, 0,   full, "move t2 0,1 t2 0,2 t2 0,-1 d1; turn t2 8 t2 4 t2 -6 j1 -3"},
    {"tail1", {0, -32.5}, 1, 0,   full, "fade j2 0"},
    {"tail2", {0, -30.5}, 1, 0,   0,    "fade j2 f j2 0"},
    {"tail3", {0, -28.5}, 1, 0,   0,    "fade j4 f j2 0"},
    {"tail4", {0, -29.5}, 1, 0,   0,    "move j7 0,-1.5; fade j6 f d1"},
    {"coat1", {0, -8},    1, 0,   full, "move t2 0,2 t2 0,2 t2 0,-1 t1 0,-1; turn t2 2 t2 -2 t2 -2 t1 2"},
}};
// clang-format on

}

void FireBuddyLowerAnimation::initAnimation(int rank, int type) {
    // SWEETS is drawn with the rank 3 pictures and damage parts whatever the rank, but fra keeps
    // the real one. At rank 1 the body pictures therefore start with bd23, while the name of fra
    // ends in 01.
    const int drawnRank = type == SWEETS ? 3 : rank;
    // Metal types count as plain here, so they get the tails and the coat, although their costume
    // suffix still comes from the type.
    const bool plain = type == PLAIN || isMetalType(type);
    // The looks are bits: plain rank 1 gives 1, tails alone; plain ranks 2 to 4 give 3, tails and
    // coat; a costume gives 0 and has neither.
    unsigned looks = plain ? tails : 0;
    if (plain && rank >= 2 && rank <= 4) looks |= coat;
    initDamageParts(FIRE, drawnRank, type);
    parts.build(rig,
                {{"rankDigit", std::to_string(drawnRank - 1)},
                 {"rank", std::to_string(rank)},
                 {"costume", costumeSuffix(type)}},
                looks);
}

void FireBuddyLowerAnimation::setRunAnimation() { parts.play(run); }
void FireBuddyLowerAnimation::setShotAnimation() {
    parts.play(shot, {this, &FireBuddyLowerAnimation::endShot});
}

// Needs a rig with the part names of this class. It passes endShot along itself, so a caller that
// plays a second table beside it should not pass the callback again, or the shot could end twice.
void FireBuddyLowerAnimation::playLongThrow() {
    parts.play(longThrow, {this, &FireBuddyLowerAnimation::endShot});
}

}
