#include "game/stage/effects/EffectWarp.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// A column of light comes up over the leader who warps. After half a second the loop begins.
// In the party's effect layer, 120 higher if companions run ahead of him, 240 if more than five do.
const Part warpParts[] = {
    {"column",  "eff_fba1.png", "figure", 0, {0.5, 1}, {.additive = true}},
    {"streak1", "eff_fba2.png", "figure", 0, {0.5, 1}, {.additive = true}},
    {"streak2", "eff_fba2.png", "figure", 0, {0.5, 1}, {.additive = true}},
};

const State warpStart{.rate = 100, .show = {"figure"}, .rows = {
    {"column",  {0, 210}, 2,    0,    0,    "fade t50 255"},
    {"streak1", {0, 210}, 1,    0,    0},
    {"streak2", {0, 210}, 1,    0,    0,    "fade t50 127"},
    {"figure",  keep,     keep, keep, keep, "then d50 call"},
}};

// The column flickers, streaks shoot down in it, for as long as he warps.
const State warp{.rate = 100, .loop = true, .rows = {
    {"column",  {0, 210}, 2, 0, 255, "move (j3 0,-3)2 j3 0,3 j3 0,-5 j3 0,5 j3 0,-1 j3 0,3 j3 0,1 "
                                     "(j3 0,-1)2 (j3 0,-3)2 j3 0,5 (j3 0,1)3 j3 0,-1 j3 0,-5 j3 0,3 "
                                     "j3 0,-9 j3 0,9 j3 0,-3 j3 0,5 j3 0,1;"
                                     "scale (j3 -2,2.3 j3 2,3 j3 -2,2.5 j3 2 j3 -2,2 j3 2)2 (j3 -2,2 "
                                     "j3 2)6"},
    {"streak1", {0, 210}, 1, 0, 0,   "move d20 t13 0,-62.8 t33 0,-227.1 j13 0,289.9;"
                                     "scale d20 t13 4 t33 8 j13 1;"
                                     "fade j20 127 t13 255 t33 0 d13"},
    {"streak2", {0, 210}, 1, 0, 127, "move t13 0,-62.8 t33 0,-227.1 j33 0,289.9;"
                                     "scale t13 4 t33 8 j33 1;"
                                     "fade t13 255 t33 0 j33 127"},
}};

// He slows down: the streaks are gone, the column fades. Also ends a start that hasn't reached its loop.
const State warpEnd{.rate = 100, .rows = {
    {"column",  keep, keep, keep, 255,  "fade t50 0"},
    {"streak1", keep, keep, keep, 0,    "fade j0 0"},
    {"streak2", keep, keep, keep, 0,    "fade j0 0"},
    {"figure",  keep, keep, keep, keep, "then d50 hide"},
}};

// A tall column of lightning comes up over a leader on a long warp. After half a second the loop begins.
// In the party's effect layer, 120 higher if companions run ahead of him, 240 if more than five do.
const Part lightningWarpParts[] = {
    {"column",  "eff_spjr1.png", "figure", 0, {0.5, 1},       {.additive = true}},
    {"fork1",   "eff_spjr2.png", "figure", 0, {0.42, 0.82},   {.additive = true}},
    {"branch1", "eff_spjr3.png", "figure", 0, {0.886, 0.95},  {.additive = true}},
    {"zigzag1", "eff_spjr4.png", "figure", 0, {0.367, 0.775}, {.additive = true}},
    {"fork2",   "eff_spjr2.png", "figure", 0, {0.42, 0.82},   {.additive = true}},
    {"branch2", "eff_spjr3.png", "figure", 0, {0.886, 0.95},  {.additive = true}},
    {"zigzag2", "eff_spjr4.png", "figure", 0, {0.367, 0.775}, {.additive = true}},
};

const State lightningStart{.rate = 30, .show = {"figure"}, .rows = {
    {"column",  {-4, 210}, 2,    0,    0,    "fade t15 255"},
    {"fork1",   keep,      keep, keep, 0},
    {"branch1", keep,      keep, keep, 0},
    {"zigzag1", keep,      keep, keep, 0},
    {"fork2",   keep,      keep, keep, 0},
    {"branch2", keep,      keep, keep, 0},
    {"zigzag2", keep,      keep, keep, 0},
    {"figure",  keep,      keep, keep, keep, "then d15 call"},
}};

