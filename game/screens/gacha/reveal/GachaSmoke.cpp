/*
 * Plays the smoke and light of a draw or a fusion from tables of keyframes, at 30 frames a second.
 * A `Part` table gives the pictures and how they hang together, and the `State` table after it
 * moves those parts by name. In a track, `d` waits, `t` takes a number of frames to reach a value
 * and `j` jumps to it after a wait; tracks split by `;` run side by side. The `figure` row ends an
 * effect with `remove`, so its frames must cover the longest track. For one draw the effects form
 * a chain: the lights call the puffs, and the puffs call the wisps.
 */
#include "game/screens/gacha/reveal/GachaSmoke.h"

#include "game/phone/Display.h"
#include "game/ui/Figure.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// A soft light opens on the pond, and thin rays rise from it like a curtain. 60 frames.
// In the layer of a draw, at (320, winHeight - 570), behind all other effects in this file.
const Part curtainParts[] = {
    {"glow",    "eff_gacha_light_10.png",    "figure",  0, {0.5, 0.5}},
    {"curtain", nullptr,                     "figure",  0, {0, 0},     {.scale = {0.0486, 0.2365}}},
    {"ray1",    "eff_gacha_light_09.png",    "curtain", 0, {0.5, 0.5}},
    {"ray2",    "eff_gacha_light_09.png",    "curtain", 0, {0.5, 0.5}},
    {"ray3",    "eff_gacha_light_09.png",    "curtain", 0, {0.5, 0.5}},
    {"ray4",    "eff_gacha_light_09.png",    "curtain", 0, {0.5, 0.5}},
    {"ray5",    "eff_gacha_light_09.png",    "curtain", 0, {0.5, 0.5}},
    {"ray6",    "eff_gacha_light_09.png",    "curtain", 0, {0.5, 0.5}},
    {"ray7",    "eff_gacha_light_09.png",    "curtain", 0, {0.5, 0.5}},
    {"ray8",    "eff_gacha_light_09.png",    "curtain", 0, {0.5, 0.5}},
    {"ray9",    "eff_gacha_light_09.png",    "curtain", 0, {0.5, 0.5}},
    {"ray10",   "eff_gacha_light_09.png",    "curtain", 0, {0.5, 0}},
    {"ray11",   "eff_gacha_light_09.png",    "curtain", 0, {0.5, 0}},
    {"shine",   "eff_gacha_light_07_01.png", "figure",  0, {0.5, 0.5}},
    {"blink",   "eff_gacha_light_08_01.png", "figure",  0, {0.5, 0.5}, {.additive = true}},
};

// Moves are steps from the last position, while scales and fades are end values. Rays 2 to 9 jump
// back by about 156 in one frame when they are at the right edge, near x = 80: ray 3 goes from -36
// by 117.2 to 81.2, then to -75.4. Rays 5 to 9 stay dark until their jump is over. Ray 5 lands at
// frame 9 + 18 + 1 = 28 and starts to fade in at 28, so a change to its move needs the same change
// to its fade. Rays 10 and 11 stand still at the two edges.
const State curtain{.rate = 30, .rows = {
    {"glow",    {-0.9, -25.1}, 4.8,       0,    0,    "fade t9 255 d40 t10 0"},
    {"ray1",    {-76, 20.1},   {1, 4.79}, 0,    0,    "move d9 t40 162,0; fade d9 t20 92 d10 t10 0"},
    {"ray2",    {-57, 3.3},    {1, 4.55}, 0,    0,    "move d9 t35 139.7,0 t1 -156.6,0;"
                                                      "fade d9 t20 92 d10 t5 153 d1 t4 0"},
    {"ray3",    {-36, -34},    {1, 3.97}, 0,    0,    "move d9 t29 117.2,0 t1 -156.6,0 t10 19.5,0;"
                                                      "fade d9 t20 92 t9 153 d1 t10 0"},
    {"ray4",    {-13, -23.8},  {1, 4.09}, 0,    0,    "move d9 t24 96.4,0 t1 -159.6,0 t15 40.2,0;"
                                                      "fade d9 t20 92 t4 153 d1 t5 92 t10 0"},
    {"ray5",    {6, 11.3},     {1, 4.66}, 0,    0,    "move d9 t18 74.1,0 t1 -156.6,0 t21 61.6,0;"
                                                      "fade d28 t1 92 d10 t10 0"},
    {"ray6",    {26, -56.8},   {1, 3.59}, 0,    0,    "move d9 t12 54.9,0 t1 -156.5,0 t27 79.7,0;"
                                                      "fade d22 t7 92 d10 t10 0"},
    {"ray7",    {48, -38.7},   {1, 3.88}, 0,    0,    "move d9 t7 34.1,0 t1 -156.6,0 t32 99.5,0;"
                                                      "fade d17 t12 92 d10 t10 0"},
    {"ray8",    {66, 1.7},     {1, 4.51}, 0,    0,    "move d9 t3 13.7,0 t1 -156.5,0 t36 120.9,0;"
                                                      "fade d13 t16 92 d10 t10 0"},
    {"ray9",    {80, 9.2},     {1, 4.64}, 0,    0,    "move d9 t1 -155.5,0 t39 136.6,0;"
                                                      "fade d10 t19 92 d10 t10 0"},
    {"ray10",   {-76, -282.6}, {1, 4.79}, 0,    0,    "scale d9 t9 1,3.9 t10 1,4.79 t10 1,3.9 t11 1,4.79;"
                                                      "fade d28 t1 92 t9 153 t1 92 t10 0"},
    {"ray11",   {82, -282.4},  {1, 4.79}, 0,    0,    "scale d9 t9 1,3.9 t10 1,4.79 t10 1,3.9 t11 1,4.79;"
                                                      "fade d28 t1 92 t9 153 t1 92 t10 0"},
    {"curtain", {-3.5, 61.5},  keep,      keep, keep, "move d9 t20 0,218; scale d9 t20 1"},
    {"shine",   {-0.1, -4},    1.4,       0,    0,    "fade t9 255 d40 t10 0"},
    {"blink",   {0, -0.9},     1.4,       0,    0,    "fade d9 t10 201 t10 0 t10 204 t10 0"},
    {"figure",  keep,          keep,      keep, keep, "then d60 call remove"},
}};

