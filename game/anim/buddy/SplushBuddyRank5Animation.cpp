/*
 * Builds a winged water buddy that hovers instead of running: it has no feet or dust, and the
 * whole figure drifts down and up together. The rig and the loop are its own, and nothing of the
 * common run is played. Shooting uses the same loop through the inherited handler.
 */
#include "game/anim/buddy/SplushBuddyRank5Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow",  "p_shadow.png",     "body", 0, {0.5, 0.5}},
    {"arm1",    "bd44_arm1.png",    "body", 0, {0.8, 0.75}},
    {"arm2",    "bd44_arm2.png",    "body", 0, {0.2, 0.75}},
    {"body1",   "bd44_body1.png",   "body", 0, {0.5, 1}},
    {"ear1",    "bd44_ear1.png",    "body", 0, {0.76, 0.2}},
    {"ear2",    "bd44_ear2.png",    "body", 0, {0.24, 0.2}},
    {"tail1",   "bd44_tail1.png",   "body", 0, {0.5, 0.983}},
    {"tail2",   "bd44_tail2.png",   "body", 0, {0.5, 0.983}},
    {"tail3",   "bd44_tail3.png",   "body", 0, {0.495, 0.983}},
    {"tail4",   "bd44_tail4.png",   "body", 0, {0.495, 0.983}},
    {"wing1",   "bd44_wing1.png",   "body", 0, {1, 0.475},     {.opacity = 217}},
    {"wing2",   "bd44_wing2.png",   "body", 0, {0, 0.475},     {.opacity = 217}},
    {"ribbon1", "bd44_ribbon1.png", "body", 0, {0.5, 0.5}},
};

// Every track lasts 16 frames. The arms, body, wings and ribbon share the same vertical steps, -2,
// -1, 2 and 1, so the figure moves as one piece; a change to one belongs in all. The wings narrow
// to 0.33 of their width and open again, hinged on their inner edges by the anchors at x 1 and 0.
// Their opacity is keep, which leaves the 217 set in the rig. tail4 goes out at frame 15 just as
// tail1 returns, so the flicker has no gap at the loop.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"shadow",  {0, -50},      1, 0,   full},
    {"arm1",    {-15, 0},      1, 3,   full, "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0;"
                                             "turn t4 -3 d4 t4 -3 t3 6 d1"},
    {"arm2",    {14, 0},       1, -3,  full, "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0;"
                                             "turn t4 3 d4 t4 3 t3 -6 d1"},
    {"body1",   {0, 33},       1, 0,   full, "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0"},
    {"ear1",    {-14, 24},     1, -12, full, "move t4 0,-1 t4 0,-1 t4 0,1 t3 0,1 t1 0,0;"
                                             "turn t4 6 t4 6 t4 -8 t3 -4 t1 0"},
    {"ear2",    {13, 24},      1, 12,  full, "move t4 0,-1 t4 0,-1 t4 0,2 t4 0,0;"
                                             "turn t4 -6 t4 -6 t4 8 t3 4 d1"},
    {"tail1",   {0, -24.5},    1, 0,   full, "move j8 0,-3 j7 0,3 t1 0,0; fade j2 0 j6 f j2 0 j5 f d1"},
    {"tail2",   {0, -25.5},    1, 0,   0,    "move j10 0.05,-1 j6 -0.05,1; fade j2 f j2 0 j6 f j2 0 d4"},
    {"tail3",   {-0.1, -26.5}, 1, 0,   0,    "move j12 0.15,1 j4 -0.15,-1; fade j4 f j2 0 j6 f j2 0 d2"},
    {"tail4",   {-0.1, -27.2}, 1, 0,   0,    "move j14 0.1,2.15 j2 -0.1,-2.15; fade j6 f j2 0 j6 f j1 0 d1"},
    {"wing1",   {-1, -3},      1, 0,   keep, "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0;"
                                             "scale t4 0.44,1.1 t4 0.33,1.1 t4 0.9,1.02 t3 1 d1;"
                                             "turn d8 t4 -2.3 t3 2.3 d1"},
    {"wing2",   {1, -3},       1, 0,   keep, "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0;"
                                             "scale t4 0.44,1.1 t4 0.33,1.1 t4 0.9,1.02 t3 1 d1;"
                                             "turn d8 t4 2.3 t3 -2.3 d1"},
    {"ribbon1", {0, 0},        1, 0,   full, "move t4 0,-2 t4 0,-1 t4 0,2 t3 0,1 t1 0,0;"
                                             "scale t4 0.6,1 t4 0.5,1 t4 1 d4"},
}};
// clang-format on

}

void SplushBuddyRank5Animation::initAnimation() {
    // The rank and costume are fixed here and must agree with the bd44 images named in the rig.
    initDamageParts(SPLUSH, 5, PLAIN);
    parts.build(rig);
}

void SplushBuddyRank5Animation::setRunAnimation() { parts.play(run); }

}
