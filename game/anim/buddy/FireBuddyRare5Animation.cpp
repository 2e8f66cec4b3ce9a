/*
 * Builds a buddy from a table of image parts and moves it with two keyframe tables, one that loops
 * for running and one that plays through for shooting. A rig row gives a part's name, image,
 * parent, layer number and anchor. State rows refer to parts by those names, so a renamed part has
 * to change in each table that uses it. A state row sets position, scale, angle and opacity first
 * and then lists its tracks. The effect part has no image and is the common parent of the eight
 * shot images, so one show or hide covers them.
 */
#include "game/anim/buddy/FireBuddyRare5Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",   "figure", -5, {0.5, 0.5}},
    {"foot2",  "bd43_foot2.png", "body",    0, {0, 1}},
    {"foot1",  "bd43_foot1.png", "body",    0, {1, 1}},
    {"sya2",   "bd43_sya2.png",  "body",    0, {0, 1}},
    {"sya1",   "bd43_sya1.png",  "body",    0, {1, 1}},
    {"arm2",   "bd43_arm2.png",  "body",    0, {0.333, 0.75}},
    {"arm1",   "bd43_arm1.png",  "body",    0, {0.667, 0.75}},
    {"body1",  "bd43_body1.png", "body",    0, {0.5, 0.5}},
    {"mant1",  "bd43_mant1.png", "body",    0, {0.5, 0.911}},
    {"mant2",  "bd43_mant2.png", "body",    0, {0.5, 0.911}},
    {"mant3",  "bd43_mant3.png", "body",    0, {0.5, 0.911}},
    {"kata2",  "bd43_kata2.png", "body",    0, {0.3, 0.567}},
    {"kata1",  "bd43_kata1.png", "body",    0, {0.7, 0.567}},
    {"ear2",   "bd43_ear2.png",  "body",    0, {0.2333, 0.1667}},
    {"ear1",   "bd43_ear1.png",  "body",    0, {0.767, 0.1667}},
    {"tail1",  "bd43_tail1.png", "body",    0, {0.5, 1}},
    {"tail2",  "bd43_tail2.png", "body",    0, {0.5, 1}},
    {"tail3",  "bd43_tail3.png", "body",    0, {0.5, 1}},
    {"tail4",  "bd43_tail4.png", "body",    0, {0.5, 1}},
    {"effect", nullptr,          "body",   10, {0.5, 0.5}},
    {"shot2a", "bd43_shot2.png", "effect",  0, {0.5, 0.1333}},
    {"shot2b", "bd43_shot2.png", "effect",  0, {0.5, 0.1333}},
    {"shot2c", "bd43_shot2.png", "effect",  0, {0.5, 0.1333}},
    {"shot2d", "bd43_shot2.png", "effect",  0, {0.5, 0.1333}},
    {"shot1a", "bd43_shot1.png", "effect",  0, {0.5, 0.5}},
    {"shot1b", "bd43_shot1.png", "effect",  0, {0.5, 0.5}},
    {"shot1c", "bd43_shot1.png", "effect",  0, {0.5, 0.5}},
    {"shot1d", "bd43_shot1.png", "effect",  0, {0.5, 0.5}},
};

