/*
 * Plays three keyframe effects for the hero screen: a padlock that bursts, a hero who evolves and
 * a repeating glow on the upgrade button. Each is a pair of tables. The parts give the pictures
 * and the parent each one hangs on, and the state gives each part its start values and a script.
 * Rows find their parts by name, so a part must be renamed in both tables. "figure" is the root
 * that the parts hang on. The first two effects run once and end with their figure row, while the
 * third is handed to the caller as a node.
 */
#include "game/screens/character/HeroEffects.h"

#include "game/phone/Display.h"
#include "game/screens/character/HeroLook.h"
#include "game/ui/KeyframePlayer.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ZTExternalSprite.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// A key slides into the padlock over a new hero and turns; the lock bursts in light. 69 frames.
// On the hero screen, half the extra height up on taller screens. Touches are blocked until it ends.
const Part heroUnlockParts[] = {
    {"halo1",           "eff_rock_light_03.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"halo2",           "eff_rock_light_03.png", "figure", 0, {0.499, 0.501}, {.additive = true}},
    {"halo3",           "eff_rock_light_03.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"halo4",           "eff_rock_light_03.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"shock1",          "eff_rock_light_02.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"shock2",          "eff_rock_light_02.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"shock3",          "eff_rock_light_02.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"shock4",          "eff_rock_light_02.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"lock",            nullptr,                 "figure", 0, {0, 0}},
    {"lockBottomRight", "eff_rock_06.png",       "lock",   0, {0.5, 0.5}},
    {"lockBottom",      "eff_rock_05.png",       "lock",   0, {0.5, 0.5}},
    {"lockBottomLeft",  "eff_rock_04.png",       "lock",   0, {0.5, 0.5}},
    {"lockTopRight",    "eff_rock_03.png",       "lock",   0, {0.5, 0.5}},
    {"lockTop",         "eff_rock_02.png",       "lock",   0, {0.5, 0.5}},
    {"lockTopLeft",     "eff_rock_01.png",       "lock",   0, {0.5, 0.5}},
    {"key1",            "eff_key_01.png",        "figure", 0, {0.5, 0.5}},
    {"key2",            "eff_key_02.png",        "figure", 0, {0.5, 0.5}},
    {"key3",            "eff_key_03.png",        "figure", 0, {0.5, 0.5}},
    {"key4",            "eff_key_04.png",        "figure", 0, {0.5, 0.5}},
    {"key5",            "eff_key_05.png",        "figure", 0, {0.5, 0.5}},
    {"spark1",          "eff_rock_light_01.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"spark2",          "eff_rock_light_01.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"spark3",          "eff_rock_light_01.png", "figure", 0, {0.499, 0.499}, {.additive = true}},
    {"spark4",          "eff_rock_light_01.png", "figure", 0, {0.499, 0.501}, {.additive = true}},
    {"spark5",          "eff_rock_light_01.png", "figure", 0, {0.499, 0.499}, {.additive = true}},
    {"spark6",          "eff_rock_light_01.png", "figure", 0, {0.499, 0.501}, {.additive = true}},
    {"spark7",          "eff_rock_light_01.png", "figure", 0, {0.499, 0.499}, {.additive = true}},
    {"spark8",          "eff_rock_light_01.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
};

// A row gives place, scale, turn and opacity at the start, where keep leaves a value alone, and
// then the script. In it, d waits so many frames, t glides to a value over them, and j waits and
// then jumps. Scale and fade name the value to reach, but moves and turns add up: the lock shakes
// by -0.8, 4.8, -6 and 2, which brings it back to 0. Frame 29 ties the rows together: key5 ends
// its nudge, the six lock pieces fly apart, and the first halo, shock and spark begin. Shift one
// and the others must follow.
const State heroUnlock{.rate = 30, .rows = {
    {"halo1",           {321, 629.1},   0.625, 0,    0,
        "scale d29 t10 1.02 t10 1.417; turn d29 t10 9.8 t10 10.2; fade d29 t10 153 t10 0; then d50 remove"},
    {"halo2",           {320.8, 629.2}, 0.603, 8.2,  0,
        "scale d34 t10 0.985 t10 1.367; turn d34 t10 9.8 t10 10.2; fade d34 t10 153 t10 0; then d55 remove"},
    {"halo3",           {320.8, 629},   0.558, 23.2, 0,
        "scale d39 t10 0.911 t10 1.265; turn d39 t10 9.8 t10 10.2; fade d39 t10 153 t10 0; then d60 remove"},
    {"halo4",           {320.8, 629},   0.525, 31.7, 0,
        "scale d44 t10 0.857 t10 1.19; turn d44 t10 9.8 t10 10.2; fade d44 t10 153 t10 0; then d65 remove"},
    {"shock1",          {319, 629.1},   0.614, 0,    0,    "scale d29 t10 1.75 t10 2.887;"
                                                           "fade d29 t10 76 t10 0; then d50 remove"},
    {"shock2",          {319, 629.1},   0.614, 0,    0,    "scale d35 t10 1.75 t10 2.887;"
                                                           "fade d35 t10 76 t10 0; then d56 remove"},
    {"shock3",          {319, 629.1},   0.614, 0,    0,    "scale d41 t10 1.75 t10 2.887;"
                                                           "fade d41 t10 76 t10 0; then d62 remove"},
    {"shock4",          {319, 629.1},   0.614, 0,    0,    "scale d49 t10 1.75 t10 2.887;"
                                                           "fade d49 t10 76 t10 0; then d69 remove"},
    {"lock",            {0, 0},         keep,  keep, keep,
        "move d4 t4 -0.8,0 t1 4.8,0 t2 -6,0 t1 2,0 d14 t2 0,-2 t1 0,2; then d50 remove"},
    {"lockBottomRight", {351, 611},     keep,  keep, 0,    "move d29 t10 42.5,-29.5 t10 22.5,-9.5;"
                                                           "fade d4 t4 204 t1 255 d20 t10 127 t10 0"},
    {"lockBottom",      {320, 609},     keep,  keep, 0,    "move d29 t10 0,-50 t10 0,-30;"
                                                           "fade d4 t4 204 t1 255 d20 t10 127 t10 0"},
    {"lockBottomLeft",  {289, 611},     keep,  keep, 0,    "move d29 t10 -47,-26 t10 -27,-6;"
                                                           "fade d4 t4 204 t1 255 d20 t10 127 t10 0"},
    {"lockTopRight",    {351, 648},     keep,  keep, 0,    "move d29 t10 42.5,33.5 t10 22.5,9.5;"
                                                           "fade d4 t4 204 t1 255 d20 t10 127 t10 0"},
    {"lockTop",         {320, 646},     keep,  keep, 0,    "move d29 t10 0,56.5 t10 0,36.5;"
                                                           "fade d4 t4 204 t1 255 d20 t10 127 t10 0"},
    {"lockTopLeft",     {289, 648},     keep,  keep, 0,    "move d29 t10 -48.5,32.5 t10 -28.5,12.5;"
                                                           "fade d4 t4 204 t1 255 d20 t10 127 t10 0"},
    {"key1",            {85, 627},      keep,  keep, 0,    "move t8 200,0; fade t8 255; then d9 remove"},
    {"key2",            {311, 627},     keep,  keep, 0,    "move d9 t2 -6,0 t1 2,0; fade j9 255;"
                                                           "then d20 remove"},
    {"key3",            {307, 627},     keep,  keep, 0,    "fade j20 255; then d23 remove"},
    {"key4",            {307, 627},     keep,  keep, 0,    "fade j23 255; then d26 remove"},
    {"key5",            {307, 627},     keep,  keep, 0,    "move d26 t2 0,-2 t1 0,2; fade j26 255;"
                                                           "then d30 remove"},
    {"spark1",          {275, 669.1},   1,     keep, 0,    "scale d29 t5 1.583 t5 2.167;"
                                                           "fade d29 t5 204 t5 0; then d40 remove"},
    {"spark2",          {372.5, 578.5}, 0.731, keep, 0,    "scale d33 t5 1.157 t5 1.583;"
                                                           "fade d33 t5 204 t5 0; then d44 remove"},
    {"spark3",          {378.5, 638.5}, 0.679, keep, 0,    "scale d37 t5 1.076 t5 1.472;"
                                                           "fade d37 t5 204 t5 0; then d48 remove"},
    {"spark4",          {289.5, 564.6}, 0.679, keep, 0,    "scale d41 t5 1.076 t5 1.472;"
                                                           "fade d41 t5 204 t5 0; then d52 remove"},
    {"spark5",          {255.5, 636.5}, 0.705, keep, 0,    "scale d45 t5 1.116 t5 1.528;"
                                                           "fade d45 t5 204 t5 0; then d56 remove"},
    {"spark6",          {355, 594},     0.679, keep, 0,    "scale d49 t5 1.076 t5 1.472;"
                                                           "fade d49 t5 204 t5 0; then d60 remove"},
    {"spark7",          {323.5, 686.5}, 0.782, keep, 0,    "scale d53 t5 1.238 t5 1.694;"
                                                           "fade d53 t5 204 t5 0; then d64 remove"},
    {"spark8",          {275, 604.1},   1,     keep, 0,    "scale d57 t5 1.583 t5 2.167;"
                                                           "fade d57 t5 204 t5 0; then d68 remove"},
    {"figure",          keep,           keep,  keep, keep, "then d69 call remove"},
}};

// A hero evolves: his old self flares up and away, the new one springs into place amid stars. 59 frames.
// On the hero screen, half the extra height up on taller screens. The code adds both pictures of him.
const Part heroEvolutionParts[] = {
    {"glow",     "eff_evo_03.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"pulse1",   "eff_evo_04.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"pulse2",   "eff_evo_04.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"pulse3",   "eff_evo_04.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"old",      nullptr,          "figure", 0, {0.5, 0.5}},
    {"burst",    "eff_evo_06.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"flare",    "eff_evo_07.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"evolved",  nullptr,          "figure", 0, {0.5, 0.5}},
    {"streak1",  "eff_evo_05.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"streak2",  "eff_evo_05.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"streak3",  "eff_evo_05.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"streak4",  "eff_evo_05.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"streak5",  "eff_evo_05.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"streak6",  "eff_evo_05.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"twinkle1", "eff_evo_02.png", "figure", 0, {0.499, 0.501}, {.additive = true}},
    {"twinkle2", "eff_evo_02.png", "figure", 0, {0.499, 0.499}, {.additive = true}},
    {"twinkle3", "eff_evo_02.png", "figure", 0, {0.501, 0.499}, {.additive = true}},
    {"twinkle4", "eff_evo_02.png", "figure", 0, {0.5, 0.501},   {.additive = true}},
    {"twinkle5", "eff_evo_02.png", "figure", 0, {0.499, 0.503}, {.additive = true}},
    {"twinkle6", "eff_evo_02.png", "figure", 0, {0.499, 0.5},   {.additive = true}},
    {"star1",    "eff_evo_01.png", "figure", 0, {0.502, 0.5},   {.additive = true}},
    {"star2",    "eff_evo_01.png", "figure", 0, {0.502, 0.5},   {.additive = true}},
    {"star3",    "eff_evo_01.png", "figure", 0, {0.502, 0.502}, {.additive = true}},
    {"star4",    "eff_evo_01.png", "figure", 0, {0.502, 0.5},   {.additive = true}},
    {"star5",    "eff_evo_01.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"star6",    "eff_evo_01.png", "figure", 0, {0.501, 0.504}, {.additive = true}},
};

// The old picture rises 100 points and fades out from frame 4 to 14. The evolved one fades in from
// frame 9, so the two overlap for 5 frames. It starts at 668, and its moves of 48, -12 and 4 take
// it to 716, 704 and then 708, the height where the old one stood; change one move and it settles
// in the wrong place. Streaks, twinkles and stars start a few frames apart so that the light never
// comes all at once. The last tracks end at frame 59 together with figure, so a longer script
// needs a later figure row too.
const State heroEvolution{.rate = 30, .rows = {
    {"glow",     {250, 698},     4,     0,    0,    "scale d24 t25 3.99 t10 4;"
                                                    "turn d19 t5 9.8 t25 50.1 t10 20;"
                                                    "fade d19 t5 153 d25 t10 0; then d59 remove"},
    {"pulse1",   {245.6, 678.4}, 1.44,  0,    0,    "scale d4 t15 2.83 t15 4.32; fade d4 t15 101 t15 0;"
                                                    "then d35 remove"},
    {"pulse2",   {245.6, 678.4}, 1.44,  0,    0,    "scale d11 t16 2.83 t15 4.32; fade d11 t16 101 t15 0;"
                                                    "then d43 remove"},
    {"pulse3",   {245.6, 678.4}, 1.44,  0,    0,    "scale d19 t15 2.83 t15 4.32; fade d19 t15 101 t15 0;"
                                                    "then d50 remove"},
    {"old",      {232, 708},     keep,  keep, 255,  "move d4 t10 0,100; fade d4 t10 0;"
                                                    "then d4 add d11 remove"},
    {"burst",    {253.4, 669.7}, 1,     0,    0,    "scale d4 t4 2.333 t6 4; fade d4 t4 101 t6 0;"
                                                    "then d15 remove"},
    {"flare",    {234.3, 673.7}, 1.6,   0,    0,
        "move d5 t9 -0.0548,0.847 t10 0.363,-0.725; scale d5 t9 3.19,3.2 t10 4.8; turn d5 t9 14.8 t10 15.2;"
        "fade d5 t9 73 t10 0; then d25 remove"},
    {"evolved",  {232, 668},     keep,  keep, 0,    "move d9 t7 0,48 t2 0,-12 t1 0,4; fade d9 t7 255;"
                                                    "then d59 remove"},
    {"streak1",  {147, 570},     1,     0,    0,    "move t7 0,53.4 t7 0,66.6; fade t7 153 t7 0;"
                                                    "then d15 remove"},
    {"streak2",  {307, 670},     1,     0,    0,    "move d5 t7 0,53.4 t7 0,66.7; fade d5 t7 153 t7 0;"
                                                    "then d20 remove"},
    {"streak3",  {217, 540},     1,     0,    0,    "move d10 t7 0,53.4 t7 0,66.6; fade d10 t7 153 t7 0;"
                                                    "then d25 remove"},
    {"streak4",  {197, 680},     1,     0,    0,    "move d12 t7 0,53.4 t7 0,66.7; fade d12 t7 153 t7 0;"
                                                    "then d27 remove"},
    {"streak5",  {337, 610},     1,     0,    0,    "move d7 t6 0,53.4 t7 0,66.6; fade d7 t6 153 t7 0;"
                                                    "then d21 remove"},
    {"streak6",  {107, 630},     1,     0,    0,    "move d3 t6 0,53.4 t6 0,66.6; fade d3 t6 153 t6 0;"
                                                    "then d16 remove"},
    {"twinkle1", {154.9, 790.6}, 0.96,  0,    0,
        "scale d14 t10 1.079 t10 1.2; turn d14 t10 14.8 t10 15.2; fade d14 t10 204 t10 0; then d35 remove"},
    {"twinkle2", {386.9, 586.5}, 0.768, 0,    0,
        "scale d19 t10 0.863 t10 0.96; turn d19 t10 14.8 t10 15.2; fade d19 t10 204 t10 0; then d40 remove"},
    {"twinkle3", {101.1, 686.5}, 0.864, 0,    0,
        "scale d24 t10 0.971 t10 1.08; turn d24 t10 14.8 t10 15.2; fade d24 t10 204 t10 0; then d45 remove"},
    {"twinkle4", {343, 742.5},   0.672, 0,    0,
        "scale d29 t10 0.755 t10 0.84; turn d29 t10 14.8 t10 15.2; fade d29 t10 204 t10 0; then d50 remove"},
    {"twinkle5", {165, 540.6},   0.576, 0,    0,
        "scale d34 t10 0.647 t10 0.72; turn d34 t10 14.8 t10 15.2; fade d34 t10 204 t10 0; then d55 remove"},
    {"twinkle6", {274.9, 840.5}, 0.768, 0,    0,
        "scale d39 t10 0.863 t10 0.96; turn d39 t10 14.8 t10 15.2; fade d39 t10 204 t10 0; then d59 remove"},
    {"star1",    {139.9, 647.6}, 0.64,  45,   0,    "scale d24 t5 0.8 t5 0.96; fade d24 t5 204 t5 0;"
                                                    "then d35 remove"},
    {"star2",    {331.9, 711.7}, 0.512, 45,   0,    "scale d29 t5 0.64 t5 0.768; fade d29 t5 204 t5 0;"
                                                    "then d40 remove"},
    {"star3",    {222, 821.7},   0.768, 45,   0,    "scale d34 t5 0.96 t5 1.152; fade d34 t5 204 t5 0;"
                                                    "then d45 remove"},
    {"star4",    {197.9, 555.7}, 0.448, 45,   0,    "scale d39 t5 0.56 t5 0.672; fade d39 t5 204 t5 0;"
                                                    "then d50 remove"},
    {"star5",    {123.9, 771.7}, 0.704, 45,   0,    "scale d44 t5 0.88 t5 1.056; fade d44 t5 204 t5 0;"
                                                    "then d55 remove"},
    {"star6",    {345.9, 563.7}, 0.512, 45,   0,    "scale d49 t5 0.64 t5 0.768; fade d49 t5 204 t5 0;"
                                                    "then d59 remove"},
    {"figure",   keep,           keep,  keep, keep, "then d59 call remove"},
}};

// Rings and a sweeping light on the upgrade button: this hero can evolve. Repeats every 60 frames.
// In the hero screen's panel. Created once, then only shown for heroes who can evolve.
const Part evolutionHintParts[] = {
    {"ring1",   "eff_btn_evo_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring2",   "eff_btn_evo_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring3",   "eff_btn_evo_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sweep",   "eff_btn_evo_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"glitter", "eff_btn_evo_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// Every scale, turn and fade track fills exactly 60 frames, waits included, or the parts would
// drift apart as the loop repeats: ring1 has 9 + 10 + 10 + 31. The rings differ only in starting
// 10 frames after one another. Each track must also end where it began. Turns add up, so they have
// to sum to 0, as the sweep's -110.6, -39.4 and 150 do. The jumps back come in the last frame, at
// least 11 frames after the part has faded to 0, so they aren't seen. No row removes anything, so
// the glow runs on.
const State evolutionHint{.rate = 30, .loop = true, .rows = {
    {"ring1",   {558.3, 551.7}, 0.8, 0,  0, "scale d9 t10 1.1 t10 1.4 j31 0.8; fade d9 t10 73 t10 0 d31"},
    {"ring2",   {558.3, 551.7}, 0.8, 0,  0, "scale d19 t10 1.1 t10 1.4 j21 0.8; fade d19 t10 73 t10 0 d21"},
    {"ring3",   {558.3, 551.7}, 0.8, 0,  0, "scale d29 t10 1.1 t10 1.4 j11 0.8; fade d29 t10 73 t10 0 d11"},
    {"sweep",   {559, 552},     1,   75, 0, "scale t14 0.998 t5 1 d41; turn t14 -110.6 t5 -39.4 j41 150;"
                                            "fade t14 255 t5 0 d41"},
    {"glitter", {584, 516},     0.8, 0,  0, "scale d9 t15 0.998 t15 1.198 j21 0.8;"
                                            "turn d9 t15 14.8 t15 15.1 j21 -29.9;"
                                            "fade d9 t15 255 t15 0 d21"},
}};
// clang-format on

Point heroLift() { return {0, lift()}; }    // he is in the middle of taller screens

}

// Takes 69 frames at a rate of 30, which is 2.3 seconds, and the lock bursts at frame 29, just
// under one second in. The five key pictures relay each other without a gap: each is removed in
// the frame where the next appears, at 9, 20, 23 and 26. Their places fit as well, since key2
// starts at 311 and moves by -6 and 2 to reach 307, where key3 to key5 stand. The function returns
// at once, long before the effect is over.
void playHeroUnlock(Node* screen) {
    // An opacity of 0 leaves the hero and the lock in full view, so the layer is there for touches
    // alone. Each call makes its own blocker.
    Ptr<Layer> blocker = NodeUtil::createTouchBlockLayer(0);
    // Goes in before the effect starts, so touches are blocked from its first frame. From here on
    // the screen holds the blocker, which has to outlive the local Ptr.
    screen->addChild(blocker);
    // The callback is run by the word call in the figure row, at frame 69, and is the only thing
    // here that takes the blocker away. Without that call the screen would stay closed to touches.
    // The shock4 part is the last to go, in that same frame, so if a part is made to last longer,
    // the call has to move back with it. The lift shifts the whole effect at once: on a screen
    // 1136 points high it is 88, and the halo at 629.1 sits at 717.1.
    playEffect(screen, heroLift(), 0, heroUnlockParts, heroUnlock, {blocker.get(), &Node::removeFromParent});
}

// Draws both pictures of the hero itself and removes both, the old one at frame 15 and the evolved
// one at frame 59. The screen's own picture is not touched here, so the caller has to see to it
// that the evolved hero is there when the effect's copy goes, just under 2 seconds after the
// start. Unlike the unlock, this puts up no touch blocker, and with an empty callback the caller
// isn't told when it ends.
void playHeroEvolution(Node* layer, int kind) {
    // The parts table has no picture for old and evolved because it depends on the hero. The two
    // sprites are matched to those parts by name, so the names here must be spelled as in the
    // table. The flag in HeroLook chooses between them: false for the hero before, true for him
    // after. The parts' order in the table puts the burst and the flare between the two pictures,
    // and the streaks, twinkles and stars after both.
    playEffect(layer, heroLift(), 0, heroEvolutionParts, heroEvolution, {},
               {{"old", ZTExternalSprite::create(HeroLook{kind, false}.picture())},
                {"evolved", ZTExternalSprite::create(HeroLook{kind, true}.picture())}});
}

// Returns a node that is already playing but has no parent yet, so the caller must add it and keep
// it. The rows' places, such as {558.3, 551.7} for the rings, count from this node's own origin.
// It therefore belongs at the origin of the panel, and would be far off if it were placed at the
// button. No lift is added here, unlike in the two effects above, so the panel has to bring any
// shift for taller screens with it.
Ptr<Node> createEvolutionHint() {
    auto hint = Node::create();
    // The player is a local and ends with this function, while the glow goes on. What keeps it
    // running must therefore hang on the hint node, and the hint is all the caller needs to hold.
    KeyframePlayer player(*hint);
    // Comes before play, because the rows look up by name the parts that are built here.
    player.build(evolutionHintParts);
    player.play(evolutionHint);
    return hint;
}

}