// The column trembles, bolts branch off it to both sides, for as long as he warps. 0.8 seconds.
const State lightningWarp{.rate = 30, .loop = true, .rows = {
    {"column",  {-4, 210},       2,               0,     255,
        "move (j1 4,0 j1 4,0 j1 -8,0)7 j2 4,0 j1 -4,0;"
        "scale j1 -2,2.1 j1 2,2.2 j1 -2,2.3 j1 2,2.4 j1 -2,2.5 j1 2,2.3 j1 -2,2.1 j1 2 j1 -1.9,2.4 "
        "j1 2,2.2 j1 -1.9,2.6 j1 2,2.4 j1 -2,2.5 j1 2,2.3 j1 -2,2.1 j1 2 j1 -2,2.1 j1 2,2.2 j1 -2,2.3 "
        "j1 2,2.4 j1 -2,2.5 j1 2,2.3 j1 -2,2.1 j1 2"},
    {"fork1",   {21.1, 191.3},   1.485,           -30,   127,
        "move j11 201.9,-155.6 j1 7,-7 j1 -231.6,169 j11 22.7,-6.4;"
        "scale j1 1.7 j10 1.4 j1 -1.4,1.4 j1 -1.485,1.485 j1 -1.7,1.7 j10 1.485;"
        "turn j1 -6 j10 16 j1 8 j1 42 j1 6 j10 -66;"
        "fade j1 255 j1 0 j9 255 j1 127 j2 255 j1 0 j9 127"},
    {"branch1", {70.7, 147.5},   {-1.998, 1.998}, -17.3, 0,   "move j9 -9,3 j6 -147,-69 j9 156,66;"
                                                              "scale j15 1.998 j9 -1.998,1.998;"
                                                              "turn j9 -25 j6 59.6 j9 -34.6;"
                                                              "fade j2 255 j2 0 j5 255 j2 0 j4 255 j2 0 d7"},
    {"zigzag1", {40, -114},      1.998,           -2.2,  0,   "move j7 142,66 j10 -379,-68 j7 237,2;"
                                                              "scale j7 -1.998,1.998 j17 1.998;"
                                                              "turn j7 -12 j10 24 j7 -12;"
                                                              "fade j4 255 j1 127 j1 0 j1 127 j1 255 j1 0 "
                                                              "j8 255 j1 127 j1 0 d5"},
    {"fork2",   {-57.6, 187.6},  1.698,           59.9,  0,   "move j10 20,5 j14 -20,-5;"
                                                              "scale j10 -1.698,1.698 j14 1.698;"
                                                              "turn j10 -17 j14 17;"
                                                              "fade j3 127 j1 255 j1 0 j5 127 j1 255 j3 0 "
                                                              "d10"},
    {"branch2", {-105.9, 125.8}, 1.997,           34.8,  0,   "move j6 204,-60 j18 -204,60;"
                                                              "scale j6 -1.997,1.997 j18 1.997;"
                                                              "turn j6 -69.6 j18 69.6;"
                                                              "fade j5 255 j2 0 d17"},
    {"zigzag2", {-278, -6},      1.998,           15,    0,   "move j14 126,80 j10 -126,-80;"
                                                              "scale j14 -1.998,1.998 j10 1.998;"
                                                              "turn j14 10 j10 -10;"
                                                              "fade j7 255 j1 127 j1 0 j5 255 j1 127 j1 0 "
                                                              "d8"},
}};

// He slows down: the bolts are gone, the column fades. Also ends a start that hasn't reached its loop.
const State lightningEnd{.rate = 30, .rows = {
    {"column",  keep, keep, keep, keep, "fade t15 0"},
    {"fork1",   keep, keep, keep, 0,    "fade j0 0"},
    {"branch1", keep, keep, keep, 0,    "fade j0 0"},
    {"zigzag1", keep, keep, keep, 0,    "fade j0 0"},
    {"fork2",   keep, keep, keep, 0,    "fade j0 0"},
    {"branch2", keep, keep, keep, 0,    "fade j0 0"},
    {"zigzag2", keep, keep, keep, 0,    "fade j0 0"},
    {"figure",  keep, keep, keep, keep, "then d15 hide"},
}};

// clang-format on

constexpr float aboveRow = 120;    // a row of companions ahead of the leader
constexpr int rowLength = 5;

}

EffectWarpBase::EffectWarpBase(std::span<const Part> table, const State& begin, const State& loop,
                               const State& finish)
    : begin(begin), loop(loop), finish(finish) {
    noChildStatus = true;
    parts.build(table);
    setVisible(false);
}

void EffectWarpBase::start(int rescued, Point leader) {
    if (rescued > 0) leader.y += aboveRow;
    if (rescued > rowLength) leader.y += aboveRow;
    setPosition(leader);
    stopAction();
    parts.play(begin, {this, [this] { parts.play(loop); }});
}

void EffectWarpBase::end() {
    stopAction();
    if (parts.part("column")->tint()->getOpacity() > 0) parts.play(finish);
    else setVisible(false);
}

NormalEffectWarp::NormalEffectWarp() : EffectWarpBase(warpParts, warpStart, warp, warpEnd) {}

ThousandEffectWarp::ThousandEffectWarp()
    : EffectWarpBase(lightningWarpParts, lightningStart, lightningWarp, lightningEnd) {}

}
