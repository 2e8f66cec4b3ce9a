/*
 * Moves a vehicle of separate pictures through waiting, attacking, taking a hit and going back,
 * and lets it fire to the left or right. Three pictures on either side take turns to make the
 * running gear appear to turn. The flash of a shot is five pictures in the group g1, which the
 * rest pose hides. Firing lies outside the usual states: it sets the state to none, plays a table
 * common to both sides and one for the side that fires, and returns to waiting through a callback.
 */
#include "game/anim/boss/BossAnimation04.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"p07",  "bs04_p07.png", "figure", 0, {0.5, 1}},
    {"p33",  "bs04_p33.png", "figure", 0, {0, 1},        {.at = {330, 270}}},
    {"p32",  "bs04_p32.png", "figure", 0, {0, 1},        {.at = {330, 270}}},
    {"p31",  "bs04_p31.png", "figure", 0, {0, 1},        {.at = {330, 270}}},
    {"p23",  "bs04_p23.png", "figure", 0, {1, 1},        {.at = {70, 270}}},
    {"p22",  "bs04_p22.png", "figure", 0, {1, 1},        {.at = {70, 270}}},
    {"p21",  "bs04_p21.png", "figure", 0, {1, 1},        {.at = {70, 270}}},
    {"p06",  "bs04_p06.png", "figure", 0, {0.5, 0.2143}},
    {"p05",  "bs04_p05.png", "figure", 0, {0.5, 0.5}},
    {"p04",  "bs04_p04.png", "figure", 0, {0.5, 0.727}},
    {"p03",  "bs04_p03.png", "figure", 0, {0, 0.857}},
    {"p02",  "bs04_p02.png", "figure", 0, {1, 0.857}},
    {"p01",  "bs04_p01.png", "figure", 0, {0.5, 0.375}},
    {"g1",   nullptr,        "figure", 0, {0, 0}},
    {"t2-1", "bs04_t2.png",  "g1",     0, {0.5, 0.5}},
    {"t2-2", "bs04_t2.png",  "g1",     0, {0.5, 0.5}},
    {"t2-3", "bs04_t2.png",  "g1",     0, {0.5, 0.5}},
    {"t2-4", "bs04_t2.png",  "g1",     0, {0.5, 0.5}},
    {"t2-5", "bs04_t2.png",  "g1",     0, {0.5, 0.5}},
};

// Hiding the group is enough to hide the five flash pictures in it. A shot ends with g1 at full
// opacity, so this is what puts it away again.
const State rest{.rows = {
    {"g1", keep, keep, keep, 0},
}};

// The side pictures share a cycle of six frames with one visible at a time: p33 for frames 0 to 2,
// p32 for 2 to 4, p31 for 4 to 6. Four rounds make 24 frames, the length of the other tracks, such
// as 6 + 6 + 6 + 5 + 1 for p06. The starting opacities belong to the cycle: 255 for the picture
// whose first step is to 0, and 0 for the other two.
const State wait{.rate = 30, .loop = true, .rows = {
    {"p07", {220, 290}, 1, 0, 255},
    {"p33", {330, 270}, 1, 0, 255, "fade (j2 0 j4 255)4"},
    {"p32", {330, 270}, 1, 0, 0,   "fade (j2 255 j2 0 d2)4"},
    {"p31", {330, 270}, 1, 0, 0,   "fade (j4 255 j2 0)4"},
    {"p23", {70, 270},  1, 0, 255, "fade (j2 0 j4 255)4"},
    {"p22", {70, 270},  1, 0, 0,   "fade (j2 255 j2 0 d2)4"},
    {"p21", {70, 270},  1, 0, 0,   "fade (j4 255 j2 0)4"},
    {"p06", {200, 290}, 1, 0, 255, "move t6 0,2 t6 0,-2 t6 0,2 t5 0,-2 d1; turn t6 2 t6 -2 t6 -2 t5 2 d1"},
    {"p05", {200, 180}, 1, 0, 255, "move (t3 0,-2 t3 0,2)3 t3 0,-2 t2 0,2 d1"},
    {"p04", {200, 80},  1, 0, 255, "move t6 0,-4 t6 0,4 t6 0,-4 t5 0,4 d1"},
    {"p03", {250, 300}, 1, 0, 255, "move t7 0,4 t5 0,-4 t7 0,4 t4 0,-4 d1"},
    {"p02", {150, 300}, 1, 0, 255, "move t7 0,4 t5 0,-4 t7 0,4 t4 0,-4 d1"},
    {"p01", {200, 235}, 1, 0, 255, "move (t3 0,-2 t3 0,2)3 t3 0,-2 t2 0,2 d1;"
                                   "turn t3 -1 t3 1 t3 1 t3 -1 t3 -1 t3 1 t3 1 t2 -1 d1"},
}};

