/*
 * Animates a buddy that punches with its left and right arm in turn. Running is one looping table
 * for the moving parts. A shot is put together from two tables: a common one for feet, boosters,
 * body, ears and tails, and one of two arm tables chosen by a flag that flips after each punch.
 * The tables for the left and right arm pose the same eight parts, so either can follow the other
 * without leftovers. The shadow is placed by the rig, since no state has a row for it.
 */
#include "game/anim/buddy/MechaBuddyAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow",      "p_shadow.png",     "figure", -5, {0.5, 0.5},      {.at = {0, -50}}},
    {"foot1",       "bd45_foot1.png",   "body",   0, {1.05, 1}},
    {"foot2",       "bd45_foot2.png",   "body",   0, {0, 1}},
    {"boost1Left",  "bd45_boost1.png",  "body",   0, {0.5, 1}},
    {"boost1Right", "bd45_boost1.png",  "body",   0, {0.5, 1}},
    {"boost2Left",  "bd45_boost2.png",  "body",   0, {0.5, 0.5}},
    {"boost2Right", "bd45_boost2.png",  "body",   0, {0.5, 0.5}},
    {"arm1",        "bd45_arm1.png",    "body",   0, {1.033, 0.6}},
    {"arm2",        "bd45_arm2.png",    "body",   0, {0.1333, 0.6}},
    {"fist1",       "bd45_fist1.png",   "body",   0, {0.5, 0.0833}},
    {"fist2",       "bd45_fist2.png",   "body",   0, {0.5, 0.0833}},
    {"bigarm1",     "bd45_bigarm1.png", "body",   0, {0.76, 0.457}},
    {"bigarm2",     "bd45_bigarm2.png", "body",   0, {0.24, 0.457}},
    {"body1",       "bd45_body1.png",   "body",   0, {0.5, 1}},
    {"ear1",        "bd45_ear1.png",    "body",   0, {0.896, 0.1087}},
    {"ear2",        "bd45_ear2.png",    "body",   0, {0.1042, 0.1087}},
    {"tail1",       "bd45_tail1.png",   "body",   0, {0.5, 0.5}},
    {"tail2",       "bd45_tail2.png",   "body",   0, {0.5, 0.5}},
    {"tail3",       "bd45_tail3.png",   "body",   0, {0.5, 0.5}},
    {"tail4",       "bd45_tail4.png",   "body",   0, {0.5, 0.5}},
    {"flash1",      "bd45_boost2.png",  "body",   0, {0.5, 0.5},       {.ignoreParentStatus = true}},
    {"flash2",      "bd45_boost2.png",  "body",   0, {0.5, 0.5},       {.ignoreParentStatus = true}},
};

