#pragma once

#include "game/ui/Keyframes.h"

// The animations of a fusion, which FusionShow.cpp plays.
namespace kirzo::keyframes {

// clang-format off
// The buddy leaves its slot, the materials line up in an arc below it, a glow opens behind it. 29 frames.
// On the fusion screen at (0, winHeight), until the burst brings its own glow. The callback starts the first
// feeding.
// The code adds the buddy and, at their slots, the materials. Two or four of them leave the middle free.
const Part fusionGatherParts[] = {
    {"glow", "eff_union_light_05.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

const State fusionGather{.rate = 30, .rows = {
    {"glow",     {323, -370},   1,    0,    0,    "scale d10 t8 1.446 t1 1.367 t1 1.4;"
                                                  "fade d10 t8 211 t1 206 t1 204"},
    {"buddy",    {104, -186.5}, 0.5,  keep, 0,    "move d1 t8 213,-160.2; scale d1 t8 0.75; fade j1 255"},
    {"farLeft",  keep,          0.64, keep, 0,    "go d1 t8 81.99,-514; scale d1 t8 1; fade j1 255"},
    {"left",     keep,          0.64, keep, 0,    "go d1 t8 183.99,-584; scale d1 t8 1; fade j1 255"},
    {"middle",   keep,          0.64, keep, 0,    "go d1 t8 319.994,-614; scale d1 t8 1; fade j1 255"},
    {"right",    keep,          0.64, keep, 0,    "go d1 t8 455.99,-584; scale d1 t8 1; fade j1 255"},
    {"farRight", keep,          0.64, keep, 0,    "go d1 t8 557.99,-514; scale d1 t8 1; fade j1 255"},
    {"figure",   keep,          keep, keep, keep, "then d29 call"},
}};

// A material flies into the buddy, which swallows it at the callback, and light spreads from it. 20 frames.
// On the fusion screen at (0, winHeight), once for each material, which the code adds.
// They start 10 frames apart. The burst comes 35 frames after the last one starts.
const Part fusionFeedParts[] = {
    {"ring", "eff_success_light_04.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"halo", "eff_success_light_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

const State fusionFeed{.rate = 30, .rows = {
    {"ring",     {322, -369}, 1.49, 0,    0,    "turn d10 (t5 5)2; fade d10 t5 101 t5 0"},
    {"halo",     {322, -370}, 1,    0,    0,    "scale d10 t5 1.5 t5 2; fade d10 t5 99 t5 0"},
    {"material", keep,        keep, keep, keep, "go t10 320,-368; fade t10 0; then d9 call d1 remove"},
    {"figure",   keep,        keep, keep, keep, "then d20 remove"},
}};

// The buddy shrinks and swells back. A separate state, as it is still running when the next material starts.
const State fusionSwallow{.rate = 30, .rows = {
    {"buddy", keep, keep, keep, keep, "scale t1 0.6 t2 0.72 t2 0.75; fade t1 204 t2 237 t2 255"},
}};

// The buddy vanishes in smoke and returns in a flash with three rings, in its new form. 56 frames.
// On the fusion screen at (0, winHeight). The callback, during the flash, sets the buddy's new picture.
// Starts together with playFusionSmoke().
const Part fusionBurstParts[] = {
    {"ring1",     "eff_union_light_07.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring2",     "eff_union_light_07.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring3",     "eff_union_light_07.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"flare",     "eff_union_light_05.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"afterglow", "eff_union_light_05.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"core",      "eff_union_light_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

const State fusionBurst{.rate = 30, .rows = {
    {"ring1",     {320, -374},   0.719, 0,    0,    "scale d26 t10 0.993 t10 1.269; turn d26 t10 4.8 t10 5;"
                                                    "fade d26 t10 150 t10 0"},
    {"ring2",     {320, -374},   0.719, 0,    0,    "scale d31 t10 0.993 t10 1.269; turn d31 t10 4.8 t10 5;"
                                                    "fade d31 t10 150 t10 0"},
    {"ring3",     {320, -374},   0.719, 0,    0,    "scale d36 t10 0.993 t10 1.269; turn d36 t10 4.8 t10 5;"
                                                    "fade d36 t10 150 t10 0"},
    {"flare",     {323, -370},   1.407, 0,    0,    "scale d26 t3 1.856 t7 2.129; fade j26 204 t3 142 t7 0"},
    {"afterglow", {322.9, -370}, 1.4,   0,    204,  "scale t27 1.6; fade t27 0"},
    {"core",      {323, -369},   3.6,   0,    0,    "scale d21 t10 2.194 t10 0.579; fade d21 t10 150 t10 0"},
    {"buddy",     keep,          keep,  keep, keep, "move d25 t1 3.038,1.889;"
                                                    "scale d25 t1 0.404 t5 1.02 t2 0.99 t1 1;"
                                                    "fade t11 0 d15 t5 160 t2 224 t1 255; then d26 call"},
    {"figure",    keep,          keep,  keep, keep, "then d56 remove"},
}};

// Sparkles round the new buddy. At the same place; starts with the burst.
// The callback starts the lasting lights, and the gauge or the evolution.
const Part fusionSparkleParts[] = {
    {"sparkle1", "eff_union_light_02.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"sparkle2", "eff_union_light_02.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"sparkle3", "eff_union_light_02.png", "figure", 0, {0.499, 0.499}, {.additive = true}},
    {"sparkle4", "eff_union_light_02.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"glint1",   "eff_union_light_01.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"glint2",   "eff_union_light_01.png", "figure", 0, {0.499, 0.499}, {.additive = true}},
    {"glint3",   "eff_union_light_01.png", "figure", 0, {0.501, 0.5},   {.additive = true}},
    {"glint4",   "eff_union_light_01.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
};

const State fusionSparkles{.rate = 30, .rows = {
    {"sparkle1", {176, -324.7},   0.646, 0,    0,    "scale d37 t5 0.937 t5 1.228; fade d37 t5 255 t5 0"},
    {"sparkle2", {420, -222},     0.514, 0,    0,    "scale d42 t5 0.746 t5 0.978; fade d42 t5 255 t5 0"},
    {"sparkle3", {237.5, -498.5}, 0.487, 0,    0,    "scale d47 t5 0.707 t5 0.926; fade d47 t5 255 t5 0"},
    {"sparkle4", {438.5, -440.6}, 0.607, 0,    0,    "scale d40 t5 0.881 t5 1.155; fade d40 t5 255 t5 0"},
    {"glint1",   {413.5, -372.5}, 0.431, 0,    0,    "scale d42 t5 1.212; fade d37 t5 255 t5 0"},
    {"glint2",   {232, -270},     0.438, 0,    0,    "scale d47 t5 1.231; fade d42 t5 255 t5 0"},
    {"glint3",   {369.9, -225.5}, 0.54,  0,    0,    "scale d52 t5 1.519; fade d47 t5 255 t5 0"},
    {"glint4",   {196.5, -446.5}, 0.8,   0,    0,    "scale d44 t5 2.25; fade d39 t5 255 t5 0"},
    {"figure",   keep,            keep,  keep, keep, "then d61 call remove"},
}};

// Light rays open behind the new buddy and then turn slowly.
// On the fusion screen at (0, winHeight), until the screen closes.
const Part fusionRayParts[] = {
    {"rays", "eff_union_light_06.png", "figure", 0, {0.503, 0.5}, {.additive = true}},
};

// Starts with the burst.
const State fusionRaysOpen{.rate = 30, .rows = {
    {"rays", {320, -372.6}, 1, -90, 0, "turn d26 t35 105; fade d26 t10 255"},
}};

// Starts with the lasting sparkles.
const State fusionRaysTurn{.rate = 30, .loop = true, .rows = {
    {"rays", keep, keep, keep, keep, "turn t120 360"},
}};

// Lasting sparkles round the new buddy, each of them twice in four seconds.
// At the same place, until the screen closes.
const Part fusionLightParts[] = {
    {"sparkle1", "eff_union_light_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle2", "eff_union_light_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle3", "eff_union_light_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle4", "eff_union_light_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle5", "eff_union_light_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle6", "eff_union_light_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"glint1",   "eff_union_light_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"glint2",   "eff_union_light_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"glint3",   "eff_union_light_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"glint4",   "eff_union_light_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

const State fusionLights{.rate = 30, .loop = true, .rows = {
    {"sparkle1", {176, -324.7},   0.646, 0, 0,
        "scale d30 t5 0.937 t5 1.228 j49 0.646 t5 0.937 t5 1.228 j21 0.646;"
        "fade d30 t5 255 t5 0 d49 t5 255 t5 0 d21"},
    {"sparkle2", {420, -222},     0.514, 0, 0,
        "scale d34 t5 0.746 t5 0.978 j49 0.514 t5 0.746 t5 0.978 j17 0.514;"
        "fade d34 t5 255 t5 0 d49 t5 255 t5 0 d17"},
    {"sparkle3", {237.5, -498.5}, 0.487, 0, 0,
        "scale d38 t5 0.707 t5 0.926 j49 0.487 t5 0.707 t5 0.926 j13 0.487;"
        "fade d38 t5 255 t5 0 d49 t5 255 t5 0 d13"},
    {"sparkle4", {438.5, -440.6}, 0.607, 0, 0,
        "scale d42 t5 0.881 t5 1.155 j49 0.607 t5 0.881 t5 1.155 j9 0.607;"
        "fade d42 t5 255 t5 0 d49 t5 255 t5 0 d9"},
    {"sparkle5", {218, -293.1},   0.69,  0, 0,
        "scale d46 t5 1.001 t5 1.312 j49 0.69 t5 1.001 t5 1.312 j5 0.69;"
        "fade d46 t5 255 t5 0 d49 t5 255 t5 0 d5"},
    {"sparkle6", {448, -348},     0.613, 0, 0,
        "scale d49 t5 0.889 t5 1.166 j50 0.613 t5 0.889 t5 1.166 j1 0.613;"
        "fade d49 t5 255 t5 0 d50 t5 255 t5 0 d1"},
    {"glint1",   {413.5, -372.5}, 0.431, 0, 0, "scale d37 t5 1.212 j49 0.431 d5 t5 1.212 j19 0.431;"
                                               "fade d32 t5 255 t5 0 d49 t5 255 t5 0 d19"},
    {"glint2",   {232, -270},     0.438, 0, 0, "scale d41 t5 1.231 j49 0.438 d5 t5 1.231 j15 0.438;"
                                               "fade d36 t5 255 t5 0 d49 t5 255 t5 0 d15"},
    {"glint3",   {369.9, -225.5}, 0.54,  0, 0, "scale d45 t5 1.519 j49 0.54 d5 t5 1.519 j11 0.54;"
                                               "fade d40 t5 255 t5 0 d49 t5 255 t5 0 d11"},
    {"glint4",   {196.5, -446.5}, 0.8,   0, 0, "scale d49 t5 2.25 j49 0.8 d5 t5 2.25 j7 0.8;"
                                               "fade d44 t5 255 t5 0 d49 t5 255 t5 0 d7"},
}};
// clang-format on

}
