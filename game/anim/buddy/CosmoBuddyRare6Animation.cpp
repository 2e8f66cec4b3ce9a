/*
 * Builds a cosmo buddy from separate sprites hung on a figure and a body, and moves them with two
 * keyframe tables. Both tables address the parts by the names the rig gives them, so a renamed
 * part has to be renamed in the tables as well. The run table loops, with moves and turns that are
 * added to the starting pose and come back to within a hundredth of it. The shot table plays once
 * and ends in a call, through which control passes to endShot.
 */
#include "game/anim/buddy/CosmoBuddyRare6Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow",  "p_shadow.png",     "figure", -1, {0.5, 0.5}},
    {"boost1",  "bd56_boost1.png",  "body",    0, {0.357, 1}},
    {"bigarm1", "bd56_bigarm1.png", "body",    0, {0.79, 0.348}},
    {"bigarm2", "bd56_bigarm2.png", "body",    0, {0.2419, 0.34}},
    {"arm1",    "bd56_arm1.png",    "body",    0, {1.5, 0.385}},
    {"arm2",    "bd56_arm2.png",    "body",    0, {0, 0.385}},
    {"hed1",    "bd56_hed1.png",    "body",    0, {0.5, 0.5}},
    {"ear1",    "bd56_ear1.png",    "body",    0, {0.729, 0.1875}},
    {"ear2",    "bd56_ear2.png",    "body",    0, {0.0847, 0.1875}},
    {"body1",   "bd56_body1.png",   "body",    0, {0.438, 1}},
    {"tail1",   "bd56_tail1.png",   "body",    0, {0.5, 0.5}},
    {"tail2",   "bd56_tail2.png",   "body",    0, {0.5, 0.5}},
    {"tail3",   "bd56_tail3.png",   "body",    0, {0.5, 0.5}},
    {"tail4",   "bd56_tail4.png",   "body",    0, {0.5, 0.5}},
};

// A row gives a part's starting place, scale, turn and opacity, then its tracks, which last 18
// frames apiece so that they loop together. t slides over that many frames, j waits that long and
// then jumps, d just waits, and a bracketed group repeats. The tails take turns: tail1 shows for
// frames 0 to 2, tail2 until 4, tail3 until 6, tail4 until 8, and later rounds go faster. Changing
// one tail's fade alone leaves a gap or shows two tails at once.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"shadow",  {0, -40},      1,     0,   full},
    {"boost1",  {-4.6, -28.7}, 0.999, -1,  153,
        "move j1 -1,0 j17 1,0; scale (j1 1.099 j1 1.299 j1 0.999)6; fade (j1 229 j1 204 j1 153)6"},
    {"bigarm1", {-29.9, -4.7}, 0.998, 30,  full,
        "move t5 -0.1606,0.1657 t5 0.1804,10.19 t3 -0.1035,-0.0722 t4 0.0797,-10.08 t1 0.0041,-0.2058;"
        "turn t5 10 t5 -10 t3 -5 t4 5 d1"},
    {"bigarm2", {30.1, -4.5},  1,     -30, full,
        "move t5 -0.0428,0.02869 t5 -0.02731,9.88 t3 0.0554,0.543 t4 0.02138,-10.48 t1 -0.0067,0.025;"
        "turn t5 -10 t5 10 t3 10 t4 -10 d1"},
    {"arm1",    {-4.5, 4.5},   1,     -15, full,
        "move d5 t5 -0.5,1.95 d3 t4 0.5,-1.95 d1; turn d5 t5 16 d3 t4 -16 d1"},
    {"arm2",    {16.7, 2.3},   1,     15,  full,
        "move d5 t5 0.35,1.15 d3 t4 -0.55,-1.9 t1 0.2,0.75; turn d5 t5 -16 d3 t4 16 d1"},
    {"hed1",    {0, 20},       1,     0,   full, "move d5 t5 0,1.5 t3 0,1 t4 0,-2.5 d1"},
    {"ear1",    {-23, 23},     1,     0,   full,
        "move t5 0,1 t5 0,2 d3 t4 0,-2 t1 0,-1; turn d5 t5 -4 t3 -4 t4 7 t1 1"},
    {"ear2",    {13, 23},      1,     0,   full,
        "move t5 0,1 t5 0,2 d3 t4 0,-2 t1 0,-1; turn d5 t5 4 t3 4 t4 -7 t1 -1"},
    {"body1",   {-4.5, 50},    1,     0,   full, "move d5 t5 0,2 d3 t4 0,-2 d1"},
    {"tail1",   {0, -40},      1,     0,   full,
        "move j8 0,1.5 j10 0,-1.5; fade j2 0 j6 f j2 0 j4 f j1 0 j3 f"},
    {"tail2",   {0, -40},      1,     0,   0,
        "move j10 0,2 j5 0,-1 j3 0,-1; fade j2 f j2 0 j6 f j2 0 j3 f j1 0 d2"},
    {"tail3",   {0, -40},      1,     0,   0,
        "move j12 0,2 j4 0,-1.5 j2 0,-0.5; fade j4 f j2 0 j6 f j1 0 j3 f j1 0 d1"},
    {"tail4",   {0, -39.5},    1,     0,   0,
        "move j7 0,0.5 j6 0,1 j4 0,-2 j1 0,0.5; fade j6 f j2 0 j5 f j1 0 j3 f j1 0"},
}};

