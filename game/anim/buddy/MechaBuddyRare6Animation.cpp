/*
 * Animates the mecha buddy by playing keyframe tables over a rig of 22 named parts. Each rig row
 * gives a part its image, parent, depth and anchor, and the tables then give it a starting pose
 * and tracks of counted steps. initAnimation has to build the rig before either hook can play on
 * it. Running uses one looping table, while a shot combines a common table with one of two side
 * tables, and isLeftShot in the base class links one shot to the next.
 */
#include "game/anim/buddy/MechaBuddyRare6Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow",      "p_shadow.png",     "figure", -5, {0.5, 0.5}},
    {"foot1",       "bd55_foot1.png",   "body",   0, {1.05, 1}},
    {"foot2",       "bd55_foot2.png",   "body",   0, {0, 1}},
    {"boost1Left",  "bd55_boost1.png",  "body",   0, {0.5, 1}},
    {"boost1Right", "bd55_boost1.png",  "body",   0, {0.5, 1}},
    {"boost2Left",  "bd55_boost2.png",  "body",   0, {0.5, 0.5}},
    {"boost2Right", "bd55_boost2.png",  "body",   0, {0.5, 0.5}},
    {"flash1",      "bd55_boost2.png",  "body",   0, {0.5, 0.5}},
    {"flash2",      "bd55_boost2.png",  "body",   0, {0.5, 0.5}},
    {"arm1",        "bd55_arm1.png",    "body",   0, {1, 0.6}},
    {"arm2",        "bd55_arm2.png",    "body",   0, {0, 0.6}},
    {"fist1",       "bd55_fist1.png",   "body",   0, {0.5, 0.0833}},
    {"fist2",       "bd55_fist2.png",   "body",   0, {0.5, 0.0833}},
    {"bigarm1",     "bd55_bigarm1.png", "body",   0, {0.84, 0.438}},
    {"bigarm2",     "bd55_bigarm2.png", "body",   0, {0.16, 0.438}},
    {"body1",       "bd55_body1.png",   "body",   0, {0.5, 1}},
    {"ear1",        "bd55_ear1.png",    "body",   0, {0.896, 0.25}},
    {"ear2",        "bd55_ear2.png",    "body",   0, {0.1042, 0.25}},
    {"tail1",       "bd55_tail1.png",   "body",   0, {0.5, 0.5}},
    {"tail2",       "bd55_tail2.png",   "body",   0, {0.5, 0.5}},
    {"tail3",       "bd55_tail3.png",   "body",   0, {0.5, 0.5}},
    {"tail4",       "bd55_tail4.png",   "body",   0, {0.5, 0.5}},
};

