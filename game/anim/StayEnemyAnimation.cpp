/*
 * Builds an enemy whose pictures depend on its kind and starts it in the attack state at once. The
 * kind goes into the picture names, so kind 3 loads e13_body1.png, while the shadow picture is the
 * same for all. rest hides both body and damage, and the attack and damage tables each show one of
 * them.
 */
#include "game/anim/StayEnemyAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"damage",      nullptr,               "figure", 0, {0.5, 0.5}},
    {"body",        nullptr,               "figure", 0, {0.5, 0.5}},
    {"shadow",      "e11_shadow.png",      "figure", -1, {0.5, 0.5}},
    {"body1",       "e1{kind}_body1.png",  "body",   0, {0.5, 0.25}},
    {"head1",       "e1{kind}_head1.png",  "body",   0, {0.5, 0.25}},
    {"head2",       "e1{kind}_head2.png",  "body",   0, {0.5, 0.25}},
    {"arm2",        "e1{kind}_arm2.png",   "body",   0, {0.357, 0.0833}},
    {"arm1",        "e1{kind}_arm1.png",   "body",   0, {0.714, 0.0833}},
    {"damageImage", "e1{kind}_damage.png", "damage", 0, {0.5, 0.357}},
};

// A loop of 45 frames in two phases: for 30 the body rocks with head1, then head2 takes over for
// 15 while the arms swell to about 1.1 by 1.2 and shrink again. Both heads are present throughout
// and only opacity swaps them, so their fade times have to match.
const State attack{.rate = 30, .loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -80},   1, 0, 255},
    {"body1",  {0, -75},   1, 0, 255, "turn t5 -2 (t5 4 t5 -4)2 t4 2 d16"},
    {"head1",  {0, -5},    1, 0, 255,
        "move t5 -5,0 (t5 7,0 t5 -7,0)2 t4 4,0 j16 1,0;"
        "turn t5 2 t5 -4 t5 4 t5 -4 t5 5 t4 -6 j1 0 j15 3;"
        "fade j30 0 j15 255"},
    {"head2",  {0, -5},    1, 0, 0,
        "move d30 t3 0,2 t6 0,1 t5 0,-3 j1 0,0; scale d30 t3 1.06 t6 1.08 t5 1 d1; fade j30 255 j15 0"},
    {"arm2",   {46, -25},  1, 0, 255,
        "move t5 -2,4 (t5 4,-4 t5 -4,4)2 t5 2,-4 t15 0,0;"
        "scale (t5 0.995,0.935 t5 0.999,0.939)3 t4 1.101,1.201 t7 1.1,1.2 t3 1 d1;"
        "turn t5 15.1 (t5 -7.6 t5 7.6)2 t5 -9.4 t4 0.9 t7 -8.7 t3 2.2 j1 -0.1"},
    {"arm1",   {-40, -25}, 1, 0, 255,
        "move t5 -3,-2 (t5 5,2 t5 -5,-2)2 t5 3,2 t15 0,0;"
        "scale (t5 0.995,0.935 t5 0.999,0.939)3 t4 1.101,1.201 t7 1.1,1.2 t3 1 d1;"
        "turn t5 -15.1 (t5 7.6 t5 -7.6)2 t5 9.4 t4 -0.9 t7 8.7 t3 -2.2 j1 0.1"},
}};

// The picture jumps instead of gliding, and each offset adds to the last: (2, 2) at once, then (0,
// 6), then (2, 4), where it stays because the state does not loop.
const State damage{.rate = 300, .show = {"damage"}, .rows = {
    {"shadow",      {0, -73}, {0.9, 1.2}, 0, 255},
    {"damageImage", {0, 0},   1,          0, 255, "move j0 2,2 j10 -2,4 j10 2,-2 d10"},
}};

const State rest{.hide = {"body", "damage"}};
// clang-format on

}

void StayEnemyAnimation::initAnimation(int kind) {
    parts.build(rig, {{"kind", std::to_string(kind)}});
    // Has to follow the build, since the attack table needs the parts to exist.
    setAnimation(ENEMY_ANIME_STATE::attack);
}

void StayEnemyAnimation::resetAnimation() { parts.play(rest); }
void StayEnemyAnimation::setAttackAnimation() { parts.play(attack); }
void StayEnemyAnimation::setDamageAnimation() { parts.play(damage); }

}