// Runs the side pictures the other way round, p31 before p32 before p33, by swapping the tracks
// and starting opacities of p31 and p33. The loop stays at 24 frames; p04 thrusts out by 34, holds
// for 15 frames and comes back.
const State attack{.rate = 30, .loop = true, .rows = {
    {"p33", keep,       keep, keep, 0,    "fade (j4 255 j2 0)4"},
    {"p32", keep,       keep, keep, 0,    "fade (j2 255 j2 0 d2)4"},
    {"p31", keep,       keep, keep, 255,  "fade (j2 0 j4 255)4"},
    {"p23", keep,       keep, keep, 0,    "fade (j4 255 j2 0)4"},
    {"p22", keep,       keep, keep, 0,    "fade (j2 255 j2 0 d2)4"},
    {"p21", keep,       keep, keep, 255,  "fade (j2 0 j4 255)4"},
    {"p06", {200, 290}, 1,    0,    keep, "move t6 0,2 t6 0,-2 t6 0,2 t5 0,-2 d1;"
                                          "turn t6 2 t6 -2 t6 -2 t5 2 d1"},
    {"p05", {200, 180}, keep, keep, keep, "move (t3 0,-2 t3 0,2)3 t3 0,-2 t2 0,2 d1"},
    {"p04", {200, 80},  1,    keep, keep, "move t4 0,-34 d15 t4 0,34 d1; scale t4 1.03 d15 t4 1 d1"},
    {"p03", {250, 300}, keep, keep, keep, "move t7 0,4 t5 0,-4 t7 0,4 t4 0,-4 d1"},
    {"p02", {150, 300}, keep, keep, keep, "move t7 0,4 t5 0,-4 t7 0,4 t4 0,-4 d1"},
    {"p01", {200, 235}, 1,    0,    keep, "move (t3 0,-2 t3 0,2)3 t3 0,-2 t2 0,2 d1;"
                                          "turn t3 -1 t3 1 t3 1 t3 -1 t3 -1 t3 1 t3 1 t2 -1 d1"},
}};

// The side pictures are shaken along with their change. As a picture gets its turn, it stands at
// the offset meant for that moment: on one side p33 shows at 330, p32 at 322, p31 at 326, then p33
// at 334, after which they settle on 330. The other side goes through the same offsets from 70.
// Timing of moves and fades is therefore tied together. The call comes after 11 frames, the length
// of the body's tracks.
const State damage{.rate = 30, .rows = {
    {"p07", {220, 290}, 1, 0, 255},
    {"p33", {330, 270}, 1, 0, 255, "move j6 4,0 j5 -4,0; fade j2 0 j4 255 j2 0 j3 255"},
    {"p32", {322, 270}, 1, 0, 0,   "move j8 8,0 d2; fade j2 255 j2 0 j4 255 j2 0"},
    {"p31", {322, 270}, 1, 0, 0,   "move j4 4,0 j6 4,0; fade j4 255 j2 0 j4 255 j1 0"},
    {"p23", {70, 270},  1, 0, 255, "move j6 4,0 j5 -4,0; fade j2 0 j4 255 j2 0 j3 255"},
    {"p22", {70, 270},  1, 0, 0,   "move j2 -8,0 j6 8,0 d2; fade j2 255 j2 0 j4 255 j2 0"},
    {"p21", {70, 270},  1, 0, 0,   "move j4 -4,0 j6 4,0; fade j4 255 j2 0 j4 255 j1 0"},
    {"p06", {200, 290}, 1, 0, 255, "move t5 0,12 t6 0,-12"},
    {"p05", {200, 180}, 1, 0, 255, "move t3 0,-2 t3 0,2 t3 0,-2 t2 0,2"},
    {"p04", {200, 80},  1, 0, 255, "move t3 0,-2 t3 0,2 t3 0,-2 t2 0,2; turn t3 2 t3 -4 t3 4 t2 -2"},
    {"p03", {250, 300}, 1, 0, 255, "turn t3 3 t5 -6 t3 3"},
    {"p02", {150, 300}, 1, 0, 255, "turn t3 3 t5 -6 t3 3"},
    {"p01", {200, 235}, 1, 0, 255, "move t3 0,4 t5 0,-2 t3 0,-2; turn t3 3 t5 -6 t3 3; then d11 call"},
}};