// A draw of five has brighter rays. Played on top of `curtain`, on the same parts.
const State brightCurtain{.rate = 30, .rows = {
    {"curtain", keep, keep, keep, 0, "move d9 t20 0,218; scale d9 t20 1; fade d9 t20 255 d10 t10 0"},
}};

// One draw: three rings spin and close in on the place where the buddy will appear. 60 frames.
// Starts with the curtain, at (320, winHeight - 320), like the next three.
const Part ringParts[] = {
    {"pull1", nullptr,                  "figure", 0, {0, 0}},
    {"ring1", "eff_gacha_light_06.png", "pull1",  0, {0.5, 0.5}},
    {"pull2", nullptr,                  "figure", 0, {0, 0}},
    {"ring2", "eff_gacha_light_06.png", "pull2",  0, {0.5, 0.5}},
    {"pull3", nullptr,                  "figure", 0, {0, 0}},
    {"ring3", "eff_gacha_light_06.png", "pull3",  0, {0.5, 0.5}},
};

const State rings{.rate = 30, .rows = {
    {"pull1",  {-2, -2},   1.6,  0,     keep, "scale d19 t30 0.4"},
    {"ring1",  {2, -6},    1.3,  0,     0,    "turn d19 t30 180; fade d19 t10 101 d10 t10 0"},
    {"pull2",  {-2, -1.1}, 1.6,  -15.5, keep, "scale d24 t30 0.4"},
    {"ring2",  {2, -7},    1.3,  0,     0,    "turn d24 t30 180; fade d24 t10 101 d10 t10 0"},
    {"pull3",  {-1.9, -2}, 1.6,  -22.2, keep, "scale d29 t30 0.4"},
    {"ring3",  {2, -6},    1.3,  0,     0,    "turn d29 t30 180; fade d29 t10 101 d10 t10 0"},
    {"figure", keep,       keep, keep,  keep, "then d60 call remove"},
}};

