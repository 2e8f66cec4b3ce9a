/*
 * Keeps the length of the current combo and the longest one, and picks the animations that go with
 * each change. addCombo() raises the count, shows it from ten on, lights the flames at a hundred
 * and pays the bonus last; resetCombo() fades the display and starts again from zero. The short
 * effects share one set of parts and are cut off by stopAction() whenever a new one begins. The
 * flames have layers of their own, which have to be stopped, paused and resumed by hand.
 */
#include "game/stage/hud/GameComboCounter.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/hud/GameComboCounterTables.h"

#include <algorithm>

namespace kirzo {

using namespace keyframes;

namespace {

constexpr int shownFrom = 10, boostedFrom = 100, bonusEvery = 10;
constexpr Point numberPlace{555, 791};

}

bool GameComboCounter::init() {
    const NumberStyle style{.digits = comboDigits, .align = NumAlign::center};
    const NumberStyle white{.digits = comboEffectDigits, .align = NumAlign::center};
    parts.give("number", number = ZTNumberLayer::create(0, style));
    parts.give("whiteNumber", whiteNumber = ZTNumberLayer::create(0, white));
    parts.build(comboParts);
    return true;
}

void GameComboCounter::addCombo(int enemies) {
    combo += enemies;
    maxCombo = std::max(maxCombo, combo);
    // The argument is whether the count was on display before these enemies. Going from 8 to 11
    // passes false and the number makes its entrance; from 11 to 12 passes true and it is only
    // replaced, with rings.
    if (combo >= shownFrom) show(combo - enemies >= shownFrom);
    // The flag keeps the flames from being started anew with each enemy past the hundredth.
    if (combo >= boostedFrom && !isBoosted) setBoost(true);
    // Has to come after show(), whose stopAction() would cut off the bonus effect.
    calcBonusScore();
}

void GameComboCounter::show(bool wasShown) {
    number->setNum(combo);
    whiteNumber->setNum(combo);
    stopAction();
    parts.play(comboRest);
    parts.play(wasShown ? comboNumber : comboBegin);
    if (wasShown) parts.play(comboRings);
}

void GameComboCounter::calcBonusScore() {
    // Zero is ruled out by itself because it, too, is a multiple of ten. Without a
    // gameObjectManager to take the points, the effect isn't played either.
    if (combo == 0 || combo % bonusEvery != 0 || !gameObjectManager) return;
    parts.play(comboBonus);
    gameObjectManager->addScore(combo, numberPlace);
}

void GameComboCounter::resetCombo() {
    // Below ten nothing is on display, so there is nothing to fade and only the count is cleared.
    // The longest combo is kept.
    if (combo >= shownFrom) {
        stopAction();
        parts.play(comboRest);
        parts.play(isVisible() ? comboEnd : comboGone);
        setBoost(false);
    }
    combo = 0;
}

// Every other effect begins by stopping all actions, but the flames ignore that and burn on.
void GameComboCounter::setBoost(bool on) {
    // The flame parts are built at the first hundred and kept, so hasFlames stays true for good
    // while isBoosted follows the current combo. Switching off before they were ever built must
    // stop early, as there are no "back" and "front" to look up. The flames are a loop and
    // wouldn't end by themselves.
    isBoosted = on;
    if (on && !hasFlames) parts.build(comboFlameParts);
    hasFlames |= on;
    if (on) return parts.play(comboFlames);
    if (!hasFlames) return;
    for (const char* layer : {"back", "front"}) {
        auto* flames = parts.part<ZTSpriteCluster>(layer);
        flames->stopAction();
        flames->setVisible(false);
    }
}

// "back" and "front" are built to ignore their parent's actions, so pausing the counter alone
// would leave the flames burning. resume() must reach the same two layers.
void GameComboCounter::pause() {
    ZTSpriteCluster::pause();
    if (!hasFlames) return;
    for (const char* layer : {"back", "front"}) parts.part<ZTSpriteCluster>(layer)->pause();
}

void GameComboCounter::resume() {
    ZTSpriteCluster::resume();
    if (!hasFlames) return;
    for (const char* layer : {"back", "front"}) parts.part<ZTSpriteCluster>(layer)->resume();
}

}
