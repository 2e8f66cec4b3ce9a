/*
 * Keeps a group of enemies going and passes hits on to them. update() moves each enemy, lets
 * inspectionEnemy() settle the reward or the lost combo, and only then removes him if he is no
 * longer active. Collisions, punches, thunder and blasts remove nobody here; the reward for their
 * victims waits until update() inspects them.
 */
#include "game/stage/enemies/NuisanceGroup.h"

#include "game/stage/CourseShape.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/hud/GameComboCounter.h"
#include "game/stage/party/LeaderHome.h"
#include "game/stage/party/MechaBuddy.h"
#include "game/stage/weapons/Thunderbolt.h"

#include <ranges>

namespace kirzo {

namespace {

constexpr float lowerPartY = 0.7f * courseHeight;

Enemy* enemyOf(const Ptr<Node>& child) { return static_cast<Enemy*>(child.get()); }

}

void NuisanceGroup::addEnemy(const Ptr<Enemy>& enemy) { addChild(enemy, int(enemy->getPositionY())); }

// From the last to the first, so that removing an enemy doesn't shift those still to come.
void NuisanceGroup::update(float dt) {
    for (int i = getChildrenCount() - 1; i >= 0; --i) {
        // Holds the enemy, so that he stays valid until the pass is done, even when removed.
        const Ptr<Enemy> enemy(enemyOf(getChildren()[i]));
        enemy->update(dt);
        inspectionEnemy(enemy);
        if (!enemy->isActive) enemy->removeFromParent();
    }
}

bool NuisanceGroup::inspectionEnemy(Enemy* enemy) {
    // createBonus() must mark the enemy with setItemDropped(), as EnemyGroup does, or he would
    // bring score and combo again on each frame.
    if (enemy->isDead() && !enemy->isItemDropped() && !g_d_flg_noneItem) {
        createBonus(enemy);
        if (enemy->getScore() > 0) addScore(enemy);
        if (enemy->countsForCombo) gameObjectManager->comboCounter->addCombo(1);
        return true;
    }
    // Alive but inactive means that he left unbeaten, which breaks the combo. update() removes him
    // right afterwards, so he breaks it once.
    const bool hasGotPast = !enemy->isDead() && !enemy->isActive;
    if (hasGotPast && enemy->countsForCombo) gameObjectManager->comboCounter->resetCombo();
    return false;
}

void NuisanceGroup::addScore(Enemy* enemy) {
    gameObjectManager->addScore(enemy->getScore(), enemy->getPosition());
}

bool NuisanceGroup::checkCollision(Object* other) {
    for (const Ptr<Node>& child : getChildren()) {
        if (!other->hitIfCollided(enemyOf(child))) continue;
        enemyOf(child)->hasHit(other);
        return true;
    }
    return false;
}

void NuisanceGroup::checkCollisionAll(Object* other) {
    for (const Ptr<Node>& child : getChildren()) {
        if (other->hitIfCollided(enemyOf(child))) enemyOf(child)->hasHit(other);
    }
}

void NuisanceGroup::death(bool lowerOnly) {
    if (isCleared()) return;
    for (const Ptr<Node>& child : getChildren()) {
        if (!lowerOnly || child->getPositionY() <= lowerPartY) enemyOf(child)->death(true);
    }
}

void NuisanceGroup::explosion() {
    if (isCleared()) return;
    for (const Ptr<Node>& child : getChildren()) enemyOf(child)->explosion();
    // From now on, death() and explosion() pass this group over.
    cleared = true;
}

bool NuisanceGroup::canAttackThunder(const Enemy* enemy, float range) {
    const float y = enemy->getPositionY();
    // `range` is compared with y itself, so it is a height on the course and not a distance from
    // the leader.
    return enemy->getEnemyType() != EnemyType::block && !enemy->isDead() && enemy->isCollisionOn &&
           y > leaderHome.y && y < range;
}

void NuisanceGroup::makeThunder(Enemy* enemy, Thunderbolt* bolt, Point point) {
    enemy->attackFromThunder(bolt);
    bolt->hitToTarget(point);
}

void NuisanceGroup::shuffle(std::vector<Enemy*>& enemies) {
    for (int i = int(enemies.size()) - 1; i > 0; --i) std::swap(enemies[i], enemies[randomInt(i + 1)]);
}

// Strikes random enemies, once each. Strikes that are left over hit the first, in place of its own.
bool NuisanceGroup::attackThunder(Thunderbolt* bolt) {
    std::vector<Enemy*> targets;
    for (const Ptr<Node>& child : getChildren()) {
        if (canAttackThunder(enemyOf(child), bolt->getAttackRange())) targets.push_back(enemyOf(child));
    }
    if (targets.empty()) return false;

    shuffle(targets);
    const int strikes = bolt->getStrikesPerVolley();
    // After the shuffle, cutting the end off leaves a random choice.
    if (int(targets.size()) > strikes) targets.resize(strikes);

    const int rest = strikes - int(targets.size());
    for (Enemy* target : targets) {
        const Point point = target->getPosition();
        // Five strikes on two enemies leave a rest of 3: the first takes 3 and the second 1, so
        // four fall. With as many enemies as strikes, the rest is 0 and each takes one.
        const int strikesOnIt = target == targets.front() ? std::max(rest, 1) : 1;
        const float width = target->getContentSize().width / float(strikesOnIt);
        for (int i = 0; i < strikesOnIt; ++i) {
            // Three strikes on an enemy 90 wide land at -30, 0 and +30 from his position.
            makeThunder(target, bolt, {point.x + float(i - strikesOnIt / 2) * width, point.y});
        }
    }
    return true;
}

bool NuisanceGroup::isInReach(const Enemy* enemy, const MechaBuddy* mecha) {
    const float height = enemy->getPositionY() - mecha->getPositionY();
    // Only the height counts here, not the lane, and both ends of the reach are included. An enemy
    // already reserved for a punch is passed over.
    return height >= 0 && height <= mecha->getReach() && !enemy->isDead() && !enemy->isPunchReserved;
}

bool NuisanceGroup::hasManyFists(const MechaBuddy* mecha) { return mecha->rank >= 6; }

bool NuisanceGroup::attackPunch(MechaBuddy* mecha) {
    bool started = false;
    for (const Ptr<Node>& child : std::views::reverse(getChildren())) {
        if (!isInReach(enemyOf(child), mecha)) continue;
        mecha->startAttack(enemyOf(child));
        started = true;
        // Below rank 6 a call launches one fist; from rank 6 on, one for each enemy in reach.
        if (!hasManyFists(mecha)) break;
    }
    return started;
}

}
