/*
 * Plays the keyframed effects of the preparation screen. An effect is a pair of tables: the parts
 * name pictures and anchors, and the state gives each part a row with its start place, scale, turn
 * and alpha, then its motion. In the motion text d waits, t glides and j jumps after the given
 * number of frames, and tracks split by semicolons run side by side. move and turn add to the
 * present value, while go, scale and fade name the value to reach. The row of the figure ends the
 * whole effect, so its wait must not be shorter than the longest part.
 */
#include "game/screens/prepare/ShopEffects.h"

#include "game/phone/Display.h"
#include "game/ui/Figure.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

namespace {

using namespace keyframes;

// Both lie above the parties, which the screen adds at 100 and 101. The notice also clears the
// tutorial pages at 150, while the flying ticket shares 120 with the quest button.
constexpr int flightDepth = 120, noticeDepth = 200;

// clang-format off
// The start button flares up under the finger.
const Part startBurstParts[] = {
    {"ring1",  "{outline}", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring2",  "{outline}", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring3",  "{outline}", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"flare",  "{flare}", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"glow",   "eff_start_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark1", "eff_start_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark2", "eff_start_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark3", "eff_start_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark4", "eff_start_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark5", "eff_start_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark6", "eff_start_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark7", "eff_start_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark8", "eff_start_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// The rings start 8 frames apart, grow to 1.4 and are brightest 9 frames after their start, so
// ring3 ends at 16 + 9 + 10 = 35. The sparks follow every 4 frames, from frame 11 to frame 39, and
// last 10 frames each. The last one is gone at 39 + 5 + 5 = 49, so the figure can go at frame 50,
// about 1.7 seconds in. A part that ends later needs a later remove, or it is cut off.
const State startBurst{.rate = 30, .rows = {
    {"ring1",  {322, 94},     1,     keep, 0,    "scale t9 1.189 t10 1.4; fade t9 76 t10 0"},
    {"ring2",  {322, 94},     1,     keep, 0,    "scale d8 t9 1.189 t10 1.4; fade d8 t9 76 t10 0"},
    {"ring3",  {322, 94},     1,     keep, 0,    "scale d16 t9 1.189 t10 1.4; fade d16 t9 76 t10 0"},
    {"flare",  {321.8, 93.8}, 0.7,   keep, 0,    "move d5 t9 0,1 t10 0,1; scale d5 t9 0.937 t10 1.2;"
                                                 "fade d5 t9 204 t10 0"},
    {"glow",   {319, 97},     0.86,  keep, 0,    "scale d5 t9 1.116 t10 1.4; fade d5 t9 153 t10 0"},
    {"spark1", {181, 147.1},  0.484, keep, 0,    "scale d11 t5 0.682 t5 0.881; fade d11 t5 204 t5 0"},
    {"spark2", {432, 45},     0.569, keep, 0,    "scale d15 t5 0.802 t5 1.036; fade d15 t5 204 t5 0"},
    {"spark3", {385, 164.2},  0.588, keep, 0,    "scale d19 t5 0.829 t5 1.07; fade d19 t5 204 t5 0"},
    {"spark4", {196, 38.1},   0.475, keep, 0,    "scale d23 t5 0.67 t5 0.864; fade d23 t5 204 t5 0"},
    {"spark5", {465, 103.1},  0.511, keep, 0,    "scale d27 t5 0.721 t5 0.93; fade d27 t5 204 t5 0"},
    {"spark6", {174, 89.2},   0.456, keep, 0,    "scale d31 t5 0.643 t5 0.83; fade d31 t5 204 t5 0"},
    {"spark7", {406, 162.2},  0.759, keep, 0,    "scale d35 t5 1.07 t5 1.381; fade d35 t5 204 t5 0"},
    {"spark8", {250, 24.2},   0.539, keep, 0,    "scale d39 t5 0.76 t5 0.981; fade d39 t5 204 t5 0"},
    {"figure", keep,          keep,  keep, keep, "then d50 remove"},
}};

// The spent ticket flies from the header into the start button, which lights up.
const Part ticketFlightParts[] = {
    {"ticket", "{ticket}",     "figure", 0, {1, 0},     {.at = {405, 804}}},
    {"trail1", "{ticket}",     "figure", 0, {1, 0},     {.at = {405, 804}}},
    {"trail2", "{ticket}",     "figure", 0, {1, 0},     {.at = {405, 804}}},
    {"rays1",  "eff_use_life_05.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"rays2",  "eff_use_life_05.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"halo",   "eff_use_life_04.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring1",  "eff_use_life_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring2",  "eff_use_life_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring3",  "eff_use_life_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"streak", "eff_use_life_02.png", "figure", 0, {1, 0},     {.additive = true}},
    {"spark1", "eff_use_life_01.png", "figure", 0, {0.5, 0.5}},
    {"spark2", "eff_use_life_01.png", "figure", 0, {0.5, 0.5}},
    {"spark3", "eff_use_life_01.png", "figure", 0, {0.5, 0.5}},
    {"spark4", "eff_use_life_01.png", "figure", 0, {0.5, 0.5}},
    {"spark5", "eff_use_life_01.png", "figure", 0, {0.5, 0.5}},
    {"spark6", "eff_use_life_01.png", "figure", 0, {0.5, 0.5}},
    {"spark7", "eff_use_life_01.png", "figure", 0, {0.5, 0.5}},
    {"spark8", "eff_use_life_01.png", "figure", 0, {0.5, 0.5}},
};

// The trails fly to the same point one and two frames late, at alpha 153 and 76, and vanish as
// they arrive: trail1 shows at frame 1, waits 19 and fades in 1, which is 21, like its flight of 1
// + 20. The button's lights begin at frame 18, just before the ticket lands at 20. A spark
// switches to additive blending at its peak, spark1 at 27 + 2 = 29. spark6 and ring3 end last,
// both at 35, so frame 36 runs the callback and then removes the figure.
const State ticketFlight{.rate = 30, .rows = {
    {"ticket", keep,       1,    keep, 255,  "go t20 347,70; then d20 remove"},
    {"trail1", keep,       1,    keep, 0,    "go d1 t20 347,70; fade j1 153 d19 t1 0"},
    {"trail2", keep,       1,    keep, 0,    "go d2 t20 347,70; fade j2 76 d19 t1 0"},
    {"rays1",  {321, 97},  1,    10,   0,    "turn d20 (t5 2.5)2; fade d20 t5 204 t5 0"},
    {"rays2",  {321, 97},  1,    0,    0,    "turn d20 (t5 5)2; fade d20 t5 204 t5 0"},
    {"halo",   {320, 96},  0.5,  keep, 0,    "scale d20 t6 1.1 t9 2; fade d20 t6 255 t9 0"},
    {"ring1",  {322, 92},  1,    keep, 0,    "scale d18 t5 1.5 t5 2.1; fade d18 t5 153 t5 0"},
    {"ring2",  {322, 92},  1,    keep, 0,    "scale d22 t5 1.5 t5 2.1; fade d22 t5 153 t5 0"},
    {"ring3",  {322, 92},  1,    keep, 0,    "scale d25 t5 1.5 t5 2.1; fade d25 t5 153 t5 0"},
    {"streak", {376, 41},  1.5,  keep, 0,    "move d18 t2 -18,17; scale d18 t2 1; fade d18 t2 255 t2 0"},
    {"spark1", {366, 132}, 0.6,  keep, 0,    "scale d27 t2 0.762 t3 1.002; fade d27 t2 255 t3 0;"
                                             "then d29 add"},
    {"spark2", {416, 92},  0.48, keep, 0,    "scale d25 t2 0.61 t3 0.802; fade d25 t2 255 t3 0;"
                                             "then d27 add"},
    {"spark3", {256, 138}, 0.42, keep, 0,    "scale d27 t2 0.533 t3 0.701; fade d27 t2 255 t3 0;"
                                             "then d29 add"},
    {"spark4", {382, 64},  0.54, keep, 0,    "scale d28 t2 0.686 t3 0.902; fade d28 t2 255 t3 0;"
                                             "then d30 add"},
    {"spark5", {236, 82},  0.66, keep, 0,    "scale d26 t2 0.838 t3 1.102; fade d26 t2 255 t3 0;"
                                             "then d28 add"},
    {"spark6", {346, 62},  0.48, keep, 0,    "scale d30 t2 0.61 t3 0.802; fade d30 t2 255 t3 0;"
                                             "then d32 add"},
    {"spark7", {287, 95},  0.54, keep, 0,    "scale d28 t2 0.686 t3 0.902; fade d28 t2 255 t3 0;"
                                             "then d30 add"},
    {"spark8", {266, 54},  0.36, keep, 0,    "scale d29 t2 0.457 t3 0.601; fade d29 t2 255 t3 0;"
                                             "then d31 add"},
    {"figure", keep,       keep, keep, keep, "then d36 call remove"},
}};

// A blossom tumbles past, and gusts of petals follow.
const Part treasureNoticeParts[] = {
    {"blossom", "ykk_s03.png", "figure", 0, {0.5, 0.5}},
    {"gust1",   "ykk_s02.png", "figure", 0, {1, 1}},
    {"gust2",   "ykk_s02.png", "figure", 0, {1, 1}},
    {"gust3",   "ykk_s01.png", "figure", 0, {1, 1}},
};

// The blossom's move, scale and turn tracks have 22 steps of one frame apiece. They must stay
// equal in number, or the tumbling falls out of step with the path. The offsets add up to about
// -506, -212, which takes it from 615, 221 to 109, 9. Its height swings between 0.577 and 1.174,
// as if it turned over in the air. It then rests until frame 28 and disappears. The gusts appear
// at frames 4, 7 and 9, and gust1 ends last, at 7 + 32 = 39, when the figure goes.
const State treasureNotice{.rate = 30, .rows = {
    {"blossom", {615.4, 221.1}, 1,    0,    255,
        "move j1 -25.33,-3.95 j1 -25.5,-6.87 j1 -25.55,-8.06 j1 -25.39,-8.55 j1 -25.02,-8.51 "
        "j1 -24.48,-8.08 j1 -23.87,-7.52 j1 -23.35,-7.2 j1 -23.03,-7.45 j1 -22.97,-8.28 j1 -23.11,-9.4 "
        "j1 -23.33,-10.51 j1 -23.47,-11.38 j1 -23.41,-11.91 j1 -23.09,-12.05 j1 -22.52,-11.87 "
        "j1 -21.77,-11.53 j1 -20.95,-11.23 j1 -20.22,-11.19 j1 -19.7,-11.54 j1 -19.9,-12.22 "
        "j1 -20.34,-13.05;"
        "scale j1 0.974,1.161 j1 0.969,0.807 j1 0.956,0.577 j1 0.935,0.897 j1 0.906,1.174 "
        "j1 0.872,0.896 j1 0.834,0.577 j1 0.794,0.807 j1 0.755,1.161 j1 0.717,0.983 j1 0.683,0.603 "
        "j1 0.654,0.724 j1 0.633,1.122 j1 0.62,1.061 j1 0.615,0.654 j1 0.633,0.654 j1 0.682,1.061 "
        "j1 0.754,1.122 j1 0.833,0.724 j1 0.905,0.604 j1 0.954,0.984 j1 0.972,1.161;"
        "turn j1 8.5 j1 8.5 j1 8.6 j1 9.6 j1 12 j1 15.5 j1 17.6 j1 16.2 j1 12.7 j1 9.9 j1 8.7 j1 8.5 "
        "j1 8.5 j1 8.5 j1 8.5 j1 8.5 j1 8.6 j1 9.5 j1 12 j1 15.5 j1 17.6 j1 16.2; fade j28 0"},
    {"gust1",   {690, 400},     0.8,  -50,  0,    "move d7 t32 -320,-300; scale d7 t32 0.699;"
                                                  "turn d7 t32 69.8; fade j7 255 t32 0"},
    {"gust2",   {710, 330},     0.8,  -45,  0,    "move d9 t29 -240,-100; scale d9 t29 1,0.8;"
                                                  "turn d9 t29 45; fade j9 255 t29 0"},
    {"gust3",   {900, 540},     1,    -40,  0,    "move d4 t18 -180,-120 t15 -180,-120;"
                                                  "scale d4 t18 0.988,0.889 t15 1,0.8;"
                                                  "turn d4 t18 21.8 t15 18.2; fade j4 255 d18 t15 0"},
    {"figure",  keep,           keep, keep, keep, "then d39 remove"},
}};

// A key opens the padlock, which bursts into light.
const Part slotUnlockParts[] = {
    {"lock1",       "eff_rock_s_01.png",       "figure", 0, {0.5, 0.5}},
    {"lock2",       "eff_rock_s_02.png",       "figure", 0, {0.5, 0.5}},
    {"lock3",       "eff_rock_s_03.png",       "figure", 0, {0.5, 0.5}},
    {"lock4",       "eff_rock_s_04.png",       "figure", 0, {0.5, 0.5}},
    {"lock5",       "eff_rock_s_05.png",       "figure", 0, {0.5, 0.5}},
    {"lock6",       "eff_rock_s_06.png",       "figure", 0, {0.5, 0.5}},
    {"keyComing",   "eff_key_s_01.png",        "figure", 0, {0.5, 0.5}},
    {"keyInLock",   "eff_key_s_02.png",        "figure", 0, {0.5, 0.5}},
    {"keyTurning1", "eff_key_s_03.png",        "figure", 0, {0.5, 0.5}},
    {"keyTurning2", "eff_key_s_04.png",        "figure", 0, {0.5, 0.5}},
    {"keyTurned",   "eff_key_s_05.png",        "figure", 0, {0.5, 0.5}},
    {"rays1",       "eff_rock_light_s_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"rays2",       "eff_rock_light_s_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"rays3",       "eff_rock_light_s_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"rays4",       "eff_rock_light_s_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring1",       "eff_rock_light_s_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring2",       "eff_rock_light_s_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring3",       "eff_rock_light_s_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring4",       "eff_rock_light_s_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark1",      "eff_rock_light_s_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark2",      "eff_rock_light_s_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark3",      "eff_rock_light_s_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark4",      "eff_rock_light_s_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark5",      "eff_rock_light_s_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark6",      "eff_rock_light_s_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark7",      "eff_rock_light_s_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark8",      "eff_rock_light_s_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// The key slides in for 8 frames. Then its pictures take turns: one goes at frame 9, 20, 23 and 26
// as the next appears. keyInLock moves by -6 and 2, from 16.5 to 12.5, where the next pictures are
// placed. The six lock pieces shake by 4, -6 and 2, which adds up to nothing, and stay together
// until frame 29. Then they fly apart, lock1 by -21 - 9 = -30 sideways, as the first rays begin.
// ring4 ends last, at 49 + 20 = 69, the frame of the remove.
const State slotUnlock{.rate = 30, .rows = {
    {"lock1",       {0, 1},          keep,  keep, 0,    "move d8 t1 4,0 t2 -6,0 t1 2,0 d14 t2 0,-0.5 "
                                                        "t1 0,0.5 t8 -21,21 t12 -9,9;"
                                                        "fade j4 255 d25 t8 127 t12 0"},
    {"lock2",       {22, 1},         keep,  keep, 0,    "move d8 t1 4,0 t2 -6,0 t1 2,0 d14 t2 0,-0.5 "
                                                        "t1 0,0.5 t8 0,31 t12 0,19;"
                                                        "fade j4 255 d25 t8 127 t12 0"},
    {"lock3",       {44, 1},         keep,  keep, 0,    "move d8 t1 4,0 t2 -6,0 t1 2,0 d14 t2 0,-0.5 "
                                                        "t1 0,0.5 t8 21,21 t12 9,9;"
                                                        "fade j4 255 d25 t8 127 t12 0"},
    {"lock4",       {0, -27},        keep,  keep, 0,    "move d8 t1 4,0 t2 -6,0 t1 2,0 d14 t2 0,-0.5 "
                                                        "t1 0,0.5 t8 -21,-21 t12 -9,-9;"
                                                        "fade j4 255 d25 t8 127 t12 0"},
    {"lock5",       {22, -27},       keep,  keep, 0,    "move d8 t1 4,0 t2 -6,0 t1 2,0 d14 t2 0,-0.5 "
                                                        "t1 0,0.5 t8 0,-31 t12 0,-19;"
                                                        "fade j4 255 d25 t8 127 t12 0"},
    {"lock6",       {44, -27},       keep,  keep, 0,    "move d8 t1 4,0 t2 -6,0 t1 2,0 d14 t2 0,-0.5 "
                                                        "t1 0,0.5 t8 21,-21 t12 9,-9;"
                                                        "fade j4 255 d25 t8 127 t12 0"},
    {"keyComing",   {-126.5, -13.5}, keep,  keep, 0,    "move t8 124,0; fade t8 255; then d9 remove"},
    {"keyInLock",   {16.5, -13.5},   keep,  keep, 0,    "move d9 t2 -6,0 t1 2,0; fade j9 255;"
                                                        "then d20 remove"},
    {"keyTurning1", {12.5, -13.5},   keep,  keep, 0,    "fade j20 255; then d23 remove"},
    {"keyTurning2", {12.5, -13.5},   keep,  keep, 0,    "fade j23 255; then d26 remove"},
    {"keyTurned",   {12.5, -13.5},   keep,  keep, 0,    "move d26 t2 0,-0.5 t1 0,0.5; fade j26 255;"
                                                        "then d30 remove"},
    {"rays1",       {22, -13},       0.899, 0,    0,    "scale d29 t10 1.137 t10 1.377;"
                                                        "turn d29 (t10 15)2; fade d29 t10 153 t10 0"},
    {"rays2",       {22, -13},       0.803, 7.9,  0,    "scale d34 t10 1.016 t10 1.23;"
                                                        "turn d34 (t10 15)2; fade d34 t10 153 t10 0"},
    {"rays3",       {22, -13},       0.797, 30,   0,    "scale d39 t10 1.008 t10 1.221;"
                                                        "turn d39 (t10 15)2; fade d39 t10 153 t10 0"},
    {"rays4",       {22, -13},       0.805, 45,   0,    "scale d44 t10 1.019 t10 1.234;"
                                                        "turn d44 (t10 15)2; fade d44 t10 153 t10 0"},
    {"ring1",       {22, -13},       1,     keep, 0,    "scale d29 t10 1.689 t10 2.378;"
                                                        "fade d29 t10 76 t10 0"},
    {"ring2",       {22, -13},       1,     keep, 0,    "scale d34 t10 1.689 t10 2.378;"
                                                        "fade d34 t10 76 t10 0"},
    {"ring3",       {22, -13},       1,     keep, 0,    "scale d41 t10 1.689 t10 2.378;"
                                                        "fade d41 t10 76 t10 0"},
    {"ring4",       {22, -13},       1,     keep, 0,    "scale d49 t10 1.689 t10 2.378;"
                                                        "fade d49 t10 76 t10 0"},
    {"spark1",      {1, 2},          1,     keep, 0,    "scale d29 t5 1.333 t5 1.667; fade d29 t5 204 t5 0"},
    {"spark2",      {-11, -27.5},    1,     keep, 0,    "scale d57 t5 1.333 t5 1.667; fade d57 t5 204 t5 0"},
    {"spark3",      {57, -45},       0.9,   keep, 0,    "scale d33 t5 1.2 t5 1.5; fade d33 t5 204 t5 0"},
    {"spark4",      {35, 10},        0.9,   keep, 0,    "scale d37 t5 1.2 t5 1.5; fade d37 t5 204 t5 0"},
    {"spark5",      {-10, -47},      0.9,   keep, 0,    "scale d41 t5 1.2 t5 1.5; fade d41 t5 204 t5 0"},
    {"spark6",      {-22, -4},       0.9,   keep, 0,    "scale d45 t5 1.2 t5 1.5; fade d45 t5 204 t5 0"},
    {"spark7",      {37, -51},       0.9,   keep, 0,    "scale d49 t5 1.2 t5 1.5; fade d49 t5 204 t5 0"},
    {"spark8",      {22, 25},        0.9,   keep, 0,    "scale d53 t5 1.2 t5 1.5; fade d53 t5 204 t5 0"},
    {"figure",      keep,            keep,  keep, keep, "then d69 remove"},
}};
// clang-format on

}

// For a bonus stage the rings and the flare share one picture; otherwise the flare has its own. No
// callback is passed, so the caller goes on at once while the burst plays.
void playStartBurst(Node* screen, bool isBonusStage) {
    const std::string outline = isBonusStage ? "eff_start_06.png" : "eff_start_04.png";
    // At 0, 0 the table's places are points of the screen. The names in braces in the parts table
    // are filled in from the last argument.
    playEffect(screen, {0, 0}, 0, startBurstParts, startBurst, {}, {},
               {{"outline", outline}, {"flare", isBonusStage ? outline : "eff_start_03.png"}});
}

// The callback comes at frame 36, or 36 / 30 = 1.2 seconds after the start, and not when the
// ticket lands at frame 20, so the lights have died down by then. The screen goes on with the
// start of the run from this callback, so the row of the figure must keep its call before the
// remove.
void playTicketFlight(Node* screen, Point from, bool isGold, const Callback& arrived) {
    // For a ticket at 377, 830 the corner is 405, 804, the place that the parts table has.
    const Point corner = from + Point{28, -26};    // the ticket's anchor is its lower right corner
    auto effect = Figure::create();
    // The player is a local and ends with this call, while the screen keeps the figure until the
    // remove.
    KeyframePlayer player(*effect);
    player.build(ticketFlightParts, {{"ticket", isGold ? "ico_life_gold_01.png" : "ico_life_01.png"}});
    // This has to come after build, which makes the parts. The rows say keep for the place of
    // these three, so play doesn't move them back. The trails need the same start as the ticket,
    // or they would take another path.
    for (const char* part : {"ticket", "trail1", "trail2"}) player.part(part)->setPosition(corner);
    screen->addChild(effect, flightDepth);
    // go names a fixed target, so the flight takes 20 frames from any corner. From 405, 804 to
    // 347, 70 that is 58 to the left and 734 down.
    player.play(ticketFlight, arrived);
}

void playTreasureNotice(Node* screen) {
    // The origin lies 340 below the top edge, so the path keeps its distance from the top on
    // screens of different heights. The blossom starts about 221 above the origin, which is 119
    // below the edge. gust3 starts at 900, 540, outside the screen both to the right and above.
    playEffect(screen, {0, belowTop(340)}, noticeDepth, treasureNoticeParts, treasureNotice);
}

// The table draws the lock around 22, -13, so the offset brings its middle to within a point of
// the slot: 22 - 23 = -1 and -13 + 12 = -1. The party is the parent, so the effect can't be seen
// while the party is hidden, and z is compared with the party's other children.
void playSlotUnlock(Node* party, Point slot, int z) {
    playEffect(party, slot + Point{-23, 12}, z, slotUnlockParts, slotUnlock);
}

}
