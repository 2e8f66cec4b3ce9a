/*
 * Sets up a boss who charges down and climbs back, in a plain and a metal version that share
 * build(). For the metal one, damage() also saves up the points he loses and lets
 * createMetalDamageHandouts() draw for a coin each time ten have gathered.
 */
#include "game/stage/bosses/DharmaBoss.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/bosses/BossTable.h"
#include "game/stage/items/ItemController.h"

#include <cmath>
#include <numbers>

namespace kirzo {

namespace {

constexpr EnemyProfData metalProfile{7, 7777, 10, 7777};
constexpr int damagePerDraw = 10;    // each time he loses this many points, he may drop a coin
constexpr int dropPercent = 26, tenPercent = 2;
constexpr float handoutRadius = 140;

}

Ptr<DharmaBoss> DharmaBoss::create() {
    auto boss = make<DharmaBoss>();
    boss->build(BOSS_DHARMA, bossTable[BOSS_DHARMA]);
    return boss;
}

Ptr<DharmaBoss> DharmaBoss::createMetalBoss() {
    auto boss = make<DharmaBoss>();
    boss->build(BOSS_METAL, metalProfile);
    boss->isMetal = true;
    return boss;
}

void DharmaBoss::build(int type, const EnemyProfData& profile) {
    initBoss(type, {280, 260}, profile);
    addPattern<BAPBodyBlow>(BAPBodyBlow::Plan{.returnHeight = stayHeight, .waitSeconds = exitDelay}, [] {});
}

bool DharmaBoss::damage(int points) {
    const bool killed = Boss::damage(points);
    if (!isMetal) return killed;
    // With 7 points saved, a hit of 25 makes 32: three draws, and 2 points are kept. The killing
    // blow draws as well, for its full points.
    for (handoutDamage += points; handoutDamage >= damagePerDraw; handoutDamage -= damagePerDraw) {
        createMetalDamageHandouts();
    }
    return killed;
}

void DharmaBoss::createMetalDamageHandouts() {
    // About 26 draws in 100 give a coin, and 2 in 100 of those a middle one, so roughly one draw
    // in 190.
    if (!gameObjectManager || randomInt(100) >= dropPercent) return;
    const auto item = gameObjectManager->itemController->createItem(
        randomInt(100) < tenPercent ? ItemKind::middleCoin : ItemKind::smallCoin, true);
    if (!item) return;
    const double angle = randomInt(360) * std::numbers::pi / 180;
    const Point way{float(int(std::sin(angle) * handoutRadius)), float(int(std::cos(angle) * handoutRadius))};
    const float hop = 50 + randomInt(50);
    item->setPosition(getPosition() + way);
    // Coins hop away from him by 50 to 99; those near his middle go right.
    item->setHopWidth(way.x < -10 ? -hop : hop);
    gameObjectManager->itemController->addItemLayer(item);
}

}
