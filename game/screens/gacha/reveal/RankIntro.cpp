/*
 * Plays the light show around a drawn rank's title and calls back when the card is due. Two part
 * tables list the images and their parents, one state per rank gives those parts their starting
 * values and tracks, and playRankIntro picks the pair and hands it to playEffect. In a track, d
 * waits and t changes a value over that many frames; tracks parted by semicolons run side by side.
 * The states share one clock: callback at frame 45, figure removed at 45 + 14 = 59.
 */
#include "game/screens/gacha/reveal/RankIntro.h"

#include "game/phone/Display.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// Tracks that several ranks share.
constexpr const char* firstRing = "move d4 t10 0.001709,0.0534 t10 -0.0042,-0.051;"
                                  "scale d4 t10 1.103 t10 1.44; fade d4 t10 150 t10 0; then d25 remove";
// Ten frames behind firstRing, so this ring swells while the first one dies away: it starts at
// frame 14, is brightest (150) at 24 and gone at 34. The move, scale and fade tracks each carry
// their own d14, as they run side by side and don't wait for one another. To shift the ring,
// change all three and also the d35 at the end, which removes it one frame after 14 + 10 + 10 =
// 34. An earlier removal would cut off the fade.
constexpr const char* secondRing = "move d14 t10 0.001709,0.0534 t10 -0.0042,-0.051;"
                                   "scale d14 t10 1.103 t10 1.44; fade d14 t10 150 t10 0; then d35 remove";
// The last ring is brightest at frame 34 and gone at 44. Its removal at 45 falls in the frame in
// which the figure's own track calls back, so a longer delay here would let it run on into the
// card's arrival. Scale values are sizes to reach, not factors: from the row's 0.8 the ring grows
// to 1.103 and then to 1.44.
constexpr const char* thirdRing = "move d24 t10 0.001709,0.0534 t10 -0.0042,-0.051;"
                                  "scale d24 t10 1.103 t10 1.44; fade d24 t10 150 t10 0; then d45 remove";
constexpr const char* secondRays = "move d14 t10 -0.0474,0.0293 t10 -0.1271,0.1637;"
                                   "scale d14 t10 0.795 t10 0.879; turn d14 t10 7 t10 8;"
                                   "fade d14 t10 76 t10 0; then d35 remove";
// The same growth, turn and fade as secondRays, ten frames later to match thirdRing: in from frame
// 24, brightest at 34, out at 44, removed at 45. Only the first move differs, by a fraction of a
// unit. Ranks 2 to 5 can share this track because their third rays start at scale 0.72; rank 6
// starts at 0.9 and spells out its own.
constexpr const char* thirdRays = "move d24 t10 0.02455,0.1013 t10 -0.1271,0.1637;"
                                  "scale d24 t10 0.795 t10 0.879; turn d24 t10 7 t10 8;"
                                  "fade d24 t10 76 t10 0; then d45 remove";
// One streak flies along the y axis of its path, the parent node without an image. The track names
// no direction: each path is turned by its own angle, so one string serves every streak of ranks 4
// to 6. There is no d at the start, so streaks set out at frame 0 with the title, ahead of the
// first ring and rays at 4. They reach full opacity at frame 9 and are gone at 9 + 10 = 19. The
// streak is removed at 20 and its path at 21, child before parent.
constexpr const char* streakFlight = "move t9 -0.00816,99.5 t10 0.008,110.5; scale t9 0.695 t10 0.8;"
                                     "fade t9 255 t10 0; then d20 remove";