// The counts of each track add up to 18, as 5 + 5 + 3 + 4 + 1 do for foot1, so all parts come
// round together; fillers such as t1 0,0 and d1 keep that sum. Moves and turns are offsets and
// have to cancel out, or a part would drift with every round: fist1 goes 1 + 1.75 + 0.25 - 3 = 0
// in y. Scales and fades are plain values instead, so boost1Left ends on the 0.999 and 153 it
// started from.
const State run{.loop = true, .show = {"body"}, .hide = {"flash1", "flash2"}, .rows = {
    {"shadow",      {0, -50},     1,     0,   full},
    {"foot1",       {1, -20},     1,     0,   full, "move d5 t5 0,1 d3 t4 0,-1 t1 0,0"},
    {"foot2",       {0, -20},     1,     0,   full, "move d5 t5 0,1 d3 t4 0,-1 t1 0,0"},
    {"boost1Left",  {-16, -46.5}, 0.999, 16,  153,  "scale (j1 1.099 j1 1.299 j1 0.999)6;"
                                                    "fade (j1 229 j1 204 j1 153)6"},
    {"boost1Right", {16, -46.5},  0.999, -16, 153,  "scale (j1 1.099 j1 1.299 j1 0.999)6;"
                                                    "fade (j1 229 j1 204 j1 153)6"},
    {"boost2Left",  {-17, -49},   0.599, 16,  76,   "move (t3 -4,-13 t3 -2,-8 j3 6,21)2;"
                                                    "scale (t3 0.973 t3 1.199 j3 0.599)2;"
                                                    "fade (t3 f t3 0 j3 76)2"},
    {"boost2Right", {17, -49},    0.599, -16, 76,   "move (t3 4,-13 t3 2,-8 j3 -6,21)2;"
                                                    "scale (t3 0.973 t3 1.199 j3 0.599)2;"
                                                    "turn (t3 0.2 t3 0 j3 -0.2)2;"
                                                    "fade (t3 f t3 0 j3 76)2"},
    {"flash1",      {-19, 69},    1,     0,   0},
    {"flash2",      {-19, 79},    2,     0,   0},
    {"arm1",        {-10, -6},    1,     0,   full, "move d5 t5 0,2 d3 t4 0,-2 t1 0,0;"
                                                    "turn d5 t5 16 t3 0 t4 -16 d1"},
    {"arm2",        {9, -6},      1,     0,   full, "move d5 t5 0,2 d3 t4 0,-2 t1 0,0;"
                                                    "turn d5 t5 -16 d3 t4 16 d1"},
    {"fist1",       {-50, -5},    1,     -20, full, "move t5 0,1 t5 -1.5,1.75 t3 0,0.25 t4 1.5,-3 t1 0,0;"
                                                    "turn d5 t5 -10 t3 -2 t4 12 d1"},
    {"fist2",       {50, -5},     1,     20,  full, "move t5 0,1 t5 1.5,1.75 t3 0,0.25 t4 -1.5,-3 t1 0,0;"
                                                    "turn t5 0 t5 10 t3 2 t4 -12 t1 0"},
    {"bigarm1",     {-30, -13},   1,     -20, full, "move t5 0,1 t5 -1,5 t3 0,1 t4 1,-7 t1 0,0;"
                                                    "turn d5 t5 -10 t3 -2 t4 12 d1"},
    {"bigarm2",     {30, -13},    1,     20,  full, "move t5 0,1 t5 1,5 t3 0,1 t4 -1,-7 t1 0,0;"
                                                    "turn d5 t5 10 t3 2 t4 -12 t1 0"},
    {"body1",       {0, 50},      1,     0,   full, "move d5 t5 0,2 d3 t4 0,-2 t1 0,0"},
    {"ear1",        {-13, 21},    1,     0,   full, "move d5 t5 0,2 d3 t4 0,-2 t1 0,0;"
                                                    "turn d5 t5 -4 t3 -4 t4 7 t1 1"},
    {"ear2",        {13, 21},     1,     0,   full, "move d5 t5 0,2 d3 t4 0,-2 t1 0,0;"
                                                    "turn d5 t5 4 t3 4 t4 -7 t1 -1"},
    {"tail1",       {0, -35},     1,     0,   full, "move j8 0,1.5 j10 0,-1.5;"
                                                    "fade j2 0 j6 f j2 0 j4 f j1 0 j3 f"},
    {"tail2",       {0, -35},     1,     0,   0,    "move j10 0,2 j5 0,-1 j3 0,-1;"
                                                    "fade j2 f j2 0 j6 f j2 0 j3 f j1 0 d2"},
    {"tail3",       {0, -35},     1,     0,   0,    "move j12 0,2 j4 0,-1.5 j2 0,-0.5;"
                                                    "fade j4 f j2 0 j6 f j1 0 j3 f j1 0 d1"},
    {"tail4",       {0, -34.5},   1,     0,   0,    "move j7 0,0.5 j6 0,1 j4 0,-2 j1 0,0.5;"
                                                    "fade j6 f j2 0 j5 f j1 0 j3 f j1 0"},
}};

// Holds the 14 parts that move alike in both punches; the other eight come from left or right, and
// no part may be in both or it would get two sets of tracks. Without a loop the moves need not
// cancel, so body1 ends 4 lower. The flashes are shown again here because run hides them. The tail
// pictures take turns for one count each: tail2 lights at 1 as tail1 goes dark, tail3 follows at
// 2, tail4 at 3, and tail1 returns at 4.
const State shot{.show = {"body", "flash1", "flash2"}, .rows = {
    {"shadow",      {0, -50},     1,     0,   full},
    {"foot1",       {1, -20},     1,     0,   full, "move t7 0,-3"},
    {"foot2",       {0, -20},     1,     0,   full, "move t7 0,-3"},
    {"boost1Left",  {-16, -46.5}, 0.999, 16,  153,  "scale (j1 1.099 j1 1.299 j1 0.999)5 j1 1.099 j1 1.299;"
                                                    "fade (j1 229 j1 204 j1 153)5 j1 229 j1 204"},
    {"boost1Right", {16, -46.5},  0.999, -16, 153,  "scale (j1 1.099 j1 1.299 j1 0.999)5 j1 1.099 j1 1.299;"
                                                    "fade (j1 229 j1 204 j1 153)5 j1 229 j1 204"},
    {"boost2Left",  {-17, -49},   0.599, 16,  76,   "move t3 -4,-13 t3 -2,-8 j3 6,21 t3 -4,-13 t3 -2,-8;"
                                                    "scale t3 0.973 t3 1.199 j3 0.599 t3 0.973 t3 1.199;"
                                                    "fade t3 f t3 0 j3 76 t3 f t3 0"},
    {"boost2Right", {17, -49},    0.599, -16, 76,   "move t3 4,-13 t3 2,-8 j3 -6,21 t3 4,-13 t3 2,-8;"
                                                    "scale t3 0.973 t3 1.199 j3 0.599 t3 0.973 t3 1.199;"
                                                    "turn t3 0.2 t3 0 j3 -0.2 t3 0.2 t3 0;"
                                                    "fade t3 f t3 0 j3 76 t3 f t3 0"},
    {"body1",       {0, 50},      1,     0,   full, "move t7 0,-4"},
    {"ear1",        {-13, 21},    1,     0,   full, "move t7 0,-4; turn t7 10"},
    {"ear2",        {13, 21},     1,     0,   full, "move t7 0,-4; turn t7 -10"},
    {"tail1",       {0, -35},     1,     0,   full, "move j4 0,-2.5 j4 0,-1.5; fade (j1 0 j3 f)4 j1 0"},
    {"tail2",       {0, -35},     1,     0,   0,    "move j5 0,-2 j4 0,-1; fade j1 f (j1 0 j3 f)4"},
    {"tail3",       {0, -35},     1,     0,   0,    "move j6 0,-2 j4 0,-0.5; fade j2 f (j1 0 j3 f)3 j1 0"},
    {"tail4",       {0, -34.5},   1,     0,   0,    "move j7 0,-2 j4 0,0.5; fade (j3 f j1 0)4"},
}};

