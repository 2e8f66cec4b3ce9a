#include "game/stage/effects/EffectScroll.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/enemies/EnemyController.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// Streaks of light over the darkened course while the party warps; hidden otherwise.
// In the stage hub, z -90. Code moves them down with the leader's speed and sends each back to the top.
const Part warpStreakParts[] = {
    {"streaks1", "eff_fba3.png", "figure", 0, {0, 0}, {.scale = {1, 2}}},
    {"streaks2", "eff_fba3.png", "figure", 0, {0, 0}, {.at = {0, 600}, .scale = {1, 2}}},
    {"streaks3", "eff_fba3.png", "figure", 0, {0, 0}, {.at = {0, 1200}, .scale = {1, 2}}},
};

// clang-format on

constexpr float streakHeight = 600, loopHeight = 3 * streakHeight;
constexpr float brightening = 0.5f;    // seconds; any faster and it would be a flash
constexpr uint8_t dark = 100;

}

bool EffectScroll::init() {
    darkness = gameObjectManager->createAndAddDarken();
    darkness->setOpacity(0);
    parts.build(warpStreakParts);
    setVisible(false);
    return true;
}

void EffectScroll::start() {
    isRushing = true;
    setVisible(true);
    darkness->endAllActions();
    darkness->setOpacity(gameObjectManager->enemyController->isBossMode() ? 0 : dark);
}

void EffectScroll::update(float dt) {
    if (!isRushing) return;
    const float step = gameObjectManager->getPlayerMoveSpeed() / 0.1f * factor;
    for (const Ptr<Node>& streaks : getChildren()) {
        const float y = streaks->getPositionY() - step;
        streaks->setPositionY(y < -streakHeight ? y + loopHeight : y);
    }
}

void EffectScroll::end() {
    isRushing = false;
    setVisible(false);
    darkness->runAction(fadeTo(brightening, 0));
}

}
