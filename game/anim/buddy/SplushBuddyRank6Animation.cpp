/*
 * Builds a hovering water buddy with a hole, four snakes and six sparkles, and plays one long loop
 * on it. The body part of the motion is a 16-frame hover done twice, while the sparkles use the
 * full 32 frames for a single burst. Rig and table are linked by part name alone, and the rig has
 * to be built before the loop is played. As with the other self-contained variants, nothing of the
 * common run is used, so a part without a row here would stay still.
 */
#include "game/anim/buddy/SplushBuddyRank6Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",    "body", 0, {0.5, 0.5}},
    {"arm1",   "bd54_arm1.png",   "body", 0, {0.8, 0.75}},
    {"arm2",   "bd54_arm2.png",   "body", 0, {0.2, 0.75}},
    {"body1",  "bd54_body1.png",  "body", 0, {0.5, 1}},
    {"ear1",   "bd54_ear1.png",   "body", 0, {0.86, 0.24}},
    {"ear2",   "bd54_ear2.png",   "body", 0, {0.14, 0.24}},
    {"tail1",  "bd54_tail1.png",  "body", 0, {0.5, 0.983}},
    {"tail2",  "bd54_tail2.png",  "body", 0, {0.5, 0.983}},
    {"tail3",  "bd54_tail3.png",  "body", 0, {0.495, 0.983}},
    {"tail4",  "bd54_tail4.png",  "body", 0, {0.495, 0.983}},
    {"hole1",  "bd54_hole1.png",  "body", 0, {0.5, 0.5}},
    {"snake4", "bd54_snake4.png", "body", 0, {0.0667, 0.74}},
    {"snake3", "bd54_snake3.png", "body", 0, {0.933, 0.74}},
    {"snake2", "bd54_snake2.png", "body", 0, {0.03125, 0.125}},
    {"snake1", "bd54_snake1.png", "body", 0, {0.969, 0.125}},
    {"kira1",  "bd54_kira.png",   "body", 0, {0.5, 0.5}},
    {"kira2",  "bd54_kira.png",   "body", 0, {0.5, 0.5}},
    {"kira3",  "bd54_kira.png",   "body", 0, {0.5, 0.5}},
    {"kira4",  "bd54_kira.png",   "body", 0, {0.5, 0.5}},
    {"kira5",  "bd54_kira.png",   "body", 0, {0.5, 0.5}},
    {"kira6",  "bd54_kira.png",   "body", 0, {0.5, 0.5}},
};

