/*
 * Describes the mark as two tables and leaves the work to playEffect: one lists the pictures, the
 * other gives each of them a pose and its tracks. The glowing parts are blended additively over
 * the ticket and start at opacity 0, so each shows only while its fade track raises it. All parts
 * hang directly on the figure, and their tracks run side by side in a loop.
 */
#include "game/ui/GoldTicketMark.h"

#include "game/ui/KeyframePlayer.h"

namespace kirzo {

namespace {

using namespace keyframes;

// clang-format off
const Part goldTicketParts[] = {
    {"ticket", "ico_life_gold_01.png", "figure", 0, {0.5, 0.5}},
    {"ring1",  "eff_life_gold_05.png", "figure", 0, {0.5, 0.5},      {.additive = true}},
    {"ring2",  "eff_life_gold_05.png", "figure", 0, {0.5, 0.5},      {.additive = true}},
    {"ring3",  "eff_life_gold_05.png", "figure", 0, {0.5, 0.5},      {.additive = true}},
    {"rays1",  "eff_life_gold_04.png", "figure", 0, {0.5, 0.5},      {.additive = true}},
    {"rays2",  "eff_life_gold_04.png", "figure", 0, {0.5, 0.5},      {.additive = true}},
    {"rays3",  "eff_life_gold_04.png", "figure", 0, {0.5, 0.5},      {.additive = true}},
    {"streak", "eff_life_gold_03.png", "figure", 0, {-0.539, 1.652}, {.additive = true}},
    {"spark1", "eff_life_gold_02.png", "figure", 0, {0.5, 0.5},      {.additive = true}},
    {"spark2", "eff_life_gold_02.png", "figure", 0, {0.5, 0.5},      {.additive = true}},
    {"spark3", "eff_life_gold_02.png", "figure", 0, {0.5, 0.5},      {.additive = true}},
    {"spark4", "eff_life_gold_02.png", "figure", 0, {0.5, 0.5},      {.additive = true}},
    {"flash",  "eff_life_gold_01.png", "figure", 0, {0.5, 0.5},      {.additive = true}},
};

// Each row loops by itself, so each needs a track that fills the whole round of 60 frames, 2
// seconds at a rate of 30; otherwise the parts drift out of step. For ring1 that is 19 + 10 + 10 +
// 21 = 60. Its fade ends at frame 39, so the return to 1.08 happens unseen. Turns are relative and
// must add up to 0, or the part would start each round at another angle: 7.8 + 8.2 - 16 for the
// rays, -39.6 - 20.6 + 60.2 for the streak.
const State goldTicket{.rate = 30, .loop = true, .rows = {
    {"ticket", {0, 0},         1,     keep, 255, "scale d25 t7 1.4 t7 1 d21"},
    {"ring1",  {-2.6, 1.8},    1.08,  keep, 0,   "scale d19 t10 1.5 t10 1.92 j21 1.08;"
                                                 "fade d19 t10 101 t10 0"},
    {"ring2",  {-2.6, 1.8},    1.08,  keep, 0,   "scale d29 t10 1.5 t10 1.92 j11 1.08;"
                                                 "fade d29 t10 101 t10 0"},
    {"ring3",  {-2.6, 1.8},    1.08,  keep, 0,   "scale d39 t10 1.5 t10 1.92 j1 1.08;"
                                                 "fade d39 t10 101 t10 0"},
    {"rays1",  {1, 2.9},       0.96,  0,    0,   "scale d19 t10 1.199 t10 1.44 j21 0.96;"
                                                 "turn d19 t10 7.8 t10 8.2 j21 -16;"
                                                 "fade d19 t10 101 t10 0"},
    {"rays2",  {1, 2.9},       0.96,  0,    0,   "scale d29 t10 1.199 t10 1.44 j11 0.96;"
                                                 "turn d29 t10 7.8 t10 8.2 j11 -16;"
                                                 "fade d29 t10 101 t10 0"},
    {"rays3",  {1, 2.9},       0.96,  0,    0,   "scale d39 t10 1.199 t10 1.44 j1 0.96;"
                                                 "turn d39 t10 7.8 t10 8.2 j1 -16; fade d39 t10 101 t10 0"},
    {"streak", {-12, 18.9},    1,     37,   0,   "turn d19 t5 -39.6 t5 -20.6 j31 60.2; fade d19 t5 201 t5 0"},
    {"spark1", {-19.9, -10.1}, 0.333, keep, 0,   "scale d25 t7 0.583 t7 0.833 j21 0.333;"
                                                 "fade d25 t7 201 t7 0"},
    {"spark2", {9.8, 20.9},    0.394, keep, 0,   "scale d30 t7 0.689 t7 0.985 j16 0.394;"
                                                 "fade d30 t7 201 t7 0"},
    {"spark3", {-3.7, -18.6},  0.393, keep, 0,   "scale d35 t7 0.688 t7 0.983 j11 0.393;"
                                                 "fade d35 t7 201 t7 0"},
    {"spark4", {-11.6, 17.5},  0.424, keep, 0,   "scale d40 t7 0.741 t7 1.059 j6 0.424;"
                                                 "fade d40 t7 201 t7 0"},
    {"flash",  {15.2, -11.3},  1.2,   0,    0,   "scale d19 t10 1.36 t20 1.917 j11 1.2;"
                                                 "turn d19 t10 14.8 t20 15 j11 -29.8;"
                                                 "fade d19 t10 255 t20 0"},
}};
// clang-format on

}

// The figure that playEffect returns isn't needed here: it is already a child of `parent`. The
// state has to be a lasting object, as the player remembers its address.
void addGoldTicketMark(Node* parent, Point place) {
    playEffect(parent, place, 0, goldTicketParts, goldTicket);
}

}
