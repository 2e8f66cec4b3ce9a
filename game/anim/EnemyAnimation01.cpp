/*
 * Builds an enemy from one table for all kinds and switches it between a looping attack and a
 * single damage state. Every change goes through setAnimation() of the base, which calls
 * resetAnimation() to hide what only one state uses before the new state shows its own parts. When
 * the damage state reports its end, the enemy goes back to attacking.
 */
#include "game/anim/EnemyAnimation01.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"shadow",     "e_shadow.png",         "figure",    0, {0.5, 0.778}},
    {"foot1",      "e0{kind}_foot1.png",   "figure",    0, {1, 0}},
    {"foot2",      "e0{kind}_foot2.png",   "figure",    0, {0, 0}},
    {"sya2",       "e01_sya2.png",         "figure",    0, {0, 0}},
    {"sya1",       "e01_sya1.png",         "figure",    0, {1, 0}},
    {"arm1",       "e0{kind}_arm1.png",    "figure",    0, {0.5, 0.9}},
    {"arm2",       "e0{kind}_arm2.png",    "figure",    0, {0.5, 0.9}},
    {"body1",      "e0{kind}_body1.png",   "figure",    0, {0.5, 0}},
    {"head1",      "e0{kind}_head1.png",   "figure",    0, {0.5, 0.2727}},
    {"tailGroup",  nullptr,                "figure",    0, {0.5, 0.5}},
    {"tail1",      "e0{kind}_tail1.png",   "tailGroup", 0, {0.5, 0}},
    {"tail2",      "e0{kind}_tail2.png",   "tailGroup", 0, {0.5, 0}},
    {"tail3",      "e0{kind}_tail3.png",   "tailGroup", 0, {0.5, 0}},
    {"tail4",      "e0{kind}_tail4.png",   "tailGroup", 0, {0.5, 0}},
    {"tail5",      "e0{kind}_tail5.png",   "tailGroup", 0, {0.5, 0}},
    {"tail6",      "e0{kind}_tail6.png",   "tailGroup", 0, {0.5, 0}},
    {"damageEye",  "e0{kind}_eye2_d.png",  "figure",    0, {0.5, 1}},
    {"damageTail", "e0{kind}_tail7_d.png", "figure",    0, {0.5, 0}},
};

// All tracks count 12 steps. The feet trade places: foot1 goes from -5 to 31 and back while foot2
// goes from 31 to -5 and back, each paler at the start of its way up the table's sign, toward -5.
// The tails work like a film strip, with one image visible at a time: tail1 until step 1, tail2
// until 3, tail3 until 5, and so on to tail6 until 11, then tail1 again. Changing one fade means
// changing its neighbours.
const State attack{.rate = 30, .loop = true, .show = {"tailGroup"}, .rows = {
    {"shadow", {10, 35},  1, 0,  255, "move t6 0,2 t5 0,-2 t1 0,0; scale t6 1,0.99 t5 1 d1"},
    {"sya2",   {0, 30},   1, 0,  0,   "fade j1 255 t3 0 d8"},
    {"sya1",   {0, 30},   1, 0,  0,   "fade j7 255 t3 0 d2"},
    {"foot1",  {0, -5},   1, 0,  255, "move t3 0,20 t3 0,16 t1 0,-16 t4 0,-20 t1 0,0;"
                                      "fade d6 t1 153 t4 255 d1"},
    {"foot2",  {0, 31},   1, 0,  255, "move t1 0,-16 t5 0,-20 t3 0,20 t2 0,16 t1 0,0; fade t1 153 t5 255 d6"},
    {"arm1",   {-48, -7}, 1, -2, 255, "move t6 0,8 t5 0,-8 t1 0,0; turn t6 5 t5 -5 t1 0"},
    {"arm2",   {50, -7},  1, 2,  255, "move t6 0,8 t5 0,-8 t1 0,0; turn t6 -5 t5 5 d1"},
    {"body1",  {0, -9},   1, 0,  255, "move t6 0,6 t5 0,-6 t1 0,0"},
    {"head1",  {0, -28},  1, 0,  255, "move t6 0,10 t5 0,-10 t1 0,0"},
    {"tail1",  {0, 58},   1, 0,  255, "fade j1 0 j10 255 d1"},
    {"tail2",  {0, 58},   1, 0,  0,   "move j2 0,1 j10 0,-1; fade j1 255 j2 0 d9"},
    {"tail3",  {0, 60},   1, 0,  0,   "move j4 0,1 j8 0,-1; fade j3 255 j2 0 d7"},
    {"tail4",  {0, 62},   1, 0,  0,   "move j6 0,1 j6 0,-1; fade j5 255 j2 0 d5"},
    {"tail5",  {0, 62},   1, 0,  0,   "move j8 0,-1 j4 0,1; fade j7 255 j2 0 d3"},
    {"tail6",  {0, 59},   1, 0,  0,   "move j10 0,-1 j2 0,1; fade j9 255 j2 0 d1"},
}};