// fist1 moves by 2.5 + 23.5 = 26 and 26.5 + 17.5 = 44, from (-50, -5) to (-24, 39), while turns of
// 10.2 + 9.8 bring its angle from -20 to 0. It goes dark at count 3, just after the flashes light
// at 2. Only a row that starts it at full brings it back, as run and right do. The resting arm
// sinks by 3 along with the feet.
const State left{.rows = {
    {"flash1",  {-19, 69}, 1, 0, 0, "move d2 t2 0,39 t3 0,42; scale d2 t2 3 t3 4.2; fade j2 f d2 t3 0"},
    {"flash2",  {-19, 79}, 2, 0, 0, "move d2 t2 0,9 t3 0,12; scale d2 t2 6 t3 8; fade j2 f d2 t3 0"},
    {"arm1",    {-10, -6},  1, 0,   full, "turn t1 60 t1 30"},
    {"arm2",    {9, -6},    1, 0,   full, "move t7 0,-3"},
    {"fist1",   {-50, -5},  1, -20, full, "move t1 2.5,26.5 t1 23.5,17.5; turn t1 10.2 t1 9.8; fade j3 0"},
    {"fist2",   {50, -5},   1, 20,  full, "move t7 0,-3"},
    {"bigarm1", {-30, -13}, 1, -20, full, "move t1 0.95,24 t1 21.05,13 t5 0,2; turn t1 10 t1 10"},
    {"bigarm2", {30, -13},  1, 20,  full, "move t7 0,-3"},
}};

// Names the same eight parts as left, so either table completes shot. fist2 flies from (50, -5) by
// -27 and 44 to (23, 39). The two flash parts serve both sides, which is why their starting x, 21
// here and -19 in left, has to stand in each table.
const State right{.rows = {
    {"flash1",  {21, 69},  1, 0, 0, "move d2 t2 0,39 t3 0,42; scale d2 t2 3 t3 4.2; fade j2 f d2 t3 0"},
    {"flash2",  {21, 79},  2, 0, 0, "move d2 t2 0,9 t3 0,12; scale d2 t2 6 t3 8; fade j2 f d2 t3 0"},
    {"arm1",    {-10, -6},  1, 0,   full, "move t7 0,-3"},
    {"arm2",    {9, -6},    1, 0,   full, "turn t1 -60 t1 -30"},
    {"fist1",   {-50, -5},  1, -20, full, "move t7 0,-3"},
    {"fist2",   {50, -5},   1, 20,  full, "move t1 -2,26 t1 -25,18; turn t1 -10 t1 -10; fade j3 0"},
    {"bigarm1", {-30, -13}, 1, -20, full, "move t7 0,-3"},
    {"bigarm2", {30, -13},  1, 20,  full, "move t1 -1,24 t1 -21,13 t5 0,2; turn t1 -10 t1 -10"},
}};
// clang-format on

}

void MechaBuddyRare6Animation::initAnimation() {
    initDamageParts(MECHA, 6, PLAIN);
    parts.build(rig);
    // Replaces the false that the base class gives this flag, so the first shot of this buddy
    // begins from the opposite value.
    isLeftShot = true;
}

// run has a row for every part of the rig, so a fist left dark by a punch is put back at full
// opacity.
void MechaBuddyRare6Animation::setRunAnimation() { parts.play(run); }

// No side is chosen at this point: all three tables go to the inherited punch on every shot.
void MechaBuddyRare6Animation::setShotAnimation() { punch(shot, left, right); }

}
