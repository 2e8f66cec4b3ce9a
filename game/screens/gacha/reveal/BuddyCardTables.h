/*
 * Holds the tables for two figures that run together: the card and the stars of its rank. For each
 * figure, one table lists the parts with picture, parent and anchor, and a State gives their start
 * values and movements by part name; extra tables give the positions after a reset. Names in
 * braces, such as {picture}, are filled in when BuddyCard builds the figure. Part names link the
 * tables to each other and to the code, so a part must be renamed everywhere at once, including
 * the numbered names that BuddyCard puts together with format().
 */
#pragma once

#include "game/ui/Keyframes.h"

// The card of a drawn companion. BuddyCard.cpp plays it.
namespace kirzo::keyframes {

// clang-format off
// The card of a drawn companion opens from a sliver, GET! rises over it, its plates appear. 59 frames.
// It stays, at the bottom left corner. Tall screens raise the portrait all the way, the plates halfway.
// The code adds pictures and numbers, hides GET! for candidates, and shows the close button at the callback.
const Part buddyCardParts[] = {
    {"plates",      nullptr,                       "figure",   0, {0, 0}},
    {"attackPlate", "buddy_info_attack_bg_02.png", "plates",   0, {0.5, 0.5}},
    {"attackLogo",  "{attackLogo}",                "plates",   0, {0.5, 0.5}},
    {"attack",      nullptr,                       "plates",   0, {0.5, 0.5}},
    {"levelPlate",  "buddy_info_lv_bg_02.png",     "plates",   0, {0.5, 0.5}},
    {"element",     "{element}",                   "plates",   0, {0.5, 0.5}},
    {"level",       nullptr,                       "plates",   0, {0.5, 0.5}},
    {"name",        "{name}",                      "plates",   0, {0.5, 0.5}},
    {"portrait",    nullptr,                       "figure",   0, {0, 0}},
    {"picture",     "{picture}",                   "portrait", 0, {0.5, 0.5}},
    {"get",         "logo_get_01.png",             "portrait", 0, {0.5, 0.5}},
    {"rays1",       "eff_get_buddy_04.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"rays2",       "eff_get_buddy_04.png",        "portrait", 0, {0.502, 0.5}, {.additive = true}},
    {"rays3",       "eff_get_buddy_04.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"rays4",       "eff_get_buddy_04.png",        "portrait", 0, {0.502, 0.5}, {.additive = true}},
    {"rays5",       "eff_get_buddy_04.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"rays6",       "eff_get_buddy_04.png",        "portrait", 0, {0.502, 0.5}, {.additive = true}},
    {"rays7",       "eff_get_buddy_04.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"rays8",       "eff_get_buddy_04.png",        "portrait", 0, {0.502, 0.5}, {.additive = true}},
    {"glow1",       "eff_get_buddy_03.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"glow2",       "eff_get_buddy_03.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"glow3",       "eff_get_buddy_03.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"glow4",       "eff_get_buddy_03.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle1",    "eff_get_buddy_02.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle2",    "eff_get_buddy_02.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle3",    "eff_get_buddy_02.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle4",    "eff_get_buddy_02.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle5",    "eff_get_buddy_02.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle6",    "eff_get_buddy_02.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle7",    "eff_get_buddy_02.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle8",    "eff_get_buddy_02.png",        "portrait", 0, {0.5, 0.5},   {.additive = true}},
    {"getFlash",    "eff_logo_get_01.png",         "portrait", 0, {0.5, 0.5}},
};

// Counts are frames at 30 a second. The picture waits 4 and takes 8 to widen from 0.04 to full
// size, so it is open at frame 12. At frame 14, about 0.47 seconds in, the plates appear and their
// parent's row calls back. Rays start every 5 frames from 12 to 47 and last 12; glows start every
// 8 from 14 to 38 and last 20; sparkles start every 4 from 21 to 49 and last 10. The last ray and
// the last sparkle therefore end at 59, so a later start or a longer step there lengthens the
// whole animation.
const State buddyCard{.rate = 30, .rows = {
    {"plates",      keep,           keep,      keep, keep, "then d14 call"},
    {"attackPlate", {320.5, 214},   keep,      keep, 0,    "fade j14 255"},
    {"attackLogo",  {290.5, 214},   keep,      keep, 0,    "fade j14 255"},
    {"attack",      {392, 213},     keep,      keep, 0,    "fade j14 255"},
    {"levelPlate",  {320, 284},     keep,      keep, 0,    "fade j14 255"},
    {"element",     {256, 284},     keep,      keep, 0,    "fade j14 255"},
    {"level",       {392, 283},     keep,      keep, 0,    "fade j14 255"},
    {"name",        {321, 347},     keep,      keep, 0,    "fade j14 255"},
    {"picture",     {320, 615},     {0.04, 1}, keep, 0,
        "move d4 t5 -0.001025,-0.0529 t2 -0.0497,-0.001274 t1 0.0525,0.0478; scale d4 t5 1.02 t2 0.99 t1 1;"
        "fade d4 t5 160 t2 224 t1 255"},
    {"get",         {320.1, 791},   0.491,     keep, 0,
        "move t10 -0.0644,64 t1 -0.42,-4.96 t1 0.42,0.965; scale t10 1 t1 0.982 t1 1; fade t10 255"},
    {"rays1",       {320, 620.1},   1.195,     0,    0,
        "move d12 t5 0.082,-0.1243 t7 -0.1802,0.02109; scale d12 t5 1.529 t7 1.998; turn d12 t5 4 t7 6;"
        "fade d12 t5 255 t7 0"},
    {"rays2",       {320.4, 619.9}, 1.195,     7.7,  0,
        "move d17 t5 -0.98,0.835 t7 -0.1713,-0.02305; scale d17 t5 1.529 t7 1.998; turn d17 t5 4 t7 6;"
        "fade d17 t5 255 t7 0"},
    {"rays3",       {320, 620.1},   1.195,     0,    0,
        "move d22 t5 0.1582,-0.1297 t7 -0.2944,0.765; scale d22 t5 1.529 t7 1.998; turn d22 t5 4 t7 16.4;"
        "fade d22 t5 255 t7 0"},
    {"rays4",       {320.4, 619.9}, 1.195,     7.7,  0,
        "move d27 t5 -0.98,0.835 t7 -0.01274,-0.00594; scale d27 t5 1.529 t7 1.998; turn d27 t5 4 t7 16.4;"
        "fade d27 t5 255 t7 0"},
    {"rays5",       {320, 620.1},   1.195,     0,    0,
        "move d32 t5 0.082,-0.1243 t7 -0.1802,0.02109; scale d32 t5 1.529 t7 1.998; turn d32 t5 4 t7 6;"
        "fade d32 t5 255 t7 0"},
    {"rays6",       {320.5, 619.9}, 1.195,     7.7,  0,
        "move d37 t5 -1.039,0.843 t7 -0.1713,-0.02305; scale d37 t5 1.529 t7 1.998; turn d37 t5 4 t7 6;"
        "fade d37 t5 255 t7 0"},
    {"rays7",       {320, 620.1},   1.195,     0,    0,
        "move d42 t5 0.1582,-0.1297 t7 -0.2944,0.765; scale d42 t5 1.529 t7 1.998; turn d42 t5 4 t7 16.4;"
        "fade d42 t5 255 t7 0"},
    {"rays8",       {320.5, 619.9}, 1.195,     7.7,  0,
        "move d47 t5 -1.039,0.843 t7 -0.01274,-0.00594; scale d47 t5 1.529 t7 1.998; turn d47 t5 4 t7 16.4;"
        "fade d47 t5 255 t7 0"},
    {"glow1",       {319, 608.1},   0.727,     keep, 0,
        "move d14 t8 0.0504,-0.000391 t12 -0.0504,0.000391; scale d14 t8 0.964 t12 1.32;"
        "fade d14 t8 204 t12 0"},
    {"glow2",       {319, 608.1},   0.727,     keep, 0,
        "move d22 t8 0.0504,-0.000391 t12 -0.0504,0.000391; scale d22 t8 0.964 t12 1.32;"
        "fade d22 t8 204 t12 0"},
    {"glow3",       {319, 608.1},   0.727,     keep, 0,
        "move d30 t8 0.0504,-0.000391 t12 -0.0504,0.000391; scale d30 t8 0.964 t12 1.32;"
        "fade d30 t8 204 t12 0"},
    {"glow4",       {319, 608.1},   0.727,     keep, 0,
        "move d38 t8 0.0504,-0.000391 t12 -0.0504,0.000391; scale d38 t8 0.964 t12 1.32;"
        "fade d38 t8 204 t12 0"},
    {"sparkle1",    {210, 702},     0.673,     0,    0,
        "move d21 t5 -0.00324,0.0949 t5 0.00464,-0.1019; scale d21 t5 1.153 t5 1.635;"
        "turn d21 t5 22.3 t5 22.7; fade d21 t5 255 t5 0"},
    {"sparkle2",    {354, 710},     0.538,     0,    0,
        "move d25 t5 0.01765,0.2114 t5 -0.01558,-0.2257; scale d25 t5 0.922 t5 1.308;"
        "turn d25 t5 22.3 t5 22.7; fade d25 t5 255 t5 0"},
    {"sparkle3",    {230, 512},     0.404,     0,    0,
        "move d29 t5 -0.01329,0.0501 t5 0.01445,-0.0733; scale d29 t5 0.692 t5 0.981;"
        "turn d29 t5 22.3 t5 22.7; fade d29 t5 255 t5 0"},
    {"sparkle4",    {402, 529},     0.606,     0,    0,
        "move d33 t5 -0.0433,0.0583 t5 0.0454,-0.0435; scale d33 t5 1.037 t5 1.471; turn d33 t5 22.3 t5 22.7;"
        "fade d33 t5 255 t5 0"},
    {"sparkle5",    {190, 592},     0.471,     0,    0,
        "move d37 t5 -0.2824,0.0573 t5 0.2837,-0.0515; scale d37 t5 0.807 t5 1.144; turn d37 t5 22.3 t5 22.7;"
        "fade d37 t5 255 t5 0"},
    {"sparkle6",    {450, 632},     0.337,     0,    0,
        "move d41 t5 0.003127,-0.01599 t5 -0.002824,0.1285; scale d41 t5 0.576 t5 0.817;"
        "turn d41 t5 22.3 t5 22.7; fade d41 t5 255 t5 0"},
    {"sparkle7",    {210, 702},     0.673,     0,    0,
        "move d45 t5 -0.00324,0.0949 t5 0.00464,-0.1019; scale d45 t5 1.153 t5 1.635;"
        "turn d45 t5 22.3 t5 22.7; fade d45 t5 255 t5 0"},
    {"sparkle8",    {320, 492},     0.404,     0,    0,
        "move d49 t5 0.1089,0.0746 t5 -0.1078,-0.02852; scale d49 t5 0.692 t5 0.981;"
        "turn d49 t5 22.3 t5 22.7; fade d49 t5 255 t5 0"},
    {"getFlash",    {320.1, 792},   0.491,     keep, 0,
        "move t8 -0.0518,38.4 t2 -0.000489,25.61 t1 -0.398,-4.93; scale t8 0.796 t2 1 t1 0.982;"
        "fade d8 t2 255 t1 0"},
}};

// Where a reset puts parts that start elsewhere
const State buddyCardReset{.rows = {
    {"attackLogo",  {320.5, 214}},
    {"picture",     keep,           0.404},
    {"rays2",       {321, 619.6}},
    {"rays4",       {321, 619.6}},
    {"rays6",       {321.1, 619.5}},
    {"rays8",       {321.1, 619.5}},
}};

// The stars of a rank stamp down one by one, flash and glint, and give way to the rank's icon. 59 frames.
// Over the card, from the same corner, half the extra height up on taller screens. Starts with the card.
// The code places the stars and hides those that the rank doesn't have.
const Part rankStarsParts[] = {
    {"rank",        "{rank}",          "figure", 0, {0.5, 0.5}},
    {"place1",      nullptr,           "figure", 0, {0, 0}},
    {"star1",       "eff_rare_04.png", "place1", 0, {0.5, 0.5}},
    {"star1Flash",  "eff_rare_03.png", "place1", 0, {0.5, 0.5},     {.additive = true}},
    {"star1Glint1", "eff_rare_02.png", "place1", 0, {0.501, 0.499}, {.additive = true}},
    {"star1Glint2", "eff_rare_02.png", "place1", 0, {0.501, 0.499}, {.additive = true}},
    {"star1Glint3", "eff_rare_02.png", "place1", 0, {0.501, 0.499}, {.additive = true}},
    {"star1Glint4", "eff_rare_02.png", "place1", 0, {0.501, 0.499}, {.additive = true}},
    {"star1Glint5", "eff_rare_02.png", "place1", 0, {0.501, 0.499}, {.additive = true}},
    {"place2",      nullptr,           "figure", 0, {0, 0}},
    {"star2",       "eff_rare_04.png", "place2", 0, {0.5, 0.5}},
    {"star2Flash",  "eff_rare_03.png", "place2", 0, {0.5, 0.5},     {.additive = true}},
    {"star2Glint1", "eff_rare_02.png", "place2", 0, {0.501, 0.499}, {.additive = true}},
    {"star2Glint2", "eff_rare_02.png", "place2", 0, {0.502, 0.499}, {.additive = true}},
    {"star2Glint3", "eff_rare_02.png", "place2", 0, {0.501, 0.499}, {.additive = true}},
    {"star2Glint4", "eff_rare_02.png", "place2", 0, {0.501, 0.499}, {.additive = true}},
    {"star2Glint5", "eff_rare_02.png", "place2", 0, {0.501, 0.499}, {.additive = true}},
    {"place3",      nullptr,           "figure", 0, {0, 0}},
    {"star3",       "eff_rare_04.png", "place3", 0, {0.5, 0.5}},
    {"star3Flash",  "eff_rare_03.png", "place3", 0, {0.5, 0.5},     {.additive = true}},
    {"star3Glint1", "eff_rare_02.png", "place3", 0, {0.501, 0.499}, {.additive = true}},
    {"star3Glint2", "eff_rare_02.png", "place3", 0, {0.501, 0.499}, {.additive = true}},
    {"star3Glint3", "eff_rare_02.png", "place3", 0, {0.501, 0.499}, {.additive = true}},
    {"star3Glint4", "eff_rare_02.png", "place3", 0, {0.501, 0.499}, {.additive = true}},
    {"star3Glint5", "eff_rare_02.png", "place3", 0, {0.501, 0.499}, {.additive = true}},
    {"place4",      nullptr,           "figure", 0, {0, 0}},
    {"star4",       "eff_rare_04.png", "place4", 0, {0.5, 0.5}},
    {"star4Flash",  "eff_rare_03.png", "place4", 0, {0.5, 0.5},     {.additive = true}},
    {"star4Glint1", "eff_rare_02.png", "place4", 0, {0.501, 0.499}, {.additive = true}},
    {"star4Glint2", "eff_rare_02.png", "place4", 0, {0.502, 0.499}, {.additive = true}},
    {"star4Glint3", "eff_rare_02.png", "place4", 0, {0.501, 0.499}, {.additive = true}},
    {"star4Glint4", "eff_rare_02.png", "place4", 0, {0.501, 0.499}, {.additive = true}},
    {"star4Glint5", "eff_rare_02.png", "place4", 0, {0.501, 0.499}, {.additive = true}},
    {"place5",      nullptr,           "figure", 0, {0, 0}},
    {"star5",       "eff_rare_04.png", "place5", 0, {0.5, 0.5}},
    {"star5Flash",  "eff_rare_03.png", "place5", 0, {0.5, 0.5},     {.additive = true}},
    {"star5Glint1", "eff_rare_02.png", "place5", 0, {0.501, 0.499}, {.additive = true}},
    {"star5Glint2", "eff_rare_02.png", "place5", 0, {0.501, 0.499}, {.additive = true}},
    {"star5Glint3", "eff_rare_02.png", "place5", 0, {0.501, 0.499}, {.additive = true}},
    {"star5Glint4", "eff_rare_02.png", "place5", 0, {0.501, 0.499}, {.additive = true}},
    {"star5Glint5", "eff_rare_02.png", "place5", 0, {0.501, 0.499}, {.additive = true}},
    {"place6",      nullptr,           "figure", 0, {0, 0}},
    {"star6",       "eff_rare_04.png", "place6", 0, {0.5, 0.5}},
    {"star6Flash",  "eff_rare_03.png", "place6", 0, {0.5, 0.5},     {.additive = true}},
    {"star6Glint1", "eff_rare_02.png", "place6", 0, {0.501, 0.499}, {.additive = true}},
    {"star6Glint2", "eff_rare_02.png", "place6", 0, {0.501, 0.499}, {.additive = true}},
    {"star6Glint3", "eff_rare_02.png", "place6", 0, {0.501, 0.499}, {.additive = true}},
    {"star6Glint4", "eff_rare_02.png", "place6", 0, {0.501, 0.499}, {.additive = true}},
    {"star6Glint5", "eff_rare_02.png", "place6", 0, {0.501, 0.499}, {.additive = true}},
};

// Star n starts at frame 9 + 5 * (n - 1), together with its flash: 9, 14, 19, 24, 29, 34. It lands
// 6 frames later, and its five glints start 5, 7, 9, 11 and 13 frames after the star, for 6 frames
// each. The last step of each star's fade fills up to 59: star1 has 9 + 4 + 1 + 1 + 44, star6 has
// 34 + 4 + 1 + 1 + 19. So the stars vanish on the frame on which the rank's icon appears, and a
// changed delay needs the opposite change in that last step. Positions are relative to the star's
// place, hence the x near 0.
const State rankStars{.rate = 30, .rows = {
    {"rank",        {319, 423},  keep,   keep, 0, "fade j59 255"},
    {"star1",       {0, 423},    2.163,  keep, 0,
        "move d9 t4 -0.0209,-0.076 t1 -0.000961,0.1479 t1 0.02467,-0.0747; scale d9 t4 0.938 t1 0.999 t1 1;"
        "fade d9 t4 171 t1 214 t1 255 j44 0"},
    {"star1Flash",  {0, 421},    0.977,  keep, 0,
        "move d9 t5 0.1146,0.0246 t11 -0.1151,0.976; scale d9 t5 1.784 t11 2.59; fade d9 t5 204 t11 0"},
    {"star1Glint1", {-32, 436},  0.482,  keep, 0,
        "move d14 t3 0.0002266,-0.0002266 t3 -0.002383,0.002383; scale d14 t3 0.724 t3 1.378;"
        "fade d14 t3 255 t3 0"},
    {"star1Glint2", {28.8, 396}, 0.385,  keep, 0,
        "move d16 t3 -0.001671,0.001671 t3 0.00358,-0.00358; scale d16 t3 0.579 t3 1.102;"
        "fade d16 t3 255 t3 0"},
    {"star1Glint3", {28.6, 446}, 0.2892, keep, 0,
        "move d18 t3 -0.0000412,-0.02168 t3 0.01839,0.0447; scale d18 t3 0.434 t3 0.826;"
        "fade d18 t3 255 t3 0"},
    {"star1Glint4", {-27, 402},  0.241,  keep, 0,
        "move d20 t3 0.0001129,-0.0001129 t3 -0.01085,0.01085; scale d20 t3 0.362 t3 0.689;"
        "fade d20 t3 255 t3 0"},
    {"star1Glint5", {-4.4, 454}, 0.2892, keep, 0,
        "move d22 t3 0.000401,-0.000401 t3 -0.02337,0.02337; scale d22 t3 0.434 t3 0.826;"
        "fade d22 t3 255 t3 0"},
    {"star2",       {0, 423},    2.163,  keep, 0,
        "move d14 t4 -0.0209,-0.076 t1 -0.000961,0.1479 t1 0.02467,-0.0747; scale d14 t4 0.938 t1 0.999 t1 1;"
        "fade d14 t4 171 t1 214 t1 255 j39 0"},
    {"star2Flash",  {0, 422},    0.977,  keep, 0,
        "move d14 t5 0.1146,0.0246 t11 0.1439,-0.02406; scale d14 t5 1.784 t11 2.59; fade d14 t5 204 t11 0"},
    {"star2Glint1", {-32, 436},  0.482,  keep, 0,
        "move d19 t3 0.0002266,-0.0002266 t3 -0.002383,0.002383; scale d19 t3 0.724 t3 1.378;"
        "fade d19 t3 255 t3 0"},
    {"star2Glint2", {28.8, 396}, 0.385,  keep, 0,
        "move d21 t3 -0.02094,0.001671 t3 0.00358,-0.00358; scale d21 t3 0.579 t3 1.102;"
        "fade d21 t3 255 t3 0"},
    {"star2Glint3", {28.6, 446}, 0.2892, keep, 0,
        "move d23 t3 -0.0000412,-0.02168 t3 -0.02293,0.0447; scale d23 t3 0.434 t3 0.826;"
        "fade d23 t3 255 t3 0"},
    {"star2Glint4", {-27, 402},  0.241,  keep, 0,
        "move d25 t3 0.0001129,-0.0001129 t3 -1.011,1.011; scale d25 t3 0.362 t3 0.689;"
        "fade d25 t3 255 t3 0"},
    {"star2Glint5", {-4.4, 454}, 0.2892, keep, 0,
        "move d27 t3 0.000401,-0.000401 t3 -0.982,1.023; scale d27 t3 0.434 t3 0.826; fade d27 t3 255 t3 0"},
    {"star3",       {0, 423},    2.163,  keep, 0,
        "move d19 t4 -0.0209,-0.076 t1 -0.000961,0.1479 t1 0.02467,-0.0747; scale d19 t4 0.938 t1 0.999 t1 1;"
        "fade d19 t4 171 t1 214 t1 255 j34 0"},
    {"star3Flash",  {0, 422},    0.977,  keep, 0,
        "move d19 t5 0.1146,0.0246 t11 -1.115,0.976; scale d19 t5 1.784 t11 2.59; fade d19 t5 204 t11 0"},
    {"star3Glint1", {-32, 436},  0.482,  keep, 0,
        "move d24 t3 0.0002266,-0.0002266 t3 -0.002383,0.002383; scale d24 t3 0.724 t3 1.378;"
        "fade d24 t3 255 t3 0"},
    {"star3Glint2", {28.8, 396}, 0.385,  keep, 0,
        "move d26 t3 -0.001671,0.001671 t3 -0.996,0.996; scale d26 t3 0.579 t3 1.102; fade d26 t3 255 t3 0"},
    {"star3Glint3", {28.6, 446}, 0.2892, keep, 0,
        "move d28 t3 -1,1 t3 0.01839,-0.01839; scale d28 t3 0.434 t3 0.826; fade d28 t3 255 t3 0"},
    {"star3Glint4", {-27, 402},  0.241,  keep, 0,
        "move d30 t3 -1,1 t3 -0.01085,0.01085; scale d30 t3 0.362 t3 0.689; fade d30 t3 255 t3 0"},
    {"star3Glint5", {-4.4, 455}, 0.2892, keep, 0,
        "move d32 t3 0.000401,-0.000401 t3 -0.02337,0.02337; scale d32 t3 0.434 t3 0.826;"
        "fade d32 t3 255 t3 0"},
    {"star4",       {0, 423},    2.163,  keep, 0,
        "move d24 t4 0.02601,-0.076 t1 -0.0479,0.1479 t1 0.02467,-0.0747; scale d24 t4 0.938 t1 0.999 t1 1;"
        "fade d24 t4 171 t1 214 t1 255 j29 0"},
    {"star4Flash",  {0, 422},    0.977,  keep, 0,
        "move d24 t5 0.0254,0.0246 t11 -1.026,0.976; scale d24 t5 1.784 t11 2.59; fade d24 t5 204 t11 0"},
    {"star4Glint1", {-32, 436},  0.482,  keep, 0,
        "move d29 t3 -1,1 t3 0.0665,0.002383; scale d29 t3 0.724 t3 1.378; fade d29 t3 255 t3 0"},
    {"star4Glint2", {28.8, 397}, 0.385,  keep, 0,
        "move d31 t3 -0.02094,0.001671 t3 0.00358,-0.00358; scale d31 t3 0.579 t3 1.102;"
        "fade d31 t3 255 t3 0"},
    {"star4Glint3", {28.6, 447}, 0.2892, keep, 0,
        "move d33 t3 -0.0000412,0.0000412 t3 -0.02293,-0.01839; scale d33 t3 0.434 t3 0.826;"
        "fade d33 t3 255 t3 0"},
    {"star4Glint4", {-27, 403},  0.241,  keep, 0,
        "move d35 t3 0.0001129,-0.0001129 t3 -0.01085,0.01085; scale d35 t3 0.362 t3 0.689;"
        "fade d35 t3 255 t3 0"},
    {"star4Glint5", {-4.4, 455}, 0.2892, keep, 0,
        "move d37 t3 0.000401,-0.000401 t3 0.01795,0.02337; scale d37 t3 0.434 t3 0.826;"
        "fade d37 t3 255 t3 0"},
    {"star5",       {0, 422},    2.163,  keep, 0,
        "move d29 t4 -0.974,0.924 t1 -0.0479,0.1479 t1 0.02467,-0.0747; scale d29 t4 0.938 t1 0.999 t1 1;"
        "fade d29 t4 171 t1 214 t1 255 j24 0"},
    {"star5Flash",  {0, 421},    0.977,  keep, 0,
        "move d29 t5 -0.975,1.025 t11 -0.02594,-0.02406; scale d29 t5 1.784 t11 2.59; fade d29 t5 204 t11 0"},
    {"star5Glint1", {-32, 436},  0.482,  keep, 0,
        "move d34 t3 0.0002266,-0.0002266 t3 -0.002383,0.002383; scale d34 t3 0.724 t3 1.378;"
        "fade d34 t3 255 t3 0"},
    {"star5Glint2", {28.8, 396}, 0.385,  keep, 0,
        "move d36 t3 -0.001671,0.001671 t3 0.00358,-0.00358; scale d36 t3 0.579 t3 1.102;"
        "fade d36 t3 255 t3 0"},
    {"star5Glint3", {28.6, 446}, 0.2892, keep, 0,
        "move d38 t3 -0.0000412,-0.02168 t3 0.01839,0.0447; scale d38 t3 0.434 t3 0.826;"
        "fade d38 t3 255 t3 0"},
    {"star5Glint4", {-27, 402},  0.241,  keep, 0,
        "move d40 t3 0.0001129,-0.0001129 t3 -0.01085,0.01085; scale d40 t3 0.362 t3 0.689;"
        "fade d40 t3 255 t3 0"},
    {"star5Glint5", {-4.4, 454}, 0.2892, keep, 0,
        "move d42 t3 0.000401,-0.000401 t3 -0.02337,0.02337; scale d42 t3 0.434 t3 0.826;"
        "fade d42 t3 255 t3 0"},
    {"star6",       {0, 422},    2.163,  keep, 0,
        "move d34 t4 -1.021,0.924 t1 0.149,0.1479 t1 -0.1253,-0.0747; scale d34 t4 0.938 t1 0.999 t1 1;"
        "fade d34 t4 171 t1 214 t1 255 j19 0"},
    {"star6Flash",  {0, 421},    0.977,  keep, 0,
        "move d34 t5 -0.975,1.025 t11 -0.02594,-0.02406; scale d34 t5 1.784 t11 2.59; fade d34 t5 204 t11 0"},
    {"star6Glint1", {-32, 436},  0.482,  keep, 0,
        "move d39 t3 0.0002266,-0.0002266 t3 0.0665,0.002383; scale d39 t3 0.724 t3 1.378;"
        "fade d39 t3 255 t3 0"},
    {"star6Glint2", {28.8, 396}, 0.385,  keep, 0,
        "move d41 t3 -0.001671,0.001671 t3 0.00358,-0.00358; scale d41 t3 0.579 t3 1.102;"
        "fade d41 t3 255 t3 0"},
    {"star6Glint3", {28.6, 446}, 0.2892, keep, 0,
        "move d43 t3 -0.0000412,-0.02168 t3 0.01839,0.0447; scale d43 t3 0.434 t3 0.826;"
        "fade d43 t3 255 t3 0"},
    {"star6Glint4", {-27, 402},  0.241,  keep, 0,
        "move d45 t3 0.0001129,-0.0001129 t3 -0.01085,0.01085; scale d45 t3 0.362 t3 0.689;"
        "fade d45 t3 255 t3 0"},
    {"star6Glint5", {-4.4, 454}, 0.2892, keep, 0,
        "move d47 t3 0.000401,-0.000401 t3 0.01795,0.02337; scale d47 t3 0.434 t3 0.826;"
        "fade d47 t3 255 t3 0"},
}};

// Where a reset puts the six stars, whatever the rank
constexpr struct {
    // A pattern that BuddyCard::reset() completes with the star's number, counted from 1:
    // "star%dGlint1" and 3 give star3Glint1. The seven rows cover the seven parts below each
    // place. A part added there needs a row here too, or a reset leaves it at its x from
    // rankStars.
    const char* part;
    // One x for each star, measured in the figure and not from the star's place, so the rank's own
    // spacing has to be taken off before use. The first five stand 108 apart around 319, as for
    // rank 5, give or take a pixel; the sixth is close to its place in rank 6, 319 + 96 * 2.5 =
    // 559. The glint rows are the star's x plus the glint's offset in rankStars, within two
    // pixels: 103 - 32 = 71 and 103 + 28.8, about 131. The index runs up to BUDDY_RANKS, which
    // must not exceed the six entries.
    float x[6];
} starsReset[] = {
    {"star%d",       {103, 211, 319, 427, 536, 560}},
    {"star%dFlash",  {103, 211, 319, 427, 536, 560}},
    {"star%dGlint1", { 71, 179, 287, 395, 503, 527}},
    {"star%dGlint2", {131, 239, 347, 454, 563, 587}},
    {"star%dGlint3", {131, 239, 347, 454, 563, 587}},
    {"star%dGlint4", { 76, 184, 292, 399, 508, 532}},
    {"star%dGlint5", { 98, 206, 313, 421, 530, 554}},
};
// clang-format on

}
