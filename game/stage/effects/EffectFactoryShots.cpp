/*
 * Plays the bursts of fire shots and the cuts of the heroes' shots, one function for each effect.
 * A function hands playEffect a table of sprites, the timeline that moves them, and the caller's
 * callback. The timelines run at 30 frames per second, with the tracks of a row side by side. None
 * of them loops: the figure row counts the frames, reports to the caller with call and then takes
 * the whole effect away with remove. Whoever changes the length of a track must therefore check it
 * against the figure row, which cuts off what is still running.
 */
#include "game/stage/effects/EffectFactory.h"

#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// A fire shot bursts: flash, ring, smoke ball, a column of flames. 12 frames.
// In the shot's effect node, z 0. The shot leaves play in the last frame.
const Part fireBurstParts[] = {
    {"flash",  "eff_explosion3.png", "figure", 0, {0.5, 0.5}},
    {"ring",   "eff_explosion4.png", "figure", 0, {0.5, 0.5}},
    {"smoke",  "eff_explosion1.png", "figure", 0, {0.5, 0.5}},
    {"flames", "eff_explosion2.png", "figure", 0, {0.5, 0.0471}},
};

// Steps within a track follow one another, but tracks, and the part after "then", count from the
// start of the effect. So the flash, whose tracks take 2 + 4 + 3 = 9 frames, goes at frame 10 and
// not at 19. It only fades to 50, so the removal is what makes it vanish. The ring stays at
// opacity 0 until frame 4, then grows from 2 to 4 while it fades for 8 frames. The flames are
// anchored near their lower edge and so shoot up from the foot.
const State fireBurst{.rate = 30, .rows = {
    {"flash",  {50, 60}, 0.5,         0,    0,    "scale d2 t4 2.3 t3 2;"
                                                  "fade j2 255 d4 t3 50; then d10 remove"},
    {"ring",   {50, 60}, 2,           0,    0,    "scale d4 t8 4; fade j4 255 t8 0"},
    {"smoke",  {50, 60}, 0.6,         0,    255,  "scale t4 2 t3 1.8 t5 1.6; fade d7 t5 0"},
    {"flames", {50, 60}, {0.15, 0.5}, 0,    255,  "scale t3 1.4,2 t4 2,1.8 t4 1.6,0.6; fade d3 t4 127 t4 0"},
    {"figure", keep,     keep,        keep, keep, "then d12 call remove"},
}};

// The burst of a fire shot of level 5: a wide ring of flickering flames. 19 frames.
// In the shot's effect node at scale 0.75, z 0. The shot leaves play in the last frame.
const Part wideFireBurstParts[] = {
    {"ring",   "eff_explosion4.png", "figure", 0, {0.5, 0.5}},
    {"flames", "eff_explosion5.png", "figure", 0, {0.5, 0.5}},
    {"smoke",  "eff_explosion1.png", "figure", 0, {0.5, 0.5}},
};

// The flames flicker because the sign of their x scale changes with each jump, which mirrors the
// picture: -2.437 at frame 3, 2.75 at frame 4, -2.937 at frame 5. A new step must keep the signs
// alternating, and the height positive. Their opacity reaches 255 at frame 6 and holds until frame
// 16. It ends at 25, not 0, in frame 19, where the figure row removes the lot.
const State wideFireBurst{.rate = 30, .rows = {
    {"ring",   {40, 40}, {2.2, 2}, 0,    0,    "scale d2 t9 5.6,5.04 t8 7,6.3; fade j2 255 t9 127 t8 0"},
    {"flames", {40, 40}, 2,        0,    0,    "scale j3 -2.437,2.437 j1 2.75 j1 -2.937,2.937 j1 3 "
                                               "j1 -3.14,3.14 j1 3.28 j1 -3.42,3.42 j1 3.56 j1 -3.7,3.7 "
                                               "j1 3.76 j1 -3.82,3.82 j1 3.89 j1 -3.95,3.95 j1 4.01 "
                                               "j1 -4.08,4.08 j1 4.14 j1 -4.2,4.2;"
                                               "fade j2 81 j1 158 j1 211 j1 245 j1 255 j10 199 j1 140 "
                                               "j1 83 j1 25"},
    {"smoke",  {40, 40}, 0.4,      0,    255,  "scale t3 2 t5 2.1 t4 2.2;"
                                               "fade d3 t5 191 t4 0; then d13 remove"},
    {"figure", keep,     keep,     keep, keep, "then d19 call remove"},
}};