// clang-format off
// Ranks 2 and 3: the title pops in amid rings and rays of light, rests, and fades behind the card. 59 frames.
// At the screen's top left corner, z 0. The callback is at frame 45, when the card is due.
const Part rankRevealParts[] = {
    {"ring1",  "eff_logo_rare_05.png", "figure", 0, {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"ring2",  "eff_logo_rare_05.png", "figure", 0, {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"ring3",  "eff_logo_rare_05.png", "figure", 0, {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"rays1",  "eff_logo_rare_04.png", "figure", 0, {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"rays2",  "eff_logo_rare_04.png", "figure", 0, {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"rays3",  "eff_logo_rare_04.png", "figure", 0, {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"title2", "logo_rare_01.png",     "figure", 0, {0.5, 0.5}, {.opacity = 0}},
    {"title3", "logo_rare_02.png",     "figure", 0, {0.5, 0.5}, {.opacity = 0}},
    {"flash",  "eff_logo_rare_02.png", "figure", 0, {0.5, 0.5}, {.opacity = 0, .additive = true}},
};

// A row gives a part's name, position, scale, rotation, opacity and tracks; keep leaves a value as
// it is. title2 overshoots to pop in: from 0.6 to 1.04 at frame 6, 0.99 at 8 and 1 at 9. It is
// opaque from 6, holds for 43 frames and fades from 49 to 59, so it ends together with the figure.
// If one of these lengths changes, the other must follow. title3 and flash have no row here and
// stay at the opacity 0 of the parts table.
const State rank2Reveal{.rate = 30, .rows = {
    {"ring1",  {321.6, -348},   0.8,  0,    0,    firstRing},
    {"ring2",  {321.6, -348},   0.8,  0,    0,    secondRing},
    {"ring3",  {321.6, -348},   0.8,  0,    0,    thirdRing},
    {"rays1",  {320, -348},     0.72, 0,    0,
        "move d4 t10 -0.2542,0.0964 t10 0.2135,-0.0919; scale d4 t10 0.795 t10 0.879; turn d4 t10 7 t10 8;"
        "fade d4 t10 76 t10 0; then d25 remove"},
    {"rays2",  {320.1, -348.1}, 0.72, 180,  0,    secondRays},
    {"rays3",  {320, -348.2},   0.72, 180,  0,    thirdRays},
    {"title2", {321, -356},     0.6,  0,    0,
        "move t6 0.01809,0.01284 t2 0.002319,-0.00381 t1 -0.00905,-0.00964; scale t6 1.04 t2 0.99 t1 1;"
        "fade t6 255 d43 t10 0"},
    {"figure", keep,            keep, keep, keep, "then d45 call d14 remove"},
}};

// Rank 2's timing, with title3 for title2 and one more part, the flash. It begins at frame 19, ten
// after the title has settled at 9, peaks at opacity 204 at 19 + 8 = 27, is out at 34 and is
// removed at 35. rays1 is written out in the row because its move amounts differ from rank 2's;
// its scale, turn and fade are the same. A change to the shared strings above shows here and in
// ranks 2, 4 and 5 alike.
const State rank3Reveal{.rate = 30, .rows = {
    {"ring1",  {321.6, -348},   0.8,  0,    0,    firstRing},
    {"ring2",  {321.6, -348},   0.8,  0,    0,    secondRing},
    {"ring3",  {321.6, -348},   0.8,  0,    0,    thirdRing},
    {"rays1",  {320, -348},     0.72, 0,    0,
        "move d4 t10 -0.2937,0.1012 t10 0.253,-0.0967; scale d4 t10 0.795 t10 0.879; turn d4 t10 7 t10 8;"
        "fade d4 t10 76 t10 0; then d25 remove"},
    {"rays2",  {320.1, -348.1}, 0.72, 180,  0,    secondRays},
    {"rays3",  {320, -348.2},   0.72, 180,  0,    thirdRays},
    {"title3", {320.9, -356},   0.6,  0,    0,
        "move t6 0.01409,0.01085 t2 0.0568,-0.000806 t1 -0.00955,-0.01064; scale t6 1.04 t2 0.99 t1 1;"
        "fade t6 255 d43 t10 0"},
    {"flash",  {320, -347.2},   0.8,  0,    0,
        "move d19 t8 0.0922,-0.0909 t7 -0.1751,0.0907; scale d19 t8 1.055 t7 1.28; turn d19 t8 16 t7 14;"
        "fade d19 t8 204 t7 0; then d35 remove"},
    {"figure", keep,            keep, keep, keep, "then d45 call d14 remove"},
}};

// Ranks 4 to 6: streaks shoot out of the title as well, and a halo and sparkles play over it.
// In the same place, with the same callback. Parts that a rank doesn't use stay invisible.
const Part highRankRevealParts[] = {
    {"ring1",    "eff_logo_rare_05.png", "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"ring2",    "eff_logo_rare_05.png", "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"ring3",    "eff_logo_rare_05.png", "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"rays1",    "eff_logo_rare_04.png", "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"rays2",    "eff_logo_rare_04.png", "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"rays3",    "eff_logo_rare_04.png", "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"path1",    nullptr,                "figure", 0, {0, 0}},
    {"streak1",  "eff_logo_rare_01.png", "path1",  0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"path2",    nullptr,                "figure", 0, {0, 0}},
    {"streak2",  "eff_logo_rare_01.png", "path2",  0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"path3",    nullptr,                "figure", 0, {0, 0}},
    {"streak3",  "eff_logo_rare_01.png", "path3",  0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"path4",    nullptr,                "figure", 0, {0, 0}},
    {"streak4",  "eff_logo_rare_01.png", "path4",  0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"path5",    nullptr,                "figure", 0, {0, 0}},
    {"streak5",  "eff_logo_rare_01.png", "path5",  0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"path6",    nullptr,                "figure", 0, {0, 0}},
    {"streak6",  "eff_logo_rare_01.png", "path6",  0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"path7",    nullptr,                "figure", 0, {0, 0}},
    {"streak7",  "eff_logo_rare_01.png", "path7",  0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"path8",    nullptr,                "figure", 0, {0, 0}},
    {"streak8",  "eff_logo_rare_01.png", "path8",  0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"path9",    nullptr,                "figure", 0, {0, 0}},
    {"streak9",  "eff_logo_rare_01.png", "path9",  0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"path10",   nullptr,                "figure", 0, {0, 0}},
    {"streak10", "eff_logo_rare_01.png", "path10", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"path11",   nullptr,                "figure", 0, {0, 0}},
    {"streak11", "eff_logo_rare_01.png", "path11", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"path12",   nullptr,                "figure", 0, {0, 0}},
    {"streak12", "eff_logo_rare_01.png", "path12", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"title4",   "logo_rare_03.png",     "figure", 0, {0.499, 0.5}, {.opacity = 0}},
    {"title5",   "logo_rare_04.png",     "figure", 0, {0.499, 0.5}, {.opacity = 0}},
    {"title6",   "logo_rare_05.png",     "figure", 0, {0.499, 0.5}, {.opacity = 0}},
    {"halo",     "eff_logo_rare_03.png", "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"flash",    "eff_logo_rare_02.png", "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"sparkle1", "eff_rare_06.png",      "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"sparkle2", "eff_rare_06.png",      "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"sparkle3", "eff_rare_06.png",      "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"sparkle4", "eff_rare_06.png",      "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"sparkle5", "eff_rare_06.png",      "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"sparkle6", "eff_rare_06.png",      "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"sparkle7", "eff_rare_06.png",      "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
    {"sparkle8", "eff_rare_06.png",      "figure", 0, {0.5, 0.5},   {.opacity = 0, .additive = true}},
};

// Eight streaks leave the title 45 degrees apart: paths 1 to 8 stand at 45, 90, 135, 180, 225, -90
// (270), -45 (315) and 0. The flash comes at frame 9, as the title settles, not at 19 as in rank
// 3. Sparkle n starts at frame 7 + 4n and is removed 11 frames later, so sparkle1 runs from 11 to
// 22 and sparkle8 from 39 to 50, just after the title begins to fade at 49. Paths 9 to 12, their
// streaks, title5 and title6 have no rows, as this rank doesn't use them.
const State rank4Reveal{.rate = 30, .rows = {
    {"ring1",    {321.6, -348},   0.8,   0,    0,    firstRing},
    {"ring2",    {321.6, -348},   0.8,   0,    0,    secondRing},
    {"ring3",    {321.6, -348},   0.8,   0,    0,    thirdRing},
    {"rays1",    {320, -348},     0.72,  0,    0,
        "move d4 t10 -0.2542,0.0964 t10 0.2135,-0.0919; scale d4 t10 0.795 t10 0.879; turn d4 t10 7 t10 8;"
        "fade d4 t10 76 t10 0; then d25 remove"},
    {"rays2",    {320.1, -348.1}, 0.72,  180,  0,    secondRays},
    {"rays3",    {320, -348.2},   0.72,  180,  0,    thirdRays},
    {"path1",    {322, -356.1},   0.8,   45,   keep, "then d21 remove"},
    {"streak1",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path2",    {322, -356},     0.8,   90,   keep, "then d21 remove"},
    {"streak2",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path3",    {322, -356},     0.8,   135,  keep, "then d21 remove"},
    {"streak3",  {1, -1},         0.6,   0,    0,    streakFlight},
    {"path4",    {321.9, -356},   0.8,   180,  keep, "then d21 remove"},
    {"streak4",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path5",    {321.9, -356},   0.8,   225,  keep, "then d21 remove"},
    {"streak5",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path6",    {321.9, -356},   0.8,   -90,  keep, "then d21 remove"},
    {"streak6",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path7",    {322.1, -356.1}, 0.8,   -45,  keep, "then d21 remove"},
    {"streak7",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path8",    {322, -355.9},   0.8,   0,    keep, "then d21 remove"},
    {"streak8",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"title4",   {327.4, -368},   0.6,   0,    0,
        "move t6 0.01993,0.01136 t2 0.037,-0.001294 t1 0.01458,-0.01104; scale t6 1.04 t2 0.99 t1 1;"
        "fade t6 255 d43 t10 0"},
    {"halo",     {320, -346.2},   0.8,   0,    0,
        "move d4 t15 0.02231,0.00566 t15 -0.0424,-0.0437; scale d4 t15 0.8 t15 0.8; turn d4 t15 9.5 t15 10.5;"
        "fade d4 t15 101 t15 0; then d35 remove"},
    {"flash",    {320, -347},     0.8,   0,    0,
        "move d9 t8 0.1067,-0.0402 t7 -0.1577,0.0954; scale d9 t8 1.055 t7 1.28; turn d9 t8 16 t7 14;"
        "fade d9 t8 204 t7 0; then d25 remove"},
    {"sparkle1", {241, -276},     0.8,   0,    0,
        "move d11 t5 -0.02532,-0.1225 t5 -0.02413,-0.0528; scale d11 t5 0.999 t5 1.2; turn d11 t5 15 t5 15;"
        "fade d11 t5 204 t5 0; then d22 remove"},
    {"sparkle2", {463.5, -439.5}, 0.656, 0,    0,
        "move d15 t5 -0.0699,-0.1339 t5 0.0522,-0.02574; scale d15 t5 0.819 t5 0.984; turn d15 t5 15 t5 15;"
        "fade d15 t5 204 t5 0; then d26 remove"},
    {"sparkle3", {207.5, -421.5}, 0.656, 0,    0,
        "move d19 t5 0.02664,-0.1261 t5 0.01473,0.02713; scale d19 t5 0.819 t5 0.984; turn d19 t5 15 t5 15;"
        "fade d19 t5 204 t5 0; then d30 remove"},
    {"sparkle4", {451.5, -277.5}, 0.574, 0,    0,
        "move d23 t5 -0.109,-0.0959 t5 0.0493,-0.0721; scale d23 t5 0.718 t5 0.862; turn d23 t5 15 t5 15;"
        "fade d23 t5 204 t5 0; then d34 remove"},
    {"sparkle5", {342.5, -408.5}, 0.515, 0,    0,
        "move d27 t5 0.0708,0.01896 t5 -0.0432,-0.1723; scale d27 t5 0.644 t5 0.773; turn d27 t5 15 t5 15;"
        "fade d27 t5 204 t5 0; then d38 remove"},
    {"sparkle6", {183, -341},     0.512, 0,    0,
        "move d31 t5 0.01049,-0.02365 t5 -0.00507,-0.0895; scale d31 t5 0.639 t5 0.767; turn d31 t5 15 t5 15;"
        "fade d31 t5 204 t5 0; then d42 remove"},
    {"sparkle7", {310.5, -276.7}, 0.538, 0,    0,
        "move d35 t5 -0.02758,-0.1603 t5 0.1006,-0.00683; scale d35 t5 0.671 t5 0.806; turn d35 t5 15 t5 15;"
        "fade d35 t5 204 t5 0; then d46 remove"},
    {"sparkle8", {431, -359},     0.593, 0,    0,
        "move d39 t5 -0.02809,-0.1762 t5 0.1252,-0.0561; scale d39 t5 0.741 t5 0.889; turn d39 t5 15 t5 15;"
        "fade d39 t5 204 t5 0; then d50 remove"},
    {"figure",   keep,            keep,  keep, keep, "then d45 call d14 remove"},
}};

// Twelve streaks instead of eight, so the paths stand 30 degrees apart: from 30 up to 240, then
// -90, -60, -30 and 0. The halo starts at scale 1, not 0.8, and the flash is a quarter larger than
// rank 4's throughout: 1, 1.319 and 1.6 against 0.8, 1.055 and 1.28. The sparkles keep rank 4's
// places, sizes and frames; only some of their drifts differ. The paths stay at 0.8, which also
// scales the flight of the streaks inside them.
const State rank5Reveal{.rate = 30, .rows = {
    {"ring1",    {321.6, -348},   0.8,   0,    0,    firstRing},
    {"ring2",    {321.6, -348},   0.8,   0,    0,    secondRing},
    {"ring3",    {321.6, -348},   0.8,   0,    0,    thirdRing},
    {"rays1",    {320, -348},     0.72,  0,    0,
        "move d4 t10 -0.2937,0.1012 t10 0.253,-0.0967; scale d4 t10 0.795 t10 0.879; turn d4 t10 7 t10 8;"
        "fade d4 t10 76 t10 0; then d25 remove"},
    {"rays2",    {320.1, -348.1}, 0.72,  180,  0,    secondRays},
    {"rays3",    {320, -348.2},   0.72,  180,  0,    thirdRays},
    {"path1",    {322.1, -356.1}, 0.8,   30,   keep, "then d21 remove"},
    {"streak1",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path2",    {322, -356.2},   0.8,   60,   keep, "then d21 remove"},
    {"streak2",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path3",    {322, -356},     0.8,   90,   keep, "then d21 remove"},
    {"streak3",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path4",    {322, -356.1},   0.8,   120,  keep, "then d21 remove"},
    {"streak4",  {0, -1},         0.6,   0,    0,    streakFlight},
    {"path5",    {321.9, -356.1}, 0.8,   150,  keep, "then d21 remove"},
    {"streak5",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path6",    {321.9, -356},   0.8,   180,  keep, "then d21 remove"},
    {"streak6",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path7",    {321.9, -356},   0.8,   210,  keep, "then d21 remove"},
    {"streak7",  {0, -1},         0.6,   0,    0,    streakFlight},
    {"path8",    {322.1, -356},   0.8,   240,  keep, "then d21 remove"},
    {"streak8",  {1, 0},          0.6,   0,    0,    streakFlight},
    {"path9",    {321.9, -356},   0.8,   -90,  keep, "then d21 remove"},
    {"streak9",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path10",   {322.1, -356.1}, 0.8,   -60,  keep, "then d21 remove"},
    {"streak10", {0, 0},          0.6,   0,    0,    streakFlight},
    {"path11",   {321.9, -356},   0.8,   -30,  keep, "then d21 remove"},
    {"streak11", {0, -1},         0.6,   0,    0,    streakFlight},
    {"path12",   {322, -355.9},   0.8,   0,    keep, "then d21 remove"},
    {"streak12", {0, 0},          0.6,   0,    0,    streakFlight},
    {"title5",   {327.4, -368},   0.6,   0,    0,
        "move t6 0.01993,0.01136 t2 0.037,-0.001294 t1 0.01458,-0.01104; scale t6 1.04 t2 0.99 t1 1;"
        "fade t6 255 d43 t10 0"},
    {"halo",     {320, -346},     1,     0,    0,
        "move d4 t15 0.02861,-0.00615 t15 -0.0351,-0.00691; scale d4 t15 0.999 t15 1;"
        "turn d4 t15 9.5 t15 10.5; fade d4 t15 101 t15 0; then d35 remove"},
    {"flash",    {320, -347},     1,     0,    0,
        "move d9 t8 0.01303,-0.0902 t7 -0.0642,0.1449; scale d9 t8 1.319 t7 1.6; turn d9 t8 16 t7 14;"
        "fade d9 t8 204 t7 0; then d25 remove"},
    {"sparkle1", {241, -276},     0.8,   0,    0,
        "move d11 t5 0.01,-0.1836 t5 -0.0375,-0.0736; scale d11 t5 0.999 t5 1.2; turn d11 t5 15 t5 15;"
        "fade d11 t5 204 t5 0; then d22 remove"},
    {"sparkle2", {463.5, -439.5}, 0.656, 0,    0,
        "move d15 t5 -0.0699,-0.1339 t5 -0.01496,-0.0437; scale d15 t5 0.819 t5 0.984; turn d15 t5 15 t5 15;"
        "fade d15 t5 204 t5 0; then d26 remove"},
    {"sparkle3", {207.5, -421.5}, 0.656, 0,    0,
        "move d19 t5 0.02664,-0.1261 t5 -0.00327,0.0943; scale d19 t5 0.819 t5 0.984; turn d19 t5 15 t5 15;"
        "fade d19 t5 204 t5 0; then d30 remove"},
    {"sparkle4", {451.5, -277.5}, 0.574, 0,    0,
        "move d23 t5 -0.153,-0.1213 t5 0.109,-0.1056; scale d23 t5 0.718 t5 0.862; turn d23 t5 15 t5 15;"
        "fade d23 t5 204 t5 0; then d34 remove"},
    {"sparkle5", {342.5, -408.5}, 0.515, 0,    0,
        "move d27 t5 0.0708,0.01896 t5 -0.0767,-0.153; scale d27 t5 0.644 t5 0.773; turn d27 t5 15 t5 15;"
        "fade d27 t5 204 t5 0; then d38 remove"},
    {"sparkle6", {183, -341},     0.512, 0,    0,
        "move d31 t5 -0.00382,0.0463 t5 0.02843,-0.1262; scale d31 t5 0.639 t5 0.767; turn d31 t5 15 t5 15;"
        "fade d31 t5 204 t5 0; then d42 remove"},
    {"sparkle7", {310.5, -276.7}, 0.538, 0,    0,
        "move d35 t5 -0.02758,-0.1603 t5 0.1006,-0.00683; scale d35 t5 0.671 t5 0.806; turn d35 t5 15 t5 15;"
        "fade d35 t5 204 t5 0; then d46 remove"},
    {"sparkle8", {431, -359},     0.593, 0,    0,
        "move d39 t5 -0.02809,-0.1762 t5 0.1637,-0.0784; scale d39 t5 0.741 t5 0.889; turn d39 t5 15 t5 15;"
        "fade d39 t5 204 t5 0; then d50 remove"},
    {"figure",   keep,            keep,  keep, keep, "then d45 call d14 remove"},
}};

// The rings, rays and paths of rank 5, a quarter larger; halo, flash and sparkles are the same.
// Rings go 1, 1.379, 1.8 rather than 0.8, 1.103, 1.44. Because scale tracks name sizes to reach,
// the shared ring and ray strings would lead these parts to the smaller sizes, so the rows hold
// their own. The streaks can still use streakFlight, as they take the larger size and reach from
// their paths at scale 1. The frames match the other ranks, so a delay changed in the shared
// strings has to be changed here by hand.
const State rank6Reveal{.rate = 30, .rows = {
    {"ring1",    {322, -348},     1,     0,    0,
        "move d4 t10 0.01494,0.054 t10 -0.01714,-0.0518; scale d4 t10 1.379 t10 1.8; fade d4 t10 150 t10 0;"
        "then d25 remove"},
    {"ring2",    {322, -348},     1,     0,    0,
        "move d14 t10 0.01494,0.054 t10 -0.01714,-0.0518; scale d14 t10 1.379 t10 1.8;"
        "fade d14 t10 150 t10 0; then d35 remove"},
    {"ring3",    {322, -348},     1,     0,    0,
        "move d24 t10 0.01494,0.054 t10 -0.01714,-0.0518; scale d24 t10 1.379 t10 1.8;"
        "fade d24 t10 150 t10 0; then d45 remove"},
    {"rays1",    {320, -348},     0.9,   0,    0,
        "move d4 t10 -0.359,0.0912 t10 0.345,-0.1004; scale d4 t10 0.994 t10 1.099; turn d4 t10 7 t10 8;"
        "fade d4 t10 76 t10 0; then d25 remove"},
    {"rays2",    {320, -348.2},   0.9,   180,  0,
        "move d14 t10 -0.072,0.0426 t10 -0.0723,0.1992; scale d14 t10 0.994 t10 1.099; turn d14 t10 7 t10 8;"
        "fade d14 t10 76 t10 0; then d35 remove"},
    {"rays3",    {320, -348.2},   0.9,   180,  0,
        "move d24 t10 -0.02698,0.0876 t10 -0.0723,0.1992; scale d24 t10 0.994 t10 1.099;"
        "turn d24 t10 7 t10 8; fade d24 t10 76 t10 0; then d45 remove"},
    {"path1",    {322, -356.2},   1,     30,   keep, "then d21 remove"},
    {"streak1",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path2",    {322, -356.3},   1,     60,   keep, "then d21 remove"},
    {"streak2",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path3",    {322, -356.1},   1,     90,   keep, "then d21 remove"},
    {"streak3",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path4",    {322, -356.1},   1,     120,  keep, "then d21 remove"},
    {"streak4",  {0, -1},         0.6,   0,    0,    streakFlight},
    {"path5",    {321.9, -356},   1,     150,  keep, "then d21 remove"},
    {"streak5",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path6",    {321.9, -356},   1,     180,  keep, "then d21 remove"},
    {"streak6",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path7",    {322, -356},     1,     210,  keep, "then d21 remove"},
    {"streak7",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path8",    {322, -356},     1,     240,  keep, "then d21 remove"},
    {"streak8",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path9",    {322, -356},     1,     -90,  keep, "then d21 remove"},
    {"streak9",  {0, 0},          0.6,   0,    0,    streakFlight},
    {"path10",   {322.2, -356.1}, 1,     -60,  keep, "then d21 remove"},
    {"streak10", {0, 0},          0.6,   0,    0,    streakFlight},
    {"path11",   {321.9, -355.9}, 1,     -30,  keep, "then d21 remove"},
    {"streak11", {0, -1},         0.6,   0,    0,    streakFlight},
    {"path12",   {322, -355.9},   1,     0,    keep, "then d21 remove"},
    {"streak12", {0, 0},          0.6,   0,    0,    streakFlight},
    {"title6",   {327.4, -368},   0.6,   0,    0,
        "move t6 0.01993,0.01136 t2 0.037,-0.001294 t1 0.01458,-0.01104; scale t6 1.04 t2 0.99 t1 1;"
        "fade t6 255 d43 t10 0"},
    {"halo",     {320, -346},     1,     0,    0,
        "move d4 t15 0.02861,-0.00615 t15 -0.0351,-0.00691; scale d4 t15 0.999 t15 1;"
        "turn d4 t15 9.5 t15 10.5; fade d4 t15 101 t15 0; then d35 remove"},
    {"flash",    {320, -347},     1,     0,    0,
        "move d9 t8 0.01303,-0.0902 t7 -0.0642,0.1449; scale d9 t8 1.319 t7 1.6; turn d9 t8 16 t7 14;"
        "fade d9 t8 204 t7 0; then d25 remove"},
    {"sparkle1", {241, -276},     0.8,   0,    0,
        "move d11 t5 0.01,-0.1836 t5 -0.0375,-0.0736; scale d11 t5 0.999 t5 1.2; turn d11 t5 15 t5 15;"
        "fade d11 t5 204 t5 0; then d22 remove"},
    {"sparkle2", {463.5, -439.5}, 0.656, 0,    0,
        "move d15 t5 -0.0699,-0.1339 t5 -0.01496,-0.0437; scale d15 t5 0.819 t5 0.984; turn d15 t5 15 t5 15;"
        "fade d15 t5 204 t5 0; then d26 remove"},
    {"sparkle3", {207.5, -421.5}, 0.656, 0,    0,
        "move d19 t5 0.02664,-0.1261 t5 -0.00327,0.0943; scale d19 t5 0.819 t5 0.984; turn d19 t5 15 t5 15;"
        "fade d19 t5 204 t5 0; then d30 remove"},
    {"sparkle4", {451.5, -277.5}, 0.574, 0,    0,
        "move d23 t5 -0.153,-0.1213 t5 0.109,-0.1056; scale d23 t5 0.718 t5 0.862; turn d23 t5 15 t5 15;"
        "fade d23 t5 204 t5 0; then d34 remove"},
    {"sparkle5", {342.5, -408.5}, 0.515, 0,    0,
        "move d27 t5 0.0708,0.01896 t5 -0.0767,-0.153; scale d27 t5 0.644 t5 0.773; turn d27 t5 15 t5 15;"
        "fade d27 t5 204 t5 0; then d38 remove"},
    {"sparkle6", {183, -341},     0.512, 0,    0,
        "move d31 t5 -0.00382,0.0463 t5 0.02843,-0.1262; scale d31 t5 0.639 t5 0.767; turn d31 t5 15 t5 15;"
        "fade d31 t5 204 t5 0; then d42 remove"},
    {"sparkle7", {310.5, -276.7}, 0.538, 0,    0,
        "move d35 t5 -0.02758,-0.1603 t5 0.1006,-0.00683; scale d35 t5 0.671 t5 0.806; turn d35 t5 15 t5 15;"
        "fade d35 t5 204 t5 0; then d46 remove"},
    {"sparkle8", {431, -359},     0.593, 0,    0,
        "move d39 t5 -0.02809,-0.1762 t5 0.1637,-0.0784; scale d39 t5 0.741 t5 0.889; turn d39 t5 15 t5 15;"
        "fade d39 t5 204 t5 0; then d50 remove"},
    {"figure",   keep,            keep,  keep, keep, "then d45 call d14 remove"},
}};
// clang-format on

const State* const reveals[] = {&rank2Reveal, &rank3Reveal, &rank4Reveal, &rank5Reveal, &rank6Reveal};

}

// The rank must be from 2 to 6, as it becomes an index into reveals, which holds five states. The
// callback comes at frame 45, one and a half seconds in at 30 frames a second, so whatever it uses
// has to exist until then. The title is still fully opaque at that moment and begins to fade four
// frames later, at 49, which gives the card time to appear before the title gives way.
void playRankIntro(Node* layer, int rank, const Callback& cardIsDue) {
    // Rank 4 is the first whose state names paths, streaks, a halo and sparkles, which only
    // highRankRevealParts contains; ranks 2 and 3 need title2 and title3, which only the short
    // table has. Table and state must therefore be chosen from the same rank.
    const bool isHigh = rank >= 4;
    // The effect hangs from the top edge: y grows upwards, so a title at y -356 stands 356 below
    // the top whatever the screen's height. rank - 2 turns ranks 2 to 6 into indices 0 to 4; rank
    // 5, for example, takes rank5Reveal at index 3. The tables are arrays of different lengths, 9
    // and 43 parts. Without the explicit span, both sides of the conditional would decay to plain
    // pointers and lose those lengths.
    playEffect(layer, {0, float(winHeight)}, 0,
               isHigh ? std::span<const Part>(highRankRevealParts) : rankRevealParts, *reveals[rank - 2],
               cardIsDue);
}

}
