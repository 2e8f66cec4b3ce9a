/*
 * Turns a beaten enemy or the mascot's throw into a random item kind, and a kind into an item on
 * the layer. selectItem finds the enemy's row in drops and lets lottery choose by its weights;
 * createItem swaps some kinds for coins, depending on the state of the run; addItemLayer sorts the
 * item by height. selectAndCreateItem runs the whole chain for one enemy and sets the position
 * before adding the item, because the drawing order comes from it.
 */
#include "game/stage/items/ItemController.h"

#include "game/stage/CourseShape.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameStateManager.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/items/Coin.h"
#include "game/stage/items/ExpItem.h"
#include "game/stage/items/SimpleItem.h"
#include "game/stage/party/PlayerController.h"

#include <span>

namespace kirzo {

namespace {

// What enemies drop, out of a thousand: coins of 1, 10 and 50, experience of 1, 3 and 5, the clone item.
constexpr struct {
    int type;    // an EnemyType; 3 is the metal boss
    int firstNo, lastNo;
    // The index is the ItemKind, so the columns must follow that enum from smallCoin to clone.
    // Each row adds up to 1000.
    int weights[7];
} drops[] = {
    {0, 1, 1, {869, 1, 0, 120, 0, 0, 10}},  {0, 2, 2, {859, 5, 1, 120, 5, 0, 10}},
    {0, 3, 3, {854, 10, 1, 120, 5, 0, 10}}, {0, 4, 4, {838, 15, 2, 120, 5, 0, 20}},
    {0, 5, 5, {781, 17, 2, 170, 9, 1, 20}}, {0, 6, 6, {781, 17, 2, 170, 8, 2, 20}},
    {0, 7, 7, {777, 20, 3, 170, 7, 3, 20}}, {0, 8, 8, {763, 22, 4, 175, 12, 4, 20}},
    {1, 1, 1, {780, 50, 0, 160, 0, 0, 10}}, {2, 1, 6, {730, 55, 0, 160, 5, 0, 50}},
    {3, 1, 1, {350, 650, 0, 0, 0, 0, 0}},
};

// What the mascot scatters: coins of 1, 10 and 50, the treasure.
constexpr int mokkaDrops[] = {950, 42, 5, 3};

// Raid bosses have numbers above 100, outside the ranges in drops; under their own number they
// would get nothing but small coins.
constexpr int raidBossDropsAs = 5;

// Draws an index. The weights are out of a thousand.
int lottery(std::span<const int> weights) {
    const int number = randomInt(1000);
    int sum = 0;
    for (size_t i = 0; i < weights.size(); ++i) {
        sum += weights[i];
        // With 950, 42, 5 and 3, the numbers 0 to 950 give 0, 951 to 992 give 1, 993 to 997 give 2
        // and the rest 3. The test for a weight above 0 keeps a leading zero from winning when 0
        // is drawn.
        if (weights[i] > 0 && sum >= number) return int(i);    // 0 makes the first a bit likelier
    }
    return 0;
}

}

ItemController::ItemController() {
    auto layer = ZTSpriteCluster::create();
    addChild(layer);
    itemLayer = layer;
}

ItemKind ItemController::selectItem(int enemyType, int enemyNumber) const {
    if (enemyType == int(EnemyType::stay)) enemyType = int(EnemyType::ordinary);
    for (const auto& row : drops) {
        if (row.type == enemyType && row.firstNo <= enemyNumber && enemyNumber <= row.lastNo)
            return ItemKind(lottery(row.weights));
    }
    return ItemKind::smallCoin;
}

ItemKind ItemController::selectItem(const Enemy* enemy) const {
    const bool isRaidBoss = enemy->getEnemyType() == EnemyType::boss && enemy->getEnemyNo() > 100;
    return selectItem(int(enemy->getEnemyType()), isRaidBoss ? raidBossDropsAs : enemy->getEnemyNo());
}

ItemKind ItemController::selectMokkaItem() const {
    const int place = lottery(mokkaDrops);
    // The first three places match the coin kinds, so the index can be cast; place 3 is the
    // treasure and needs its own choice.
    if (place < 3) return ItemKind(place);
    return gameObjectManager->isTreasureAppear ? ItemKind::largeCoin : ItemKind::special;
}

Ptr<ItemBase> ItemController::createItem(ItemKind kind, bool force) const {
    const PlayerController* party = gameObjectManager->playerController;
    const bool isLastRun = GameStateManager::getState() == StateId::lastRun;
    const bool isBossNear = !force && gameObjectManager->enemyController->isNearBoss();
    switch (kind) {
    case ItemKind::middleCoin:
    case ItemKind::largeCoin: return Coin::create(kind);
    case ItemKind::smallExp:
    case ItemKind::middleExp:
    case ItemKind::largeExp:
        if (isLastRun || isBossNear) return Coin::create(ItemKind::smallCoin);
        return ExpItem::create(kind);
    case ItemKind::clone:
        if (isLastRun || isBossNear || party->isClone()) return Coin::create(ItemKind::middleCoin);
        return CloneItem::create();
    case ItemKind::small:
        if (isLastRun || party->isSmall()) return Coin::create(ItemKind::middleCoin);
        return SmallItem::create();
    // The kind special ends here too and becomes a small coin, so whoever gets it from
    // selectMokkaItem must make the treasure another way.
    default: return Coin::create(ItemKind::smallCoin);
    }
}

void ItemController::addItemLayer(const Ptr<ItemBase>& item) {
    // An item 100 higher up gets an order 10 lower.
    itemLayer->addChild(item, int(courseHeight - item->getPositionY() / 10));
    if (isMultiGold && item->getKind() <= ItemKind::largeCoin) item->setDivision();
}

void ItemController::selectAndCreateItem(const Enemy* enemy, Point point) {
    const Ptr<ItemBase> item = createItem(selectItem(enemy));
    item->setPosition(point);
    addItemLayer(item);
}

}