// Sparks spiral in, haloes shrink, and all of it bursts into light. 65 frames.
// Starts with the rings, in front of the smoke. The callback, during the burst, starts the puffs.
const Part lightParts[] = {
    {"core",   "eff_gacha_light_03.png",    "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"halo1",  "eff_gacha_light_03.png",    "figure", 0, {0.5, 0.5}},
    {"halo2",  "eff_gacha_light_03.png",    "figure", 0, {0.5, 0.5}},
    {"halo3",  "eff_gacha_light_03.png",    "figure", 0, {0.5, 0.5}},
    {"flash",  "eff_gacha_light_02.png",    "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"blaze",  "eff_gacha_light_01.png",    "figure", 0, {0.5, 0.5}},
    {"burst",  "eff_gacha_light_01.png",    "figure", 0, {0.5, 0.5}},
    {"star1",  "eff_gacha_light_04.png",    "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"star2",  "eff_gacha_light_04.png",    "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"star3",  "eff_gacha_light_04.png",    "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"orbit1", nullptr,                     "figure", 0, {0, 0}},
    {"spark1", "eff_gacha_light_05_01.png", "orbit1", 0, {0.5, 0.5}},
    {"orbit2", nullptr,                     "figure", 0, {0, 0}},
    {"spark2", "eff_gacha_light_05_01.png", "orbit2", 0, {0.5, 0.5}},
    {"orbit3", nullptr,                     "figure", 0, {0, 0}},
    {"spark3", "eff_gacha_light_05_01.png", "orbit3", 0, {0.5, 0.5}},
    {"orbit4", nullptr,                     "figure", 0, {0, 0}},
    {"spark4", "eff_gacha_light_05_01.png", "orbit4", 0, {0.5, 0.5}},
    {"orbit5", nullptr,                     "figure", 0, {0, 0}},
    {"spark5", "eff_gacha_light_05_01.png", "orbit5", 0, {0.5, 0.5}},
    {"orbit6", nullptr,                     "figure", 0, {0, 0}},
    {"spark6", "eff_gacha_light_05_01.png", "orbit6", 0, {0.5, 0.5}},
};

// A spark spirals because two motions add up: its empty `orbit` node turns while the spark moves
// inwards on it, spark 1 from 222 to 222 - 212 = 10 above the pivot. The two rows of a pair
// therefore share their delay and length. Sparks start from frame 19, haloes from 24, stars from
// 34 and the burst at 39. Frame 44 is the peak: `flash` jumps to full opacity without a rise,
// `core` and `blaze` start, and the `figure` row calls the puffs. The last star ends at 44 + 20 =
// 64, just before the removal at 65.
const State lights{.rate = 30, .rows = {
    {"core",   {2, -4},       1.2,  0,     0,    "scale d44 t10 4.8; fade d44 t5 101 t5 0"},
    {"halo1",  {2, -11.8},    4.7,  0,     0,    "scale d24 t20 1.568; fade d24 t10 76 t10 0"},
    {"halo2",  {2, -11.8},    4.7,  0,     0,    "scale d29 t20 1.568; fade d29 t10 76 t10 0"},
    {"halo3",  {2, -11.8},    4.7,  0,     0,    "scale d34 t20 1.568; fade d34 t10 76 t10 0"},
    {"flash",  {0, -4},       0.3,  0,     0,    "scale d44 t10 2.995; turn d44 t10 40;"
                                                 "fade j44 255 t5 153 t5 0"},
    {"blaze",  {-0.6, -11.9}, 1.4,  0,     0,    "move d44 t5 0,0.5 t5 2.9,-1.1;"
                                                 "scale d44 t5 2.513 t5 4.19; turn d44 t10 59.9;"
                                                 "fade d44 t5 229 t5 0"},
    {"burst",  {-0.6, -11.9}, 1.4,  0,     0,    "scale d39 t5 1.677 t5 2.52; turn d39 t10 60;"
                                                 "fade d39 t5 204 t5 0"},
    {"star1",  {-0.1, -5.9},  1.6,  0,     0,    "scale d34 t10 2.545 t10 3.39; turn d34 t20 14.8;"
                                                 "fade d34 t10 101 t10 0"},
    {"star2",  {-0.1, -5.9},  1.6,  0,     0,    "scale d39 t10 2.545 t10 3.39; turn d39 t20 14.8;"
                                                 "fade d39 t10 101 t10 0"},
    {"star3",  {-0.1, -5.9},  1.6,  0,     0,    "scale d44 t10 2.545 t10 3.39; turn d44 t20 14.8;"
                                                 "fade d44 t10 101 t10 0"},
    {"orbit1", {2, -3},       1,    -12.7, keep, "turn d19 t20 89.8"},
    {"spark1", {0, 222},      1,    0,     0,    "move d19 t20 2,-212; fade d19 t10 255 t10 0"},
    {"orbit2", {2, -2.9},     1,    107.6, keep, "turn d29 t20 87.4"},
    {"spark2", {1, 222},      1,    0,     0,    "move d29 t20 2,-212; fade d29 t10 255 t10 0"},
    {"orbit3", {2, -3},       1,    256.4, keep, "turn d21 t20 95.8"},
    {"spark3", {1, 223},      1,    0,     0,    "move d21 t20 2,-212; fade d21 t10 255 t10 0"},
    {"orbit4", {2.1, -2.9},   1,    -30.3, keep, "turn d31 t20 79.2"},
    {"spark4", {0, 222},      1,    0,     0,    "move d31 t20 2,-212; fade d31 t10 255 t10 0"},
    {"orbit5", {2, -3},       1,    157.4, keep, "turn d23 t20 87.7"},
    {"spark5", {1, 222},      1,    0,     0,    "move d23 t20 2,-212; fade d23 t10 255 t10 0"},
    {"orbit6", {1.9, -3},     1,    238.7, keep, "turn d34 t20 76.2"},
    {"spark6", {0, 222},      1,    0,     0,    "move d34 t20 2,-212; fade d34 t10 255 t10 0"},
    {"figure", keep,          keep, keep,  keep, "then d44 call d21 remove"},
}};

// Puffs of smoke swell, rise and fade. 33 frames. The callback starts the wisps.
// A fusion has the same smoke, but with puffs and wisps at once.
const Part puffParts[] = {
    {"puff1",  "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {68, 60}}},
    {"puff2",  "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {-52, -7}}},
    {"puff3",  "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {38, -110.5}}},
    {"puff4",  "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {-72, -117}}},
    {"puff5",  "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {98, -23.5}}},
    {"puff6",  "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {8, -54}}},
    {"puff7",  "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {-42, 70}}},
    {"puff8",  "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {-72, -113.5}}},
    {"puff9",  "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {88, -133.5}}},
    {"puff10", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {98.1, -30}}},
    {"puff11", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {-32, 53}}},
    {"puff12", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {-42, -150.4}}},
    {"puff13", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {108, -57}}},
    {"puff14", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5}, {.at = {-82, 30}}},
};

// Size and rise go together: a puff starts and ends at 0.6 of its peak scale and climbs about 70
// times that peak. Puff 3, with a peak of 1.3, starts at 0.78 and climbs 91. `keep` leaves it at
// the place that `.at` gave it, and it climbs from there. The starts are spread over frames 0 to
// 12, which puts the last end at 32 and the removal at 15 + 18 = 33. The callback at 15 comes
// while the last puffs still swell, so the wisps overlap them and leave no gap in the smoke.
const State puffs{.rate = 30, .rows = {
    {"puff1",  keep, 0.6,  0, 0, "move t20 0,70; scale t10 1 t10 0.6; fade t10 229 t10 0"},
    {"puff2",  keep, 0.72, 0, 0, "move d5 t20 0,84; scale d5 t10 1.2 t10 0.72; fade d5 t10 229 t10 0"},
    {"puff3",  keep, 0.78, 0, 0, "move d10 t20 0,91; scale d10 t10 1.3 t10 0.78; fade d10 t10 229 t10 0"},
    {"puff4",  keep, 0.72, 0, 0, "move d12 t20 0,84; scale d12 t10 1.2 t10 0.72; fade d12 t10 229 t10 0"},
    {"puff5",  keep, 0.66, 0, 0, "move d10 t20 0,77; scale d10 t10 1.1 t10 0.66; fade d10 t10 229 t10 0"},
    {"puff6",  keep, 0.84, 0, 0, "move d8 t20 0,98; scale d8 t10 1.4 t10 0.84; fade d8 t10 229 t10 0"},
    {"puff7",  keep, 0.6,  0, 0, "move d6 t20 0,70; scale d6 t10 1 t10 0.6; fade d6 t10 229 t10 0"},
    {"puff8",  keep, 0.66, 0, 0, "move d4 t20 0,77; scale d4 t10 1.1 t10 0.66; fade d4 t10 229 t10 0"},
    {"puff9",  keep, 0.66, 0, 0, "move d2 t20 0,77; scale d2 t10 1.1 t10 0.66; fade d2 t10 229 t10 0"},
    {"puff10", keep, 0.6,  0, 0, "move t20 0,70; scale t10 1 t10 0.6; fade t10 229 t10 0"},
    {"puff11", keep, 0.72, 0, 0, "move d6 t20 0,84; scale d6 t10 1.2 t10 0.72; fade d6 t10 229 t10 0"},
    {"puff12", keep, 0.78, 0, 0, "move d12 t20 0,90.9; scale d12 t10 1.3 t10 0.78; fade d12 t10 229 t10 0"},
    {"puff13", keep, 0.72, 0, 0, "move d11 t20 0,84; scale d11 t10 1.2 t10 0.72; fade d11 t10 229 t10 0"},
    {"puff14", keep, 0.6,  0, 0, "move d10 t20 0,70; scale d10 t10 1 t10 0.6; fade d10 t10 229 t10 0"},
    {"figure", keep, keep, keep, keep, "then d15 call d18 remove"},
}};

// The last of the smoke: small puffs round the place, and three swirls that wheel about it. 30 frames.
const Part wispParts[] = {
    {"swirl1", "eff_gacha_smoke_07.png", "figure", 0, {-2.3, 0.54}},
    {"swirl2", "eff_gacha_smoke_07.png", "figure", 0, {-2.3, 0.54}},
    {"swirl3", "eff_gacha_smoke_07.png", "figure", 0, {-2.3, 0.54}},
    {"puff15", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5},   {.at = {68, -200.2}}},
    {"puff16", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5},   {.at = {-142, 29.8}}},
    {"puff17", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5},   {.at = {-32, -198.9}}},
    {"puff18", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5},   {.at = {18, -214.3}}},
    {"puff19", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5},   {.at = {58, 117.8}}},
    {"puff20", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5},   {.at = {118, -162.2}}},
    {"puff21", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5},   {.at = {-152, -100}}},
    {"puff22", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5},   {.at = {-162, -40.8}}},
    {"puff23", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5},   {.at = {138, 61.4}}},
    {"puff24", "eff_gacha_smoke_01.png", "figure", 0, {0.5, 0.5},   {.at = {108, 85.6}}},
};

