/*
 * Assembles a companion from fourteen pictures and plays it as a running loop or a single shot.
 * Both tables have a row for every part, so a new state does not depend on the pose the last one
 * left behind. The loop goes on until the state changes, while the shot calls endShot, which the
 * base class hands on to the owner. The shadow hangs on "figure" and not on "body", so hiding
 * "body" does not hide it.
 */
#include "game/anim/buddy/CosmoBuddyRare5Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",    "figure", -1, {0.5, 0.5}},
    {"boost1", "bd56_boost1.png", "body",    0, {0.357, 1}},
    {"arm1",   "bd46_arm1.png",   "body",    0, {0.75, 0.684}},
    {"arm2",   "bd46_arm2.png",   "body",    0, {0.1935, 0.684}},
    {"body1",  "bd46_body1.png",  "body",    0, {0.638, 1}},
    {"ear1",   "bd46_ear1.png",   "body",    0, {0.878, 0.24}},
    {"ear2",   "bd46_ear2.png",   "body",    0, {0.1489, 0.2245}},
    {"wing1",  "bd46_wing1.png",  "body",    0, {1.009, 0.00833}},
    {"wing2",  "bd46_wing2.png",  "body",    0, {0.01739, 0.00972}},
    {"wing3",  "bd46_wing3.png",  "body",    0, {0.5, 0.5}},
    {"tail1",  "bd46_tail1.png",  "body",    0, {0.5, 0.983}},
    {"tail2",  "bd46_tail2.png",  "body",    0, {0.5, 0.983}},
    {"tail3",  "bd46_tail3.png",  "body",    0, {0.495, 0.983}},
    {"tail4",  "bd46_tail4.png",  "body",    0, {0.495, 0.983}},
};

// One round is 32 frames; a bracket with a 2 behind it is played twice, here mostly 2 x 16.
// Offsets cancel out, like 6 + 6 - 8 - 4 in the turn of ear1, so the loop closes smoothly. The
// tails form a flip-book, with one visible at a time: tail1 until frame 2, tail2 until 4, tail3
// until 6, tail4 until 8, then tail1 again. Changing a fade time in one means changing the others,
// or two tails or none would show.
const State run{.rate = 23, .loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -50},      0.8,   0,   full},
    {"boost1", {-4.6, -28.7}, 0.999, -1,  153,
        "move j1 -1,0 j31 1,0;"
        "scale j1 1.099 j1 1.299 j1 0.999 (j1 1.099 j1 1.299 j1 0.999 j1 1.099 j1 1.299 j1 0.999 j1 1.099 "
        "j1 1.299 j1 0.999 j1 1.099 j1 1.299 j1 0.999 j1 1.099 j1 1.299)2 j1 0.999;"
        "fade j1 229 j1 204 j1 153 (j1 229 j1 204 j1 153 j1 229 j1 204 j1 153 j1 229 j1 204 j1 153 j1 229 "
        "j1 204 j1 153 j1 229 j1 204)2 j1 153"},
    {"arm1",   {-16, -2.4},   1,     -12, full,
        "move (t4 0.5,-1.95 t4 0.25,-0.95 t4 -0.5,1.95 t3 -0.25,0.95 d1)2; turn (t4 -3 d4 t4 -3 t3 6 d1)2"},
    {"arm2",   {7.8, 3.8},    1,     -63, full,
        "move (t4 1.7,-1 t4 0.9,-0.45 t4 -1.7,1 t3 -0.9,0.45 d1)2; turn (t4 3 d4 t4 3 t3 -6 d1)2"},
    {"body1",  {5, 33},       1,     0,   full, "move (t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 d1)2"},
    {"ear1",   {-12.4, 24.5}, 1,     -12, full,
        "move (t4 0,-1 t4 0,-1 t4 0,1 t3 0,1 d1)2; turn (t4 6 t4 6 t4 -8 t3 -4 d1)2"},
    {"ear2",   {13, 24},      1,     12,  full,
        "move (t4 0,-1 t4 0,-1 t4 0,2 d4)2; turn (t4 -6 t4 -6 t4 8 t3 4 d1)2"},
    {"wing1",  {-4, -7},      1,     -12, full,
        "move t4 0.1,-0.7 t4 0.1,-0.5 t4 -0.1,0.6 t3 -0.1,0.5 t1 0,0.1 t4 0.1,-0.7 t4 0.1,-0.5 t4 -0.1,0.6 "
        "t3 -0.1,0.6 d1;"
        "turn t4 6 t4 6 t4 -10 t3 -2 d1 t4 6 t4 6 t4 -8 t3 -4 d1"},
    {"wing2",  {4, -7.8},     1,     12,  full,
        "move (t4 -0.1,-0.7 t4 -0.1,-0.5 t4 0.1,0.6 t3 0.1,0.5 t1 0,0.1)2; turn (t4 -6 t4 -6 t4 8 t3 4 d1)2"},
    {"wing3",  {0, -2.8},     1,     0,   full, "move t8 0,-2.4 t7 0,1.75 t9 0,-1.05 t7 0,1.7 d1"},
    {"tail1",  {0, -24.5},    1,     0,   full,
        "move j8 0,-3 j7 0,3 j9 0,-3 j7 0,3 d1; fade j2 0 j6 f j2 0 j5 f j3 0 j6 f j2 0 j5 f d1"},
    {"tail2",  {0, -25.5},    1,     0,   0,
        "move j10 0.05,-1 j8 -0.05,1 j8 0.05,-1 j6 -0.05,1; fade j2 f (j2 0 j6 f)3 j2 0 d4"},
    {"tail3",  {-0.1, -26.5}, 1,     0,   0,
        "move j12 0.15,1 j8 -0.15,-1 j8 0.15,1 j4 -0.15,-1; fade j4 f (j2 0 j6 f)3 j2 0 d2"},
    {"tail4",  {-0.1, -27.2}, 1,     0,   0,
        "move j14 0.1,2.15 j8 -0.1,-2.15 j8 0.1,2.15 j2 -0.1,-2.15;"
        "fade j6 f j2 0 j6 f j1 0 j7 f j2 0 j6 f j1 0 d1"},
}};

