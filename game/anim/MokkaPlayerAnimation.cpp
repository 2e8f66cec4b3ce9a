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

const State aura{.rate = 30, .loop = true, .rows = {
    {"aura1", keep, keep, keep, keep, "scale t11 1.2 t11 1 d1"},
    {"aura2", keep, keep, keep, keep, "scale t11 1.2 t11 1.3 t1 1; fade t11 145 t11 0 d1"},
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

}