// The swirls need no orbit node: their anchor, at -2.3 widths, lies far outside the picture, so a
// turn swings the picture round its place in a wide circle. They start roughly a third of a circle
// apart and turn by 108 in 20 frames. The puffs peak at 0.389 to 0.72, smaller than those before.
// Their numbers go on from `puffParts`, but they belong to a table and a figure of their own.
// Swirl 3 and puff 17 end at 10 + 20 = 30, the very frame of the removal, so a longer track would
// be cut short.
const State wisps{.rate = 30, .rows = {
    {"swirl1", {0, 8.3},      0.972, -16.3, 0, "turn t20 108; fade t10 229 t10 0"},
    {"swirl2", {-0.1, -11.8}, 0.88,  120,   0, "turn d5 t20 108; fade d5 t10 229 t10 0"},
    {"swirl3", {0.2, -4.6},   0.809, 252.7, 0, "turn d10 t20 108; fade d10 t10 229 t10 0"},
    {"puff15", keep, 0.432,  0, 0, "move d2 t20 0,50.4; scale d2 t10 0.72 t10 0.432; fade d2 t10 229 t10 0"},
    {"puff16", keep, 0.432,  0, 0, "move d7 t20 0,50.4; scale d7 t10 0.72 t10 0.432; fade d7 t10 229 t10 0"},
    {"puff17", keep, 0.1944, 0, 0, "move d10 t20 0,27.9; scale d10 t10 0.389 t10 0.1944;"
                                   "fade d10 t10 229 t10 0"},
    {"puff18", keep, 0.27,   0, 0, "move d8 t20 0,38.7; scale d8 t10 0.54 t10 0.27; fade d8 t10 229 t10 0"},
    {"puff19", keep, 0.24,   0, 0, "move d4 t20 0,34.4; scale d4 t10 0.48 t10 0.24; fade d4 t10 229 t10 0"},
    {"puff20", keep, 0.24,   0, 0, "move d2 t20 0,34.4; scale d2 t10 0.48 t10 0.24; fade d2 t10 229 t10 0"},
    {"puff21", keep, 0.21,   0, 0, "move t20 0,30.1; scale t10 0.42 t10 0.21; fade t10 229 t10 0"},
    {"puff22", keep, 0.36,   0, 0, "move d5 t20 0,51.6; scale d5 t10 0.72 t10 0.36; fade d5 t10 229 t10 0"},
    {"puff23", keep, 0.33,   0, 0, "move d7 t20 0,47.3; scale d7 t10 0.66 t10 0.33; fade d7 t10 229 t10 0"},
    {"puff24", keep, 0.27,   0, 0, "move d9 t20 0,38.7; scale d9 t10 0.54 t10 0.27; fade d9 t10 229 t10 0"},
    {"figure", keep, keep, keep, keep, "then d30 call remove"},
}};