// The cycle of the side pictures is halved to three frames, so they run twice as fast as in the
// wait loop. Four rounds give 12 frames, which the body matches with, for example, 6 + 5 + 1.
const State back{.rate = 30, .loop = true, .rows = {
    {"p33", keep,       keep, keep, 255,  "fade (j1 0 j2 255)4"},
    {"p32", keep,       keep, keep, 0,    "fade (j1 255 j1 0 d1)4"},
    {"p31", keep,       keep, keep, 0,    "fade (j2 255 j1 0)4"},
    {"p23", keep,       keep, keep, 255,  "fade (j1 0 j2 255)4"},
    {"p22", keep,       keep, keep, 0,    "fade (j1 255 j1 0 d1)4"},
    {"p21", keep,       keep, keep, 0,    "fade (j2 255 j1 0)4"},
    {"p06", {200, 290}, 1,    0,    keep, "move t6 0,2 t5 0,-2 d1"},
    {"p05", {200, 180}, keep, keep, keep, "move t3 0,-2 t3 0,2 t3 0,-2 t2 0,2 d1"},
    {"p04", {200, 80},  keep, keep, keep, "move t6 0,-3 t5 0,3 d1"},
    {"p03", {250, 300}, keep, keep, keep, "move t7 0,4 t4 0,-4 d1"},
    {"p02", {150, 300}, keep, keep, keep, "move t7 0,4 t4 0,-4 d1"},
    {"p01", {200, 235}, 1,    0,    keep, "move t3 0,-2 t3 0,2 t3 0,-2 t2 0,2 d1;"
                                          "turn t3 -1 t3 1 t3 1 t2 -1 d1"},
}};

// Holds what both sides have in common when firing, and leaves p06, p03, p02 and g1 to the table
// of the side. The flash pictures are placed relative to g1, so they burst wherever the group is
// put: t2-1 goes from -20,0 over -60,60 to -100,100, growing to 2.6. They are gone after 3 + 5 = 8
// frames, before the call at 11.
const State shot{.rate = 30, .rows = {
    {"p33",  keep,       keep, keep, 255,  "fade j2 0 j4 255 j2 0"},
    {"p32",  keep,       keep, keep, 0,    "fade j2 255 j2 0 j4 255 j2 0"},
    {"p31",  keep,       keep, keep, 0,    "fade j4 255 j2 0 j4 255"},
    {"p23",  keep,       keep, keep, 255,  "fade j2 0 j4 255 j2 0"},
    {"p22",  keep,       keep, keep, 0,    "fade j2 255 j2 0 j4 255 j2 0"},
    {"p21",  keep,       keep, keep, 0,    "fade j4 255 j2 0 j4 255"},
    {"p05",  {200, 180}, keep, keep, keep, "move t3 0,-2 t3 0,2 t3 0,-2 t2 0,2"},
    {"p04",  {200, 80},  keep, keep, keep, "move t6 0,-4 t5 0,4"},
    {"p01",  {200, 235}, 1,    0,    keep, "move t3 0,-2 t3 0,2 t3 0,-2 t2 0,2; turn t3 -1 t3 1 t3 1 t2 -1"},
    {"t2-1", {-20, 0},   1,    keep, 0,    "move t3 -40,60 t5 -40,40; scale t3 2 t5 2.6; fade t3 255 t5 0"},
    {"t2-2", {0, -20},   1,    keep, 0,    "move t3 -50,-30 t5 -30,-30; scale t3 2 t5 2.6; fade t3 255 t5 0"},
    {"t2-3", {20, 0},    1,    keep, 0,    "move t3 30,-50 t5 30,-30; scale t3 2 t5 2.6; fade t3 255 t5 0"},
    {"t2-4", {20, 20},   1,    keep, 0,    "move t3 20,20 t5 20,20; scale t3 2 t5 2.6; fade t3 255 t5 0"},
    {"t2-5", keep,       2,    keep, 0,    "scale t3 3 t5 5; fade t3 255 t5 0"},
}};

