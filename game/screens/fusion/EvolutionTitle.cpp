/*
 * Plays the evolution title as a single keyframe effect. The parts table names the pictures and
 * their anchors, and the state table gives each part its starting place, scale and opacity,
 * followed by its timed steps. The part names tie the two tables together, so a name changed in
 * one has to be changed in the other too. playEvolutionTitle hands both to playEffect, and the row
 * for the figure ends the whole effect with the callback and the removal.
 */
#include "game/screens/fusion/EvolutionTitle.h"

#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// EVOLUTION!! drops into place letter by letter, before a turning glow, rings and sparkles. 59 frames.
// On the fusion screen at (0, winHeight / 2 - 480). The callback shows the result in its place.
const Part evolutionParts[] = {
    {"burst",    "eff_union_evo_04.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"glow",     "eff_union_evo_03.png",  "figure", 0, {0.5, 0.5}},
    {"ring1",    "eff_union_evo_02.png",  "figure", 0, {0.5, 0.5}},
    {"ring2",    "eff_union_evo_02.png",  "figure", 0, {0.5, 0.5}},
    {"ring3",    "eff_union_evo_02.png",  "figure", 0, {0.5, 0.5}},
    {"mark2",    "logo_union_evo_09.png", "figure", 0, {0.45, 0.5}},
    {"mark1",    "logo_union_evo_09.png", "figure", 0, {0.45, 0.5}},
    {"n",        "logo_union_evo_08.png", "figure", 0, {0.48, 0.5}},
    {"o2",       "logo_union_evo_03.png", "figure", 0, {0.48, 0.5}},
    {"i",        "logo_union_evo_07.png", "figure", 0, {0.45, 0.5}},
    {"t",        "logo_union_evo_06.png", "figure", 0, {0.48, 0.5}},
    {"u",        "logo_union_evo_05.png", "figure", 0, {0.48, 0.5}},
    {"l",        "logo_union_evo_04.png", "figure", 0, {0.48, 0.5}},
    {"o1",       "logo_union_evo_03.png", "figure", 0, {0.48, 0.5}},
    {"v",        "logo_union_evo_02.png", "figure", 0, {0.48, 0.5}},
    {"e",        "logo_union_evo_01.png", "figure", 0, {0.482, 0.5}},
    {"sparkle1", "eff_union_evo_01.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle2", "eff_union_evo_01.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle3", "eff_union_evo_01.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle4", "eff_union_evo_01.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle5", "eff_union_evo_01.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle6", "eff_union_evo_01.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle7", "eff_union_evo_01.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
    {"sparkle8", "eff_union_evo_01.png",  "figure", 0, {0.5, 0.5},   {.additive = true}},
};

// Here d is a wait and t a step, both in frames, 30 a second. Each letter starts one frame after
// the one on its left, from 0 for "e" to 10 for "mark2", and takes 6 + 2 + 1 = 9 frames: it
// shrinks from double size to just under full size, swells a little past it and settles. So the
// last one rests at frame 19. The sparkles start 4 frames apart, from 21 to 49, and last 10 frames
// each, so the last one ends at 59, just when the figure is removed. A row that runs longer needs
// a later d59, or it is cut off.
const State evolution{.rate = 30, .rows = {
    {"burst",    {322, 258},   0.25,  0,    0,    "scale d4 t9 0.89 t10 1.602; fade d4 t9 101 t10 0"},
    {"glow",     {320, 255},   0.413, 0,    0,    "scale d8 t5 1; turn t59 177.2; fade d8 t5 255"},
    {"ring1",    {320, 252},   0.672, 0,    0,    "scale d13 t9 1.023 t10 1.414; turn t19 10;"
                                                  "fade d13 t9 150 t10 0"},
    {"ring2",    {320, 252},   0.672, 0,    0,    "scale d16 t9 1.023 t10 1.414; turn t19 10;"
                                                  "fade d16 t9 150 t10 0"},
    {"ring3",    {320, 252},   0.672, 0,    0,    "scale d19 t9 1.023 t10 1.414; turn t19 10;"
                                                  "fade d19 t9 150 t10 0"},
    {"mark2",    {561.9, 247}, 2,     0,    0,    "scale d10 t6 0.92 t2 1.04 t1 1; fade d10 t6 255"},
    {"mark1",    {539.9, 247}, 2,     0,    0,    "scale d9 t6 0.92 t2 1.04 t1 1; fade d9 t6 255"},
    {"n",        {498.8, 247}, 2,     0,    0,    "scale d8 t6 0.92 t2 1.04 t1 1; fade d8 t6 255"},
    {"o2",       {436.7, 248}, 2,     0,    0,    "scale d7 t6 0.92 t2 1.04 t1 1; fade d7 t6 255"},
    {"i",        {393.9, 249}, 2,     0,    0,    "scale d6 t6 0.92 t2 1.04 t1 1; fade d6 t6 255"},
    {"t",        {356.7, 247}, 2,     0,    0,    "scale d5 t6 0.92 t2 1.04 t1 1; fade d5 t6 255"},
    {"u",        {303.7, 246}, 2,     0,    0,    "scale d4 t6 0.92 t2 1.04 t1 1; fade d4 t6 255"},
    {"l",        {256.8, 247}, 2,     0,    0,    "scale d3 t6 0.92 t2 1.04 t1 1; fade d3 t6 255"},
    {"o1",       {204.7, 248}, 2,     0,    0,    "scale d2 t6 0.92 t2 1.04 t1 1; fade d2 t6 255"},
    {"v",        {139.7, 247}, 2,     0,    0,    "scale d1 t6 0.92 t2 1.04 t1 1; fade d1 t6 255"},
    {"e",        {90.8, 247},  2,     0,    0,    "scale t6 0.92 t2 1.04 t1 1; fade t6 255"},
    {"sparkle1", {75.3, 226},  0.538, 0,    0,    "scale d21 t5 0.795 t5 1.052; fade d21 t5 255 t5 0"},
    {"sparkle2", {566.4, 224}, 0.407, 0,    0,    "scale d25 t5 0.601 t5 0.795; fade d25 t5 255 t5 0"},
    {"sparkle3", {375.9, 276}, 0.413, 0,    0,    "scale d29 t5 0.61 t5 0.807; fade d29 t5 255 t5 0"},
    {"sparkle4", {315, 225},   0.382, 0,    0,    "scale d33 t5 0.564 t5 0.746; fade d33 t5 255 t5 0"},
    {"sparkle5", {126.8, 279}, 0.473, 0,    0,    "scale d37 t5 0.698 t5 0.924; fade d37 t5 255 t5 0"},
    {"sparkle6", {491.9, 277}, 0.438, 0,    0,    "scale d41 t5 0.647 t5 0.856; fade d41 t5 255 t5 0"},
    {"sparkle7", {186.8, 278}, 0.419, 0,    0,    "scale d45 t5 0.619 t5 0.82; fade d45 t5 255 t5 0"},
    {"sparkle8", {441.7, 225}, 0.419, 0,    0,    "scale d49 t5 0.619 t5 0.82; fade d49 t5 255 t5 0"},
    {"figure",   keep,         keep,  keep, keep, "then d59 call remove"},
}};
// clang-format on

}

// The title gets no offset and depth 0, so the places in the table count from the parent's own
// origin, and the parent has to stand where they fit the screen. `ended` is called once the
// figure's 59 frames are over, a little under two seconds after the start. The parent has to stay
// on the stage until then, because the title runs as its child.
void playEvolutionTitle(Node* parent, const Callback& ended) {
    playEffect(parent, {}, 0, evolutionParts, evolution, ended);
}

}