// Takes 17 frames, one less than the run loop. The big arms swing out and back within that time:
// bigarm1 turns -0.5 + 44.5 - 88 - 6 + 49.5 = -0.5, its starting angle. The call sits in the arm2
// row alone, so the end is reported once, and its d17 has to change along with the length of the
// tracks.
const State shot{.show = {"body"}, .rows = {
    {"shadow",  {0, -40},      1,     0,    full},
    {"boost1",  {-4.6, -28.7}, 0.999, -1,   153,
        "move j1 -1,0;"
        "scale (j1 1.099 j1 1.299 j1 0.999)5 j1 1.099 j1 1.299;"
        "fade (j1 229 j1 204 j1 153)5 j1 229 j1 204"},
    {"bigarm1", {-29.8, -4.7}, 1,     -0.5, full,
        "move t5 -0.2318,0.32 t4 0.1007,10.01 t4 0.0921,-0.1595 t4 0.0389,-10.17;"
        "turn t5 44.5 t4 -88 t4 -6 t4 49.5"},
    {"bigarm2", {30, -4.7},    1,     -1,   full,
        "move t5 -0.1384,0.2016 t4 0.1617,9.92 t4 -0.1134,0.429 t4 0.091,-10.6;"
        "turn t5 -43 t4 88 t4 6 t4 -51"},
    {"arm1",    {-4.5, 4.5},   1,     -15,  full,
        "move d5 t5 -0.5,1.95 d3 t4 0.5,-1.95; turn d5 t5 16 d3 t4 -16"},
    {"arm2",    {16.7, 2.3},   1,     15,   full,
        "move d5 t5 0.35,1.15 d3 t4 -0.55,-1.9; turn d5 t5 -16 d3 t4 16; then d17 call"},
    {"hed1",    {0, 20},       1,     0,    full, "move d5 t5 0,1.5 t3 0,1 t4 0,-2.5"},
    {"ear1",    {-23, 23},     1,     0,    full, "move t5 0,1 t5 0,2 d3 t4 0,-2; turn d5 t5 -4 t3 -4 t4 7"},
    {"ear2",    {13, 23},      1,     0,    full, "move t5 0,1 t5 0,2 d3 t4 0,-2; turn d5 t5 4 t3 4 t4 -7"},
    {"body1",   {-4.5, 50},    1,     0,    full, "move d5 t5 0,2 d3 t4 0,-2"},
    {"tail1",   {0, -40},      1,     0,    full, "move j8 0,1.5; fade j2 0 j6 f j2 0 j4 f j1 0"},
    {"tail2",   {0, -40},      1,     0,    0,    "move j10 0,2 j5 0,-1; fade j2 f j2 0 j6 f j2 0 j3 f j1 0"},
    {"tail3",   {0, -40},      1,     0,    0,
        "move j12 0,2 j4 0,-1.5; fade j4 f j2 0 j6 f j1 0 j3 f j1 0"},
    {"tail4",   {0, -39.5},    1,     0,    0,
        "move j7 0,0.5 j6 0,1 j4 0,-2; fade j6 f j2 0 j5 f j1 0 j3 f"},
}};
// clang-format on

}

void CosmoBuddyRare6Animation::initAnimation() {
    initDamageParts(COSMO, 6, PLAIN);
    parts.build(rig);
}

void CosmoBuddyRare6Animation::setRunAnimation() { parts.play(run); }
void CosmoBuddyRare6Animation::setShotAnimation() {
    // Gives the call in the arm2 row its target, so endShot runs at frame 17.
    parts.play(shot, {this, &CosmoBuddyRare6Animation::endShot});
}

}
