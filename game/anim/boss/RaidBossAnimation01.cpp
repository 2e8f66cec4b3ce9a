/*
 * Assembles a boss from fourteen pictures and moves it by keyframe tables. initAnimation builds
 * the parts and starts the waiting loop; afterwards setAnimation in the base class calls
 * resetAnimation and then the method of the new state, which plays its table. A row gives a part's
 * starting position, scale, rotation and opacity, then its timed tracks. In a track, d waits, t
 * glides to a value, and j waits and then switches at once. Values of move and turn are added to
 * the pose, while those of scale and fade replace it.
 */
#include "game/anim/boss/RaidBossAnimation01.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"p14", "bs{id}_p14.png", "figure", 0, {0.417, 0.643}},
    {"p13", "bs{id}_p13.png", "figure", 0, {0.583, 0.643}},
    {"p12", "bs{id}_p12.png", "figure", 0, {0.2778, 0.722}},
    {"p11", "bs{id}_p11.png", "figure", 0, {0.722, 0.722}},
    {"p10", "bs{id}_p10.png", "figure", 0, {0.5, 0.4}},
    {"p09", "bs{id}_p09.png", "figure", 0, {0.0833, 0.389}},
    {"p08", "bs{id}_p08.png", "figure", 0, {0.917, 0.389}},
    {"p07", "bs{id}_p07.png", "figure", 0, {0.2083, 0.853}},
    {"p06", "bs{id}_p06.png", "figure", 0, {0.792, 0.853}},
    {"p05", "bs{id}_p05.png", "figure", 0, {0.5, 0.5}},
    {"p04", "bs{id}_p04.png", "figure", 0, {0.5, 0.5}},
    {"p03", "bs{id}_p03.png", "figure", 0, {0.5, 0.931}},
    {"p01", "bs{id}_p01.png", "figure", 0, {0.5, 0.372}},
    {"p02", "bs{id}_p02.png", "figure", 0, {0.5, 0.372}},
};

// Played before every state. A state interrupted while p02 is opaque would otherwise leave it on
// screen during the waiting loop, which has no row for it.
const State rest{.hide = {"p01", "p02"}};

// Every track lasts 45 frames, as in p14 with 9 + 7 + 5 + 16 + 8. The offsets of a track cancel
// out, like the 6 and -6 there, and scales end at 1, so the loop closes without a jump. Keep both
// rules when changing a row.
const State wait{.rate = 30, .loop = true, .show = {"p01"}, .rows = {
    {"p14", {136, 32},  1, 0, 255, "move d9 t7 6,0 d5 t16 -6,0 j8 0,0"},
    {"p13", {-136, 32}, 1, 0, 255, "move d9 t7 -6,0 d5 t16 6,0 j8 0,0"},
    {"p12", {50, 96},   1, 0, 255, "move d7 t14 5,10 d4 t14 -5,-10 d6"},
    {"p11", {-50, 96},  1, 0, 255, "move d7 t14 -5,10 d4 t14 5,-10 d6"},
    {"p10", {0, 50},    1, 0, 255, "move d5 t16 0,7 d4 t18 0,-7 d2; scale d5 t16 1.05,1.07 d4 t18 1 d2"},
    {"p09", {44, 120},  1, 0, 255, "move t22 4,10 t22 -4,-10 d1;"
                                   "scale t14 1.03,0.98 t14 0.98,1.03 t16 1 d1;"
                                   "turn t14 -4 t14 -3 t16 7 d1"},
    {"p08", {-44, 120}, 1, 0, 255, "move t22 -4,10 t22 4,-10 d1;"
                                   "scale t14 1.03,0.98 t14 0.98,1.03 t16 1 d1;"
                                   "turn t14 4 t14 3 t16 -7 d1"},
    {"p07", {102, 32},  1, 0, 255, "move d1 t12 1,4 t10 1,1 t12 -2,-5 d10;"
                                   "turn d1 t12 -3 t10 -2 t12 3 t9 2 d1"},
    {"p06", {-102, 32}, 1, 0, 255, "move d1 t11 -1,4 t9 -1,1 t9 2,-5 d15;"
                                   "turn d1 t11 3 t9 2 t14 -3 t9 -2 d1"},
    {"p05", {0, 26},    1, 0, 255, "move d2 t15 0,4 d4 t16 0,-4 d8"},
    {"p04", {0, -4},    1, 0, 255, "move d2 t15 0,5 d4 t16 0,-5 d8"},
    {"p03", {0, -86},   1, 0, 255, "move t11 4,6 t11 -2,4 t11 -4,-4 t11 2,-6 d1;"
                                   "turn t11 3 t11 -2 t11 -3 t11 2 d1"},
    {"p01", {0, -86},   1, 0, 255, "move t11 4,7 t11 -2,4 t11 -4,-5 t11 2,-6 d1;"
                                   "turn t11 3 t11 -2 t11 -3 t11 2 d1"},
}};