// Puts the flash group at 100 and gives p02 the strong recoil, 14 - 4 - 10 = 0, while p03 moves by
// just 2. The group stays hidden for two frames, then appears at once. The call belongs here and
// not in the common table, so one shot ends once.
const State leftGun{.rate = 30, .rows = {
    {"p06", {200, 290}, 1,    0,    keep, "move t3 0,4 d5 t3 0,-4; turn t3 5 t5 -3 t3 -2"},
    {"p03", {250, 300}, keep, keep, keep, "move t7 0,2 t4 0,-2"},
    {"p02", {150, 300}, 1,    keep, keep, "move t3 0,14 t4 0,-4 t4 0,-10; scale t3 1.03,0.96 d4 t4 1"},
    {"g1",  {100, 110}, 1,    0,    0,    "move d2 t9 0,-20; turn d2 t9 20; fade j2 255 d9; then d11 call"},
}};

// Mirrors the other side about x = 200: the group stands at 300, p03 and p02 exchange their
// tracks, and p06 turns -5 + 3 + 2 instead of 5 - 3 - 2. The turn of g1 keeps its sign.
const State rightGun{.rate = 30, .rows = {
    {"p06", {200, 290}, 1,    0,    keep, "move t3 0,4 d5 t3 0,-4; turn t3 -5 t5 3 t3 2"},
    {"p03", {250, 300}, 1,    keep, keep, "move t3 0,14 t4 0,-4 t4 0,-10; scale t3 1.03,0.96 d4 t4 1"},
    {"p02", {150, 300}, keep, keep, keep, "move t7 0,2 t4 0,-2"},
    {"g1",  {300, 110}, 1,    0,    0,    "move d2 t9 0,-20; turn d2 t9 20; fade j2 255 d9; then d11 call"},
}};
// clang-format on

}

void BossAnimation04::initAnimation() {
    // Has to come before the first state, whose rows look for these parts by name.
    parts.build(rig);
    setAnimation(ENEMY_ANIME_STATE::wait);
}

void BossAnimation04::resetAnimation() { parts.play(rest); }
void BossAnimation04::setWaitAnimation() { parts.play(wait); }
void BossAnimation04::setAttackAnimation() { parts.play(attack); }
void BossAnimation04::setDamageAnimation() {
    // The base class is told when the 11 frames are over, as the table itself doesn't loop.
    parts.play(damage, {this, &BossAnimation04::finishDamageAnimation});
}
void BossAnimation04::setBackAnimation() { parts.play(back); }

void BossAnimation04::shotAnimation_L() {
    // Leaves the current state before the shot is played. In the other order, whatever the state
    // change does to the parts would fall on top of the shot, and the rest pose would hide its
    // flash.
    setAnimation(ENEMY_ANIME_STATE::none);
    parts.play(shot);
    // The two tables name different parts, so they can run together. This one carries the callback
    // because its g1 row holds the call; the common table has none.
    parts.play(leftGun, {this, &BossAnimation04::finishShotAnimation});
}

void BossAnimation04::shotAnimation_R() {
    setAnimation(ENEMY_ANIME_STATE::none);
    parts.play(shot);
    // Given the left table by mistake, the flash and the recoil would both change sides, as
    // nothing else here depends on the side.
    parts.play(rightGun, {this, &BossAnimation04::finishShotAnimation});
}

}
