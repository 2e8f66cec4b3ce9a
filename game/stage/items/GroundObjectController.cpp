/*
 * Lays blocks, roadside items, cages and the two finds onto the course, mostly above the screen,
 * and answers hit tests against the blocks. In each frame update clears the lane marks, then lays
 * what falls due by distance. settingGround adds a wave: blocks first, then a cage, then roadside
 * items, since each step avoids the lanes that the earlier ones marked in laneUsed. Blocks hang in
 * groups below blockCluster, while cages and finds share prisonCluster; laneNumCanBeLocated
 * compares circles with both.
 */
#include "game/stage/items/GroundObjectController.h"

#include "game/server/User.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameStateManager.h"
#include "game/stage/enemies/BlockGroup.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/items/CollectionItem.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/party/LeaderHome.h"
#include "game/stage/party/MechaBuddy.h"
#include "game/stage/party/PlayerController.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace kirzo {

namespace {

constexpr float aboveScreen = courseHeight + 80;
constexpr float firstCageDistance = 10;                    // metres
constexpr float lonelyFrom = 500, lonelyInterval = 250;    // a cage for a leader who runs alone, in metres
constexpr float rowHeight = 70, itemRadius = 60;           // of roadside items
constexpr int expPercent = 5, rowsOfSmallCoins = 9;
constexpr float warpCatchY = 0.7f * courseHeight;

// In these two states no wave is laid and no lonely leader gets a cage, but update still moves the
// blocks and lays a due find.
bool isOver() {
    const StateId state = GameStateManager::getState();
    return state == StateId::lastRun || state == StateId::gameOver;
}

// Above the screen nothing collides yet, so the circles themselves are compared.
bool touches(const Node* a, const Node* b) {
    // Both nodes must be Objects, for the cast checks nothing. Circles that just meet don't touch:
    // radii of 60 and 40 touch at a distance of 99 but not at 100.
    const auto *object = static_cast<const Object*>(a), *other = static_cast<const Object*>(b);
    const Point way = object->getHitPosition() - other->getHitPosition();
    return std::hypot(way.x, way.y) < object->hitRadius + other->hitRadius;
}

bool touchesAny(const Node* node, const Node& layer) {
    return std::ranges::any_of(layer.getChildren(),
                               [node](const Ptr<Node>& child) { return touches(node, child.get()); });
}

// A cage's circle reaches into the lanes beside it, but only its own lane is blocked.
bool standsInCage(const Node* block, const Node& cages) {
    // Treasure and collection item lie in the same layer as the cages, so a block that overlaps
    // one in its own lane counts, too.
    return std::ranges::any_of(cages.getChildren(), [block](const Ptr<Node>& cage) {
        return cage->getPositionX() == block->getPositionX() && touches(block, cage.get());
    });
}

void continueWith(FormationArrayGenerator& generator, int formationId) {
    if (formationId != generator.getFormationId()) generator.setFormationId(formationId);
}

}

GroundObjectController::GroundObjectController() {
    auto blocks = ZTSpriteCluster::create();
    addChild(blocks, -20);
    blockCluster = blocks;
    const User* user = User::getInstance();
    treasure.isPending = user->isTreasureAppear;
    treasure.distance = float(user->treasureAppearDistance);
}

void GroundObjectController::settingCollectionData(int color, float distance) {
    collectionColor = color;
    collection.isPending = CollectionItem::isColor(color) && distance > 0;
    collection.distance = distance;
}

void GroundObjectController::start() { firstCagePending = !g_d_flg_unnecessaryPrison; }

void GroundObjectController::update(float dt) {
    if (isPaused()) return;
    for (const Ptr<Node>& group : blockCluster->childrenNow()) {
        group->update(dt);
        if (static_cast<BlockGroup*>(group.get())->isFinished()) group->removeFromParent();
    }
    // The marks hold until the next update, so a wave laid in between sees a cage from
    // checkLonelyParty and doesn't draw a second one.
    std::ranges::fill(laneUsed, false);
    cageThisFrame = false;
    if (isClose(treasure)) place(treasure, Treasure::create());
    if (isClose(collection)) place(collection, CollectionItem::create(collectionColor));
    if (firstCagePending && gameObjectManager->getDistance() > firstCageDistance) appearFirstPrison();
    if (isOver()) return;
    checkLonelyParty();
    collectInWarp(treasure);
    collectInWarp(collection);
}

// ---- With each wave

