#include "game/stage/effects/EffectFactory.h"

#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// A star lights up behind a buddy who has just been freed. 19 frames.
// Beside his sprite, one z below it, somewhere within its area. The code tints it in the colour of his cage.
const Part starParts[] = {
    {"star", "eff_star.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

const State star{.rate = 30, .rows = {
    {"star",   {0, 0}, 0.3,  -60,  73,   "scale t7 1 t12 0.75; turn t7 60 t12 10; fade t7 255 t12 0"},
    {"figure", keep,   keep, keep, keep, "then d19 remove"},
}};

// A treasure glints: four rays open, turn and close. 19 frames.
// Beside the chest, one z below it, or on an icon that was picked up; somewhere within 80 x 80.
const Part shineParts[] = {
    {"rays", "eff_revive1.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

const State shine{.rate = 30, .rows = {
    {"rays",   {0, 0}, 0.2,  0,    255,  "scale t5 1.6 d4 t10 0.6; turn d9 t10 90; fade d9 t10 0"},
    {"figure", keep,   keep, keep, keep, "then d19 remove"},
}};

// The multi-gold item takes effect: a golden ring opens on the leader, coins whirl in it. 29 frames.
// In his effect slot, z 0. Begins with the item.
const Part multiGoldParts[] = {
    {"ring",  "eff_gold1.png", "figure", 0, {0.5, 0.5}},
    {"whirl", nullptr,         "figure", 0, {0, 0}},
    {"coins", "eff_gold2.png", "whirl",  0, {0.5, 0.5}},
};

const State multiGold{.rate = 30, .rows = {
    {"ring",   {0, 0}, 0.5,  0,    76,   "scale t9 1.621 t20 4; fade t9 255 t20 0"},
    {"whirl",  {0, 0}, 0.5,  0,    76,   "scale t9 1.62 t20 4; turn t9 30 t20 60; fade t9 255 t20 0"},
    {"coins",  {0, 0}, 1,    0,    76,   "turn t30 -2700"},
    {"figure", keep,   keep, keep, keep, "then d29 remove"},
}};

// A cage opens while the party is full: a pop, and the words "buddy bonus" rise from it. 14 frames.
// In the effect layer at the cage, z 0.
const Part buddyBonusParts[] = {
    {"pop",   "buddy_bonus1.png", "figure", 0, {0.5, 0.5}},
    {"words", "buddy_bonus2.png", "figure", 0, {0.5, 0.5}},
};

const State buddyBonus{.rate = 30, .rows = {
    {"pop",    {10, 10}, 1,    0,    0,    "scale t4 1.3 t4 1.6 t6 1.8; fade t4 255 d4 t6 0"},
    {"words",  {10, 60}, 1,    0,    0,    "move d4 t6 0,25 t4 0,10; fade j4 255 d6 t4 0"},
    {"figure", keep,     keep, keep, keep, "then d14 remove"},
}};

// The last run begins: three gusts of cherry petals blow up from the lower edge. 1.2 seconds.
// In the notice layer at its origin, z 10.
const Part petalParts[] = {
    {"small",  "eff_sakura3.png", "figure", 0, {0.5, 0}},
    {"middle", "eff_sakura2.png", "figure", 0, {0.5, 0}},
    {"large",  "eff_sakura1.png", "figure", 0, {0.5, 0}},
};

const State petals{.rate = 100, .rows = {
    {"small",  {320, -80},  2,    0,    0,    "move t40 0,52.4 t33 0,16.9 t27 0,10.8;"
                                              "scale t40 2,2.3 t33 2,2.8 t27 2,3;"
                                              "fade t40 255 d33 t27 0; then d103 remove"},
    {"middle", {320, -380}, 2,    0,    255,  "move t53 0,290 t53 0,90; fade d53 t53 0; then d109 remove"},
    {"large",  {320, -640}, 2,    0,    255,  "move t67 0,580 t53 0,60; fade d67 t53 0"},
    {"figure", keep,        keep, keep, keep, "then d120 remove"},
}};

// The leader dashes off: wings of light open at his sides out of a flash and a ring. 37 frames.
// Where he stands, among the item effects, z 0.
const Part dashWingParts[] = {
    {"leftWing",  "p11_wsfx1.png", "figure", 0, {1, 0.5}},
    {"rightWing", "p11_wsfx2.png", "figure", 0, {0, 0.5}},
    {"flash",     "eff_jjj04.png", "figure", 0, {0.5, 0.5}},
    {"ring",      "eff_jjj03.png", "figure", 0, {0.5, 0.5}},
};

const State dashWings{.rate = 30, .rows = {
    {"leftWing",  {0, 0}, 1,    0,    0,    "move d7 t7 40,0;"
                                            "scale d7 t7 3 t10 3.35 t7 3.6;"
                                            "fade j7 255 d17 t7 0; then d32 remove"},
    {"rightWing", {0, 0}, 1,    0,    0,    "move d7 t7 -40,0;"
                                            "scale d7 t7 3 t10 3.35 t7 3.6;"
                                            "fade j7 255 d17 t7 0; then d32 remove"},
    {"flash",     {0, 0}, 1,    0,    0,    "scale t7 3.6 t22 2.4 t8 1; fade t7 255 d22 t8 0"},
    {"ring",      {0, 0}, 1,    0,    0,    "scale d4 t10 3.6 t10 4; fade j4 255 d10 t10 0; then d25 remove"},
    {"figure",    keep,   keep, keep, keep, "then d37 remove"},
}};

// clang-format on

}

void EffectFactory::createStar(Node* parent, Point point, int z, Color3 color) {
    playEffect(parent, point, z, starParts, star)->setColor(color);
}

void EffectFactory::createShine(Node* parent, Point point, int z) {
    playEffect(parent, point, z, shineParts, shine);
}

void EffectFactory::createMultiGold(Node* parent, Point point, int z) {
    playEffect(parent, point, z, multiGoldParts, multiGold);
}

void EffectFactory::createBuddyBonus(Node* parent, Point point, int z) {
    playEffect(parent, point, z, buddyBonusParts, buddyBonus);
}

void EffectFactory::createDeadWalkSakura(Node* parent, Point point, int z) {
    playEffect(parent, {}, z, petalParts, petals);    // from the lower edge, wherever the leader is
}

void EffectFactory::createHienWing(Node* parent, Point point, int z) {
    playEffect(parent, point, z, dashWingParts, dashWings);
}

// Even offsets go right and up, odd ones left and down.
Point EffectFactory::getRandomInterval(Size size) {
    auto offset = [](float length) {
        const int half = int(length / 2);
        if (half < 1) return 0;
        const int way = randomInt(half);
        return way % 2 ? -way : way;
    };
    const int x = offset(size.width), y = offset(size.height);
    return {float(x), float(y)};
}

}