// A fire shot of level 6 goes off as a firework: flash, rings of sparks, rays and small stars. 20 frames.
// In the middle of the shot, z 0. The shot leaves play in the last frame.
const Part fireworkParts[] = {
    {"flash",        "eff_bd43_06_bomb_01.png", "figure", 0, {0.5, 0.5}},
    {"redSparks",    "eff_bd43_06_bomb_02.png", "figure", 0, {0.5, 0.5}},
    {"blueSparks",   "eff_bd43_06_bomb_04.png", "figure", 0, {0.5, 0.5}},
    {"yellowSparks", "eff_bd43_06_bomb_03.png", "figure", 0, {0.5, 0.5}},
    {"greenSparks",  "eff_bd43_06_bomb_05.png", "figure", 0, {0.5, 0.5}},
    {"rayUp",        "eff_bd43_06_bomb_06.png", "figure", 0, {0.5, 0.5}},
    {"rayDown",      "eff_bd43_06_bomb_06.png", "figure", 0, {0.5, 0.5}},
    {"rayRight",     "eff_bd43_06_bomb_06.png", "figure", 0, {0.5, 0.5}},
    {"rayLeft",      "eff_bd43_06_bomb_06.png", "figure", 0, {0.5, 0.5}},
    {"star1",        "eff_bd43_06_bomb_07.png", "figure", 0, {0.5, 0.5}},
    {"star2",        "eff_bd43_06_bomb_07.png", "figure", 0, {0.5, 0.5}},
    {"star3",        "eff_bd43_06_bomb_07.png", "figure", 0, {0.5, 0.5}},
    {"star4",        "eff_bd43_06_bomb_07.png", "figure", 0, {0.5, 0.5}},
    {"whiteRing",    "eff_bd43_06_bomb_08.png", "figure", 0, {0.5, 0.5}},
    {"pinkRing",     "eff_bd43_06_bomb_09.png", "figure", 0, {0.5, 0.5}},
    {"glimmer",      "eff_bd43_06_bomb_10.png", "figure", 0, {0.5, 0.5}},
};