// The "then" track waits 69 steps, the length of the eye's own move (39 + 30), and calls
// endDamage(). Tracks of 72 steps are still in their last stretch at that point. The turns are
// meant to settle at zero: arm1 starts at 20, and 20 - 35 + 35 - 35 + 15 = 0.
const State damage{.rate = 300, .show = {"damageEye", "damageTail"}, .rows = {
    {"shadow",     {10, 35},  1, 0,   255, "move t39 0,2 t30 0,-2"},
    {"foot1",      {0, 31},   1, 0,   255, "move t21 0,3 t21 0,-1 t21 0,1 t9 0,-3;"
                                           "turn t21 -15 t21 15 t21 -15 t9 15"},
    {"foot2",      {0, 31},   1, 0,   255, "move t21 0,3 t21 0,-1 t21 0,1 t9 0,-3;"
                                           "turn t21 15 t21 -15 t21 15 t9 -15"},
    {"arm1",       {-48, -7}, 1, 20,  255, "move t21 0,8 t21 0,-8 t21 0,8 d9;"
                                           "turn t21 -35 t21 35 t21 -35 t9 15"},
    {"arm2",       {50, -7},  1, -20, 255, "move t21 0,8 t21 0,-8 t21 0,8 d9;"
                                           "turn t21 35 t21 -35 t21 35 t9 -15"},
    {"body1",      {0, -9},   1, 0,   255, "move t39 0,4 t30 0,-4"},
    {"head1",      {0, -25},  1, 0,   255, "move t39 0,7 t30 0,-7"},
    {"damageEye",  {0, -20},  1, 0,   255, "move t39 0,7 t30 0,-7; then d69 call"},
    {"damageTail", {0, 56},   1, 10,  255, "move t21 0,3 t21 0,1 t21 0,-2 d9;"
                                           "turn t21 -20 t21 25 t21 -30 t9 15"},
}};

// Hiding tailGroup hides all six running tails at once, so they can't show beside damageTail.
const State rest{.hide = {"tailGroup", "damageEye", "damageTail"}};
// clang-format on

}

void EnemyAnimation01::initAnimation(int kind) {
    // Fills the placeholder in the image names: kind 3 loads "e03_foot1.png". The name has room
    // for one digit.
    parts.build(rig, {{"kind", std::to_string(kind)}});
    // The state is still none here, so the request isn't skipped as a repetition.
    setAnimation(ENEMY_ANIME_STATE::attack);
}

void EnemyAnimation01::resetAnimation() { parts.play(rest); }
void EnemyAnimation01::setAttackAnimation() { parts.play(attack); }
void EnemyAnimation01::setDamageAnimation() { parts.play(damage, {this, &EnemyAnimation01::endDamage}); }
// The state is damage at this point, so the attack really starts anew.
void EnemyAnimation01::endDamage() { setAnimation(ENEMY_ANIME_STATE::attack); }

}