// p01 and p02 share a pivot and take turns: at frame 22 p02 replaces p01, and at 22 + 31 = 53 p01
// returns. Meanwhile p01 is moved unseen by 34 + 20 - 84 to y = -116. That is where p03 stands at
// frame 53, after 34 + 20 - 112 - 6 + 34, so the two fit together again. Change their moves
// together. The longest tracks last 59 frames.
const State attack{.rate = 30, .show = {"p01", "p02"}, .rows = {
    {"p14", {136, 32},  1, 0, 255, "move d4 t10 6,8 d8 t4 -2,-12 d27 t6 -4,4; scale d4 t5 1.05 t5 1 d45"},
    {"p13", {-136, 32}, 1, 0, 255, "move t10 -6,8 d43 t6 6,-8;"
                                   "scale t5 1.05 t5 1 d49;"
                                   "turn t10 5 d12 t4 -8 d27 t6 3"},
    {"p12", {50, 96},   1, 0, 255, "move d4 t14 8,20 d35 t6 -8,-20; turn d4 t14 -22 d35 t6 22"},
    {"p11", {-50, 96},  1, 0, 255, "move t18 -8,20 d35 t6 8,-20; turn t18 22 d35 t6 -22"},
    {"p10", {0, 50},    1, 0, 255, "move t14 0,12 d8 t22 0,-12 d15;"
                                   "scale t14 1.04,1.1 d8 t4 1.02,0.94 d27 t6 1;"
                                   "turn t14 -2 d8 t4 4 d27 t6 -2"},
    {"p09", {44, 120},  1, 0, 255, "move t14 6,18 d8 t4 -2,-6 d27 t6 -4,-12; turn t18 -24 d35 t6 24"},
    {"p08", {-44, 120}, 1, 0, 255, "move t14 -6,18 d8 t4 2,-6 d27 t6 4,-12; turn t18 24 d35 t6 -24"},
    {"p07", {102, 32},  1, 0, 255, "move d19 t4 -10,-18 d30 t4 10,18; turn t14 -24 d5 t4 36 t4 -6 d26 t4 -6"},
    {"p06", {-102, 32}, 1, 0, 255, "move t14 -4,10 d5 t4 14,-28 d30 t4 -10,18;"
                                   "turn t14 24 d5 t4 -36 t4 6 d26 t4 6"},
    {"p05", {0, 26},    1, 0, 255, "move t14 0,14 d8 t4 0,-24 d27 t4 0,8"},
    {"p04", {0, -4},    1, 0, 255, "move t14 0,32 d8 t4 0,-52 d27 t4 0,16"},
    {"p03", {0, -86},   1, 0, 255, "move t8 0,34 t6 0,20 d8 t4 0,-112 t18 0,-6 t9 0,34 t4 0,24;"
                                   "turn d26 t3 5 t3 -10 t3 10 t3 -10 t3 9 t3 -4 d13"},
    {"p01", {0, -86},   1, 0, 255, "move t8 0,34 t6 0,20 j39 0,-84 t4 0,24; fade j22 0 j31 255"},
    {"p02", {0, -82},   1, 0, 0,   "move d22 t4 0,-40;"
                                   "turn d26 t3 5 t3 -10 t3 10 t3 -10 t3 9 t3 -4;"
                                   "fade j22 255 j31 0"},
}};