// In a track, tN glides over N counts, jN waits N counts and then jumps, dN only waits, and a
// number after brackets repeats the group. Move and turn steps add up, while scale and fade name
// the value to reach. Tracks here last 32 counts and their move and turn steps sum to zero, so the
// loop closes without drift: kata2 turns 5 - 4 - 6 + 6 - 1 = 0. Images of one kind take turns
// through their fades: tail1 shows at count 0, tail2 at 1, tail3 at 2, tail4 at 3, then tail1
// again.
const State run{.loop = true, .show = {"body"}, .hide = {"effect"}, .rows = {
    {"shadow", {0, -80},   {1.3, 1.1}, 0,  full},
    {"foot2",  {0, -45},   1,          0,  full,
        "move (j1 0,7 j1 0,-13 j1 0,-3 j1 0,11 j1 0,8 j1 0,-13 j1 0,-2 j1 0,10 j1 0,4 j1 0,-13 j1 0,-3 "
        "j1 0,10 j1 0,3 j1 0,-13 j1 0,-2 j1 0,9)2"},
    {"foot1",  {-1, -52},  1,          0,  full,
        "move (j1 1,-3 j1 0,14 j1 0,4 j1 -1,-13 j1 1,-2 j1 0,14 j1 0,6 j1 -1,-18 j1 1,-2 j1 0,11 j1 0,4 "
        "j1 -1,-15 j1 1,-2 j1 0,12 j1 0,2 j1 -1,-12)2"},
    {"sya2",   {-1, -53},  1,          0,  full,
        "move (j1 -1,-1 j3 1,4 j1 -1,-1 j3 1,1 j1 -1,-2 j3 1,0 j1 -1,-2 j3 1,1)2; fade (j1 127 j1 0 j2 f)8"},
    {"sya1",   {1, -53},   1,          0,  0,
        "move (j3 1,1 j3 -1,1 j1 1,0 j3 -1,0 j1 1,0 j3 -1,-2 j1 1,0 j1 -1,0)2; fade (j2 f j1 127 j1 0)8"},
    {"arm2",   {47, -1},   1,          0,  full,
        "move t5 -2,-5 t10 2,5 t8 0,5 t8 0,-5 d1;"
        "scale t5 1,1.06 t10 1 t8 0.999,0.959 t8 1 d1;"
        "turn t5 3.2 t10 -3.2 t8 -7.7 t8 7.7 d1"},
    {"arm1",   {-47, -1},  1,          0,  full,
        "move t7 0,5 t8 0,-5 t6 2,-5 t10 -2,5 d1;"
        "scale t7 0.999,0.959 t8 1 t6 1,1.06 t10 1 d1;"
        "turn t7 7.7 t8 -7.7 t6 -3.2 t10 3.2 d1"},
    {"body1",  {0, -10},   1,          0,  full, "move t7 0,4 t8 0,-4 t8 0,4 t8 0,-4 d1"},
    {"mant1",  {0, 0},     1,          0,  full, "move (j8 0,3 j8 0,-3)2; fade (j2 0 j6 f)4"},
    {"mant2",  {0, 1},     {1, 0.9},   0,  0,    "move j6 0,1 j8 0,-1 j8 0,1 j8 0,-1 d2; fade (j2 f j2 0)8"},
    {"mant3",  {0, 2},     {1, 0.86},  0,  0,    "fade j4 f j2 0 (j6 f j2 0)3 d2"},
    {"kata2",  {35, 16},   1,          -1, full,
        "move t7 0,-2 t8 0,2 t8 0,5 t8 0,-5 d1; turn t7 5 t8 -4 t8 -6 t8 6 t1 -1"},
    {"kata1",  {-35, 16},  1,          0,  full,
        "move t7 0,5 t8 0,-5 t8 0,-2 t8 0,2 d1; turn t7 6 t8 -5 t8 -5 t8 4 d1"},
    {"ear2",   {16, 35},   1,          0,  full,
        "move t7 0,4 t5 0,-2 t3 0,-2 t8 0,4 t5 0,-2 t3 0,-2 d1; turn t7 8 t5 -10 t3 2 t8 8 t5 -10 t3 2 d1"},
    {"ear1",   {-16, 35},  1,          0,  full,
        "move t7 0,4 t5 0,-2 t3 0,-2 t8 0,4 t5 0,-2 t3 0,-2 d1; turn t7 -8 t5 10 t3 -2 t8 -8 t5 10 t3 -2 d1"},
    {"tail1",  {0, -58},   1,          0,  full,
        "move (j4 0,2.3 j4 0,1.2 j4 0,-2 j4 0,-1.5)2; fade (j1 0 j3 f)8"},
    {"tail2",  {0, -57.4}, 1,          0,  0,
        "move j5 0,2.3 j4 0,0.15 j4 0,-2 j4 0,-0.45 j4 0,2.3 j4 0,0.15 j4 0,-2 j3 0,-0.45;"
        "fade j1 f j1 0 (j3 f j1 0)7 d2"},
    {"tail3",  {0, -56.8}, 1,          0,  0,
        "move j6 0,2.3 j4 0,-0.95 j4 0,-2 j4 0,0.65 j4 0,2.3 j4 0,-0.95 j4 0,-2 j2 0,0.65;"
        "fade j2 f j1 0 (j3 f j1 0)7 d1"},
    {"tail4",  {0, -56.3}, 1,          0,  0,
        "move j7 0,2.3 j4 0,-2 j4 0,-2 j4 0,1.7 j4 0,2.3 j4 0,-2 j4 0,-2 j1 0,1.7; fade (j3 f j1 0)8"},
}};

