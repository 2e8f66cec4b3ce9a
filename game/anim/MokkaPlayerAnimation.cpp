/*
 * Chooses the mascot's costume by evolution and holds what both costumes share, a pulsing aura and
 * an 8-frame stride. The stride finds its parts by name, so each costume's rig has to use the same
 * names. A costume's setRunAnimation calls the one here and then adds its remaining parts.
 */
#include "game/anim/MokkaPlayerAnimation.h"

#include "game/anim/MokkaKirzoAnimation.h"
#include "game/anim/MokkaSantaAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part auraParts[] = {
    {"aura1", "aura_p100b.png", "aura", 0, {0.5, 0.5}},
    {"aura2", "aura_p100a.png", "aura", 0, {0.5, 0.5}},
};

// Both rows last 23 frames and stay in step. aura2 is at opacity 0 from frame 22, so its drop from
// 1.3 back to 1 is not seen.
const State aura{.rate = 30, .loop = true, .rows = {
    {"aura1", keep, keep, keep, keep, "scale t11 1.2 t11 1 d1"},
    {"aura2", keep, keep, keep, keep, "scale t11 1.2 t11 1.3 t1 1; fade t11 145 t11 0 d1"},
}};

// foot2 has the offsets of foot1 two frames later, so the feet step in turn.
const State stride{.loop = true, .show = {"body"}, .rows = {
    {"shadow", {0, -40}, 1, 0, full},
    {"sya1",   {0, -15}, 1, 0, 0,    "move j3 0,1 j3 0,-1 j1 0,1 j1 0,-1; fade (j2 f j1 127 j1 0)2"},
    {"sya2",   {0, -15}, 1, 0, full, "move (j1 0,0.9 j3 0,-0.9)2; fade (j1 127 j1 0 j2 f)2"},
    {"foot1",  {1, -9},  1, 0, full, "move j1 0,-1 j1 0,6 j1 0,5 j1 0,-10 j1 0,-3 j1 0,8 j1 0,5 j1 0,-10;"
                                     "fade j2 127 j1 f j3 127 j1 f d1"},
    {"foot2",  {0, -4},  1, 0, 127,  "move j1 0,5 j1 0,-10 j1 0,-1 j1 0,6 j1 0,5 j1 0,-10 j1 0,-3 j1 0,8;"
                                     "fade (j1 f j3 127)2"},
    {"arm1",   {-16, 5}, 1, 0, full, "move t2 0,3 t2 0,1 t2 0,-1 j1 0,-2 j1 0,-1;"
                                     "turn t2 -6 t2 3 t2 2 j1 1 d1"},
    {"body1",  {0, 67},  1, 0, full, "move t2 0,3 t2 0,1 t2 0,-1 j1 0,-2 j1 0,-1"},
}};
// clang-format on

}

Ptr<MokkaPlayerAnimation> MokkaPlayerAnimation::create(int evolution) {
    if (evolution == 0) return MokkaSantaAnimation::create();
    if (evolution == 1) return MokkaKirzoAnimation::create();
    return nullptr;
}

void MokkaPlayerAnimation::setAuraAnimation() {
    parts.build(auraParts);
    parts.play(aura);
}

// Replaces the base stride instead of extending it, since that one moves tail parts which neither
// costume has.
void MokkaPlayerAnimation::setRunAnimation() { parts.play(stride); }

}