void GroundObjectController::settingGround(const EnemyAppearData& row) {
    if (isOver()) return;
    continueWith(itemGenerator, row.goldformationid);
    continueWith(blockGenerator, row.objectFormationid);
    if (blockGenerator.getFormationId()) createBlocks(row);
    if (!cageThisFrame) appearPrison(true);
    if (itemGenerator.getFormationId() && !g_d_flg_noneItem) createRoadsideItem();
}

void GroundObjectController::createBlocks(const EnemyAppearData& row) {
    const auto& slots = blockGenerator.genarate();
    const Ptr<BlockGroup> group = BlockGroup::create(row, blockGenerator);
    if (!group) return;
    blockCluster->addChild(group);
    for (const Ptr<Node>& block : group->childrenNow()) {
        if (standsInCage(block, *prisonCluster)) block->removeFromParent();    // the cage was there first
    }
    // Slots run lane by lane, row after row, so the remainder is the lane: slot laneCount + 1
    // marks lane 1. A lane stays marked even if a cage has just removed its block.
    for (size_t i = 0; i < slots.size(); ++i) {
        if (slots[i].objectType > 0) laneUsed[i % laneCount] = true;
    }
}

void GroundObjectController::createRoadsideItem() {
    ItemController* items = gameObjectManager->itemController;
    const auto probe = Object::create();
    probe->hitRadius = itemRadius;
    int place = 0;
    for (const FormationSingly& slot : itemGenerator.genarate()) {
        const int lane = place % laneCount, row = place / laneCount;
        // Counted before any skip, because an empty slot still takes up its place in the row.
        ++place;
        if (slot.objectType < 1 || laneUsed[lane]) continue;
        // The probe stands in for the item, so nothing is created for a blocked place. Row 0 lies
        // at the top edge of the course and row 2 is 140 higher, plus the slot's offset as a share
        // of a row.
        probe->setPosition(laneX[lane], courseHeight + rowHeight * (float(row) + slot.rowOffset));
        if (touchesBlock(probe)) continue;
        const ItemKind kind = row >= rowsOfSmallCoins       ? ItemKind::middleCoin
                              : randomInt(100) < expPercent ? ItemKind::smallExp
                                                            : ItemKind::smallCoin;
        const Ptr<ItemBase> item = items->createItem(kind);
        item->setPosition(probe->getPosition());
        item->setState(ITEM_STATE::onGround);
        items->addItemLayer(item);
    }
}

// ---- Cages. A call for help announces each one before it comes into sight.

void GroundObjectController::appearPrison(bool lottery) {
    const EnemyAppearData& row = gameObjectManager->enemyController->getCurrentRow();
    if (g_d_flg_unnecessaryPrison || gameObjectManager->playerController->isWarp() || row.cageprovab <= 0)
        return;
    // A lonely leader's call uses 1 instead of a draw, so any chance from 1 up suffices. In a
    // draw, a chance of 30 passes for the numbers 0 to 30.
    if (float(lottery ? randomInt(100) : 1) > row.cageprovab) return;
    const auto cage = Prison::create(row.cageno);
    if (!cage) return;
    // The search must come before layDown: once in the layer, the cage would touch itself in each
    // lane. If no lane is free, lastCageDistance stays as it is and checkLonelyParty tries again
    // in the next frame.
    const int lane =
        laneNumCanBeLocated(cage, aboveScreen + gameObjectManager->calcBuddyNoticeIntervalPxcel() + 80);
    if (lane < 0) return;
    layDown(cage);
    gameObjectManager->setBuddyNotice(laneX[lane]);
    laneUsed[lane] = cageThisFrame = true;
    lastCageDistance = gameObjectManager->getDistance();
}

// Every run begins with a cage in the middle.
void GroundObjectController::appearFirstPrison() {
    firstCagePending = false;
    const auto cage = Prison::create(99);
    // Laid without a search, and lastCageDistance stays as it is, so the lonely check doesn't
    // count this cage.
    cage->setPosition(laneX[2], aboveScreen + gameObjectManager->calcBuddyNoticeIntervalPxcel());
    layDown(cage);
    gameObjectManager->setBuddyNotice(laneX[2]);
}

