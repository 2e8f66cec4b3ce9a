/*
 * Picks the class of a katana buddy from rank and type, and holds the running cycle that some of
 * those classes share. The stride table moves feet, body, ears and tails in a loop of 24 counts,
 * but has no row for an arm or a weapon. A class that calls playStride therefore adds a table of
 * its own, also 24 counts long, so that the cut stays in step with the feet.
 */
#include "game/anim/buddy/NormalBuddyAnimation.h"

#include "game/anim/buddy/NormalBuddyBeachAnimation.h"
#include "game/anim/buddy/NormalBuddyFantasyAnimation.h"
#include "game/anim/buddy/NormalBuddyNewYearAnimation.h"
#include "game/anim/buddy/NormalBuddyRank3Animation.h"
#include "game/anim/buddy/NormalBuddyRank4Animation.h"
#include "game/anim/buddy/NormalBuddyRank5Animation.h"
#include "game/anim/buddy/NormalBuddyRank6Animation.h"
#include "game/anim/buddy/SWATCommonAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const State stride{.loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -50},   1, 0, full},
    {"foot1",  {1, -19},   1, 0, full, "move (j1 0,-2 j1 0,7 j1 0,9 j1 0,-14)6;"
                                       "fade j2 76 (j1 f j3 76)5 j1 f d1"},
    {"foot2",  {-1, -14},  1, 0, 76,   "move (j1 0,9 j1 0,-14 j1 0,-2 j1 0,7)6; fade (j1 f j3 76)6"},
    {"sya1",   {0, -25},   1, 0, 0,    "move j3 0,1 (j3 0,-1 j1 0,1)5 j1 0,-1; fade (j2 f j1 127 j1 0)6"},
    {"sya2",   {0, -25},   1, 0, full, "move (j1 0,0.9 j3 0,-0.9)6; fade (j1 127 j1 0 j2 f)6"},
    {"body1",  {0, 26},    1, 0, full, "move (t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2)3"},
    {"ear1",   {-14, 16},  1, 0, full, "move (t2 0,2 t2 -1,2 t2 1,0 j1 0,-1 j1 0,-3)3;"
                                       "turn (t2 -8 t2 -4 t2 6 j1 3 j1 3)3"},
    {"ear2",   {14, 16},   1, 0, full, "move (t2 0,2 t2 0,3 t2 0,-1 j1 0,-1 j1 0,-3)3;"
                                       "turn (t2 8 t2 4 t2 -6 j1 -3 j1 -3)3"},
    {"tail1",  {0, -32.5}, 1, 0, full, "fade (j2 0 j6 f)3"},
    {"tail2",  {0, -30.5}, 1, 0, 0,    "fade j2 f (j2 0 j6 f)2 j2 0 d4"},
    {"tail3",  {0, -28.5}, 1, 0, 0,    "fade j4 f (j2 0 j6 f)2 j2 0 d2"},
    {"tail4",  {0, -29.5}, 1, 0, 0,    "move j7 0,-1.5 (j7 0,1.5 j1 0,-1.5)2 j1 0,1.5; fade (j6 f j2 0)3"},
}};
// clang-format on

}

// The type matters at ranks 4 and 5 alone; ranks 1, 2, 3 and 6 give the same buddy whatever type
// is passed.
Ptr<BuddyAnimationCluster> NormalBuddyAnimation::create(int rank, int type) {
    switch (rank) {
    case 1:
    case 2: return NormalBuddyLowerAnimation::create(rank);
    case 3: return NormalBuddyRank3Animation::create(PLAIN);
    case 4:
        // Sweets takes the rank 3 class with its rig and swing, so a change there shows at rank 4
        // too.
        if (type == SWEETS) return NormalBuddyRank3Animation::create(SWEETS);
        if (type == PLAIN || isMetalType(type)) return NormalBuddyRank4Animation::create(type);
        return nullptr;
    case 5:
        if (type == PLAIN) return NormalBuddyRank5Animation::create(PLAIN);
        if (type == NEWYEAR) return NormalBuddyNewYearAnimation::create();
        if (type == FANTASY) return NormalBuddyFantasyAnimation::create();
        if (type == SWAT) return SWATCommonAnimation::create(SPIKE);
        if (type == BEACH) return NormalBuddyBeachAnimation::create();
        // A type that none of the five tests matched, such as SWEETS, gets the rank 6 buddy
        // instead of null.
        [[fallthrough]];
    case 6: return NormalBuddyRank6Animation::create();
    default: return nullptr;
    }
}

// The offsets cancel in each round, as body1 with 2 + 2 - 1 - 1 - 2 = 0 over 8 counts. The tail
// rows are played even when the caller's rig was built without tails.
void NormalBuddyAnimation::playStride() { parts.play(stride); }

}