// A draw of five: a small burst on each card that a retry draws again. 70 frames.
// Starts with the curtain and covers it, in the middle of the card's picture. From the top left, the five are
// at (320, 180), (124, 340), (516, 340), (190, 588) and (450, 588).
const Part cardSmokeParts[] = {
    {"pull1",  nullptr,                     "figure", 0, {0, 0}},
    {"glint1", "eff_gacha_light_s_06.png",  "pull1",  0, {0.5, 0.5},   {.additive = true}},
    {"pull2",  nullptr,                     "figure", 0, {0, 0}},
    {"glint2", "eff_gacha_light_s_06.png",  "pull2",  0, {0.5, 0.5},   {.additive = true}},
    {"pull3",  nullptr,                     "figure", 0, {0, 0}},
    {"glint3", "eff_gacha_light_s_06.png",  "pull3",  0, {0.5, 0.5},   {.additive = true}},
    {"swirl1", "eff_gacha_smoke_07.png",    "figure", 0, {-1.96, 0.5}},
    {"swirl2", "eff_gacha_smoke_07.png",    "figure", 0, {-1.96, 0.5}},
    {"swirl3", "eff_gacha_smoke_07.png",    "figure", 0, {-1.96, 0.5}},
    {"puff1",  "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff2",  "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff3",  "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff4",  "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff5",  "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff6",  "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff7",  "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff8",  "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff9",  "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff10", "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff11", "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff12", "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff13", "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff14", "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff15", "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff16", "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff17", "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff18", "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff19", "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"puff20", "eff_gacha_smoke_01.png",    "figure", 0, {0.5, 0.5}},
    {"halo1",  "eff_gacha_light_s_03.png",  "figure", 0, {0.5, 0.5}},
    {"halo2",  "eff_gacha_light_s_03.png",  "figure", 0, {0.5, 0.5}},
    {"halo3",  "eff_gacha_light_s_03.png",  "figure", 0, {0.5, 0.5}},
    {"core",   "eff_gacha_light_s_03.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"ring",   "eff_gacha_light_s_02.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"flash",  "eff_gacha_light_s_01.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"star1",  "eff_gacha_light_s_04.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"star2",  "eff_gacha_light_s_04.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"star3",  "eff_gacha_light_s_04.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"orbit1", nullptr,                     "figure", 0, {0, 0}},
    {"spark1", "eff_gacha_light_05_01.png", "orbit1", 0, {0.5, 0.5}},
    {"orbit2", nullptr,                     "figure", 0, {0, 0}},
    {"spark2", "eff_gacha_light_05_01.png", "orbit2", 0, {0.5, 0.5}},
    {"orbit3", nullptr,                     "figure", 0, {0, 0}},
    {"spark3", "eff_gacha_light_05_01.png", "orbit3", 0, {0.5, 0.5}},
    {"orbit4", nullptr,                     "figure", 0, {0, 0}},
    {"spark4", "eff_gacha_light_05_01.png", "orbit4", 0, {0.5, 0.5}},
    {"orbit5", nullptr,                     "figure", 0, {0, 0}},
    {"spark5", "eff_gacha_light_05_01.png", "orbit5", 0, {0.5, 0.5}},
    {"orbit6", nullptr,                     "figure", 0, {0, 0}},
    {"spark6", "eff_gacha_light_05_01.png", "orbit6", 0, {0.5, 0.5}},
};

// One table with plain delays holds what a single draw spreads over a chain of callbacks. Glints,
// haloes and sparks gather from frame 0, `flash` follows at 24, and `core` and `ring` at 29. The
// big puffs, 9 to 20, start between 24 and 39; the small ones, 1 to 8, and the swirls between 39
// and 51. A spark fades out within 14 frames although its move takes 19, so it is gone before it
// reaches the middle. Swirl 3 ends at 51 + 19 = 70, the frame of the removal.
const State cardSmoke{.rate = 30, .rows = {
    {"pull1",  {-2, 10},       1.6,    0,     keep, "scale t30 0.4"},
    {"glint1", {0, 0},         1,      0,     0,    "turn t30 122.1; fade t10 101 d10 t10 0"},
    {"pull2",  {-2, 10},       1.6,    0,     keep, "scale d4 t30 0.4"},
    {"glint2", {0, 0},         1,      0,     0,    "turn d4 t30 122.1; fade d4 t10 101 d10 t10 0"},
    {"pull3",  {-2, 10},       1.6,    0,     keep, "scale d9 t30 0.4"},
    {"glint3", {0, 0},         1,      0,     0,    "turn d9 t30 122.1; fade d9 t10 101 d10 t10 0"},
    {"swirl1", {0, 1},         0.8,    0,     0,    "turn d42 t19 90; fade d42 t9 229 t10 0"},
    {"swirl2", {-0.3, -2.9},   0.744,  137.2, 0,    "turn d47 t19 90; fade d47 t9 229 t10 0"},
    {"swirl3", {-0.5, -2.1},   0.642,  -74.7, 0,    "turn d51 t19 90; fade d51 t9 229 t10 0"},
    {"puff1",  {-107.5, 50.1}, 0.3041, 0,     0,    "move d42 t20 0,20.2; scale d42 t10 0.456 t10 0.3041;"
                                                    "fade d42 t10 229 t10 0"},
    {"puff2",  {22.6, -137.4}, 0.2281, 0,     0,    "move d45 t20 0,15.2; scale d45 t10 0.342 t10 0.2281;"
                                                    "fade d45 t10 229 t10 0"},
    {"puff3",  {109.7, -13.9}, 0.3041, 0,     0,    "move d48 t20 0,20.3; scale d48 t10 0.456 t10 0.3041;"
                                                    "fade d48 t10 229 t10 0"},
    {"puff4",  {-84.5, 71.9},  0.2737, 0,     0,    "move d47 t20 0,18.2; scale d47 t10 0.411 t10 0.2737;"
                                                    "fade d47 t10 229 t10 0"},
    {"puff5",  {62.5, -129.9}, 0.3041, 0,     0,    "move d46 t20 0,20.3; scale d46 t10 0.456 t10 0.3041;"
                                                    "fade d46 t10 229 t10 0"},
    {"puff6",  {96.6, 22.6},   0.2281, 0,     0,    "move d43 t20 0,15.2; scale d43 t10 0.342 t10 0.2281;"
                                                    "fade d43 t10 229 t10 0"},
    {"puff7",  {-115.5, 22.6}, 0.2281, 0,     0,    "move d42 t20 0,15.2; scale d42 t10 0.342 t10 0.2281;"
                                                    "fade d42 t10 229 t10 0"},
    {"puff8",  {22.6, -137.4}, 0.2281, 0,     0,    "move d39 t20 0,15.2; scale d39 t10 0.342 t10 0.2281;"
                                                    "fade d39 t10 229 t10 0"},
    {"puff9",  {-61.4, -61.4}, 0.648,  0,     0,    "move d24 t20 0,43.2; scale d24 t10 0.972 t10 0.648;"
                                                    "fade d24 t10 229 t10 0"},
    {"puff10", {70.6, -47},    0.576,  0,     0,    "move d29 t20 0,38.4; scale d29 t10 0.864 t10 0.576;"
                                                    "fade d29 t10 229 t10 0"},
    {"puff11", {-61.4, 34.6},  0.648,  0,     0,    "move d34 t20 0,43.2; scale d34 t10 0.972 t10 0.648;"
                                                    "fade d34 t10 229 t10 0"},
    {"puff12", {42.6, 44.8},   0.461,  0,     0,    "move d39 t20 0,30.8; scale d39 t10 0.691 t10 0.461;"
                                                    "fade d39 t10 229 t10 0"},
    {"puff13", {10.6, -18.2},  0.792,  0,     0,    "move d36 t20 0,52.8; scale d36 t10 1.188 t10 0.792;"
                                                    "fade d36 t10 229 t10 0"},
    {"puff14", {10.6, -85.4},  0.648,  0,     0,    "move d31 t20 0,43.2; scale d31 t10 0.972 t10 0.648;"
                                                    "fade d31 t10 229 t10 0"},
    {"puff15", {-49.4, -13.5}, 0.648,  0,     0,    "move d27 t20 0,43.2; scale d27 t10 0.972 t10 0.648;"
                                                    "fade d27 t10 229 t10 0"},
    {"puff16", {34.6, 47.1},   0.634,  0,     0,    "move d29 t20 0,42.3; scale d29 t10 0.95 t10 0.634;"
                                                    "fade d29 t10 229 t10 0"},
    {"puff17", {42.6, -51.1},  0.518,  0,     0,    "move d32 t20 0,34.6; scale d32 t10 0.778 t10 0.518;"
                                                    "fade d32 t10 229 t10 0"},
    {"puff18", {-49.4, -60.9}, 0.634,  0,     0,    "move d34 t20 0,42.3; scale d34 t10 0.95 t10 0.634;"
                                                    "fade d34 t10 229 t10 0"},
    {"puff19", {10.6, -26.9},  0.691,  0,     0,    "move d37 t20 0,46.1; scale d37 t10 1.037 t10 0.691;"
                                                    "fade d37 t10 229 t10 0"},
    {"puff20", {-37.4, -0.9},  0.634,  0,     0,    "move d25 t20 0,42.2; scale d25 t10 0.95 t10 0.634;"
                                                    "fade d25 t10 229 t10 0"},
    {"halo1",  {1, 5},         3,      0,     0,    "scale t9 1.74 t10 0.2; fade t9 101 t10 0"},
    {"halo2",  {1, 5},         3,      0,     0,    "scale d5 t9 1.74 t10 0.2; fade d5 t9 101 t10 0"},
    {"halo3",  {1, 5},         3,      0,     0,    "scale d10 t9 1.74 t10 0.2; fade d10 t9 101 t10 0"},
    {"core",   {1, 7},         1,      0,     0,    "scale d29 t10 3; fade d29 t5 76 t5 0"},
    {"ring",   {1, 7},         1,      0,     0,    "scale d29 t10 3.49; turn d29 t10 16;"
                                                    "fade j29 255 t5 76 t5 0"},
    {"flash",  {2, 5},         1,      0,     0,    "scale d24 t10 2.796; turn d24 t10 24;"
                                                    "fade d24 t5 153 t5 0"},
    {"star1",  {2, 1.9},       1.417,  30,    0,    "scale d14 t20 1.6; turn d14 t20 -14;"
                                                    "fade d14 t10 101 t10 0"},
    {"star2",  {2, 1.9},       1.417,  30,    0,    "scale d19 t20 1.6; turn d19 t20 -14;"
                                                    "fade d19 t10 101 t10 0"},
    {"star3",  {2, 1.9},       1.417,  30,    0,    "scale d24 t20 1.6; turn d24 t20 -14;"
                                                    "fade d24 t10 101 t10 0"},
    {"orbit1", {2, 8},         1,      90,    keep, "turn t14 61"},
    {"spark1", {0, 210},       1,      0,     0,    "move t10 1,-106 t9 1,-106; fade t10 255 t4 0"},
    {"orbit2", {2, 8.1},       1,      63.4,  keep, "turn d5 t14 63.3"},
    {"spark2", {1, 209},       1,      0,     0,    "move d5 t10 1,-106 t9 1,-106; fade d5 t10 255 t4 0"},
    {"orbit3", {-35.6, -35},   1,      -90,   keep, "turn d2 t14 87"},
    {"spark3", {0, 210},       1,      0,     0,    "move d2 t10 1,-106 t9 1,-106; fade d2 t10 255 t4 0"},
    {"orbit4", {2, 8.1},       1,      180,   keep, "turn d9 t14 60"},
    {"spark4", {1, 209},       1,      0,     0,    "move d9 t10 1,-106 t9 1,-106; fade d9 t10 255 t4 0"},
    {"orbit5", {-0.1, 2},      1,      -24.8, keep, "turn d5 t14 86.8"},
    {"spark5", {1, 210},       1,      0,     0,    "move d5 t10 1,-106 t9 1,-106; fade d5 t10 255 t4 0"},
    {"orbit6", {2.1, 8.1},     1,      -60,   keep, "turn d12 t14 60"},
    {"spark6", {0, 209},       1,      0,     0,    "move d12 t10 1,-106 t9 1,-106; fade d12 t10 255 t4 0"},
    {"figure", keep,           keep,   keep,  keep, "then d70 call remove"},
}};
// clang-format on

constexpr int behind = 0, inFront = 1;

// Places are given as distances from the top edge, while y counts from the bottom, so an effect
// keeps its distance from the top whatever the height of the screen. With a height of 960, a y of
// 570 becomes 390.
Point fromTop(float x, float y) { return {x, belowTop(y)}; }

// Starts the puffs and leaves the wisps to their callback. The smoke is put `behind` because the
// lights are still bursting: they call this at their frame 44 and stay for 21 frames more.
void playSmoke(Node* layer) {
    const Point place = fromTop(320, 320);
    // The lambda copies `layer` and `place`, because this function has long returned when the
    // puffs call it; captured by reference, both would be dead. From here the smoke lasts 15 + 30
    // = 45 frames, or 1.5 seconds.
    playEffect(layer, place, behind, puffParts, puffs,
               {layer, [=] { playEffect(layer, place, behind, wispParts, wisps); }});
}

}

