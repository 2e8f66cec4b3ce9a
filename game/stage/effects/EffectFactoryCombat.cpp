#include "game/stage/effects/EffectFactory.h"

#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// A water shot poisons an enemy: a skull bubble trembles on him, a ring of bubbles spreads. 19 frames.
// In his effect node at the middle of his body, z 0. Begins with the first water shot that hits him.
const Part poisonParts[] = {
    {"skull",   "eff_poison1.png", "figure", 0, {0.5, 0.5}},
    {"bubbles", "eff_poison2.png", "figure", 0, {0.5, 0.5}},
};

const State poison{.rate = 30, .rows = {
    {"skull",   {0, 0}, 1,    0,    168,  "scale (j1 1.2 j1 1 j1 1.1 j1 1)2 j1 1.2 j1 1 j1 1.1;"
                                          "turn (j1 3 j1 -3 j1 -3 j1 3)2 j1 3 (j1 -3)2;"
                                          "fade j1 81 j1 255 j6 204 j1 153 j1 101 j1 50 j1 0;"
                                          "then d12 remove"},
    {"bubbles", {0, 0}, 0.5,  0,    0,    "scale d2 t5 1 t12 1.6; fade j2 255 d5 t12 0"},
    {"figure",  keep,   keep, keep, keep, "then d19 remove"},
}};

// A thunder shot strikes an enemy: an electric ring opens, a bolt leaps round it. 14 frames.
// In his effect node at the middle of his body, z 0. Every thunder shot that hits starts another.
const Part shockParts[] = {
    {"ring", "eff_shock1.png", "figure", 0, {0.5, 0.5}},
    {"bolt", "eff_shock2.png", "figure", 0, {0.5, 0.5}},
};

const State shock{.rate = 30, .rows = {
    {"ring",   {0, 0},    0.3,            0,     255,  "scale t3 1.2 t3 1.4 t7 2; fade d6 t7 0"},
    {"bolt",   {-47, 40}, {0.684, 0.934}, 231.7, 0,    "move j6 20,-37 j2 60.4,-28.9;"
                                                       "scale j6 1 j2 0.724,0.747;"
                                                       "turn j6 128.3 j2 149.2;"
                                                       "fade j4 101 j1 255 j4 101 j1 0; then d10 remove"},
    {"figure", keep,      keep,           keep,  keep, "then d14 remove"},
}};

// A beaten enemy bursts into smoke, with a jagged ring. 12 frames.
// In his effect node, z 0; stays there, invisible, until he is removed.
const Part enemyBurstParts[] = {
    {"smoke", "eff_bakuhatsu2.png", "figure", 0, {0.5, 0.5}},
    {"ring",  "eff_bakuhatsu.png",  "figure", 0, {0.5, 0.5}},
};

const State enemyBurst{.rate = 30, .rows = {
    {"smoke", {0, 0}, 0.7, 0, 255, "scale t8 2 t4 2.4; turn t8 30 t4 10; fade d8 t4 0"},
    {"ring",  {0, 0}, 0.3, 0, 255, "scale t5 2.2 t5 2.8; fade d5 t5 0"},
}};

// An enemy who carries a bomb goes up in fire and black smoke. 13 frames.
// In his effect node, z 0; stays there, invisible, until he is removed.
const Part bombBurstParts[] = {
    {"ring",  "eff_yubaku3.png", "figure", 0, {0.5, 0.5}},
    {"smoke", "eff_yubaku2.png", "figure", 0, {0.5, 0.5}},
    {"fire",  "eff_yubaku1.png", "figure", 0, {0.5, 0.5}},
};

const State bombBurst{.rate = 30, .rows = {
    {"ring",  {0, 0}, 2,   0, 0,  "scale d2 t4 4 t5 5.2; fade j2 255 d4 t5 0"},
    {"smoke", {0, 0}, 0.7, 0, 0,  "scale t2 1 t6 1.5 t5 1.6; fade t2 255 d6 t5 0"},
    {"fire",  {0, 0}, 0.6, 0, 50, "scale t5 1.6 t8 2; fade t5 255 t8 0"},
}};

// A block breaks: dust, and splinters that fly apart. 14 frames.
// In the block's effect node, z 0; stays there, invisible, until the block is removed.
const Part blockBreakParts[] = {
    {"dust",       "eff_boxbomb2.png", "figure", 0, {0.5, 0.5}},
    {"splinters1", "eff_boxbomb1.png", "figure", 0, {0.5, 0.4}},
    {"splinters2", "eff_boxbomb1.png", "figure", 0, {0.5, 0.4}},
};

const State blockBreak{.rate = 30, .rows = {
    {"dust",       {0, 0}, 1,              0,     127, "scale t8 1.599 t6 1.799;"
                                                       "turn t8 9.8 t6 4.2;"
                                                       "fade t8 255 t6 0"},
    {"splinters1", {0, 0}, {0.915, 0.549}, 19.1,  255, "scale t6 1.756,1.364 t6 2;"
                                                       "turn t6 -3.3 t6 -5.8;"
                                                       "fade d6 t6 0"},
    {"splinters2", {0, 0}, {0.655, 0.873}, -52.4, 255, "scale t4 1.4 t8 2; turn t4 2.4 t8 10; fade d4 t8 0"},
}};

// Where the raid robot's block will fall: a mark closes in, then blinks faster and faster. 70 frames.
// On the ground at that place, z 0.
const Part fallMarkParts[] = {
    {"ring", "bs104_b1.png", "figure", 0, {0.5, 0.5}},
    {"mark", "bs104_b1.png", "figure", 0, {0.5, 0.5}},
};

const State fallMark{.rate = 30, .rows = {
    {"ring",   {0, 0}, 1,    0,    0,    "scale t5 2 t5 1; fade t5 101 t5 0; then d11 remove"},
    {"mark",   {0, 0}, 2,    0,    0,    "scale t10 1; fade t10 255 d14 (j0 0 j2 255 d4)5 (j0 0 j2 255 d2)4"},
    {"figure", keep,   keep, keep, keep, "then d70 remove"},
}};

// clang-format on

}

void EffectFactory::createPoison(Node* parent, Point point, int z) {
    if (parent) playEffect(parent, point, z, poisonParts, poison);
}

void EffectFactory::createShock(Node* parent, Point point, int z) {
    playEffect(parent, point, z, shockParts, shock);
}

void EffectFactory::createNormalEnemyDeathEffect(Node* node, int z) {
    playEffect(node, {}, z, enemyBurstParts, enemyBurst);
}

void EffectFactory::createBomEnemyDeathEffect(Node* node, int z) {
    playEffect(node, {}, z, bombBurstParts, bombBurst);
}

void EffectFactory::createBlockBreak(Node* node, int z) {
    playEffect(node, {}, z, blockBreakParts, blockBreak);
}

void EffectFactory::createFallBlockTargetAnim(Point point, Node* parent, int z) {
    playEffect(parent, point, z, fallMarkParts, fallMark);
}

}