// Lasts 16 frames, half a round of the loop. The call hangs on arm2 and waits 16 frames, like the
// turn beside it with 4 + 4 + 4 + 3 + 1, so a longer movement needs a later call. That turn adds
// up to 48 - 135 - 10 + 97 = 0 and brings the arm back to -3. The tails alternate as in the loop,
// ending at frame 15 with tail1 visible again.
const State shot{.show = {"body"}, .rows = {
    {"shadow", {0, -50},      0.8,   0,   full},
    {"boost1", {-4.6, -28.7}, 0.999, -1,  153,
        "move j1 -1,0 j15 1,0; scale (j1 1.099 j1 1.299 j1 0.999)5; fade (j1 229 j1 204 j1 153)5"},
    {"arm1",   {-15, 0},      1,     3,   full,
        "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1; turn t4 47 t4 -50 d4 t3 3"},
    {"arm2",   {14, 0},       1,     -3,  full,
        "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1; turn t4 48 t4 -135 t4 -10 t3 97 d1; then d16 call"},
    {"body1",  {5, 33},       1,     0,   full, "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1"},
    {"ear1",   {-13, 25},     1,     -12, full,
        "move t4 1,-4 t4 0,2 t4 0,1 t3 -1,1; turn t4 6 t4 6 t4 -8 t3 -4"},
    {"ear2",   {13, 24},      1,     12,  full, "move t4 0,-1 t4 0,-1 t4 0,2; turn t4 -6 t4 -6 t4 8 t3 4"},
    {"wing1",  {-4.3, -7.4},  1,     -12, full,
        "move t4 0.0635,0.0797 t4 0.2549,0.1721 t4 -0.72,-0.2109 t3 0.001436,-0.0762 t1 0.4,0.0353;"
        "turn t4 6 t4 6 t4 -10 t3 -2"},
    {"wing2",  {3.3, -7.3},   1,     12,  full,
        "move t4 -0.797,-1.159 t4 0.878,0.2787 t4 0.2689,0.3126 t3 -0.486,0.648 t1 0.1363,-0.0801;"
        "turn t4 -6 t4 -6 t4 8 t3 4"},
    {"wing3",  {-0.5, -2.5},  1,     0,   full, "move t8 0,-2 t7 0,2"},
    {"tail1",  {0, -24.5},    1,     0,   full, "move j8 0,-3 j7 0,3; fade j2 0 j6 f j2 0 j5 f"},
    {"tail2",  {0, -25.5},    1,     0,   0,    "move j10 0.05,-1 j6 -0.05,1; fade j2 f j2 0 j6 f j2 0"},
    {"tail3",  {-0.1, -26.5}, 1,     0,   0,    "move j12 0.15,1 j4 -0.15,-1; fade j4 f j2 0 j6 f j2 0"},
    {"tail4",  {-0.1, -27.2}, 1,     0,   0,    "move j14 0.1,2.15 j2 -0.1,-2.15; fade j6 f j2 0 j6 f j1 0"},
}};
// clang-format on

}

void CosmoBuddyRare5Animation::initAnimation() {
    // The 5 is the rank and has to match the one for which CosmoBuddyAnimation::create picks this
    // class, as it selects the damage picture.
    initDamageParts(COSMO, 5, PLAIN);
    parts.build(rig);
}

// Needs no callback, as the loop has no end to report.
void CosmoBuddyRare5Animation::setRunAnimation() { parts.play(run); }
void CosmoBuddyRare5Animation::setShotAnimation() {
    // The pointer names this class because C++ does not let a subclass take a protected member's
    // address through the name of its base. The call is still virtual. The state remains shot
    // until the owner sets another.
    parts.play(shot, {this, &CosmoBuddyRare5Animation::endShot});
}

}
