/*
 * Gives the beach buddy its own feet, arms, body and ears, along with the common bd01 sya and tail
 * pictures, and plays one long looping table over them. The arms act out the cut, as the rig has
 * no weapon part. The table has a row for each of the 14 rig parts, so one play call sets the
 * whole figure and needs no second table beneath it.
 */
#include "game/anim/buddy/NormalBuddyBeachAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow", "p_shadow.png",      "figure", -5, {0.5, 0.5}},
    {"foot1",  "bd41_06_foot1.png", "body",   -1, {1.048, 1}},
    {"foot2",  "bd41_06_foot2.png", "body",   -1, {0, 1}},
    {"sya1",   "bd01_sya1.png",     "body",   -1, {1, 1}},
    {"sya2",   "bd01_sya2.png",     "body",   -1, {0, 1}},
    {"arm1",   "bd41_06_arm1.png",  "body",    0, {0.8, 0.75}},
    {"arm2",   "bd41_06_arm2.png",  "body",    0, {0.2, 0.75}},
    {"body1",  "bd41_06_body1.png", "body",    0, {0.5, 1}},
    {"ear1",   "bd41_06_ear1.png",  "body",    0, {0.72, 0.16}},
    {"ear2",   "bd41_06_ear2.png",  "body",    0, {0.28, 0.16}},
    {"tail1",  "bd01_tail1.png",    "body",    0, {0.5, 0.983}},
    {"tail2",  "bd01_tail2.png",    "body",    0, {0.51, 0.983}},
    {"tail3",  "bd01_tail3.png",    "body",    0, {0.5, 0.983}},
    {"tail4",  "bd01_tail4.png",    "body",    0, {0.495, 0.983}},
};

// Lasts 40 counts, which is five body rounds of 8 and ten foot rounds of 4. The arm tracks have no
// repeats and must reach the same total by themselves: arm1 has 13 + 4 + 5 + 5 + 4 + 5 + 3 + 1 =
// 40. The turns of arm2 cancel as -130 - 110 + 110 + 130. The ear moves cancel only over the full
// loop: ear1 stands at -1 after 16 counts and is back at 0 after 40, so dropping one group would
// make it creep.
const State shot{.loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -50},      1, 0,  255},
    {"foot1",  {1, -19},      1, 0,  255,
        "move (j1 0,-2 j1 0,7 j1 0,9 j1 0,-14)10; fade j2 76 (j1 255 j3 76)9 j1 255 d1"},
    {"foot2",  {-1, -14},     1, 0,  76,  "move (j1 0,9 j1 0,-14 j1 0,-2 j1 0,7)10; fade (j1 255 j3 76)10"},
    {"sya1",   {0, -25},      1, 0,  0,
        "move j3 0,1 (j3 0,-1 j1 0,1)9 j1 0,-1; fade (j2 255 j1 127 j1 0)10"},
    {"sya2",   {0, -25},      1, 0,  255, "move (j1 0,0.9 j3 0,-0.9)10; fade (j1 127 j1 0 j2 255)10"},
    {"arm1",   {-16, -5},     1, 10, 255,
        "move t13 0.65,-4.65 t4 5.35,-0.35 t5 -1,6 t5 -7,-1 t4 0,-1 t5 0,2 t3 1,-1 t1 1,0;"
        "turn t13 0 t4 0 t5 -10 t5 -20 t4 20 t5 5 t3 5 t1 0"},
    {"arm2",   {16, -7},      1, 10, 255,
        "move t4 0,4 t4 0,-4 t5 -17,23 t4 -11,-25 t5 1,4 t5 10,21 t4 20,-25 t5 -3,5 t3 0,-1 t1 0,-2;"
        "turn d8 t5 -130 t4 -110 d5 t5 110 t4 130 d9"},
    {"body1",  {0, 26},       1, 0,  255, "move (t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2)5"},
    {"ear1",   {-16.5, 12.5}, 1, 0,  255,
        "move t2 0,0.5 t2 0,1.5 t2 0,0.5 j1 0,-1.5 j1 0,-1.5 t2 0,0.5 t2 0,1.5 t2 0,-0.5 j2 0,-2 t2 0,1 "
        "t2 0,1.5 j3 0,-0.5 j1 0,-1 t2 0,0.5 t2 0,2 t2 0,-0.5 j1 0,-0.5 j1 0,-2 t2 0,0.5 t2 0,2 t2 0,-0.5 "
        "j1 0,-0.5 j1 0,-1;"
        "turn (t2 -8 t2 -4 t2 6 j1 3 j1 3)5"},
    {"ear2",   {16, 13},      1, 0,  255,
        "move t2 -1.5,0.5 t2 0,1.5 t2 0.5,0 j1 0,-1 j1 -0.5,-1.5 t2 0.5,1 t2 0,1.5 t2 0,-0.5 j1 0,-1 "
        "j1 -1,-2 t2 0.5,1 t2 0.5,2.5 t2 0,-0.5 j1 0,-0.5 j1 0,-1.5 t2 0,0.5 t2 -0.5,1.5 t2 0.5,0 j1 0,-1 "
        "j1 -0.5,-1.5 t2 0,1 t2 0,1.5 t2 0.5,0 j1 0,-1 j1 1,-0.5;"
        "turn (t2 8 t2 4 t2 -6 j1 -3 j1 -3)5"},
    {"tail1",  {0, -32.5},    1, 0,  255, "fade (j2 0 j6 255)5"},
    {"tail2",  {0, -30.5},    1, 0,  0,   "fade j2 255 (j2 0 j6 255)4 j2 0 d4"},
    {"tail3",  {0, -28.5},    1, 0,  0,   "fade j4 255 (j2 0 j6 255)4 j2 0 d2"},
    {"tail4",  {0, -29.5},    1, 0,  0,
        "move j7 0,-1.5 (j7 0,1.5 j1 0,-1.5)4 j1 0,1.5; fade (j6 255 j2 0)5"},
}};
// clang-format on

}

void NormalBuddyBeachAnimation::initAnimation() {
    // BEACH selects the costume for the damage parts alone. The rig spells out its image names in
    // full, so another costume needs another rig, not just another argument.
    initDamageParts(SPIKE, 5, BEACH);
    parts.build(rig);
}

void NormalBuddyBeachAnimation::setShotAnimation() { parts.play(shot); }

}