// p02 is seen until frame 27, then p01 takes over. p01 waits unseen at -12, -50, the spot p03 has
// reached by then: 0 - 8 - 4 = -12 and -86 + 10 + 10 + 16 = -50. From there both return to 0, -86.
// If the first moves of p03 change, the start of p01 must follow. The call waits 48 frames, as
// long as the longest tracks, so a longer movement needs a later call.
const State damage{.rate = 30, .show = {"p01", "p02"}, .rows = {
    {"p14", {136, 32},  1, 0, 255, "move d3 t6 5,9 t6 -7,-5 t6 6,6 t6 -5,-5 t6 4,1 t6 -4,-4 t6 1,-2"},
    {"p13", {-136, 32}, 1, 0, 255, "move d3 t6 -5,9 t6 7,-5 t6 -6,6 t6 5,-5 t6 -4,1 t6 4,-4 t6 -1,-2"},
    {"p12", {50, 96},   1, 0, 255, "move d3 t6 2,7 t6 -3,-4 t6 3,3 t6 -2,-3 t6 2,2 t6 -2,-3 t7 0,-2"},
    {"p11", {-50, 96},  1, 0, 255, "move d3 t6 -2,7 t6 3,-4 t6 -3,3 t6 2,-3 t6 -2,2 t6 2,-3 t7 0,-2"},
    {"p10", {0, 50},    1, 0, 255,
        "move d27 t10 0,5 t11 0,-5;"
        "scale t5 1.05,0.92 t7 0.98,1.04 d15 t10 1.02,1.03 t11 1;"
        "turn t5 -5 t7 8 t5 -5 t5 3 t5 -1"},
    {"p09", {44, 120},  1, 0, 255,
        "move t5 1,3 t7 0,2 t15 -1,-2 t10 1,0 t11 -1,-3;"
        "scale t5 0.94,1.04 t7 1.05,0.96 t7 0.97,1.02 t8 1.03,0.98 t7 0.99,1.01 t7 1.01,0.99 t7 1;"
        "turn t5 -4 t7 7 t7 -5 t8 4 t7 -3 t7 2 t7 -1"},
    {"p08", {-44, 120}, 1, 0, 255,
        "move t5 -1,3 t7 0,2 t8 1,-1 t7 0,-1 t10 -1,0 t11 1,-3;"
        "scale t5 0.94,1.04 t7 1.05,0.96 t7 0.97,1.02 t8 1.03,0.98 t7 0.99,1.01 t7 1.01,0.99 t7 1;"
        "turn t5 4 t7 -7 t7 5 t8 -4 t7 3 t7 -2 t7 1"},
    {"p07", {102, 32},  1, 0, 255,
        "move t5 6,12 t5 -4,-4 t6 3,3 t6 -4,-5 t5 2,2 t5 -2,-4 t6 1,-1 t6 -2,-3;"
        "turn t6 -26 t6 34 t6 -24 t6 20 t6 -12 t6 10 t6 -4 t6 2"},
    {"p06", {-102, 32}, 1, 0, 255,
        "move t5 -6,12 t5 4,-4 t5 -3,3 t5 4,-5 t5 -2,2 t5 2,-4 t6 -1,-1 t6 2,-3;"
        "turn t6 26 t6 -34 t6 24 t6 -20 t6 12 t6 -10 t6 4 t6 -2"},
    {"p05", {0, 26},    1, 0, 255, "move t5 -2,9 t7 1,-3 t10 1,2 t15 0,-8 d11"},
    {"p04", {0, -4},    1, 0, 255, "move t5 -5,16 t7 -2,6 d15 t7 6,4 t7 6,-2 t7 -5,-24"},
    {"p03", {0, -86},   1, 0, 255,
        "move t5 -8,10 t7 -4,10 t15 0,16 t7 10,8 t7 14,-2 t7 -12,-42;"
        "scale d34 t7 1,0.92 t7 1;"
        "turn t5 -14 t7 24 t5 -12 t5 4 t5 3 t7 -5 t7 -2 t7 2"},
    {"p01", {-12, -50}, 1, 2, 0,
        "move d27 t7 9.95,8 t7 14.05,-2 t7 -12,-42; turn d27 t7 -2 t7 -2 t7 2; fade j27 255 d21;"
        "then d48 call"},
    {"p02", {0, -86},   1, 0, 255, "move t5 -8,24 t7 -4,12; turn t5 -14 t7 24 t5 -12 t5 4; fade j27 0"},
}};
// clang-format on

}

void RaidBossAnimation01::initAnimation(int id) {
    // The parts must exist before the first state is set, because that plays tables which name
    // them. The id fills the picture names: 102 gives bs102_p14.png.
    parts.build(rig, {{"id", std::to_string(id)}});
    setAnimation(ENEMY_ANIME_STATE::wait);
}

void RaidBossAnimation01::resetAnimation() { parts.play(rest); }
void RaidBossAnimation01::setWaitAnimation() { parts.play(wait); }
// No callback is passed, so the state stays attack until another one is set, and asking for attack
// again in the meantime does nothing.
void RaidBossAnimation01::setAttackAnimation() { parts.play(attack); }
void RaidBossAnimation01::setDamageAnimation() {
    // The call at the end of the p01 row leads to this inherited method.
    parts.play(damage, {this, &RaidBossAnimation01::finishDamageAnimation});
}

}
