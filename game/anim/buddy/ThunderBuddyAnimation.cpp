/*
 * Picks the thunder buddy class for a rank and costume, and supplies the body, run and shot that
 * several of those classes build on. Such a class calls initBody from its initAnimation and then
 * builds its own extra parts. Its run hook plays a table over the shared run or replaces that run
 * outright. The shared shot hides ele, a part that subclasses add, so a run that uses the sparks
 * must show it again.
 */
#include "game/anim/buddy/ThunderBuddyAnimation.h"

#include "game/anim/buddy/CostumeThunderBuddyAnimation.h"
#include "game/anim/buddy/SWATCommonAnimation.h"
#include "game/anim/buddy/ThunderBuddyBeachAnimation.h"
#include "game/anim/buddy/ThunderBuddyFantasyAnimation.h"
#include "game/anim/buddy/ThunderBuddyLank4Animation.h"
#include "game/anim/buddy/ThunderBuddyLowerAnimation.h"
#include "game/anim/buddy/ThunderBuddyNewYearAnimation.h"
#include "game/anim/buddy/ThunderBuddyRank5Animation.h"
#include "game/anim/buddy/ThunderBuddyRank6Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
constexpr unsigned tails = 1;

// initBody fills in the braces in the file names, and the parts marked with tails are built only
// when it passes that flag. The parents figure and body are not declared here, so they must exist
// before this table is built.
const Part rig[] = {
    {"shadow", "p_shadow.png",                      "figure", -5, {0.5, 0.5},     {.at = {0, -50}}},
    {"foot1",  "bd{rankDigit}2{costume}_foot1.png", "body",    0, {1, 1}},
    {"foot2",  "bd{rankDigit}2{costume}_foot2.png", "body",    0, {0, 1}},
    {"sya1",   "bd01_sya1.png",                     "body",    0, {1, 1}},
    {"sya2",   "bd01_sya2.png",                     "body",    0, {0, 1}},
    {"arm1",   "bd{rankDigit}2{costume}_arm1.png",  "body",    0, {0.8, 0.75}},
    {"arm2",   "bd{rankDigit}2{costume}_arm2.png",  "body",    0, {0.2, 0.75}},
    {"body1",  "bd{rankDigit}2{costume}_body1.png", "body",    0, {0.5, 1}},
    {"ear1",   "bd{rankDigit}2{costume}_ear1.png",  "body",    0, {0.72, 0.16}},
    {"ear2",   "bd{rankDigit}2{costume}_ear2.png",  "body",    0, {0.28, 0.16}},
    {"tail1",  "bd{tail}2_tail1.png",               "body",    0, {0.5, 0.983},   {.only = tails}},
    {"tail2",  "bd{tail}2_tail2.png",               "body",    0, {0.51, 0.983},  {.only = tails}},
    {"tail3",  "bd{tail}2_tail3.png",               "body",    0, {0.5, 0.983},   {.only = tails}},
    {"tail4",  "bd{tail}2_tail4.png",               "body",    0, {0.495, 0.983}, {.only = tails}},
};

// Every track adds up to 24, moves and turns sum to zero and fades end where they began, so the
// loop closes on its own start. The ear1 turn, for instance, goes -8 -4 +6 +3 +3 = 0. The tails
// take turns: tail1 is visible from 0 to 2, tail2 to 4, tail3 to 6 and tail4 to 8.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"foot1", {1, -19},   1, 0,   full, "move (j1 1,-2 j1 0,7 j1 0,9 j1 -1,-14)6;"
                                        "fade j2 76 j1 f (j3 76 j1 f)5 d1"},
    {"foot2", {-1, -14},  1, 0,   76,   "move (j1 0,9 j1 0,-14 j1 0,-2 j1 0,7)6; fade (j1 f j3 76)6"},
    {"sya1",  {0, -25},   1, 0,   0,    "move j3 0,1 j4 0,2 (j3 0,-3 j1 0,1 j4 0,2)2 j1 0,-3;"
                                        "fade (j2 f j1 127 j1 0)6"},
    {"sya2",  {0, -25},   1, 0,   full, "move (j1 0,0.9 j3 0,0.1 j1 0,0.9 j3 0,-1.9)3;"
                                        "fade (j1 127 j1 0 j2 f)6"},
    {"arm1",  {-16, -6},  1, 0,   full, "move (t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2)3"},
    {"arm2",  {13, -6},   1, -45, full, "move (t2 0,2 t2 0,2 t2 0,-1 t1 0,-1 t1 0,-2)3"},
    {"body1", {0, 26},    1, 0,   full, "move (t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2)3"},
    {"ear1",  {-14, 16},  1, 0,   full, "move (t2 0,2 t2 -1,2 t2 1,0 j1 0,-1 j1 0,-3)3;"
                                        "turn (t2 -8 t2 -4 t2 6 j1 3 j1 3)3"},
    {"ear2",  {14, 16},   1, 0,   full, "move (t2 0,2 t2 0,3 t2 0,-1 j1 0,-1 j1 0,-3)3;"
                                        "turn (t2 8 t2 4 t2 -6 j1 -3 j1 -3)3"},
    {"tail1", {0, -32.5}, 1, 0,   full, "fade (j2 0 j6 f)3"},
    {"tail2", {0, -30.5}, 1, 0,   0,    "fade j2 f j2 0 (j6 f j2 0)2 d4"},
    {"tail3", {0, -28.5}, 1, 0,   0,    "fade j4 f j2 0 (j6 f j2 0)2 d2"},
    {"tail4", {0, -29.5}, 1, 0,   0,    "move j7 0,-1.5 (j7 0,1.5 j1 0,-1.5)2 j1 0,1.5; fade (j6 f j2 0)3"},
}};