// The longest tracks last 15 counts, and steps need not sum to zero because the state has no loop
// flag. The four spots in effect light up one count apart, each with a shot2 image and then a
// shot1 image: at {-50, 30} shot2d appears at 5 and shot1a at 6, while the last one, shot1d, runs
// from 9 to 15. The mant images change every two counts until 6 and every count after that. The
// fades are timed to leave one image of each set standing at the end, mant2 from count 14 and
// tail4 from 15.
const State shot{.show = {"body", "effect"}, .rows = {
    {"shadow", {0, -80},   {1.3, 1.1}, 0,    full},
    {"foot2",  {0, -45},   1,          0,    full,
        "move j1 0,7 j1 0,-13 j1 0,-3 j1 0,11 j1 0,8 j1 0,-13 j1 0,-2 j1 0,10 j1 0,4 j1 0,-13 j1 0,-3 "
        "j1 0,10 j1 0,3 j1 0,-13 j1 0,-2"},
    {"foot1",  {-1, -52},  1,          0,    full,
        "move j1 1,-3 j1 0,14 j1 0,4 j1 -1,-13 j1 1,-2 j1 0,14 j1 0,6 j1 -1,-18 j1 1,-2 j1 0,11 j1 0,4 "
        "j1 -1,-15 j1 1,-2 j1 0,12 j1 0,2"},
    {"sya2",   {-1, -53},  1,          0,    full,
        "move j1 -1,-1 j3 1,4 j1 -1,-1 j3 1,1 j1 -1,-2 j3 1,0 j1 -1,-2 d1;"
        "fade j1 127 j1 0 (j2 f j1 127 j1 0)3"},
    {"sya1",   {1, -53},   1,          0,    0,
        "move j3 1,1 j3 -1,1 j1 1,0 j3 -1,0 j1 1,0 j3 -1,-2 j1 1,0; fade j2 f j1 127 (j1 0 j2 f j1 127)3"},
    {"arm2",   {47, -1},   1,          0,    full,
        "move t2 0,10 t2 -5,1 t2 0,2 t9 0,-4;"
        "scale t2 0.997,0.897 t2 0.998 t2 0.998 d9;"
        "turn t2 9 t2 -49.1 t2 10.1 d9"},
    {"arm1",   {-47, -1},  1,          0,    full,
        "move t2 0,10 t2 5,1 t2 0,2 t9 0,-4;"
        "scale t2 0.997,0.897 t2 0.998 t2 0.998 d9;"
        "turn t2 -9 t2 49.1 t2 -10.1 d9"},
    {"body1",  {0, -10},   1,          0,    full, "move t6 0,4 t9 0,-4"},
    {"mant1",  {0, 0},     1,          0,    full, "fade j2 0 j5 f j1 0 j3 f j1 0"},
    {"mant2",  {0, 1},     {1, 0.9},   0,    0,
        "move j6 0,1 (j2 0,-1 j2 0,1)2 t1 0,-2; scale d14 t1 1; fade j2 f j2 0 j2 f (j1 0 j1 f)4 d1"},
    {"mant3",  {0, 2},     {1, 0.86},  0,    0,    "fade j4 f j2 0 (j3 f j1 0)2"},
    {"kata2",  {35, 16},   1,          -1,   full,
        "move t2 -0.05,4.95 t3 0,6.1 t6 0.05,-3.05 t4 0,-2; turn t2 -4.3 t3 -14.7 t6 12 d4"},
    {"kata1",  {-35, 16},  1,          0,    full,
        "move t2 0,4.9 t3 0.05,6.05 t6 -0.05,-2.95 t4 0,-2; turn t2 4.8 t3 15.2 t6 -12 d4"},
    {"ear2",   {16, 35},   1,          0,    full, "move t6 0,4 t6 0,-2 t3 0,-2; turn t6 8 t6 -10 t3 2"},
    {"ear1",   {-16, 35},  1,          0,    full, "move t6 0,4 t6 0,-2 t3 0,-2; turn t6 -8 t6 10 t3 -2"},
    {"shot2a", {70, 15},   0.6,        0,    0,    "scale d8 t3 1.6 t3 0.6,2 d1; fade j8 f d3 t3 73 j1 0"},
    {"shot2b", {-70, 15},  0.6,        0,    0,    "scale d7 t3 1.6 t3 0.6,2 d1; fade j7 f d3 t3 73 j1 0"},
    {"shot2c", {50, 30},   0.6,        0,    0,    "scale d6 t3 1.6 t3 0.6,2 d1; fade j6 f d3 t3 73 j1 0"},
    {"shot2d", {-50, 30},  0.6,        0,    0,    "scale d5 t3 1.6 t3 0.6,2 d1; fade j5 f d3 t3 73 j1 0"},
    {"shot1a", {-50, 30},  0.499,      29.9, 0,
        "scale d6 t3 1 t3 1.098 d1; turn d6 t3 -29.9 t3 -29.9 j1 0; fade j6 f d3 t3 73 j1 0"},
    {"shot1b", {50, 30},   0.499,      29.9, 0,
        "scale d7 t3 1 t3 1.098 d1; turn d7 t3 -29.9 t3 -29.9 j1 0; fade j7 f d3 t3 73 j1 0"},
    {"shot1c", {-70, 15},  0.499,      29.9, 0,
        "scale d8 t3 1 t3 1.098 d1; turn d8 t3 -29.9 t3 -29.9 j1 0; fade j8 f d3 t3 73 j1 0"},
    {"shot1d", {70, 15},   0.499,      29.9, 0,
        "scale d9 t3 1 t3 1.098; turn d9 t3 -29.9 t3 -29.9; fade j9 f d3 t3 73"},
    {"tail1",  {0, -58},   1,          0,    full,
        "move j4 0,2.3 j4 0,1.2 j4 0,-2 d1; fade j1 0 (j3 f j1 0)3"},
    {"tail2",  {0, -57.4}, 1,          0,    0,
        "move j5 0,2.3 j4 0,0.15 j4 0,-2 d1; fade j1 f j1 0 (j3 f j1 0)3"},
    {"tail3",  {0, -56.8}, 1,          0,    0,
        "move j6 0,2.3 j4 0,-0.95 j4 0,-2 d1; fade j2 f j1 0 (j3 f j1 0)3"},
    {"tail4",  {0, -56.3}, 1,          0,    0,    "move j7 0,2.3 j4 0,-2 j4 0,-2; fade j3 f (j1 0 j3 f)3"},
}};
// clang-format on

}

// The type goes to initDamageParts alone; the rig and both states are the same for each type.
void FireBuddyRare5Animation::initAnimation(int type) {
    initDamageParts(FIRE, 5, type);
    // The rows of run and shot look up parts by the names given here, so the rig has to be built
    // before either is played.
    parts.build(rig);
}

// The run state has to hide effect, because shot1d ends its fade at 73 and not at 0 and would
// otherwise stay visible beside the running buddy. The rows also put back what the shot left
// changed, such as mant2, which returns to opacity 0 and a height of 0.9.
void FireBuddyRare5Animation::setRunAnimation() { parts.play(run); }
// The shot shows effect again because run hides it. Its rows start the body parts from the same
// poses as run, so a shot begun in the middle of the loop first snaps back to the loop's opening
// pose.
void FireBuddyRare5Animation::setShotAnimation() { parts.play(shot); }

}
