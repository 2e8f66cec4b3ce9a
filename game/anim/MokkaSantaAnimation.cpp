/*
 * Dresses the mascot with sack and cap, sharing the two sya pictures with the katana costume, and
 * adds arm2, sack and cap to the common stride. The damage state only makes its group visible;
 * damageImage has no row and stays as the rig placed it.
 */
#include "game/anim/MokkaSantaAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"sya1",        "p100_sya1.png",   "body",   0, {1, 1}},
    {"sya2",        "p100_sya2.png",   "body",   0, {0, 1}},
    {"foot1",       "p101_foot1.png",  "body",   0, {1.05, 1}},
    {"foot2",       "p101_foot2.png",  "body",   0, {0, 1}},
    {"arm1",        "p101_arm1.png",   "body",   0, {0.833, 0.567}},
    {"arm2",        "p101_arm2.png",   "body",   0, {0.1667, 0.567}},
    {"body1",       "p101_body1.png",  "body",   0, {0.5, 1}},
    {"sack",        "p101_sack.png",   "body",   0, {0.329, 0.864}},
    {"cap",         "p101_cap.png",    "body",   0, {0.467, 0.829}},
    {"damageImage", "p101_damage.png", "damage", 0, {0.5, 0.455}},
};

// arm2 swings far out and returns within the loop: -40, -40, 70 and 10 add up to 0 over 8 frames.
// A change to one offset needs another to balance it, or the loop no longer closes.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"arm2", {16, 5},    1, 0, full, "move t2 -2,1 t2 -3,2 t2 4,-1 j1 1,-2 j1 0,0;"
                                     "turn t2 -40 t2 -40 t2 70 j1 10 d1"},
    {"sack", {-23.5, 5}, 1, 0, full, "move t2 0,3 t2 0,2 t2 0,-1 j1 0,-3 j1 0,-1;"
                                     "turn t2 -5 t2 5 t2 5 j1 -2 j1 -3"},
    {"cap",  {3, 42},    1, 0, full, "move t2 -1,4 t2 0,2 t2 0,-2 j1 1,-3 j1 0,-1;"
                                     "turn t2 8 t2 -9 t2 -3 j1 1 j1 3"},
}};

const State damage{.show = {"damage"}};
// clang-format on

}

void MokkaSantaAnimation::initAnimation() { parts.build(rig); }

void MokkaSantaAnimation::setRunAnimation() {
    MokkaPlayerAnimation::setRunAnimation();
    parts.play(run);
}

void MokkaSantaAnimation::setDamageAnimation() { parts.play(damage); }

}
