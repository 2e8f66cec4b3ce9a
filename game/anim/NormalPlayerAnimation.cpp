/*
 * Chooses the look by evolution and plays what both looks share, a looping aura and the stride of
 * feet, arms, ears and body. The stride names parts but not their parents, so it works whether a
 * look hangs them under body or under lower. The tails are left to the looks' own tables.
 */
#include "game/anim/NormalPlayerAnimation.h"

#include "game/anim/NormalPlayerAnimation_Ver1.h"
#include "game/anim/NormalPlayerAnimation_Ver2.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part auraParts[] = {
    {"aura1", "aura_p01.png", "aura", 0, {0.5, 0.5}},
    {"aura2", "aura_p02.png", "aura", 0, {0.5, 0.5}},
};

// Each track lasts 68 frames. aura1 grows to 1.5 while it fades out, then returns in a single
// frame; its four turns of 90 make a full circle by the end of the loop.
const State aura{.rate = 30, .loop = true, .rows = {
    {"aura1", keep, keep, keep, keep, "scale t17 1.5 t1 1 (t16 1.5 t1 1)2 t15 1.5 t1 1;"
                                      "turn t17 90 t1 0 t16 90 d1 t16 90 t1 0 t15 90 d1;"
                                      "fade t17 0 t1 f (t16 0 t1 f)2 t15 0 t1 f"},
    {"aura2", keep, keep, keep, keep, "scale t12 1.6 t11 1 d12 t11 1.6 t11 1 d11;"
                                      "fade t12 0 d11 t12 f t11 0 d11 t10 f d1"},
}};

// A j step waits first and then sets its value, which makes sya1 and sya2 take turns: over four
// frames sya1 has opacity 0, 0, full, 127 while sya2 has full, 127, 0, 0.
const State stride{.loop = true, .show = {"body"}, .rows = {
    {"foot1", {1, -19},  1, 0, full, "move (j1 0,-2 j1 0,7 j1 0,9 j1 0,-14)2; fade j2 76 j1 f j3 76 j1 f d1"},
    {"foot2", {-1, -14}, 1, 0, 76,   "move (j1 0,9 j1 0,-14 j1 0,-2 j1 0,7)2; fade (j1 f j3 76)2"},
    {"sya1",  {0, -25},  1, 0, 0,    "move j3 0,1 j3 0,-1 j1 0,1 j1 0,-1; fade (j2 f j1 127 j1 0)2"},
    {"sya2",  {0, -25},  1, 0, full, "move (j1 0,0.9 j3 0,-0.9)2; fade (j1 127 j1 0 j2 f)2"},
    {"arm1",  {-16, -7}, 1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2; turn t2 2 t2 2 t2 -4 d2"},
    {"arm2",  {16, -7},  1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2; turn t2 -2 t2 -2 t2 4 d2"},
    {"body1", {0, 26},   1, 0, full, "move t2 0,2 t2 0,2 t2 0,-1 j1 0,-1 j1 0,-2"},
    {"ear1",  {-14, 16}, 1, 0, full, "move t2 0,2 t2 -1,2 t2 1,0 j1 0,-1 j1 0,-3;"
                                     "turn t2 -8 t2 -4 t2 6 j1 3 j1 3"},
    {"ear2",  {14, 16},  1, 0, full, "move t2 0,2 t2 0,3 t2 0,-1 j1 0,-1 j1 0,-3;"
                                     "turn t2 8 t2 4 t2 -6 j1 -3 j1 -3"},
}};
// clang-format on

}

Ptr<NormalPlayerAnimation> NormalPlayerAnimation::create(int evolution) {
    if (evolution == 0) return NormalPlayerAnimation_Ver1::create();
    if (evolution == 1) return NormalPlayerAnimation_Ver2::create();
    return nullptr;
}

void NormalPlayerAnimation::setAuraAnimation() {
    parts.build(auraParts);
    parts.play(aura);
}

// Does not call the base, whose stride would drive body1 a second time.
void NormalPlayerAnimation::setRunAnimation() { parts.play(stride); }

}
