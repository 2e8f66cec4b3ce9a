/*
 * Chooses the animation class for a water buddy from its rank and type, and supplies the rig and
 * run loop that several of those classes reuse. The factory settles the rank first and looks at
 * the type only where it matters. Subclasses can call initAnimation() with their own rank and
 * type, or bring their own rig with the same part names and still play the common run on it.
 */
#include "game/anim/buddy/SplushBuddyAnimation.h"

#include "game/anim/buddy/SWATCommonAnimation.h"
#include "game/anim/buddy/SplushBuddyBeachAnimation.h"
#include "game/anim/buddy/SplushBuddyFantasyAnimation.h"
#include "game/anim/buddy/SplushBuddyNewYearAnimation.h"
#include "game/anim/buddy/SplushBuddyRank5Animation.h"
#include "game/anim/buddy/SplushBuddyRank6Animation.h"
#include "game/anim/buddy/SplushBuddyWearMantAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
constexpr unsigned tails = 1, dust = 2;

// The rank digit is one less than the rank, so rank 1 loads bd04 images and rank 5 loads bd44. The
// shadow gets its position here because the run table has no row for it.
const Part rig[] = {
    {"shadow", "p_shadow.png",                      "figure", -10, {0.5, 0.5},   {.at = {0, -50}}},
    {"sya1",   "bd01_sya1.png",                     "body",     0, {1, 1},       {.only = dust}},
    {"sya2",   "bd01_sya2.png",                     "body",     0, {0, 1},       {.only = dust}},
    {"foot1",  "bd{rankDigit}4{costume}_foot1.png", "body",     0, {1, 1}},
    {"foot2",  "bd{rankDigit}4{costume}_foot2.png", "body",     0, {0, 1}},
    {"arm1",   "bd{rankDigit}4{costume}_arm1.png",  "body",     0, {0.8, 0.75}},
    {"arm2",   "bd{rankDigit}4{costume}_arm2.png",  "body",     0, {0.2, 0.75}},
    {"body1",  "bd{rankDigit}4{costume}_body1.png", "body",     0, {0.5, 1}},
    {"ear1",   "bd{rankDigit}4{costume}_ear1.png",  "body",     0, {0.72, 0.24}},
    {"ear2",   "bd{rankDigit}4{costume}_ear2.png",  "body",     0, {0.28, 0.24}},
    {"tail1",  "bd04_tail1.png",                    "body",     0, {0.5, 1},     {.only = tails}},
    {"tail2",  "bd04_tail2.png",                    "body",     0, {0.5, 1},     {.only = tails}},
    {"tail3",  "bd04_tail3.png",                    "body",     0, {0.5, 1},     {.only = tails}},
    {"tail4",  "bd04_tail4.png",                    "body",     0, {0.5, 1},     {.only = tails}},
};

