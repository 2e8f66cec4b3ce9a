/*
 * Builds a single-sword buddy with two ring sprites and plays one looping attack on it. The sword
 * can be a sprite handed in by the caller, which then takes the place of the rig's own ktn1 and is
 * moved by the same row. The opacity of ring2 is shared state: the shot table animates it, and
 * doSwordAttack() reads it back to tell when a blow counts. Changing that fade therefore changes
 * the timing of the hits as well as the look.
 */
#include "game/anim/buddy/NormalBuddyRank6Animation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"ring2",  "bd51_ring2.png", "body",    0, {0.5, 0.2083}},
    {"ktn1",   "bd51_ktn1.png",  "body",    0, {0.5, 0.1333}},
    {"shadow", "p_shadow.png",   "figure", -5, {0.5, 0.5}},
    {"foot1",  "bd51_foot1.png", "body",   -1, {1.048, 1}},
    {"foot2",  "bd51_foot2.png", "body",   -1, {0, 1}},
    {"sya1",   "bd01_sya1.png",  "body",   -1, {1, 1}},
    {"sya2",   "bd01_sya2.png",  "body",   -1, {0, 1}},
    {"arm1",   "bd51_arm1.png",  "body",    0, {0.8, 0.75}},
    {"arm2",   "bd51_arm2.png",  "body",    0, {0.2, 0.75}},
    {"body1",  "bd51_body1.png", "body",    0, {0.5, 1}},
    {"ear1",   "bd51_ear1.png",  "body",    0, {0.72, 0.16}},
    {"ear2",   "bd51_ear2.png",  "body",    0, {0.28, 0.16}},
    {"tail1",  "bd01_tail1.png", "body",    0, {0.5, 0.983}},
    {"tail2",  "bd01_tail2.png", "body",    0, {0.51, 0.983}},
    {"tail3",  "bd01_tail3.png", "body",    0, {0.5, 0.983}},
    {"tail4",  "bd01_tail4.png", "body",    0, {0.495, 0.983}},
    {"ring1",  "bd51_ring1.png", "body",    0, {0.5, 0.625}},
};

