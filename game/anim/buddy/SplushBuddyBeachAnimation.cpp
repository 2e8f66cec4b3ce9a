/*
 * Gives the water buddy a wand while keeping the common run for its feet, body, ears and tails.
 * Its own rig reuses the common part names, so the inherited table can drive it, and a small
 * second table then takes over the arms and adds the wand.
 */
#include "game/anim/buddy/SplushBuddyBeachAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"wand1",  "bd44_06_wand1.png", "body",     0, {0.495, 0.497}},
    {"shadow", "p_shadow.png",      "figure", -10, {0.5, 0.5}},
    {"sya1",   "bd01_sya1.png",     "body",     0, {1, 1}},
    {"sya2",   "bd01_sya2.png",     "body",     0, {0, 1}},
    {"foot1",  "bd44_06_foot1.png", "body",     0, {1, 1}},
    {"foot2",  "bd44_06_foot2.png", "body",     0, {0, 1}},
    {"arm1",   "bd44_06_arm1.png",  "body",     0, {0.8, 0.75}},
    {"arm2",   "bd44_06_arm2.png",  "body",     0, {0.2, 0.75}},
    {"body1",  "bd44_06_body1.png", "body",     0, {0.5, 1}},
    {"ear1",   "bd44_06_ear1.png",  "body",     0, {0.72, 0.24}},
    {"ear2",   "bd44_06_ear2.png",  "body",     0, {0.28, 0.24}},
    {"tail1",  "bd04_tail1.png",    "body",     0, {0.5, 0.983}},
    {"tail2",  "bd04_tail2.png",    "body",     0, {0.51, 0.983}},
    {"tail3",  "bd04_tail3.png",    "body",     0, {0.5, 0.983}},
    {"tail4",  "bd04_tail4.png",    "body",     0, {0.495, 0.983}},
};

// These tracks last 16 frames like the common run, which keeps the wand and arms in step with the
// feet. The shadow needs a row because this rig gives it no position.
const State run{.loop = true, .rows = {
    {"shadow", {0, -50},   1, 0,    full},
    {"arm1",   {-16, -6},  1, 0,    full,
        "move t2 0,2 t2 0,2 t3 0,-1 t8 0,-1 t1 0,-2; turn t2 -4 t2 4 t3 3 t8 -3 d1"},
    {"wand1",  {31.1, 22}, 1, -3.8, full,
        "move t2 -15.4,12.62 t2 27.73,7.1 t4 -13.79,0.841 t3 0.2083,-16.71 t4 0.936,-1.845 t1 0.3157,-2.006;"
        "turn t2 -26 t2 44.9 t4 -18.8 t3 0 t4 0 t1 -0.1"},
    {"arm2",   {14, -5},   1, 0,    full,
        "move t4 -1,2 t3 1.5,1.5 t1 0.5,0.5 t3 -1,0 t4 0,-3 t1 0,-1;"
        "turn t4 -53.9 t3 -1.5 t1 -4.5 t3 63.9 t4 -4 d1"},
}};
// clang-format on

}

void SplushBuddyBeachAnimation::initAnimation() {
    initDamageParts(SPLUSH, 5, BEACH);
    parts.build(rig);
}

void SplushBuddyBeachAnimation::setRunAnimation() {
    // The common run must come first: it also has rows for both arms, and played second it would
    // put back the empty-handed swing.
    SplushBuddyAnimation::setRunAnimation();
    parts.play(run);
}

}