// Three effects start together, and only the lights carry a callback, so they set the pace of the
// smoke: puffs at frame 44, wisps at 44 + 15 = 59, and the last figure gone at 59 + 30 = 89, after
// nearly 3 seconds. GachaReveal shows a single obtained buddy of rank 1 after 2.1 seconds, at
// frame 63, when the wisps have just started. A change to the waits in these tables shifts the
// smoke against that moment, so `singleSmoke` has to be checked with them.
void playDrawSmoke(Node* layer) {
    // The foot of the curtain stays on the pond while it grows, because its move and its scale
    // balance. The standing ray 10 begins at -282.6 in the curtain, which is 61.5 - 282.6 x 0.2365
    // = -5.3 from the middle at first, and 61.5 + 218 - 282.6 = -3.1 at the end. If one track
    // changes, the other must follow.
    playEffect(layer, fromTop(320, 570), behind, curtainParts, curtain);
    // Added after the curtain at the same depth, so that the rings lie over it.
    playEffect(layer, fromTop(320, 320), behind, ringParts, rings);
    // The depth is needed because the smoke is added 44 frames after the lights and would cover
    // them at an equal depth. Both use the place 320 from the top, so the puffs come out of the
    // middle of the burst.
    playEffect(layer, fromTop(320, 320), inFront, lightParts, lights, {layer, [=] { playSmoke(layer); }});
}

