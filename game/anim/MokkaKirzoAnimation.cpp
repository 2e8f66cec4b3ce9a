/*
 * Builds one costume of the mascot and completes the shared stride with the two parts it leaves
 * out, arm2 and katana. The tables are plain data: initAnimation makes the parts, and the set
 * methods then play states that find them by name.
 */
#include "game/anim/MokkaKirzoAnimation.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
const Part rig[] = {
    {"sya1",        "p100_sya1.png",   "body",   0, {1, 1}},
    {"sya2",        "p100_sya2.png",   "body",   0, {0, 1}},
    {"foot1",       "p100_foot1.png",  "body",   0, {1.05, 1}},
    {"foot2",       "p100_foot2.png",  "body",   0, {0, 1}},
    {"arm1",        "p100_arm1.png",   "body",   0, {0.833, 0.567}},
    {"arm2",        "p100_arm2.png",   "body",   0, {0.1667, 0.567}},
    {"body1",       "p100_body1.png",  "body",   0, {0.5, 1}},
    {"katana",      "p100_katana.png", "body",   0, {0.633, 0.654}},
    {"damageImage", "p100_damage.png", "damage", 0, {0.5, 0.455}},
};

// Plays beside the stride over the same 8 frames. The offsets cancel out (arm2 rises 3 + 1 and
// falls 1 + 2 + 1), so the loop closes without a jump.
const State run{.loop = true, .show = {"body"}, .rows = {
    {"arm2",   {16, 5}, 1, 0, full, "move t2 0,3 t2 0,1 t2 0,-1 j1 0,-2 j1 0,-1;"
                                    "turn t2 6 t2 -3 t2 -2 j1 -1 d1"},
    {"katana", {12, 2}, 1, 0, full, "move t2 0,3 t2 0,2 t2 0,-1 j1 0,-2 j1 0,-2"},
}};

const State damage{.show = {"damage"}};
// clang-format on

}

void MokkaKirzoAnimation::initAnimation() { parts.build(rig); }

void MokkaKirzoAnimation::setRunAnimation() {
    MokkaPlayerAnimation::setRunAnimation();
    parts.play(run);
}

void MokkaKirzoAnimation::setDamageAnimation() { parts.play(damage); }

}