void GroundObjectController::checkLonelyParty() {
    const float distance = gameObjectManager->getDistance();
    if (distance < lonelyFrom || distance - lastCageDistance <= lonelyInterval) return;
    // Having buddies restarts the count as a cage does. If it restarts at 500 metres and the last
    // buddy is lost at 600, a cage is tried for once the party is past 750.
    if (gameObjectManager->playerController->getBuddyNum() > 0) lastCageDistance = distance;
    else appearPrison(false);
}

// ---- Treasure and collection item

bool GroundObjectController::isClose(const Find& find) {
    // Negative once the party has passed the distance, so a find that got no lane stays due until
    // it is placed.
    const float way =
        (find.distance - gameObjectManager->getDistance()) * gameObjectManager->getPlayerMoveSpeed();
    return find.isPending && way < (courseHeight - leaderHome.y) * 0.1f;
}

void GroundObjectController::place(Find& find, const Ptr<ItemBase>& item) {
    if (laneNumCanBeLocated(item, aboveScreen) < 0) return;    // the next frame tries again
    layDown(item);
    find.item = item;
    find.isPending = false;
}

// A warping party is too fast to steer towards a find, so it needn't touch it.
void GroundObjectController::collectInWarp(const Find& find) {
    if (find.item && find.item->getPositionY() < warpCatchY && gameObjectManager->playerController->isWarp())
        find.item->catchItem();
}

// ---- Places

void GroundObjectController::layDown(const Ptr<ItemBase>& item) {
    item->setState(ITEM_STATE::onGround);
    // With two items in the layer the third gets -2, which puts it behind those at 0 and -1.
    prisonCluster->addChild(item, -prisonCluster->getChildrenCount());
}

// Tries each lane at most once, in random order: a drawn lane is swapped to the end, beyond the
// range of the next draw. The object is really moved, since the circle tests read its position, so
// after -1 it is left in the last lane tried.
int GroundObjectController::laneNumCanBeLocated(Object* object, float y) const {
    int lanes[laneCount];
    std::iota(std::begin(lanes), std::end(lanes), 0);
    for (int left = laneCount; left > 0; --left) {
        std::swap(lanes[left - 1], lanes[randomInt(left)]);
        const int lane = lanes[left - 1];
        object->setPosition(laneX[lane], y);
        if (!laneUsed[lane] && !touchesBlock(object) && !touchesAny(object, *prisonCluster)) return lane;
    }
    return -1;
}

bool GroundObjectController::touchesBlock(const Object* object) const {
    return std::ranges::any_of(blockCluster->getChildren(),
                               [object](const Ptr<Node>& group) { return touchesAny(object, *group); });
}

// ---- Blocks

bool GroundObjectController::hitcheckToBlock(Object* object) {
    for (const Ptr<Node>& group : blockCluster->childrenNow()) {
        if (static_cast<BlockGroup*>(group.get())->checkCollision(object)) return true;
    }
    return false;
}

bool GroundObjectController::checkHitMecha(MechaBuddy* mecha) {
    for (const Ptr<Node>& child : blockCluster->childrenNow()) {
        auto* group = static_cast<BlockGroup*>(child.get());
        if (group->isCleared()) continue;
        // attackPunch is tried only if attackBlock fails, and only from rank 6 on. The first group
        // that answers ends the search, so one call gives at most one successful attack.
        if (group->attackBlock(mecha) || (mecha->rank > 5 && group->attackPunch(mecha))) return true;
    }
    return false;
}

void GroundObjectController::reserveTarget(Point point) {
    // The real block arrives about 2.5 seconds from now: 2 of waiting, 1/3 of falling and 1/6 of
    // lying still.
    runAction(sequence(delay(2), call({this, [this, point] { fallBlock(point); }})));
}

void GroundObjectController::fallBlock(Point point) {
    // Just a picture, and a child of this controller rather than of blockCluster, so the hit tests
    // pass it by. It begins 500 above the point at triple size, and the move by -500 brings it
    // down exactly there.
    auto block = ZTSpriteCluster::create("bs104_b3.png");
    block->setPosition(point + Point{0, 500});
    block->setScale(3);
    addChild(block);
    block->runAction(sequence(group(moveBy(1 / 3.0, {0, -500}), scaleTo(1 / 3.0, 1)), delay(1 / 6.0),
                              call({this, [this, point] { shotBlocks(point); }}), removeSelf()));
}

// As a child of blockCluster the block is now updated, tested and removed when finished, like the
// groups of a wave.
void GroundObjectController::shotBlocks(Point point) {
    blockCluster->addChild(BlockGroup::createSingle(point, 1));
}

}
