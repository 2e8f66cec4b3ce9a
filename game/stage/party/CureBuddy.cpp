/*
 * Decides whether a fallen member may come back, draws the chance and plays the lights of the
 * revival on that member. applyCure() doesn't repeat the conditions of canCure(), so that has to
 * be asked first.
 */
#include "game/stage/party/CureBuddy.h"

#include "game/anim/buddy/CureBuddyAnimation.h"
#include "game/ui/KeyframePlayer.h"
#include "rules/BuddyStats.h"

namespace kirzo {

using namespace keyframes;

namespace {

constexpr int cureTag = 0;
constexpr int selfCureRank = 3;    // from this rank on, she can bring herself back

// clang-format off
const Part lights[] = {
    {"star", "eff_revive1.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring", "eff_revive2.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

const State revive{.rate = 30, .rows = {
    {"star", {0, -10}, 1,    90, 0, "scale t9 2.2 t11 2.6 t4 2.2; turn t9 -90;"
                                    "fade t9 f d11 t4 76 j1 0"},
    {"ring", {0, -10}, 0.75, 0,  0, "scale d12 t10 2.662 t7 4; fade j12 f d10 t7 0"},
    {"figure", keep, keep, keep, keep, "then d29 remove"},
}};
// clang-format on

}

Ptr<BuddyAnimationCluster> CureBuddy::createAnimation() { return CureBuddyAnimation::create(rank); }

bool CureBuddy::canCure(const Cannon* fallen) const {
    return !isDispDie() && (fallen != this || rank >= selfCureRank);
}

// A draw below the percentage succeeds: at 30, a 29 cures and a 30 fails. The draw alone decides
// the result, so it is still true when the effect can't be added and no lights are shown.
bool CureBuddy::applyCure(Cannon* fallen) {
    if (randomInt(100) >= getCurePercent(stats)) return false;
    auto carrier = ZTSpriteCluster::create();
    carrier->ignoreParentStatus = true;
    if (!fallen->addEffect(carrier, 0, cureTag)) return true;
    KeyframePlayer parts(*carrier);
    parts.build(lights);
    parts.play(revive);
    return true;
}

}
