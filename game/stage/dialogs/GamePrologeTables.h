/*
 * Describes the opening scene as data: lists of parts, each with its picture, parent and resting
 * place, and states whose rows animate those parts by name. A row must therefore use a name from a
 * list that has been built. ogreLands comes first; its call starts the other states together, and
 * from then on they share a count of 30 frames a second. Timings in different rows belong
 * together: at frame 53 the red buddy vanishes, redFlash peaks after 47 + 6 frames, and redCage
 * appears. Shift one of them and the others must shift too.
 */
#pragma once

#include "game/ui/Keyframes.h"

// How the ogre carries off the companions. GameProloge.cpp plays it.
namespace kirzo::keyframes {

// clang-format off
// A stage opens: the thunder ogre drops in over four buddies. After 0.4 seconds all states
// below begin at once. In the stage hub. A tap removes the whole scene.
const Part openingParts[] = {
    {"ogre",     nullptr,          "figure", 0, {0, 0},         {.at = {320, 670}, .noChildStatus = true}},
    {"shadow",   "bs_shadow.png",  "ogre",   0, {0.5, 0.5},     {.at = {0, -130}, .scale = 0.8}},
    {"body",     nullptr,          "ogre",   0, {0, 0},         {.noChildStatus = true}},
    {"aura",     "bs05_p08.png",   "body",   0, {0.5, 0.379},   {.at = {0, -20}, .opacity = 127}},
    {"drum1",    "bs05_p09.png",   "body",   0, {0.5, 0.417},   {.at = {0, 135}}},
    {"drum2",    "bs05_p09.png",   "body",   0, {0.5, 0.417},   {.at = {95, 100}}},
    {"drum3",    "bs05_p09.png",   "body",   0, {0.5, 0.417},   {.at = {140, 15}}},
    {"drum4",    "bs05_p09.png",   "body",   0, {0.5, 0.417},   {.at = {90, -80}}},
    {"drum5",    "bs05_p09.png",   "body",   0, {0.5, 0.417},   {.at = {-90, -80}}},
    {"drum6",    "bs05_p09.png",   "body",   0, {0.5, 0.417},   {.at = {-140, 15}}},
    {"drum7",    "bs05_p09.png",   "body",   0, {0.5, 0.417},   {.at = {-105, 100}}},
    {"legs",     "bs05_p05.png",   "body",   0, {0.5, 1},       {.at = {0, -75}}},
    {"rightArm", "bs05_p07.png",   "body",   0, {0.1, 0.813},   {.at = {60, -20}}},
    {"leftArm",  "bs05_p06.png",   "body",   0, {0.9, 0.813},   {.at = {-60, -20}}},
    {"trunk",    "bs05_p04.png",   "body",   0, {0.5, 0.1176},  {.at = {0, -85}}},
    {"belt",     "bs05_p03.png",   "body",   0, {0.5, 1},       {.at = {0, -45}}},
    {"head",     "bs05_p02.png",   "body",   0, {0.5, 1},       {.at = {0, 12}}},
    {"hair",     "bs05_p01.png",   "body",   0, {0.5, 1},       {.at = {0, 104}}},
    {"bolt",     "bs05_p10.png",   "body",   0, {0.485, 0.513}, {.at = {27, -50}, .opacity = 0}},
    {"glow",     "opd_p_fx02.png", "body",   0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    // the buddies, and what takes them
    {"group",       nullptr,          "figure", 0, {0, 0},     {.at = {320, 260}, .noChildStatus = true}},
    {"violet",      "opd_p_bd04.png", "group",  0, {0.5, 0.5}, {.at = {-60, -100}}},
    {"red",         "opd_p_bd03.png", "group",  0, {0.5, 0.5}, {.at = {120, 70}}},
    {"yellow",      "opd_p_bd02.png", "group",  0, {0.5, 0.5}, {.at = {-100, 130}}},
    {"green",       "opd_p_bd01.png", "group",  0, {0.5, 0.5}, {.at = {60, -50}}},
    {"violetFear",  "opd_p_bd00.png", "group",  0, {0.5, 0.5}, {.at = {-62, -68}, .opacity = 0}},
    {"redFear",     "opd_p_bd00.png", "group",  0, {0.5, 0.5}, {.at = {88, 112}, .opacity = 0}},
    {"yellowFear",  "opd_p_bd00.png", "group",  0, {0.5, 0.5}, {.at = {-122, 172}, .opacity = 0}},
    {"greenFear",   "opd_p_bd00.png", "group",  0, {0.5, 0.5}, {.at = {38, -18}, .opacity = 0}},
    {"redCage",     "opd_p_fx01.png", "group",  0, {0.5, 0.5}, {.at = {110, 50}, .turn = 10, .opacity = 0}},
    {"redFlash",    "opd_p_fx02.png", "group",  0, {0.5, 0.5}, {.at = {110, 50}, .opacity = 0}},
    {"redPop",      "opd_p_fx03.png", "group",  0, {0.5, 0.5}, {.at = {110, 50}, .opacity = 0}},
    {"redGasp",     "opd_p_fx04.png", "group",  0, {0.5, 0.5}, {.at = {110, 90}, .opacity = 0}},
    {"redCry",      "cage_h1.png",    "group",  0, {0.5, 0},   {.at = {110, 100}, .opacity = 0}},
    {"yellowCage",  "opd_p_fx01.png", "group",  0, {0.5, 0.5}, {.at = {-90, 100}, .turn = -20, .opacity = 0}},
    {"yellowFlash", "opd_p_fx02.png", "group",  0, {0.5, 0.5}, {.at = {-90, 100}, .opacity = 0}},
    {"yellowPop",   "opd_p_fx03.png", "group",  0, {0.5, 0.5}, {.at = {-90, 100}, .opacity = 0}},
    {"yellowGasp",  "opd_p_fx04.png", "group",  0, {0.5, 0.5}, {.at = {-90, 140}, .opacity = 0}},
    {"yellowCry",   "cage_h1.png",    "group",  0, {0.5, 0},   {.at = {-90, 150}, .opacity = 0}},
    {"greenCage",   "opd_p_fx01.png", "group",  0, {0.5, 0.5}, {.at = {50, -80}, .turn = -10, .opacity = 0}},
    {"greenFlash",  "opd_p_fx02.png", "group",  0, {0.5, 0.5}, {.at = {50, -80}, .opacity = 0}},
    {"greenPop",    "opd_p_fx03.png", "group",  0, {0.5, 0.5}, {.at = {50, -80}, .opacity = 0}},
    {"greenGasp",   "opd_p_fx04.png", "group",  0, {0.5, 0.5}, {.at = {50, -40}, .opacity = 0}},
    {"greenCry",    "cage_h1.png",    "group",  0, {0.5, 0},   {.at = {50, -20}, .opacity = 0}},
    {"violetCage",  "opd_p_fx01.png", "group",  0, {0.5, 0.5}, {.at = {-50, -120}, .turn = 20, .opacity = 0}},
    {"violetFlash", "opd_p_fx02.png", "group",  0, {0.5, 0.5}, {.at = {-50, -120}, .opacity = 0}},
    {"violetPop",   "opd_p_fx03.png", "group",  0, {0.5, 0.5}, {.at = {-50, -120}, .opacity = 0}},
    {"violetGasp",  "opd_p_fx04.png", "group",  0, {0.5, 0.5}, {.at = {-50, -80}, .opacity = 0}},
    {"violetCry",   "cage_h1.png",    "group",  0, {0.5, 0},   {.at = {-50, -70}, .opacity = 0}},
};

// At rate 100 the numbers are hundredths of a second: wait 25, fall for 15, and at 40 `call`
// starts the next states. Moves are relative to the start given in the row. The ogre falls from
// 1260 by 590 to 670, and the group sinks from 290 by 30 to 260, which are the places openingParts
// gives them. The later states carry on from there, so a new start height needs a matching fall.
// If the fall gets longer, the delay before `call` must grow as well, or the strike would begin in
// mid-air.
const State ogreLands{.rate = 100, .rows = {
    {"ogre",   {320, 1260}, keep, keep, keep, "move d25 t15 0,-590"},
    {"group",  {320, 290},  keep, keep, keep, "move d25 t15 0,-30"},
    {"figure", keep,        keep, keep, keep, "then d40 call"},
}};

// All the drums of his ring swell and rock alike.
constexpr const char* drumRoll =
    "move (t6 0,2 t6 0,2 t6 0,-2 t6 0,-2)3;"
    "scale (t6 1.1 t6 1)6;"
    "turn (t6 1.8 t6 -1.8 t6 -1.8 t6 1.8)3";

// He raises his sticks, strikes with thunder, drums a cage over each buddy and flies off. 93 frames.
// After 78 of them the hero may run in.
const State ogreStrikes{.rate = 30, .rows = {
    {"shadow",   keep, keep, keep, keep, "scale d70 t14 0.6; fade d70 t14 153; then d85 hide"},
    {"body",     keep, keep, keep, keep, "move t2 0,-14 t3 0,18 t3 0,-4 d56 t4 0,-12 t2 0,12 t3 0,100 "
                                         "t11 0,640;"
                                         "scale t2 1.08,0.9 t3 0.97,1.04 t3 1 d56 t4 1.06,0.93 t2 1 "
                                         "t3 0.92,1.12 t11 0.96,1.06; then d85 hide"},
    {"aura",     keep, keep, keep, keep, "fade t27 255 t15 127 t12 255 t16 127"},
    {"drum1",    keep, keep, keep, keep, drumRoll},
    {"drum2",    keep, keep, keep, keep, drumRoll},
    {"drum3",    keep, keep, keep, keep, drumRoll},
    {"drum4",    keep, keep, keep, keep, drumRoll},
    {"drum5",    keep, keep, keep, keep, drumRoll},
    {"drum6",    keep, keep, keep, keep, drumRoll},
    {"drum7",    keep, keep, keep, keep, drumRoll},
    {"legs",     keep, keep, keep, keep, "turn d24 t3 4 t3 -4 d40 t3 -8 t5 16 t6 -8"},
    {"rightArm", keep, keep, keep, keep, "move t6 0,4 t16 0,14 d2 t3 0,-26 t4 0,8;"
                                         "scale d8 t14 1.299 d2 t3 1;"
                                         "turn t4 14 t18 -117 d2 t3 118 t5 -15 d10 (t2 -40 t1 40)4 d2 "
                                         "t10 -95 d4 t3 60 t11 35"},
    {"leftArm",  keep, keep, keep, keep, "move t6 0,4 t16 0,14 d2 t3 0,-26 t4 0,8;"
                                         "scale d8 t14 1.299 d2 t3 1;"
                                         "turn t4 -14 t18 117 d2 t3 -118 t5 15 d10 (t2 40 t1 -40)4 d2 "
                                         "t10 95 d4 t3 -60 t11 -35"},
    {"trunk",    keep, keep, keep, keep, "move d8 t14 0,5 d2 t3 0,-9 (t2 2,0 t2 -2,0)4 t3 0,4 d9 (t3 0,3 "
                                         "t3 0,-3)3"},
    {"belt",     keep, keep, keep, keep, "move d8 t14 0,7 d2 t3 0,-12 t6 0,5 d19 (t3 0,4 t3 0,-4)3"},
    {"head",     keep, keep, keep, keep, "move t3 0,-8 t5 0,8 t14 0,14 d2 t3 0,-26 (t2 4,0 t2 -4,0)4 "
                                         "t3 0,12 d9 (t3 0,8 t3 0,-8)3"},
    {"hair",     keep, keep, keep, keep, "move t3 0,-12 t5 0,12 t14 0,18 d2 t3 0,-34 (t2 4,0 t2 -4,0)4 "
                                         "t3 0,16 d9 (t3 0,12 t3 0,-12)3"},
    {"bolt",     keep, 0.2,  keep, keep, "scale d27 t4 2.4 t6 0.3; fade j27 101 t4 255 t6 0"},
    {"glow",     keep, keep, keep, keep, "scale d27 t5 5 t26 10; fade d27 t3 230 t10 90 t18 0"},
    {"figure",   keep, keep, keep, keep, "then d78 call d15 remove"},
}};

// The buddies tremble; flash by flash a cage takes each of them, and the cages follow the ogre up. 93 frames.
// Each `call` plays one of their four cries.
const State buddiesCaged{.rate = 30, .rows = {
    {"violet",      keep, keep, keep, keep, "move (t2 2,0 t2 -2,0)6 t3 2,-4 (t2 2,-2 t2 -2,-2)4 t4 4,0 "
                                            "t4 4,0;"
                                            "fade j51 0"},
    {"red",         keep, keep, keep, keep, "move d27 t4 -6,-14 t22 -4,-6; fade j53 0"},
    {"yellow",      keep, keep, keep, keep, "move d27 t4 6,-20 t17 4,-10; fade j48 0"},
    {"green",       keep, keep, keep, keep, "move (t2 -2,0 t2 2,0)6 t3 -2,-6 (t2 -2,-3 t2 2,-3)4 t2 -8,0;"
                                            "fade j45 0"},
    {"violetFear",  keep, 1,    16,   keep, "move d2 t3 -30,2 t4 -30,-12 j0 60,10 d19 (t3 -30,2 "
                                            "t4 -30,-12 j0 60,10)3;"
                                            "scale d2 t3 1.6 t4 1.797 j0 1 d19 (t3 1.6 t4 1.797 j0 1)3;"
                                            "turn d2 t3 -16 t4 -24 j0 40 d19 (t3 -16 t4 -24 j0 40)3;"
                                            "fade d2 t3 255 t4 0 d19 (t3 255 t4 0)3"},
    {"redFear",     keep, 1,    16,   keep, "move d11 t3 -30,2 t4 -30,-12 j0 60,10 d15 (t3 -30,2 "
                                            "t4 -30,-12 j0 60,10)2;"
                                            "scale d11 t3 1.6 t4 1.797 j0 1 d15 (t3 1.6 t4 1.797 j0 1)2;"
                                            "turn d11 t3 -16 t4 -24 j0 40 d15 (t3 -16 t4 -24 j0 40)2;"
                                            "fade d11 t3 255 t4 0 d15 (t3 255 t4 0)2"},
    {"yellowFear",  keep, 1,    16,   keep, "move d8 t3 -30,2 t4 -30,-12 j0 60,10 d16 (t3 -30,2 "
                                            "t4 -30,-12 j0 60,10)2;"
                                            "scale d8 t3 1.6 t4 1.797 j0 1 d16 (t3 1.6 t4 1.797 j0 1)2;"
                                            "turn d8 t3 -16 t4 -24 j0 40 d16 (t3 -16 t4 -24 j0 40)2;"
                                            "fade d8 t3 255 t4 0 d16 (t3 255 t4 0)2"},
    {"greenFear",   keep, 1,    16,   keep, "move d5 t3 -30,2 t4 -30,-12 j0 60,10 d18 t3 -30,2 t4 -30,-12 "
                                            "j0 60,10;"
                                            "scale d5 t3 1.6 t4 1.797 j0 1 d18 t3 1.6 t4 1.797 j0 1;"
                                            "turn d5 t3 -16 t4 -24 j0 40 d18 t3 -16 t4 -24 j0 40;"
                                            "fade d5 t3 255 t4 0 d18 t3 255 t4 0"},
    {"redCage",     keep, keep, keep, keep, "move d53 t26 0,10 t12 0,1100;"
                                            "turn d53 t26 -20;"
                                            "fade j53 255 j39 0"},
    {"redFlash",    keep, 2.6,  keep, keep, "scale d47 t6 0.8; fade d47 t6 255 j1 0"},
    {"redPop",      keep, 0.8,  keep, keep, "scale d49 t4 1.4 t6 1; fade d49 t4 255 t6 0"},
    {"redGasp",     keep, keep, keep, keep, "move d53 t5 0,20 t7 0,20; fade d53 t5 255 t7 0"},
    {"redCry",      keep, keep, keep, keep, "move d67 t3 0,10 t7 0,10 t4 0,10;"
                                            "fade d67 t3 255 d7 t4 0; then d67 call"},
    {"yellowCage",  keep, keep, keep, keep, "move d48 t31 0,10 t12 0,1050; turn d48 t31 20; fade j48 255"},
    {"yellowFlash", keep, 2.6,  keep, keep, "scale d42 t6 0.8; fade d42 t6 255 j1 0"},
    {"yellowPop",   keep, 0.8,  keep, keep, "scale d44 t4 1.4 t6 1; fade d44 t4 255 t6 0"},
    {"yellowGasp",  keep, keep, keep, keep, "move d48 t5 0,20 t7 0,20; fade d48 t5 255 t7 0"},
    {"yellowCry",   keep, keep, keep, keep, "move d62 t3 0,10 t7 0,10 t4 0,10;"
                                            "fade d62 t3 255 d7 t4 0; then d62 call"},
    {"greenCage",   keep, keep, keep, keep, "move d45 t36 0,30 t12 0,1210; turn d45 t36 20; fade j45 255"},
    {"greenFlash",  keep, 2.6,  keep, keep, "scale d39 t6 0.8; fade d39 t6 255 j1 0"},
    {"greenPop",    keep, 0.8,  keep, keep, "scale d41 t4 1.4 t6 1; fade d41 t4 255 t6 0"},
    {"greenGasp",   keep, keep, keep, keep, "move d45 t5 0,20 t7 0,20; fade d45 t5 255 t7 0"},
    {"greenCry",    keep, keep, keep, keep, "move d59 t3 0,10 t7 0,10 t4 0,10;"
                                            "fade d59 t3 255 d7 t4 0; then d59 call"},
    {"violetCage",  keep, keep, keep, keep, "move d51 t25 0,10 t13 0,1270;"
                                            "turn d51 t25 -20;"
                                            "fade j51 255 j39 0"},
    {"violetFlash", keep, 2.6,  keep, keep, "scale d45 t6 0.8; fade d45 t6 255 j1 0"},
    {"violetPop",   keep, 0.8,  keep, keep, "scale d47 t4 1.4 t6 1; fade d47 t4 255 t6 0"},
    {"violetGasp",  keep, keep, keep, keep, "move d51 t5 0,20 t7 0,20; fade d51 t5 255 t7 0"},
    {"violetCry",   keep, keep, keep, keep, "move d64 t3 0,10 t7 0,10 t4 0,10;"
                                            "fade d64 t3 255 d7 t4 0; then d64 call"},
}};

// The treasure of this run flies off too. Built only if there is one; starts with the two states above.
const Part openingChestParts[] = {
    {"chest", "item02.png", "figure", -10, {0.5, 0.5}, {.at = {320, 290}}},
};

// Has to keep the rate of ogreStrikes to stay in step with it. The chest waits 74 frames: the
// ogre's last and longest rise begins at frame 73, after 2 + 3 + 3 + 56 + 4 + 2 + 3, and the cages
// follow between frame 76 (violet, 51 + 25) and frame 81 (green, 45 + 36). It climbs from 290 by
// 1250, far enough to leave with them. There is no `call` or `remove` in this state; the `remove`
// in ogreStrikes, at frame 78 + 15 = 93, ends the scene for the chest too.
const State chestLeaves{.rate = 30, .rows = {
    {"chest", keep, keep, keep, keep, "move d74 t20 0,1250"},
}};

// clang-format on

}
