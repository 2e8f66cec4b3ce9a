/*
 * Lays a four-frame cape over the base water buddy: the cape is built after the base rig, for
 * plain and metal looks only, and is played right after the base run.
 */
#include "game/anim/buddy/SplushBuddyWearMantAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part cape[] = {
    {"mant1", "bd{rankDigit}4{costume}_mant1.png", "body", 0, {0.5, 1}},
    {"mant2", "bd{rankDigit}4{costume}_mant2.png", "body", 0, {0.5, 1}},
    {"mant3", "bd{rankDigit}4{costume}_mant3.png", "body", 0, {0.5, 1}},
    {"mant4", "bd{rankDigit}4{costume}_mant4.png", "body", 0, {0.5, 1}},
};

// Just one cape frame shows at a time. In each round of 8, mant1 is visible from 0 to 2, mant2 to
// 4, mant3 to 6 and mant4 to 8; d4 and d2 pad their rows to the common length of 16.
const State run{.loop = true, .rows = {
    {"mant1", {0, 4}, 1, 0, full, "move (j1 0,1 j7 0,-1)2; scale (j1 1,0.97 j7 1)2; fade (j2 0 j6 f)2"},
    {"mant2", {0, 6}, 1, 0, 0,    "move j3 0,1 j7 0,-1 j1 0,1 j5 0,-1;"
                                  "scale j3 1,0.97 j7 1 j1 1,0.97 j5 1;"
                                  "fade j2 f j2 0 j6 f j2 0 d4"},
    {"mant3", {0, 7}, 1, 0, 0,    "scale j5 1,0.97 j7 1 j1 1,0.97 j3 1; fade j4 f j2 0 j6 f j2 0 d2"},
    {"mant4", {0, 6}, 1, 0, 0,    "move j7 0,-1 j7 0,1 j1 0,-1 j1 0,1;"
                                  "scale j7 1,0.97 j7 1 j1 1,0.97 j1 1;"
                                  "fade (j6 f j2 0)2"},
}};
// clang-format on

}

void SplushBuddyWearMantAnimation::initAnimation(int rank, int type) {
    SplushBuddyAnimation::initAnimation(rank, type);
    // Other costumes get no cape parts, though setRunAnimation plays the cape rows for them too.
    if (type != PLAIN && !isMetalType(type)) return;
    parts.build(cape, {{"rankDigit", std::to_string(rank - 1)}, {"costume", costumeSuffix(type)}});
}

void SplushBuddyWearMantAnimation::setRunAnimation() {
    SplushBuddyAnimation::setRunAnimation();
    parts.play(run);
}

}
