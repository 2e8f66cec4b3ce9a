/*
 * Reuses the common rig and run, then plays a second table over them that moves the body and ears,
 * so that order matters.
 */
#include "game/anim/buddy/SplushBuddyNewYearAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const State places{.rows = {
    {"body1", {0, 41}},
    {"ear1",  {-13, 20}},
    {"ear2",  {14, 20}},
}};
// clang-format on

}

void SplushBuddyNewYearAnimation::initAnimation() { SplushBuddyAnimation::initAnimation(5, NEWYEAR); }

void SplushBuddyNewYearAnimation::setRunAnimation() {
    SplushBuddyAnimation::setRunAnimation();
    parts.play(places);
}

}