// Each track lasts 40 frames, short cycles being repeated to fill it: the feet run 4 frames ten
// times, the body 8 frames five times. The sword swings in single-frame steps during frames 8 to
// 17 and back during 22 to 31. ring2 starts at opacity 0, waits 13 frames, rises for 4 and falls
// for 5, then does so again from frame 27, so it is visible in two windows, about 13 to 22 and 27
// to 36.
const State shot{.loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -50},   1,   0,   full},
    {"foot1",  {1, -19},   1,   0,   full,
        "move (j1 0,-2 j1 0,7 j1 0,9 j1 0,-14)10; fade j2 76 (j1 f j3 76)9 j1 f d1"},
    {"foot2",  {-1, -14},  1,   0,   76,   "move (j1 0,9 j1 0,-14 j1 0,-2 j1 0,7)10; fade (j1 f j3 76)10"},
    {"sya1",   {0, -25},   1,   0,   0,
        "move j3 0,1 (j3 0,-1 j1 0,1)9 j1 0,-1; fade (j2 f j1 127 j1 0)10"},
    {"sya2",   {0, -25},   1,   0,   full, "move (j1 0,0.9 j3 0,-0.9)10; fade (j1 127 j1 0 j2 f)10"},
    {"ring2",  {0, -5},    1.5, 0,   0,
        "scale d13 t4 2 t5 2.1 j5 1.5 t4 2 t5 2.1 j4 1.5; fade d13 t4 f t5 0 d5 t4 f t5 0 d4"},
    {"ktn1",   {34, -24},  1,   110, full,
        "move t4 0,4 t4 0,-4 t1 0.65,2.55 t1 0.9,9.75 t1 -1.8,13.75 t1 -9.55,20.9 t1 -24.2,17.05 "
        "t1 -13.95,-6.95 t1 -13.1,-13.05 t1 -7.9,-19 t1 -1.05,-21 t5 1,6 t1 0,12.8 t1 4,14.8 t1 8,8.8 "
        "t1 9.95,9.85 t1 14.05,7.75 t1 12.45,-9.05 t1 16.55,-16.95 t1 4.5,-20 t1 2.5,-20 t5 -3,5 t3 0,-1 "
        "t1 0,-2;"
        "scale d4 t4 1 t1 1.008,1.006 t1 1.031 t1 1.072 t1 1.126,1.127 t1 1.2 t1 1.149 t1 1.099,1.098 "
        "t1 1.049 t1 1 t5 1 t1 1.039 t1 1.079 t1 1.118 t1 1.157 t1 1.198 t1 1.148 t1 1.099,1.096 t1 1.049 "
        "t1 1 t5 1 t3 1 d1;"
        "turn d4 t4 10 t1 -3 t1 -9 t1 -15 t1 -20.8 t1 -27.2 t1 -36.4 t1 -36.1 t1 -36.4 t1 -36.1 t5 -10 "
        "t1 13 t1 12.8 t1 13.2 t1 13 t1 12.9 t1 42.7 t1 42.3 t1 42.5 t1 37.5 t5 -15 t3 5 d1"},
    {"arm1",   {-16, -5},  1,   10,  full,
        "move t4 2,0 t4 21,-8 t5 -10,25 t4 -7,-22 t5 -1,6 t5 -7,-1 t4 0,-1 t5 0,2 t3 1,-1 t1 1,0;"
        "turn t4 60 t4 130 t5 -90 t4 -100 t5 -10 t5 -20 t4 20 t5 5 t3 0 t1 5"},
    {"arm2",   {16, -7},   1,   10,  full,
        "move t4 0,4 t4 0,-4 t5 -17,23 t4 -11,-25 t5 1,4 t5 10,21 t4 20,-25 t5 -3,5 t3 0,-1 t1 0,-2;"
        "turn d8 t5 -130 t4 -110 d5 t5 110 t4 130 d9"},
    {"body1",  {0, 26},    1,   0,   full, "move (t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2)5"},
    {"ear1",   {-14, 16},  1,   0,   full,
        "move (t2 0,2 t2 0,2 t2 0,-1 j2 0,-3)5; turn (t2 -8 t2 -4 t2 6 j1 3 j1 3)5"},
    {"ear2",   {14, 16},   1,   0,   full,
        "move (t2 0,2 t2 0,2 t2 0,-1 j2 0,-3)5; turn (t2 8 t2 4 t2 -6 j1 -3 j1 -3)5"},
    {"tail1",  {0, -32.5}, 1,   0,   full, "fade (j2 0 j6 f)5"},
    {"tail2",  {0, -30.5}, 1,   0,   0,    "fade j2 f (j2 0 j6 f)4 j2 0 d4"},
    {"tail3",  {0, -28.5}, 1,   0,   0,    "fade j4 f (j2 0 j6 f)4 j2 0 d2"},
    {"tail4",  {0, -29.5}, 1,   0,   0,
        "move j7 0,-1.5 (j7 0,1.5 j1 0,-1.5)4 j1 0,1.5; fade (j6 f j2 0)5"},
    {"ring1",  {0, -20},   1.2, 0,   full,
        "scale t6 1.3 t7 1.2 (t7 1.6 j2 1 d1)2 t6 1.2 t1 1.2; fade d13 (t7 0 j2 127 t1 f)2 d7"},
}};
// clang-format on

}

void NormalBuddyRank6Animation::initAnimation(const Ptr<ZTSpriteCluster>& sword) {
    // The sword must be handed over before build(), which creates the parts. With a null pointer
    // this is skipped and ktn1 comes from its image in the rig.
    if (sword) parts.give("ktn1", sword);
    initDamageParts(SPIKE, 6, PLAIN);
    parts.build(rig);
}

void NormalBuddyRank6Animation::setShotAnimation() { parts.play(shot); }

// The result follows the fade of ring2 in the shot table, so it turns true twice in each loop,
// late in each swing, and is false between them.
bool NormalBuddyRank6Animation::doSwordAttack() const {
    // The part may be absent, for example before the rig is built, and that counts as no attack.
    Node* ring = getPart("ring2");
    return ring && ring->tint()->getOpacity() > 0;
}

}