// Every track must total 32 frames. The sparkles start in pairs 3 frames apart: kira1 and kira2 at
// 0, kira3 and kira4 at 3, kira5 and kira6 at 6. Each grows from almost nothing to 1.2, turns, and
// fades out 11 frames after its start. The last j step waits while the sparkle is invisible and
// then undoes its move, turn and scale at once; for kira1 that is 3 + 4 + 4 + 21 = 32, with turns
// 20 + 100 - 120 = 0. Delaying a sparkle means shortening that last wait by as much.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -50},       1,       0,   full},
    {"arm1",   {-15, 0},       1,       3,   full,
        "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 d1 t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0;"
        "turn (t4 -3 d4 t4 -3 t3 6 d1)2"},
    {"arm2",   {14, 0},        1,       -3,  full,
        "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 d1 t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0;"
        "turn (t4 3 d4 t4 3 t3 -6 d1)2"},
    {"body1",  {0, 33},        1,       0,   full,
        "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 d1 t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0"},
    {"ear1",   {-14, 24},      1,       -12, full,
        "move t4 0,-1 t4 0,-1 t4 0,1 t3 0,1 d1 t4 0,-1 t4 0,-1 t4 0,1 t3 0,1 t1 0,0;"
        "turn (t4 6 t4 6 t4 -8 t3 -4 t1 0)2"},
    {"ear2",   {13, 24},       1,       12,  full,
        "move t4 0,-1 t4 0,-1 t4 0,2 d4 t4 0,-1 t4 0,-1 t4 0,2 t4 0,0; turn (t4 -6 t4 -6 t4 8 t3 4 d1)2"},
    {"tail1",  {0, -24.5},     1,       0,   full,
        "move j8 0,-3 j7 0,3 j9 0,-3 j7 0,3 t1 0,0; fade j2 0 j6 f j2 0 j5 f j3 0 j6 f j2 0 j5 f d1"},
    {"tail2",  {0, -25.5},     1,       0,   0,
        "move j10 0.05,-1 j8 -0.05,1 j8 0.05,-1 j6 -0.05,1; fade j2 f j2 0 (j6 f j2 0)3 d4"},
    {"tail3",  {-0.1, -26.5},  1,       0,   0,
        "move j12 0.15,1 j8 -0.15,-1 j8 0.15,1 j4 -0.15,-1; fade j4 f j2 0 (j6 f j2 0)3 d2"},
    {"tail4",  {-0.1, -27.2},  1,       0,   0,
        "move j14 0.1,2.15 j8 -0.1,-2.15 j8 0.1,2.15 j2 -0.1,-2.15;"
        "fade j6 f j2 0 j6 f j1 0 j7 f j2 0 j6 f j1 0 d1"},
    {"hole1",  {0, -10},       1,       0,   full,
        "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 d1 t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0;"
        "scale (t4 1.2 t4 1 t4 1.2 t3 1 d1)2"},
    {"snake4", {4, -13},       1,       0,   191,
        "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 d1 t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0;"
        "turn (t4 -3 t4 -2 t4 1 t3 3 t1 1)2"},
    {"snake3", {-4, -13},      1,       0,   191,
        "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 d1 t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0;"
        "turn (t4 3 t4 2 t4 -1 t3 -3 t1 -1)2"},
    {"snake2", {2, -8},        1,       0,   191,
        "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 d1 t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0;"
        "scale (t4 1.06 t4 1.08 t4 1.06 t3 1.02 t1 1)2;"
        "turn (t4 -3 t4 -2 t4 -0.8 t3 4 t1 1.8)2"},
    {"snake1", {-2, -8},       1,       0,   191,
        "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 d1 t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0;"
        "scale (t4 1.06 t4 1.08 t4 1.06 t3 1.02 t1 1)2;"
        "turn (t4 3 t4 2 t4 1 t3 -4.2 t1 -1.8)2"},
    {"kira1",  {-42.7, -25.5}, 0.00999, 0,   191,
        "move t3 -0.5,-0.25 t4 -0.25,0.5 t4 0,1.25 j21 0.75,-1.5;"
        "scale t3 1.2 t4 1.2 t4 1 j21 0.00999;"
        "turn d3 t4 20 t4 100 j21 -120;"
        "fade t3 206 d4 t4 0 j21 191"},
    {"kira2",  {42.5, -25.5},  0.00999, 0,   191,
        "move t3 0.5,-0.25 t4 0,0.75 t4 0.25,0.75 j21 -0.75,-1.25;"
        "scale t3 1.2 t4 1.2 t4 1 j21 0.00999;"
        "turn d3 t4 20 t4 100 j21 -120;"
        "fade t3 206 d4 t4 0 j21 191"},
    {"kira3",  {-47.7, 14},    0.00999, 0,   0,
        "move d3 t3 -0.25,1.25 t4 0.75,1.25 t4 0.25,-1.25 j18 -0.75,-1.25;"
        "scale d3 t3 1.2 t4 1.2 t4 1 j18 0.00999;"
        "turn d6 t4 20 t4 100 j18 -120;"
        "fade j3 191 t3 206 d4 t4 0 d18"},
    {"kira4",  {47.3, 14},     0.00999, 0,   0,
        "move d3 t3 0.5,0.75 t4 -1,1.75 t4 -0.5,-1 j18 1,-1.5;"
        "scale d3 t3 1.2 t4 1.2 t4 1 j18 0.00999;"
        "turn d6 t4 20 t4 100 j18 -120;"
        "fade j3 191 t3 206 d4 t4 0 d18"},
    {"kira5",  {-37.5, 44.3},  0.00999, 0,   0,
        "move d6 t3 0.25,0 t4 -3,-2.25 t4 0,0.25 j15 2.75,2;"
        "scale d6 t3 1.2 t4 1.2 t4 1 j15 0.00999;"
        "turn d9 t4 20 t4 100 j15 -120;"
        "fade j6 191 t3 206 d4 t4 0 d15"},
    {"kira6",  {35.8, 44},     0.00999, 0,   0,
        "move d6 t3 -0.5,0.25 t4 3,-1.75 t4 0,-0.25 j15 -2.5,1.75;"
        "scale d6 t3 1.2 t4 1.2 t4 1 j15 0.00999;"
        "turn d9 t4 20 t4 100 j15 -120;"
        "fade j6 191 t3 206 d4 t4 0 d15"},
}};
// clang-format on

}

// There is one look for this rank, so nothing is passed in and the image names hold no
// placeholders to fill. A costume would need both a different type for the damage parts and
// replacement names in the rig.
void SplushBuddyRank6Animation::initAnimation() {
    initDamageParts(SPLUSH, 6, PLAIN);
    parts.build(rig);
}

// Both running and shooting end up here, because the inherited shot handler calls this virtual
// method. The base version is deliberately not called: its table has 16-frame tracks for the same
// arms, body, ears and tails, and this table already covers each part of the rig.
void SplushBuddyRank6Animation::setRunAnimation() { parts.play(run); }

}