// Builds the figure by hand, since two states have to run on the same parts. There are no rings,
// lights or puffs here, so the effect is over with the curtain's 60 frames, or 2 seconds. A first
// draw of five goes on to its cards after 1.5 seconds, at frame 45, while the rays are fading out.
void playFiveDrawSmoke(Node* layer) {
    auto effect = Figure::create();
    effect->setPosition(fromTop(320, 570));
    KeyframePlayer player(*effect);
    // Comes before `play`, because the rows of a state refer to parts by name and those must exist
    // by then.
    player.build(curtainParts);
    layer->addChild(effect, behind);
    // This state carries the effect: it moves the glow and the rays, and its `figure` row removes
    // everything after 60 frames. `brightCurtain` has neither, so it can't be played alone.
    player.play(curtain);
    // Comes second, to act on top of the first state. It sets the `curtain` node to opacity 0,
    // brings it to 255 between frames 9 and 29, and fades it out between 39 and 49, in the same
    // frames as ray 1.
    player.play(brightCurtain);
}

// Starts puffs and wisps in the same frame. No callback is passed, so the `call` in the table of
// the puffs doesn't start the wisps a second time. It is over after 33 frames, the length of the
// puffs, against 45 when the two are chained. The place is 40 lower than in a draw.
void playFusionSmoke(Node* layer) {
    playEffect(layer, fromTop(320, 360), inFront, puffParts, puffs);
    playEffect(layer, fromTop(320, 360), inFront, wispParts, wisps);
}

// Takes places in the coordinates of the layer and doesn't pass them through `fromTop`, so a
// caller must have counted them from the bottom already. An empty list, as when the five are all
// kept, plays nothing.
void playCardSmoke(Node* layer, const std::vector<Point>& places) {
    // A figure for each place lets the bursts run side by side and remove themselves. At depth 1
    // they cover the curtain, which `playFiveDrawSmoke` put at 0 in the same layer. In a redraw
    // the cards come after 2 seconds, at frame 60: the last big puff has ended at 39 + 20 = 59,
    // and the small puffs and swirls have up to 10 frames left.
    for (const Point& place : places) playEffect(layer, place, inFront, cardSmokeParts, cardSmoke);
}

}