// The layers go off one after another: the flash at once, red sparks and white ring at frame 1,
// yellow at 3, blue at 5, pink ring at 6, green at 8, rays and stars from 9, glimmer from 11.
// Moves are relative to where a part stands, so the right ray goes from 108.2 by 27 and 9 to
// 144.2. Rays and stars are still faintly visible at the end, and vanish only with the figure at
// frame 20.
const State firework{.rate = 30, .rows = {
    {"flash",        {-0.5, 0},      0.64, 0,    255,  "scale t3 1.2 t3 1; fade d2 t4 0; then d6 remove"},
    {"redSparks",    {-1.1, 0.5},    0.6,  0,    0,    "scale d1 t8 1.05; fade j1 255 d5 t7 0"},
    {"blueSparks",   {-0.6, -0.4},   1,    0,    0,    "scale d5 t8 1.3; fade j5 255 d4 t6 0"},
    {"yellowSparks", {-1, 0},        0.84, 0,    0,    "scale d3 t7 1.2; fade j3 255 d4 t6 0"},
    {"greenSparks",  {-1, 0},        0.67, 0,    0,    "move d12 t7 0,-12;"
                                                       "scale d8 t4 1.1 t7 1.2;"
                                                       "fade j8 255 d4 t7 0"},
    {"rayUp",        {-3.5, 106.6},  0.8,  90,   0,    "move d9 t1 0.62,24.05 t10 0.39,6.15;"
                                                       "fade j9 101 t1 181 t10 30"},
    {"rayDown",      {1.3, -94.8},   0.8,  -88,  0,    "move d9 t1 0,-24 t10 0,-8;"
                                                       "fade j9 101 t1 181 t10 30"},
    {"rayRight",     {108.2, 1.8},   0.8,  180,  0,    "move d9 t1 27,0 t10 9,0; fade j9 101 t1 181 t10 27"},
    {"rayLeft",      {-106.1, -1.8}, 0.8,  0,    0,    "move d9 t1 -27,0 t10 -9,0;"
                                                       "fade j9 101 t1 181 t10 27"},
    {"star1",        {-93.6, -70.3}, 1,    0,    0,    "move d10 t3 -9,-12 t7 -2.3,-2.1;"
                                                       "fade d9 t1 183 t3 158 t7 12"},
    {"star2",        {98.3, 84.9},   1,    188,  0,    "move d10 t3 9,12 t7 2.3,2.1;"
                                                       "fade d9 t1 183 t3 158 t7 12"},
    {"star3",        {-90.6, 85.7},  1,    95,   0,    "move d10 t3 -9,12 t7 -2.3,2.1;"
                                                       "fade d9 t1 183 t3 158 t7 12"},
    {"star4",        {88.8, -68.9},  1,    -90,  0,    "move d10 t3 9,-12 t7 2.3,-2.1;"
                                                       "fade d9 t1 183 t3 158 t7 12"},
    {"whiteRing",    {-1.7, -0.3},   0.5,  0,    0,    "scale d1 t7 1.6; fade j1 255 d2 t5 0"},
    {"pinkRing",     {-0.7, -1.4},   0.44, 0,    0,    "scale d6 t8 1.6; fade j6 255 d2 t6 0"},
    {"glimmer",      {-1, 0},        1,    0,    0,    "scale d11 t8 1.25; fade d11 t2 255 t6 0"},
    {"figure",       keep,           keep, keep, keep, "then d20 call remove"},
}};

// A hero's shot cuts its target: two crescents close on it, cuts burst out. 10 frames.
// In the shot's effect node, z 0. The shot leaves play at `call`. Each hero has his own cut.
const Part slashParts[] = {
    {"cuts",      "eff_slash_a2.png", "figure", 0, {0.5, 0.5}},
    {"crescent1", "eff_slash_a1.png", "figure", 0, {0.5, 0.5}},
    {"crescent2", "eff_slash_a1.png", "figure", 0, {0.5, 0.5}},
};

// The crescents start 30 degrees apart and swing towards each other: 70 + 19.1 = 89.1 and 100 -
// 13.9 = 86.1, so they just cross. Then they spring back a little, to 84.4 and 89.1. The second
// runs one frame behind the first, which is why its removal is at 9 instead of 8. The cuts take
// the full 2 + 5 + 3 = 10 frames.
const State slash{.rate = 30, .rows = {
    {"cuts",      {30, 30}, {0.7, 0.47},    0,    0,    "scale d2 t5 1.8,1.5 t3 1.92,1.6;"
                                                        "fade j2 101 t5 255 t3 0"},
    {"crescent1", {30, 30}, 0.6,            70,   255,  "scale t4 1.194,0.597 t3 0.79,0.474;"
                                                        "turn t4 19.1 t3 -4.7;"
                                                        "fade d4 t3 0; then d8 remove"},
    {"crescent2", {30, 30}, {0.598, 0.599}, 100,  0,    "scale d1 t4 1.44,0.721 t3 0.915,0.549;"
                                                        "turn d1 t4 -13.9 t3 3;"
                                                        "fade j1 255 d4 t3 0; then d9 remove"},
    {"figure",    keep,     keep,           keep, keep, "then d10 call remove"},
}};

// The kunoichi: a burst of cuts, then one crescent that sinks. 14 frames.
const Part kunoichiSlashParts[] = {
    {"cuts",     "eff_slash_b2.png", "figure", 0, {0.5, 0.5}},
    {"crescent", "eff_slash_b1.png", "figure", 0, {0.5, 0.5}},
};

