/*
 * Shows an owned hero's attack and what its next step costs. The constructor builds the sprites
 * once, and show then changes only their pictures, numbers and visibility. After that it starts
 * the matching effects in a layer that belongs to the caller and has to outlive the panel.
 * Everything shown follows from the hero's level and the step passed in, so both must describe the
 * same hero.
 */
#include "game/screens/character/HeroUpgradePanel.h"

#include "game/screens/character/AttackStep.h"
#include "game/screens/character/HeroEffects.h"
#include "game/screens/character/HeroLook.h"
#include "game/screens/character/WeaponEffects.h"
#include "game/server/User.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr int levelsPerGrade = 3;    // each grade has its own weapon
// Fifteen pips make five grades of three, with a wider gap between grades. The level given to show
// must not exceed this count, as playEffects takes that many pips from the start.
constexpr float pipHeights[] = {617, 631, 645, 667, 681, 695, 715, 729, 743, 765, 779, 793, 813, 827, 841};
constexpr Digits stepPriceDigits{"num_upgrade_01.png", 18, 24, -5, 8};
constexpr float stepPriceRoom = 77;    // beside its coin

// Levels count from 1: 1 to 3 give grade 1, 4 gives 3 / 3 + 1 = 2, and 15 gives 14 / 3 + 1 = 5.
int gradeOf(int level) { return (level - 1) / levelsPerGrade + 1; }

}

HeroUpgradePanel::HeroUpgradePanel(Node* effects, const Callback& upgrade) : effects(effects) {
    addSprite(this, "upgrade_bg_01.png", {490, 681});
    addPrice(upgrade);
    addGauge();
    power = addNumber(this, 0, {plainLevelDigits, NumAlign::center}, {456, 647});
    addSprite(this, "logo_attack_chara_01.png", {455, 680});
    weapon = addSprite(this, "img_wepon_01_01.png", {455, 746});
    evolutionSign = addSprite(this, "ico_evolution_01.png", {478, 834});
    // The moves add up to zero (9.5 + 0.5 - 12 + 2), so the endless loop does not drift.
    evolutionSign->runAction(
        forever(sequence(moveBy(0.1, {9.5f, 0}), moveBy(1 / 30.0, {0.5f, 0}), moveBy(4 / 30.0, {-12, 0}),
                         moveBy(1 / 30.0, {2, 0}), delay(0.7))));
}

void HeroUpgradePanel::addPrice(const Callback& upgrade) {
    addSprite(this, "upgrade_price_bg_01.png", {437, 568});
    // Whatever must vanish at the maximum level hangs on this node. The plate behind it stays, for
    // the MAX sign.
    addChild(nextStep);
    upgradeButton = addButton(nextStep, "btn_upgrade_01.png", {560, 548}, upgrade);
    addSprite(nextStep, "ico_coin_04.png", {396, 568});
    price = addNumber(nextStep, 0, {stepPriceDigits}, {483, 568});
    hint = createEvolutionHint();
    nextStep->addChild(hint);
}

void HeroUpgradePanel::addGauge() {
    for (float height : pipHeights) {
        const int grade = gradeOf(int(pips.size()) + 1);
        pips.push_back(addSprite(this, format("scale_wepon_0%d.png", grade), {559, height}));
    }
}

void HeroUpgradePanel::show(const HeroLook& hero, const AttackStep& step) {
    power->setNum(User::getInstance()->getShotInfo(hero.kind, hero.level, hero.isEvolved).shotPower);
    upgradeButton->setPicture(step.kind == AttackStep::evolution ? "btn_evolution_01.png"
                                                                 : "btn_upgrade_01.png");
    price->setNum(step.price);
    price->fitInto(stepPriceRoom);
    nextStep->setVisible(step.kind != AttackStep::maximum);
    hint->setVisible(step.kind == AttackStep::evolution);
    evolutionSign->setVisible(step.canEvolve);
    weapon->setPicture(hero.weapon(gradeOf(hero.level)));
    for (int i = 0; i < int(pips.size()); ++i) pips[i]->setVisible(i < hero.level);
    playEffects(hero, step);
}

void HeroUpgradePanel::playEffects(const HeroLook& hero, const AttackStep& step) {
    playGaugeUp(effects, {pips.begin(), pips.begin() + hero.level});
    // Depends on the level alone, so the effect also plays when a hero at level 4, 7, 10 or 13 is
    // merely selected.
    const bool isNewGrade = hero.level > 1 && gradeOf(hero.level) > gradeOf(hero.level - 1);
    if (isNewGrade) playWeaponGradeUp(effects, hero.weapon(gradeOf(hero.level)));
    if (step.kind == AttackStep::maximum) showMaxSign(effects, hero.kind != RORADI);
}

}