// All tracks last 16 frames. The four tails are one flicker animation: each is visible for 2
// frames out of 8, tail1 at 0, tail2 at 2, tail3 at 4 and tail4 at 6. The feet dim to 76 for one
// frame in four, two frames apart. The tail and dust rows stay in the table even for costumes
// built without those parts, so play() has to cope with rows that have no part.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"sya1",  {1, -25},      1, 0, 0,
        "move j3 0,1 j3 0,1 j4 0,-2 j1 0,1 j3 0,1 j2 0,-2; fade (j2 f j1 127 j1 0)4"},
    {"sya2",  {-1, -25},     1, 0, full,
        "move (j1 0,0.9 j3 0,1.1 j1 0,0.9 j3 0,-2.9)2; fade (j1 127 j1 0 j2 f)4"},
    {"foot1", {1, -17},      1, 0, full,
        "move (j1 0,-2 j1 0,9 j1 0,7 j1 0,-14)4; fade j2 76 j1 f (j3 76 j1 f)3 d1"},
    {"foot2", {-2, -10},     1, 0, 76,   "move (j1 0,7 j1 0,-14 j1 0,-2 j1 0,9)4; fade (j1 f j3 76)4"},
    {"arm1",  {-16, -6},     1, 0, full,
        "move t2 0,2 t2 0,2 t3 0,-1 t3 3,2 t4 -3,-2 t1 0,-1 t1 0,-2;"
        "turn t2 -4 t2 4 t3 3 t3 77 t4 -77 t1 -3 d1"},
    {"arm2",  {14, -5},      1, 0, full,
        "move t2 -1,2 t2 -1,2 t3 2,-2 t3 0,2 t2 0,1 t2 0,-1 t1 0,-3 t1 0,-1;"
        "turn t2 -80 t2 0 t3 80 t3 4 t2 -4 t2 4 t1 -4 d1"},
    {"body1", {0, 26},       1, 0, full, "move (t2 0,2 t2 0,1 t2 0,-1 j1 0,-1 j1 0,-1)2"},
    {"ear1",  {-15, 20},     1, 0, full,
        "move (t2 0,2 t2 0,1 t2 0,-1 j1 0,-1 j1 0,-1)2; turn (t2 -8 t2 -4 t2 6 j1 3 j1 3)2"},
    {"ear2",  {13, 19},      1, 0, full,
        "move (t2 0,2 t2 0,1 t2 0,-1 j1 0,-1 j1 0,-1)2; turn (t2 8 t2 4 t2 -6 j1 -3 j1 -3)2"},
    {"tail1", {0, -28.5},    1, 0, full, "fade (j2 0 j6 f)2"},
    {"tail2", {0.1, -26.5},  1, 0, 0,    "fade j2 f j2 0 j6 f j2 0 d4"},
    {"tail3", {0, -24.5},    1, 0, 0,    "fade j4 f j2 0 j6 f j2 0 d2"},
    {"tail4", {-0.1, -25.5}, 1, 0, 0,    "move j7 0,-1 j7 0,1 j1 0,-1 j1 0,1; fade (j6 f j2 0)2"},
}};
// clang-format on

}

Ptr<BuddyAnimationCluster> SplushBuddyAnimation::create(int rank, int type) {
    if (rank < 1 || rank > 6) return nullptr;
    // Rank 1 has no costumes, so the requested type is dropped and plain is used. Rank 6 ignores
    // the type too.
    if (rank == 1) return createIn<SplushBuddyAnimation>(BUDDY_ANIME_STATE::none, 1, PLAIN);
    // Only ranks 2 to 4 get here.
    if (rank < 5) return SplushBuddyWearMantAnimation::create(rank, type);
    if (rank == 6) return SplushBuddyRank6Animation::create();
    // Only rank 5 is left. A type without a case of its own, SWEETS included, gets the ordinary
    // rank 5 figure.
    switch (type) {
    case NEWYEAR: return SplushBuddyNewYearAnimation::create();
    case FANTASY: return SplushBuddyFantasyAnimation::create();
    // This class does not derive from SplushBuddyAnimation, which is why the factory returns the
    // wider base type.
    case SWAT: return SWATCommonAnimation::create(SPLUSH);
    case BEACH: return SplushBuddyBeachAnimation::create();
    default: return SplushBuddyRank5Animation::create();
    }
}

void SplushBuddyAnimation::initAnimation(int rank, int type) {
    // SWEETS is drawn with the rank 3 images whatever the rank, and the damage parts are set up
    // for that same drawn rank so that both match.
    const int drawnRank = type == SWEETS ? 3 : rank;
    initDamageParts(SPLUSH, drawnRank, type);
    // The two flags are bits that can be combined: plain gives tails and dust (3), FANTASY gives
    // neither (0), and the other types give dust alone (2).
    parts.build(rig, {{"rankDigit", std::to_string(drawnRank - 1)}, {"costume", costumeSuffix(type)}},
                (type == PLAIN ? tails : 0) | (type == FANTASY ? 0 : dust));
}

void SplushBuddyAnimation::setRunAnimation() { parts.play(run); }

}
