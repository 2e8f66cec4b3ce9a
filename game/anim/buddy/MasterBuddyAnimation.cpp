/*
 * Animates a buddy that has a single looping state, used for running and shooting alike. One rig
 * serves each rank, because the image names hold a placeholder that is filled in when the parts
 * are built. The shadow gets its place in the rig, as no state row poses it.
 */
#include "game/anim/buddy/MasterBuddyAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",               "figure", -10, {0.5, 0.5},     {.at = {0, -50}}},
    {"cloud2", "bds{rankDigit}1_cloud2.png", "body",     0, {0.5, 1}},
    {"stick1", "bds{rankDigit}1_stick1.png", "body",     0, {0.5, 0.3}},
    {"arm1",   "bds{rankDigit}1_arm1.png",   "body",     0, {0.889, 0.9}},
    {"arm2",   "bds{rankDigit}1_arm2.png",   "body",     0, {0.1111, 0.9}},
    {"body1",  "bds{rankDigit}1_body1.png",  "body",     0, {0.5, 1}},
    {"cloud1", "bds{rankDigit}1_cloud1.png", "body",     0, {0.5, 1}},
    {"bag1",   "bds{rankDigit}1_bag1.png",   "body",     0, {0.5, 0.5}},
    {"hat1",   "bds{rankDigit}1_hat1.png",   "body",     0, {0.5, 0.722}},
    {"ear1",   "bds{rankDigit}1_ear1.png",   "body",     0, {0.909, 0.15}},
    {"ear2",   "bds{rankDigit}1_ear2.png",   "body",     0, {0.0909, 0.15}},
};

// Each track is 6 + 6 + 1 counts long, and the last single count takes up the remainder so that
// the loop closes: arm2 turns 10 - 8.6 - 1.4 = 0.
const State shot{.loop = true, .show = {"body"}, .rows = {
    {"cloud2", {0, 10},   1, 0,   full, "move t6 0,4 t6 0,-4 t1 0,0; scale t6 1.06 t6 1.009 t1 1"},
    {"stick1", {32, 7},   1, 40,  full, "move t6 -2,1 t6 2,-2 t1 0,1; turn t6 -10 t6 10 t1 0"},
    {"arm1",   {-14, 6},  1, 0,   full, "move t6 0,4 t6 0,-4 t1 0,0; turn t6 -4 t6 3.5 t1 0.5"},
    {"arm2",   {13, 6},   1, -30, full, "move t6 0,4 t6 0,-4 t1 0,0; turn t6 10 t6 -8.6 t1 -1.4"},
    {"body1",  {0, 10},   1, 0,   full, "move t6 0,3 t6 0,-3 t1 0,0"},
    {"cloud1", {0, -4},   1, 0,   full, "move t6 0,3 t6 0,-3 t1 0,0; scale t6 1.06 t6 1.009 t1 1"},
    {"bag1",   {-7, -11}, 1, 0,   full, "move t6 0,4 t6 0,-3 t1 0,-1"},
    {"hat1",   {0, 36},   1, 0,   full, "move t6 0,3 t6 0,-3 t1 0,0"},
    {"ear1",   {-12, 30}, 1, 0,   full, "move t6 0,4 t6 0,-4 t1 0,0; turn t6 -4 t6 3.5 t1 0.5"},
    {"ear2",   {11, 30},  1, 0,   full, "move t6 0,4 t6 0,-4 t1 0,0; turn t6 4 t6 -3.5 t1 -0.5"},
}};
// clang-format on

}

void MasterBuddyAnimation::initAnimation(int rank) {
    initDamageParts(MASTER, rank, PLAIN);
    // Puts rank - 2 into the image names: rank 2 loads bds01_body1.png and rank 3 loads
    // bds11_body1.png.
    parts.build(rig, {{"rankDigit", std::to_string(rank - 2)}});
}

void MasterBuddyAnimation::setShotAnimation() { parts.play(shot); }

}