// The crescent appears at frame 5, when the cuts are already fading, and is brightest at 5 + 4 =
// 9. Only then does it sink by 20, over the same 5 frames in which it fades out. It turns from 10
// by -10 twice, to -10.
const State kunoichiSlash{.rate = 30, .rows = {
    {"cuts",     {30, 30}, {0.8, 0.6}, 0,    0,    "scale t4 1.6,1.2 t6 2,1.5;"
                                                   "fade t4 255 t6 0; then d11 remove"},
    {"crescent", {30, 30}, 1,          10,   0,    "move d9 t5 0,-20;"
                                                   "scale d5 t4 1.8;"
                                                   "turn d5 t4 -10 t5 -10;"
                                                   "fade j5 76 t4 255 t5 0"},
    {"figure",   keep,     keep,       keep, keep, "then d14 call remove"},
}};

// The flying squirrel: a crescent over a burst of cuts. 10 frames.
const Part musasabiSlashParts[] = {
    {"cuts",     "eff_slash_c2.png", "figure", 0, {0.5, 0.5}},
    {"crescent", "eff_slash_c1.png", "figure", 0, {0.5, 0.871}},
};

// The crescent is there from the first frame at opacity 63, one frame before the cuts begin to
// show. Its anchor is near the upper edge, so when its height goes from 0.6 to 1.6 it stretches
// mostly downwards. It holds for 2 frames, shrinks for 2, and is gone at 4 + 2 + 2 + 1 = 9.
const State musasabiSlash{.rate = 30, .rows = {
    {"cuts",     {30, 30}, {1, 0.75}, 0,    0,    "scale d1 t3 1.3,0.975 t3 1.5,1.125 t3 1.6,1.2;"
                                                  "fade d1 t3 255 t3 191 t3 0"},
    {"crescent", {30, 30}, 0.6,       0,    63,   "scale t4 1.164,1.6 d2 t2 0.6,1.2;"
                                                  "fade t4 255 d2 t2 63 j1 0; then d9 remove"},
    {"figure",   keep,     keep,      keep, keep, "then d10 call remove"},
}};

// The reviver: a burst of cuts, then a crescent, gone in an instant. The shot leaves after 11 of 12 frames.
const Part reviveSlashParts[] = {
    {"cuts",     "eff_slash_d2.png", "figure", 0, {0.5, 0.5}},
    {"crescent", "eff_slash_d1.png", "figure", 0, {0.5, 0.5}},
};

// The crescent never fades out: its track ends at opacity 76 after 3 + 4 + 5 = 12 frames, and the
// figure's removal at 11 + 1 = 12 ends it. A later removal would leave it standing there.
const State reviveSlash{.rate = 30, .rows = {
    {"cuts",     {30, 30}, {0.8, 0.6}, 0,    0,    "scale t4 2,1.5 t6 2.3,1.725;"
                                                   "fade t4 255 t6 0; then d11 remove"},
    {"crescent", {30, 30}, {1, 0.9},   0,    0,    "scale d3 t4 2,1.8 t5 2.2,1.98; fade j3 76 t4 255 t5 76"},
    {"figure",   keep,     keep,       keep, keep, "then d11 call d1 remove"},
}};

// The assault hero: two crescents and a burst. The shot leaves after 9 of 10 frames.
const Part assaultSlashParts[] = {
    {"crescent1", "eff_slash_e1.png", "figure", 0, {0.5, 0.5}},
    {"crescent2", "eff_slash_e1.png", "figure", 0, {0.5, 0.5}},
    {"cuts",      "eff_slash_e2.png", "figure", 0, {0.5, 0.5}},
};

