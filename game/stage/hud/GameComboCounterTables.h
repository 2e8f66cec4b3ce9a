/*
 * The keyframe tables that the combo counter is built from and played with. A State row gives a
 * part's starting position, scale, turn and opacity, where "keep" leaves a value as it is,
 * followed by tracks that run at the same time with their steps counted in frames. Moves and turns
 * are added to the value, while scales and fades name the value to reach: the number starts at
 * 595, 831, moves by -40, -40 and lands at 555, 791, while its scale goes to 1.4, 0.98 and 1. The
 * flames are a set of parts and a loop apart from the other effects.
 */
#pragma once

#include "game/ui/Keyframes.h"

// The combo, its bonus and its flames. GameComboCounter.cpp plays them.
namespace kirzo::keyframes {

// clang-format off
// COMBO and the number of enemies beaten in a row. At (0, 0) in the notice layer.
// Every change begins with stopAction() and comboRest; the states played after it run side by side.
// "number" and "whiteNumber", its glowing copy, are number layers.
const Part comboParts[] = {
    {"logo",        "logo_combo_01.png", "figure", -10, {0.5, 0.5}, {.at = {554, 741}, .opacity = 0}},
    {"number",      nullptr,             "figure", -10, {0.5, 0.5}, {.opacity = 0}},
    {"wideRing",    "eff_combo_03.png",  "figure", 0,   {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"ring",        "eff_combo_02.png",  "figure", 0,   {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"whiteNumber", nullptr,             "figure", 0,   {0.5, 0.5}, {.opacity = 0}},
    {"flash",       "eff_combo_07.png",  "figure", 0,   {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"ring1",       "eff_combo_02.png",  "figure", 0,   {0.5, 0.5}, {.opacity = 0}},
    {"ring2",       "eff_combo_02.png",  "figure", 0,   {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"ring3",       "eff_combo_02.png",  "figure", 0,   {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"star",        "eff_combo_06.png",  "figure", 0,   {0.5, 0.5}, {.opacity = 0, .additive = true}},
};

// Has no tracks, so it takes effect at once and clears up what stopAction() left halfway. If the
// eleventh enemy falls two frames after the tenth, comboBegin is cut off with the logo still at
// opacity 0, and comboNumber has no row for the logo: without this state COMBO would stay unseen.
// The number also gets its place and scale back, as it may have been halted in flight. The rings
// and flashes are just hidden, since each effect sets their starting values itself. It must be
// played before the others, which override it, and a part added to comboParts needs a row here.
const State comboRest{.rows = {
    {"logo",        keep,       keep, keep, 255},
    {"number",      {555, 791}, 1,    keep, 255},
    {"wideRing",    keep,       keep, keep, 0},
    {"ring",        keep,       keep, keep, 0},
    {"whiteNumber", keep,       keep, keep, 0},
    {"flash",       keep,       keep, keep, 0},
    {"ring1",       keep,       keep, keep, 0},
    {"ring2",       keep,       keep, keep, 0},
    {"ring3",       keep,       keep, keep, 0},
    {"star",        keep,       keep, keep, 0},
}};

// The tenth enemy: the number flies in from the upper right, lands large and settles; rings open behind it.
const State comboBegin{.rate = 30, .rows = {
    {"logo",        keep,           keep, keep, 0, "fade j4 255"},
    {"number",      {595, 831},     1,    keep, 0, "move t4 -40,-40 t3 -0.0391,-0.0511 t2 0.0401,0.0499; "
                                                   "scale t4 1.4 t3 0.98 t2 1; fade t4 255"},
    {"wideRing",    {594, 833},     0.8,  keep, 0, "move t4 -40,-40 t15 -0.02255,0.02676; "
                                                   "scale t4 1.084 t15 1.4; fade t4 153 t15 0"},
    {"ring",        {595, 835},     0.6,  0,    0, "move t4 -39.9,-39.6 t15 -0.0567,0.682; "
                                                   "scale t4 1.043 t15 1.599; turn t4 7 t15 8.8; "
                                                   "fade t4 101 t15 0"},
    {"whiteNumber", {593.9, 831.2}, 1,    keep, 0,
        "move t4 -40,-39.9 t3 0.00964,-0.02053 t2 -0.00988,0.000851; scale t4 1.4 t3 0.98 t2 1; "
        "fade t4 255 d5 t10 0"},
}};

// Every enemy after that: the new number lands in the same way ...
const State comboNumber{.rate = 30, .rows = {
    {"number",      {595, 831},     1, keep, 0, "move t4 -40,-40 t3 -0.0381,-0.0511 t2 0.0391,0.0499; "
                                                "scale t4 1.4 t3 0.98 t2 1; fade t4 255"},
    {"whiteNumber", {593.9, 831.2}, 1, keep, 0,
        "move t4 -40,-39.9 t3 -0.00033,-0.02207 t2 0.0000824,0.002393; scale t4 1.4 t3 0.95 t2 1; "
        "fade t4 255 d5 t10 0"},
}};

// ... and rings open around it.
const State comboRings{.rate = 30, .rows = {
    {"wideRing", {554, 793}, 0.8, keep, 0, "move t4 0.02103,-0.02524 t15 -0.02255,0.02676; "
                                           "scale t4 1.084 t15 1.4; fade t4 153 t15 0"},
    {"ring",     {555, 795}, 0.6, 0,    0, "move t4 0.0521,0.355 t15 -0.0567,0.682; "
                                           "scale t4 1.043 t15 1.599; turn t4 7 t15 8.8; fade t4 101 t15 0"},
}};

// Every tenth one brings points: a flash, a star, and three rings one after another.
const State comboBonus{.rate = 30, .rows = {
    {"wideRing", {554, 793},     0.6,  keep, 0, "move t9 -0.00592,0.00592 t10 0.00516,-0.00516; "
                                                "scale t9 0.979 t10 1.4; fade t9 101 t10 0; "
                                                "then normal d19 add"},
    {"flash",    {555, 794},     1,    keep, 0, "move t4 -0.00553,0.00553 t5 0.0053,-0.0053; "
                                                "scale t4 1.622 t5 2.4; fade t4 101 t5 0"},
    {"ring1",    {555.4, 795.8}, 0.84, 0,    0, "move t4 -0.354,-0.498 t5 -0.00519,0.3054; "
                                                "scale t4 1.043 t5 1.599; turn t4 7 t5 8.8; "
                                                "fade t4 153 t5 0"},
    {"ring2",    {555, 795},     0.6,  0,    0, "move d5 t4 0.0521,0.355 t5 0.0871,0.3088; "
                                                "scale d5 t4 1.043 t5 1.599; turn d5 t4 7 t5 8.8; "
                                                "fade d5 t4 153 t5 0; then add d9 normal d5 add"},
    {"ring3",    {555, 795},     0.6,  0,    0, "move d10 t4 0.0521,0.355 t5 0.0871,0.3088; "
                                                "scale d10 t4 1.043 t5 1.599; turn d10 t4 7 t5 8.8; "
                                                "fade d10 t4 153 t5 0"},
    {"star",     {554, 792},     1,    keep, 0,
        "move t4 -0.0335,-0.01648 t3 0.0732,0.0001404 t2 -0.0394,0.01606; scale t4 1.267 t3 1.467 t2 1.6; "
        "fade t4 101 t3 40 t2 0"},
}};

// An enemy got away: COMBO vanishes, the number sinks and fades.
const State comboEnd{.rate = 30, .rows = {
    {"logo",   keep,       keep, keep, 255, "fade j10 0"},
    {"number", {555, 791}, 1,    keep, 255, "move d9 t20 0,-40; fade d9 t20 0"},
}};

// The combo ends while a call for help hides it: it doesn't come back just to fade.
const State comboGone{.rows = {
    {"logo",   keep, keep, keep, 0},
    {"number", keep, keep, keep, 0},
}};

// A hundred in a row: flames lick over the combo's number, rays and halos pulse behind it. A 20-frame loop.
// At (0, 0) in the combo counter, made at the first hundred. They burn on through all its other effects.
// When the combo ends, code stops and hides "back" and "front".
const Part comboFlameParts[] = {
    {"back",    nullptr,            "figure", -20, {0, 0},
        {.ignoreParentStatus = true, .ignoreParentAction = true}},
    {"front",   nullptr,            "figure", -5,  {0, 0},
        {.ignoreParentStatus = true, .ignoreParentAction = true}},
    {"halo1",   "eff_combo_05.png", "back",   0,   {0.5, 0.5},     {.additive = true}},
    {"halo2",   "eff_combo_05.png", "back",   0,   {0.5, 0.5},     {.additive = true}},
    {"halo3",   "eff_combo_05.png", "back",   0,   {0.5, 0.5},     {.additive = true}},
    {"rays1",   "eff_combo_04.png", "back",   0,   {0.5, 0.5}},
    {"rays2",   "eff_combo_04.png", "back",   0,   {0.5, 0.5}},
    {"rays3",   "eff_combo_04.png", "back",   0,   {0.5, 0.5}},
    {"flame1",  "eff_combo_01.png", "front",  0,   {0.501, 0.5}},
    {"flame2",  "eff_combo_01.png", "front",  0,   {0.501, 0.501}},
    {"flame3",  "eff_combo_01.png", "front",  0,   {0.501, 0.5}},
    {"flame4",  "eff_combo_01.png", "front",  0,   {0.502, 0.501}},
    {"flame5",  "eff_combo_01.png", "front",  0,   {0.501, 0.5}},
    {"flame6",  "eff_combo_01.png", "front",  0,   {0.502, 0.5}},
    {"flame7",  "eff_combo_01.png", "front",  0,   {0.502, 0.5}},
    {"flame8",  "eff_combo_01.png", "front",  0,   {0.501, 0.5}},
    {"flame9",  "eff_combo_01.png", "front",  0,   {0.499, 0.5}},
    {"flame10", "eff_combo_01.png", "front",  0,   {0.504, 0.502}},
    {"flame11", "eff_combo_01.png", "front",  0,   {0.501, 0.501}},
    {"flame12", "eff_combo_01.png", "front",  0,   {0.501, 0.501}},
    {"flame13", "eff_combo_01.png", "front",  0,   {0.502, 0.5}},
    {"flame14", "eff_combo_01.png", "front",  0,   {0.503, 0.501}},
    {"flame15", "eff_combo_01.png", "front",  0,   {0.501, 0.499}},
    {"flame16", "eff_combo_01.png", "front",  0,   {0.503, 0.501}},
    {"spark1",  "eff_combo_08.png", "front",  0,   {0.5, 0.5},     {.additive = true}},
    {"spark2",  "eff_combo_08.png", "front",  0,   {0.499, 0.5},   {.additive = true}},
    {"spark3",  "eff_combo_08.png", "front",  0,   {0.5, 0.5},     {.additive = true}},
    {"spark4",  "eff_combo_08.png", "front",  0,   {0.501, 0.5},   {.additive = true}},
    {"spark5",  "eff_combo_08.png", "front",  0,   {0.501, 0.499}, {.additive = true}},
    {"spark6",  "eff_combo_08.png", "front",  0,   {0.499, 0.501}, {.additive = true}},
};

// Every track adds up to 20 frames, two thirds of a second, and ends on its starting value, so
// that the loop closes. Moves and turns must therefore add up to zero: flame1 rises by 52.8 and
// 31.2, then drops by 84 during the last 6 frames, when its opacity is 0 and the drop can't be
// seen. A changed step needs its return changed as well, and a longer delay a shorter tail: flame2
// has 3 + 7 + 7 + 3. The different delays keep the flames from rising in step. "back" and "front"
// are shown again here because the end of a combo hides them.
const State comboFlames{.rate = 30, .loop = true, .show = {"back", "front"}, .rows = {
    {"halo1",   {598, 790},     1,     60,   0,
        "move t9 -0.161,-0.0801 t10 0.0435,-0.1376 t1 0.1175,0.2177; scale t9 1.473 t10 2 t1 1; "
        "turn t9 7.5 t10 8.5 t1 -16; fade t9 73 t10 0 d1"},
    {"halo2",   {556, 790},     1,     0,    0,
        "move t9 0.1268,0.0495 t10 -0.1157,0.0336 t1 -0.0111,-0.0831; scale t9 1.473 t10 2 t1 1; "
        "turn t9 7.5 t10 8.5 t1 -16; fade t9 73 t10 0 d1"},
    {"halo3",   {514, 790},     1,     30,   0,
        "move t9 -0.087,-0.01116 t10 0.1315,0.0465 t1 -0.0445,-0.03534; scale t9 1.473 t10 2 t1 1; "
        "turn t9 7.5 t10 8.5 t1 -16; fade t9 73 t10 0 d1"},
    {"rays1",   {514, 790},     1,     keep, 0, "move t6 0.02346,0.01343 t13 -0.02346,-0.01343 d1; "
                                                "scale t6 1.474 t13 2 t1 1; fade t6 153 t13 0 d1"},
    {"rays2",   {556, 790},     1,     keep, 0, "move t6 0.02346,0.01343 t13 -0.02346,-0.01343 d1; "
                                                "scale t6 1.474 t13 2 t1 1; fade t6 153 t13 0 d1"},
    {"rays3",   {598, 790},     1,     keep, 0, "move t6 0.02346,0.01343 t13 -0.02346,-0.01343 d1; "
                                                "scale t6 1.474 t13 2 t1 1; fade t6 153 t13 0 d1"},
    {"flame1",  {528.9, 741.6}, 1.217, keep, 0, "move t7 7.68,52.8 t7 0,31.2 j6 -7.68,-84; "
                                                "scale t7 0.973 j13 1.217; fade t7 176 t7 0 d6"},
    {"flame2",  {610.7, 795},   0.779, keep, 0, "move d3 t7 0,24.96 t7 0,24.99 j3 0,-49.95; "
                                                "fade d3 t7 101 t7 0 d3"},
    {"flame3",  {519.3, 802.1}, 0.584, keep, 0, "move d5 t7 0,18.69 t7 0,18.76 j1 0,-37.45; "
                                                "fade d5 t7 178 t7 0 d1"},
    {"flame4",  {568.2, 784.8}, 0.876, keep, 0, "move d4 t7 0,28.01 t7 0,28.14 j2 0,-56.15; "
                                                "fade d4 t7 178 t7 0 d2"},
    {"flame5",  {604.3, 776.4}, 0.852, keep, 0, "move d1 t7 -7.29,28.47 t7 0,21.82 j5 7.29,-50.29; "
                                                "scale d1 t7 0.681 j12 0.852; fade d1 t7 178 t7 0 d5"},
    {"flame6",  {542.6, 798.9}, 0.584, keep, 0, "move d3 t7 0,18.69 t7 0,18.79 j3 0,-37.48; "
                                                "fade d3 t7 178 t7 0 d3"},
    {"flame7",  {547.4, 776.7}, 0.876, keep, 0, "move d5 t7 0,28.1 t7 0,28.05 j1 0,-56.15; "
                                                "fade d5 t7 178 t7 0 d1"},
    {"flame8",  {615.3, 762.4}, 0.852, keep, 0, "move d2 t7 -9.46,31.27 t7 0,21.82 j4 9.46,-53.09; "
                                                "scale d2 t7 0.681 j11 0.852; fade d2 t7 178 t7 0 d4"},
    {"flame9",  {496.5, 749.7}, 0.973, keep, 0, "move t7 6.25,34.2 t7 0,25 j6 -6.25,-59.2; "
                                                "scale t7 0.779 j13 0.973; fade t7 176 t7 0 d6"},
    {"flame10", {582.1, 784.5}, 0.623, keep, 0, "move d3 t7 0,19.94 t7 0,19.98 j3 0,-39.92; "
                                                "fade d3 t7 101 t7 0 d3"},
    {"flame11", {508.9, 800.1}, 0.467, keep, 0, "move d5 t7 0,14.95 t7 0,15 j1 0,-29.95; "
                                                "fade d5 t7 178 t7 0 d1"},
    {"flame12", {557.9, 766.3}, 0.701, keep, 0, "move d4 t7 0,22.46 t7 0,22.4 j2 0,-44.86; "
                                                "fade d4 t7 178 t7 0 d2"},
    {"flame13", {586.8, 759.5}, 0.681, keep, 0, "move d1 t7 -5.83,22.77 t7 0,17.45 j5 5.83,-40.22; "
                                                "scale d1 t7 0.545 j12 0.681; fade d1 t7 178 t7 0 d5"},
    {"flame14", {527.5, 767.6}, 0.467, keep, 0, "move d3 t7 0,14.95 t7 0,15 j3 0,-29.95; "
                                                "fade d3 t7 178 t7 0 d3"},
    {"flame15", {541.3, 769.8}, 0.701, keep, 0, "move d5 t7 0,22.5 t7 0,22.47 j1 0,-44.97; "
                                                "fade d5 t7 178 t7 0 d1"},
    {"flame16", {555.7, 758.4}, 0.681, keep, 0, "move d2 t7 -7.61,24.98 t7 0,17.47 j4 7.61,-42.45; "
                                                "scale d2 t7 0.545 j11 0.681; fade d2 t7 178 t7 0 d4"},
    {"spark1",  {523, 818},     0.48,  0,    0,
        "move t7 0.0421,-0.0585 t7 0.00648,0.0605 j6 -0.04858,-0.002; scale t7 0.764 t7 1.12 j6 0.48; "
        "turn t7 13.3 t7 16.7 j6 -30; fade t7 204 t7 0 d6"},
    {"spark2",  {561, 780},     0.648, 0,    0,
        "move d2 t6 0.0573,-0.074 t7 0.03121,0.3107 j5 -0.08851,-0.2367; "
        "scale d2 t6 1.031 t7 1.512 j5 0.648; turn d2 t6 13.3 t7 16.7 j5 -30; fade d2 t6 204 t7 0 d5"},
    {"spark3",  {571, 810},     0.48,  0,    0,
        "move d4 t6 0.108,-0.1135 t8 -0.0871,0.0668 j2 -0.0209,0.0467; scale d4 t6 0.764 t8 1.12 j2 0.48; "
        "turn d4 t6 13.3 t8 16.7 j2 -30; fade d4 t6 204 t8 0 d2"},
    {"spark4",  {497, 792},     0.576, 0,    0,
        "move d5 t6 -0.0577,0.01116 t8 -0.0526,0.0000938 j1 0.1103,-0.0112538; "
        "scale d5 t6 0.917 t8 1.344 j1 0.576; turn d5 t6 13.3 t8 16.7 j1 -30; fade d5 t6 204 t8 0 d1"},
    {"spark5",  {591, 810},     0.594, 0,    0,
        "move d4 t6 -0.0569,-0.0439 t7 -0.0518,0.0634 j3 0.1087,-0.0195; "
        "scale d4 t6 0.945 t7 1.386 j3 0.594; turn d4 t6 13.3 t7 16.7 j3 -30; fade d4 t6 204 t7 0 d3"},
    {"spark6",  {602, 782},     0.486, 0,    0,
        "move d6 t6 -0.01774,0.051 t7 0.1136,-0.2183 j1 -0.09586,0.1673; "
        "scale d6 t6 0.773 t7 1.134 j1 0.486; turn d6 t6 13.3 t7 16.7 j1 -30; fade d6 t6 204 t7 0 d1"},
}};

// clang-format on

}