// The loop is 18 counts long, and moves and turns sum to zero within it. The tail images go round
// three times, faster each time: the first round takes 8 counts with 2 for each image, the second
// 6 with 2, 2, 1 and 1, and the third 4 with 1 each, which makes 18. The rows of flash1 and flash2
// only set opacity to 0 and keep the rest, so a flash cut short by a return to run does not stay
// on screen. The fists get full opacity here because a punch hides one of them.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"foot1",       {1, -14},   1,     0,    full, "move t5 0,-1 t5 0,3 d3 t4 0,-1 t1 0,-1"},
    {"foot2",       {0, -14},   1,     0,    full, "move t5 0,-1 t5 0,3 d3 t4 0,-1 t1 0,-1"},
    {"boost1Left",  {-16, -39}, 0.999, 16,   153,  "scale (j1 1.099 j1 1.299 j1 0.999)6;"
                                                   "fade (j1 229 j1 204 j1 153)6"},
    {"boost1Right", {16, -39},  0.999, -16,  153,  "scale (j1 1.099 j1 1.299 j1 0.999)6;"
                                                   "fade (j1 229 j1 204 j1 153)6"},
    {"boost2Left",  {-18, -46}, 0.599, 16,   76,   "move (t3 -3.75,-12.55 t3 -2.25,-7.45 j3 6,20)2;"
                                                   "scale (t3 0.973 t3 1.199 j3 0.599)2;"
                                                   "fade (t3 f t3 0 j3 76)2"},
    {"boost2Right", {18, -46},  0.599, -16,  76,   "move (t3 3.75,-12.5 t3 2.25,-7.5 j3 -6,20)2;"
                                                   "scale (t3 0.973 t3 1.199 j3 0.599)2;"
                                                   "turn (t3 0.2 t3 0 j3 -0.2)2;"
                                                   "fade (t3 f t3 0 j3 76)2"},
    {"arm1",        {-10, 0},   1,     0,    full, "move d5 t5 0,2 d3 t4 0,-2 t1 0,0;"
                                                   "turn d5 t5 16 t3 0 t4 -16 d1"},
    {"arm2",        {15, 0},    1,     0,    full, "move d5 t5 0,2 d3 t4 0,-2 t1 0,0;"
                                                   "turn d5 t5 -16 d3 t4 16 d1"},
    {"fist1",       {-50, 5},   1,     -30,  full, "move d5 t5 -2,5 d3 t4 2,-5 t1 0,0;"
                                                   "turn t5 0.2 t5 -4.2 t3 0 t4 4 d1"},
    {"fist2",       {50, 5},    1,     30,   full, "move t5 0.05,0 t5 1.95,5 d3 t4 -2,-5 t1 0,0;"
                                                   "turn t5 -0.2 t5 4.2 t3 0 t4 -4 t1 0"},
    {"bigarm1",     {-30, -5},  1,     -30,  full, "move d5 t5 -2,6 t3 0,0.05 t4 2,-6.05 t1 0,0;"
                                                   "turn t5 -0.1 t5 -3.9 t3 0 t4 4 d1"},
    {"bigarm2",     {30, -5},   1,     30,   full, "move d5 t5 2,6 t3 -0.05,0 t4 -1.95,-6 t1 0,0;"
                                                   "turn t5 -0.2 t5 4.2 t3 0 t4 -4 t1 0"},
    {"body1",       {0, 38},    1,     0,    full, "move d5 t5 0,2 d3 t4 0,-2 t1 0,0"},
    {"ear1",        {-13, 26},  1,     0,    full, "move d5 t5 -1,2 t3 1,0 t4 0,-2 t1 0,0;"
                                                   "turn t5 -8 t5 -4 t3 6 t4 6 t1 0"},
    {"ear2",        {13, 26},   1,     0,    full, "move d5 t5 0,2 d3 t4 0,-2 t1 0,0;"
                                                   "turn t5 8 t5 4 t3 -6 t4 -6 t1 0"},
    {"tail1",       {0, -30},   1,     0,    full, "move j8 0,1.5 j10 0,-1.5;"
                                                   "fade j2 0 j6 f j2 0 j4 f j1 0 j3 f"},
    {"tail2",       {0, -30},   1,     0,    0,    "move j10 0,2 j5 0,-1 j3 0,-1;"
                                                   "fade j2 f j2 0 j6 f j2 0 j3 f j1 0 d2"},
    {"tail3",       {0, -30},   1,     0,    0,    "move j12 0,2 j4 0,-1.5 j2 0,-0.5;"
                                                   "fade j4 f j2 0 j6 f j1 0 j3 f j1 0 d1"},
    {"tail4",       {0, -29.5}, 1,     0,    0,    "move j7 0,0.5 j6 0,1 j4 0,-2 j1 0,0.5;"
                                                   "fade j6 f j2 0 j5 f j1 0 j3 f j1 0"},
    {"flash1",      keep,       keep,  keep, 0},
    {"flash2",      keep,       keep,  keep, 0},
}};

// Covers only the parts that move alike in both punches; arms, fists and flashes are left to the
// second table. The boosters flicker on to count 17, while the body has sunk by 6 at count 7 and
// stays there. The tail images take one count each and skip tail4 in the last round, tail1 at 15
// and tail2 at 16, so that tail4 appears at 17 and is the one that stays.
const State shot{.show = {"body"}, .rows = {
    {"foot1",       {1, -15},   1,     0,   full, "move t8 -0.1521,-3.009; turn t8 4"},
    {"foot2",       {0, -15},   1,     0,   full, "move t8 -2,4"},
    {"boost1Left",  {-16, -39}, 0.999, 16,  153,
        "scale (j1 1.099 j1 1.299 j1 0.999)5 j1 1.099 j1 1.299; fade (j1 229 j1 204 j1 153)5 j1 229 j1 204"},
    {"boost1Right", {16, -39},  0.999, -16, 153,
        "scale (j1 1.099 j1 1.299 j1 0.999)5 j1 1.099 j1 1.299; fade (j1 229 j1 204 j1 153)5 j1 229 j1 204"},
    {"boost2Left",  {-18, -46}, 0.599, 16,  76,
        "move t3 -3.75,-12.55 t3 -2.25,-7.45 j3 6,20 t3 -3.75,-12.55 t3 -2.25,-7.45;"
        "scale t3 0.973 t3 1.199 j3 0.599 t3 0.973 t3 1.199;"
        "fade t3 f t3 0 j3 76 t3 f t3 0"},
    {"boost2Right", {18, -46},  0.599, -16, 76,
        "move t3 3.75,-12.5 t3 2.25,-7.5 j3 -6,20 t3 3.75,-12.5 t3 2.25,-7.5;"
        "scale t3 0.973 t3 1.199 j3 0.599 t3 0.973 t3 1.199;"
        "turn t3 0.2 t3 0 j3 -0.2 t3 0.2 t3 0;"
        "fade t3 f t3 0 j3 76 t3 f t3 0"},
    {"body1",       {0, 38},    1,     0,   full, "move t7 0,-6"},
    {"ear1",        {-13, 26},  1,     0,   full, "move t7 0,-5; turn t7 20"},
    {"ear2",        {13, 26},   1,     0,   full, "move t7 0,-5; turn t7 -20"},
    {"tail1",       {0, -30},   1,     0,   full,
        "move j4 0,-4.9 j4 0,-1.1; fade (j1 0 j3 f)3 j1 0 j2 f j1 0"},
    {"tail2",       {0, -31.6}, 1,     0,   0,
        "move j5 0,-3.9 j4 0,-0.5; fade j1 f (j1 0 j3 f)3 j1 0 j2 f j1 0"},
    {"tail3",       {0, -32.9}, 1,     0,   0,    "move j6 0,-2.95 j4 0,-0.1; fade j2 f (j1 0 j3 f)3 j1 0"},
    {"tail4",       {0, -34.1}, 1,     0,   0,    "move j7 0,-1.95; fade (j3 f j1 0)3 j5 f"},
}};