// Here both crescents turn the same way, from 60.2 to 71 and from 29.8 to 43.8. The first is
// removed at frame 9, while the second starts a frame later, has faded by 1 + 5 + 3 = 9 and goes
// with the figure at frame 10. The cuts need that tenth frame to fade out.
const State assaultSlash{.rate = 30, .rows = {
    {"crescent1", {60, 60}, {0.599, 0.598}, 60.2, 255,  "scale t5 1.8,0.901 t3 0.916,0.55;"
                                                        "turn t5 13.8 t3 -3;"
                                                        "fade d5 t3 0; then d9 remove"},
    {"crescent2", {60, 60}, {0.599, 0.598}, 29.8, 0,    "scale d1 t5 1.317,0.659 t3 0.719,1.199;"
                                                        "turn d1 t5 19.1 t3 -5.1;"
                                                        "fade j1 255 d5 t3 0"},
    {"cuts",      {60, 60}, {1, 0.9},       0,    0,    "scale d2 t5 1.5,1.35 t3 1.6,1.44;"
                                                        "fade d2 t5 255 t3 0"},
    {"figure",    keep,     keep,           keep, keep, "then d9 call d1 remove"},
}};

// The mascot: a burst of cuts, then a red crescent. The shot leaves after 9 of 14 frames.
const Part mokkaSlashParts[] = {
    {"cuts",     "eff_slash_100b.png", "figure", 0, {0.5, 0.5}},
    {"crescent", "eff_slash_100a.png", "figure", 0, {0.5, 0.5}},
};

// The caller hears at frame 9, when the cuts go and the crescent has just begun to fade. The
// remaining 5 frames belong to that fade, which ends at 4 + 4 + 6 = 14, together with the figure.
const State mokkaSlash{.rate = 30, .rows = {
    {"cuts",     {0, 0}, 0.8,  0,    0,    "scale t4 1.6 t4 2; fade t4 255 t4 0; then d9 remove"},
    {"crescent", {0, 0}, 1,    10,   0,    "scale d4 t4 1.6 t6 2.199;"
                                           "turn d4 t4 -10 t6 -10;"
                                           "fade j4 76 t4 255 t6 0"},
    {"figure",   keep,   keep, keep, keep, "then d9 call d5 remove"},
}};

// clang-format on

}

// The callback comes from the figure row after 12 frames, or 12 / 30 = 0.4 seconds.
void EffectFactory::createExplosionAnimation(Node* node, const Callback& end) {
    playEffect(node, {}, 0, fireBurstParts, fireBurst, end);
}

void EffectFactory::createExplosion2Animation(Node* node, const Callback& end) {
    playEffect(node, {}, 0, wideFireBurstParts, wideFireBurst, end);
}

void EffectFactory::createExplosionFireFlowerAnimation(Node* node, const Callback& end) {
    playEffect(node, {}, 0, fireworkParts, firework, end);
}

// The callback comes after 10 frames, a third of a second, in the same step that removes the
// figure.
void EffectFactory::createSlashEffectAnimation_Normal(Node* node, const Callback& end) {
    playEffect(node, {}, 0, slashParts, slash, end);
}

void EffectFactory::createSlashEffectAnimation_Kunoichi(Node* node, const Callback& end) {
    playEffect(node, {}, 0, kunoichiSlashParts, kunoichiSlash, end);
}

void EffectFactory::createSlashEffectAnimation_Musasabi(Node* node, const Callback& end) {
    playEffect(node, {}, 0, musasabiSlashParts, musasabiSlash, end);
}

// The callback comes one frame before the effect is removed, so the node has to stay that long for
// the last frame to be seen.
void EffectFactory::createSlashEffectAnimation_Revive(Node* node, const Callback& end) {
    playEffect(node, {}, 0, reviveSlashParts, reviveSlash, end);
}

void EffectFactory::createSlashEffectAnimation_Assult(Node* node, const Callback& end) {
    playEffect(node, {}, 0, assaultSlashParts, assaultSlash, end);
}

// The node has to outlast the callback by 5 frames here, or the crescent's fade is cut short.
void EffectFactory::createSlashEffectAnimation_Mokka(Node* node, const Callback& end) {
    playEffect(node, {}, 0, mokkaSlashParts, mokkaSlash, end);
}

}