// Does not loop, so the end values are the pose that stays. Of the tails only tail4 is left
// visible, as it comes back at 14 and is not faded again. arm2 turns from -70 to -100 in its first
// step, and the zero turns after it keep it there.
const State shot{.show = {"body"}, .hide = {"ele"}, .rows = {
    {"foot1", {1, -19},   1, 0,   full,
        "move j1 1,-2 j1 0,7 j1 0,9 (j1 -1,-14 j1 1,-2 j1 0,7 j1 0,9)3; fade j2 76 j1 f (j3 76 j1 f)3"},
    {"foot2", {-1, -14},  1, 0,   76,
        "move j1 0,9 j1 0,-14 j1 0,-2 (j1 0,7 j1 0,9 j1 0,-14 j1 0,-2)3; fade j1 f (j3 76 j1 f)3 d2"},
    {"sya1",  {0, -25},   1, 0,   0,
        "move j3 0,1 j4 0,2 j3 0,-3 j1 0,1 j4 0,2; fade j2 f j1 127 (j1 0 j2 f j1 127)3"},
    {"sya2",  {0, -25},   1, 0,   full,
        "move j1 0,0.9 j3 0,0.1 j1 0,0.9 j3 0,-1.9 j1 0,0.9 j3 0,0.1 j1 0,0.9 d1;"
        "fade j1 127 j1 0 (j2 f j1 127 j1 0)3"},
    {"arm1",  {-16, -6},  1, 15,  full,
        "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2 t2 0,2 t2 0,2 t2 0,-1 j1 0,-1;"
        "turn t2 -15 j6 15 t2 -15 d5"},
    {"arm2",  {11, -7},   1, -70, full,
        "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2 t2 0,2 t2 0,2 t2 0,-1 j1 0,-1;"
        "turn t2 -30 t2 0 t2 0 j1 0 j1 0 (t2 0)3 j1 0"},
    {"body1", {0, 26},    1, 0,   full,
        "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2 t2 0,2 t2 0,2 t2 0,-1 j1 0,-1"},
    {"ear1",  {-14, 16},  1, 0,   full,
        "move t2 0,2 t2 -1,2 t2 1,0 j1 0,-1 j1 0,-3 t2 0,2 t2 -1,2 t2 1,0 j1 0,-1;"
        "turn t2 -8 t2 -4 t2 6 j1 3 j1 3 t2 -8 t2 -4 t2 6 j1 3"},
    {"ear2",  {14, 16},   1, 0,   full,
        "move t2 0,2 t2 0,3 t2 0,-1 j1 0,-1 j1 0,-3 t2 0,2 t2 0,3 t2 0,-1 j1 0,-1;"
        "turn t2 8 t2 4 t2 -6 j1 -3 j1 -3 t2 8 t2 4 t2 -6 j1 -3"},
    {"tail1", {0, -32.5}, 1, 0,   full, "fade j2 0 j6 f j2 0"},
    {"tail2", {0, -30.5}, 1, 0,   0,    "fade j2 f j2 0 j6 f j2 0"},
    {"tail3", {0, -28.5}, 1, 0,   0,    "fade j4 f j2 0 j6 f j2 0"},
    {"tail4", {0, -29.5}, 1, 0,   0,    "move j7 0,-1.5 j7 0,1.5 j1 0,-1.5; fade j6 f j2 0 j6 f d1"},
}};
// clang-format on

}

Ptr<BuddyAnimationCluster> ThunderBuddyAnimation::create(int rank, int type) {
    if (rank < 1 || rank > 6) return nullptr;
    // The costume is dropped below rank 4.
    if (rank < 4) return ThunderBuddyLowerAnimation::create(rank, PLAIN);
    // Sweets at rank 4 borrows the rank 3 body, so its body files start with bd22.
    if (rank == 4 && type == SWEETS) return ThunderBuddyLowerAnimation::create(3, SWEETS);
    if (rank == 4 && (type == PLAIN || isMetalType(type))) return ThunderBuddyLank4Animation::create(type);
    // Has to come before the switch, or a rank 6 in costume would get a rank 5 class.
    if (rank == 6) return ThunderBuddyRank6Animation::create(type);
    // Rank 5 gets here, and so does rank 4 in a costume not handled above, which then gets the
    // same class as at rank 5.
    switch (type) {
    case PLAIN: return ThunderBuddyRank5Animation::create();
    case NEWYEAR: return ThunderBuddyNewYearAnimation::create();
    case VALENTINE: return CostumeThunderBuddyAnimation::create();
    case FANTASY: return ThunderBuddyFantasyAnimation::create();
    case SWAT: return SWATCommonAnimation::create(THUNDER);
    case BEACH: return ThunderBuddyBeachAnimation::create();
    // Metal and sweets at rank 5 end up here and share the rank 6 class.
    default: return ThunderBuddyRank6Animation::create(type);
    }
}

void ThunderBuddyAnimation::initBody(int rank, int type) {
    initDamageParts(THUNDER, rank, type);
    // The file digit is one below the rank: rank 3 gives bd22 and rank 5 gives bd42. Only the
    // plain look gets tails, with bd42 art at rank 5 and bd02 art otherwise.
    parts.build(rig,
                {{"rankDigit", std::to_string(rank - 1)},
                 {"costume", costumeSuffix(type)},
                 {"tail", rank == 5 ? "4" : "0"}},
                type == PLAIN ? tails : 0);
}

// Some subclasses call these by their qualified name and then play a table of their own on top.
void ThunderBuddyAnimation::setRunAnimation() { parts.play(run); }
void ThunderBuddyAnimation::setShotAnimation() { parts.play(shot); }

}
