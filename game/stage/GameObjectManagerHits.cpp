// Who touches whom in a frame. The hub only checks; the objects themselves know what a hit does to them.
#include "game/stage/GameObjectManager.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/items/GroundObjectController.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/party/Cannon.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/weapons/Beam.h"
#include "game/stage/weapons/Raygun.h"

#include <ranges>

namespace kirzo {

namespace {

// The asked object decides whether the two touch. Only on a yes does the other hear of it through
// hasHit().
bool hit(Object* asked, Object* other) {
    if (!asked->hitIfCollided(other)) return false;
    other->hasHit(asked);
    return true;
}

void hitAll(Object* asked, Node* layer) {
    for (const Ptr<Node>& other : layer->childrenNow()) {
        if (auto* object = dynamic_cast<Object*>(other.get())) hit(asked, object);
    }
}

// Only the first that it touches.
template <class Children> void hitFirst(Object* asked, const Children& children) {
    // Ends at the first hit, so the live list isn't walked any further once a hit may have changed
    // it. Children that aren't an Object are passed over.
    for (const Ptr<Node>& child : children) {
        const Ptr<Node> other = child;    // it may leave its layer when hit
        auto* object = dynamic_cast<Object*>(other.get());
        if (object && hit(asked, object)) return;
    }
}

}

// Nothing is checked while even one pause is outstanding. The ray goes first, then the shots, then
// the members, so a target that leaves its layer in an earlier check isn't met by a later one.
void GameObjectManager::hitCheckAllObjects() {
    if (pauseCount > 0) return;
    if (raygun && playerController->doShootRaygun()) hitCheckRaygun();
    for (const Ptr<Node>& shot : shotLayer->childrenNow()) {
        if (auto* beam = dynamic_cast<Beam*>(shot.get())) hitCheckBeam(beam);
    }
    for (const Ptr<Cannon>& member : playerController->getPlayers() | std::views::reverse)
        hitCheckCannon(member);
}

void GameObjectManager::hitCheckRaygun() {
    // The field is a weak pointer. This Ptr keeps the ray alive through all six checks, even if
    // one of them takes it off the stage.
    const Ptr<Raygun> ray = raygun.get();
    enemyController->checkCollision(ray);
    hitAll(ray, groundObjectController->getPrisonCluster());
    groundObjectController->hitcheckToBlock(ray);
    hitAll(ray, itemController->getItemLayer());
    hitAll(ray, bossBulletLayer);
    hitFirst(ray, killerLayer->getChildren());
}

// A spent shot hits nothing else.
void GameObjectManager::hitCheckBeam(Beam* beam) {
    if (beam->isPiercing) enemyController->checkCollisionAll(beam);
    else enemyController->checkCollision(beam);
    // The enemies may have used the shot up, so isActive is read again after them, and once more
    // after the blocks.
    if (!beam->isActive) return;
    groundObjectController->hitcheckToBlock(beam);
    if (!beam->isActive) return;
    hitAll(beam, bossBulletLayer);
    hitFirst(beam, killerLayer->getChildren());
}

void GameObjectManager::hitCheckCannon(Cannon* member) {
    // From front to back: of coins dropped together, the lowest is in front.
    hitFirst(member, itemController->getItems() | std::views::reverse);
    hitFirst(member, groundObjectController->getPrisonCluster()->getChildren() | std::views::reverse);
    groundObjectController->hitcheckToBlock(member);
    // In a warp a member is checked against the enemies the way a piercing shot is, otherwise like
    // an ordinary shot.
    if (playerController->isWarp()) enemyController->checkCollisionAll(member);
    else enemyController->checkCollision(member);
    hitFirst(member, killerLayer->getChildren());
    // The bullets don't react: they fly on.
    for (const Ptr<Node>& bullet : bossBulletLayer->childrenNow()) {
        // Calls hitIfCollided() directly, because hit() would also send the bullet hasHit().
        if (auto* object = dynamic_cast<Object*>(bullet.get())) member->hitIfCollided(object);
    }
}

void GameObjectManager::hitCheckWhenDeadWalk() {
    if (pauseCount > 0) return;
    for (const Ptr<Cannon>& member : playerController->getPlayers()) {
        // Made whether or not a warp is on. hitCheckCannon() then asks the enemies once more in
        // its own way.
        enemyController->checkCollisionAll(member);
        hitCheckCannon(member);
    }
}

}