// Hides fist1 and throws bigarm1 in its place: from {-30, -5} it moves by 22,38 in two counts and
// by 0,2 in five more, ending at {-8, 35} with its angle turned from -20 to 0. The flashes wait
// for those first two counts, so they appear just as the arm is out, hold for two counts and fade
// away by count 7. The other arm parts sink by 6 in seven counts, in step with body1 in the shot
// table.
const State left{.rows = {
    {"fist1",   keep,      keep, keep, 0},
    {"arm1",    {-10, 0},  1,    0,    full, "turn t2 90"},
    {"arm2",    {15, 0},   1,    0,    full, "move t7 0,-6"},
    {"fist2",   {47, 8},   1,    20,   full, "move t7 0,-6"},
    {"bigarm1", {-30, -5}, 1,    -20,  full, "move t2 22,38 t5 0,2; turn t2 20"},
    {"bigarm2", {30, -5},  1,    20,   full, "move t7 0,-6"},
    {"flash1",  {-19, 65}, 2,    0,    0,    "move d2 t2 0,29 t3 0,8;"
                                             "scale d2 t2 6 t3 6.4;"
                                             "fade j2 f d2 t3 0"},
    {"flash2",  {-19, 69}, 1,    0,    0,    "move d2 t2 0,49 t3 0,32;"
                                             "scale d2 t2 4 t3 4.2;"
                                             "fade j2 f d2 t3 0"},
}};

// Mirrors the left punch, with bigarm2 ending at {8, 35}. The flashes trade places: here flash2 is
// the large one, growing from 2 to 6.4, and flash1 the small one, growing from 1 to 4.2. The fist1
// row sets full opacity, which brings back the fist that a left punch has hidden; the fist2 row in
// the left table does the same the other way round.
const State right{.rows = {
    {"fist2",   keep,      keep, keep, 0},
    {"arm1",    {-10, 0},  1,    0,    full, "move t7 0,-7"},
    {"arm2",    {15, 0},   1,    0,    full, "turn t2 -90"},
    {"fist1",   {-47, 8},  1,    -20,  full, "move t7 0,-7"},
    {"bigarm1", {-30, -5}, 1,    -20,  full, "move t7 0,-7"},
    {"bigarm2", {30, -5},  1,    20,   full, "move t2 -22,38 t5 0,2; turn t2 -20"},
    {"flash1",  {21, 69},  1,    0,    0,    "move d2 t2 0,49 t3 0,32;"
                                             "scale d2 t2 4 t3 4.2;"
                                             "fade j2 f d2 t3 0"},
    {"flash2",  {21, 65},  2,    0,    0,    "move d2 t2 0,29 t3 0,8;"
                                             "scale d2 t2 6 t3 6.4;"
                                             "fade j2 f d2 t3 0"},
}};
// clang-format on

}

void MechaBuddyAnimation::initAnimation() {
    initDamageParts(MECHA, 5, PLAIN);
    // Needed before any play, because the states address the parts by the names built here.
    parts.build(rig);
}

// This state has a row for each rig part but the shadow, so it undoes whatever either punch left
// behind.
void MechaBuddyAnimation::setRunAnimation() { parts.play(run); }

void MechaBuddyAnimation::setShotAnimation() { punch(shot, left, right); }

// Takes its three states as parameters, so the same alternation can serve other tables. The arm
// tables should name the same parts as each other, or a part posed by one punch keeps that pose
// through the next.
void MechaBuddyAnimation::punch(const State& both, const State& left, const State& right) {
    parts.play(both);
    // The arm table names none of the parts in the common table, so this second play adds to the
    // pose and overrides no row of it. It shows nothing itself and relies on the first play to
    // show body.
    parts.play(isLeftShot ? left : right);
    // Flips on each punch and is not touched by setRunAnimation, so the arms keep alternating even
    // when the buddy runs between two shots.
    isLeftShot = !isLeftShot;
}

}
