/*
 * Steers the party like a player's finger. play() does nothing until its clock reaches nextLook;
 * then look() rebuilds the threats and gifts from the scene, foreseeHits() rates the threats by
 * whether they can be shot in time, planWay() searches for the cheapest path, and moveFingerTo()
 * turns the chosen x into a touch. nextLook must be set before these steps, because planWay() and
 * moveFingerTo() limit the move by the time until then.
 */
#include "device/Runner.h"

#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/enemies/Killer.h"
#include "game/stage/enemies/ReturnEnemy.h"
#include "game/stage/items/GroundObjectController.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/party/PlayerController.h"

#include <algorithm>
#include <cmath>

namespace kirzo {

namespace {

constexpr float left = 50, right = 590, columnWidth = 22.5f;
// The columns are 22.5 points apart and end exactly at the right edge: 50 + 24 * 22.5 = 590. The
// plan looks 36 * 0.05 = 1.8 s ahead.
constexpr int columns = 25, moments = 36;
constexpr float momentLength = 0.05f;
constexpr float fingerSpeed = 1400;    // points a second
constexpr float partyRadius = 25, margin = 22;
constexpr float unbreakable = 1e9f;
constexpr float hitShare = 0.35f;    // share of the firepower that hits one lane
constexpr Point fingerAt{320, 100};

void collectEnemies(Node* node, std::vector<Enemy*>& enemies) {
    if (auto* enemy = dynamic_cast<Enemy*>(node)) {
        if (!enemy->isDead() && enemy->isActive) enemies.push_back(enemy);
        return;
    }
    // Nodes that aren't sprites end the search with all their children. So does a null layer, for
    // which dynamic_cast gives null.
    if (dynamic_cast<Sprite*>(node) == nullptr) return;
    for (const Ptr<Node>& child : node->getChildren()) collectEnemies(child, enemies);
}

}

Runner::Runner(unsigned seed, float firepower, bool isAttentive) : random(seed), firepower(firepower) {
    std::normal_distribution<float> skill(0, 1);
    // One draw sets all three traits, so a runner who is slow is also careless and easily
    // distracted.
    const float luck = skill(random);
    slowness = std::clamp(0.28f + 0.06f * luck, 0.15f, 0.6f);
    carelessness = std::clamp(14 + 6 * luck, 3.0f, 40.0f);
    distraction = std::clamp(0.25f + 0.1f * luck, 0.05f, 0.8f);
    if (isAttentive) slowness = carelessness = distraction = 0;
}

void Runner::play(float dt) {
    clock += dt;
    if (clock < nextLook) return;
    std::uniform_real_distribution<float> even(0, 1);
    nextLook = clock + 0.1f + 0.08f * even(random);
    if (even(random) < 0.02f) nextLook = clock + distraction * (1 + even(random));    // looks away

    look();
    std::normal_distribution<float> slip(0, carelessness);
    moveFingerTo(std::clamp(planWay() + slip(random), left, right));
    if (isCornered) gameObjectManager->fireRaygun();
}

void Runner::moveFingerTo(float x) {
    const float way = x - gameObjectManager->playerController->getLeaderPosition().x;
    // The finger gets only as far as it can before the next look: 140 points in 0.1 s. Within
    // that, a way of 90 points at a speed rate of 1 becomes a finger movement of 60.
    const float most = fingerSpeed * (nextLook - clock);
    const float fingerWay = std::clamp(way, -most, most) / 1.5f / User::getInstance()->getMoveSpeedRate();
    gameObjectManager->touchBegin(fingerAt);
    gameObjectManager->touchMove({fingerAt.x + fingerWay, fingerAt.y});
}

void Runner::look() {
    GameObjectManager& hub = *gameObjectManager;
    const float ground = hub.getPlayerMoveSpeed() * 10;
    threats.clear();
    std::vector<Enemy*> enemies;
    for (Node* layer :
         {static_cast<Node*>(hub.enemyController), static_cast<Node*>(hub.groundObjectController),
          static_cast<Node*>(hub.killerLayer), static_cast<Node*>(hub.bossBulletLayer)})
        collectEnemies(layer, enemies);
    std::map<const Object*, Glimpse> now;
    for (Enemy* enemy : enemies) {
        const EnemyType type = enemy->getEnemyType();
        const bool isHard = type == EnemyType::block || type == EnemyType::killer;
        // The way is a guess for an enemy seen for the first time. From the second look on it is
        // measured: from y 800 to 780 within 0.1 s gives -200 points a second.
        Threat threat{enemy->getHitPosition(),
                      {0, -ground * 1.9f},
                      enemy->hitRadius,
                      isHard ? unbreakable : float(enemy->getHp())};
        if (type == EnemyType::stay || type == EnemyType::block) threat.way.y = -ground * 1.5f;
        // Stores the true position, before a waiting rock's height is replaced below. Otherwise
        // its speed would be measured wrongly once it falls.
        now[enemy] = {threat.at, clock};
        if (const auto before = seen.find(enemy); before != seen.end()) {
            threat.way = (threat.at - before->second.at) * (1 / (clock - before->second.time));
        }
        if (type == EnemyType::killer && !static_cast<Killer*>(enemy)->isFalling()) {
            threat.isWaiting = true;
            threat.at.y = 960;
            threat.way = {};
        }
        const bool comesBack = dynamic_cast<ReturnEnemy*>(enemy);    // before reaching the party
        // The way points down, so slowness lowers the height at which a threat is noticed: at -500
        // points a second and 0.28 s, that is 1000 - 140 = 860.
        const bool isNoticed = threat.isWaiting || threat.at.y < 1000 + threat.way.y * slowness;
        if (!comesBack && isNoticed && threat.at.y > 120) threats.push_back(threat);
    }
    // Replaced only after the loop, which still needs the last look's positions. Enemies that
    // weren't found this time drop out.
    seen = std::move(now);
    // foreseeHits() relies on this order: it takes the threats before a given one as those to be
    // shot first.
    std::sort(threats.begin(), threats.end(), [](auto& a, auto& b) { return a.at.y < b.at.y; });
    foreseeHits();

    gifts.clear();
    auto addGift = [&](Node* node, float worth) {
        const Point at = node->getPosition();
        if (at.y > 200 && at.y < 1000) gifts.push_back({at, worth});
    };
    for (const Ptr<Node>& item : hub.itemController->getItems()) addGift(item, 0.08f);
    for (const Ptr<Node>& cage : hub.groundObjectController->getPrisonCluster()->getChildren())
        addGift(cage, 1.2f);
}

// Enemies that the party will probably beat in time are less of a danger.
void Runner::foreseeHits() {
    const Point leader = gameObjectManager->playerController->getLeaderPosition();
    for (size_t i = 0; i < threats.size(); ++i) {
        Threat& threat = threats[i];
        float work = threat.hp;
        for (size_t before = 0; before < i; ++before) {
            const Threat& other = threats[before];
            // Rocks are left out of the work, or their huge hit points would make each enemy
            // behind them look unbeatable.
            if (other.hp < unbreakable && std::abs(other.at.x - threat.at.x) < 60) work += other.hp;
        }
        const float way = std::abs(threat.at.x - leader.x) / 800;
        // The time left for shooting ends 100 points above the leader, less the time to move
        // sideways into line and a short delay. The lower limit of 1 avoids dividing by zero for a
        // waiting rock.
        const float time = (threat.at.y - leader.y - 100) / std::max(-threat.way.y, 1.0f) - way - 0.15f;
        // With a firepower of 1000, 1 s and 140 hit points of work, the share is 140 / 350 = 0.4
        // and the danger 0.16. Without time left, the danger is 1.
        const float share = time > 0 ? work / (firepower * hitShare * time) : 1;
        threat.danger = std::clamp(share * share, 0.05f, 1.0f);
    }
}

// Finds the best way through the next moments and returns where to go first.
float Runner::planWay() {
    const Point leader = gameObjectManager->playerController->getLeaderPosition();
    const float ground = gameObjectManager->getPlayerMoveSpeed() * 15;
    auto placeOf = [](int column) { return left + float(column) * columnWidth; };

    static float price[moments][columns];
    for (int moment = 0; moment < moments; ++moment) {
        for (int column = 0; column < columns; ++column) {
            const float x = placeOf(column), time = (float(moment) + 0.5f) * momentLength;
            float sum = 0;
            for (const Threat& threat : threats) {
                // A waiting rock counts as high up for the first 0.6 s, then as level with the
                // leader in each later moment, so the plan doesn't end up beneath it.
                const bool mayFallNow = threat.isWaiting && time > 0.6f;
                const float height = mayFallNow ? 0 : threat.at.y + threat.way.y * time - leader.y;
                const float side = threat.at.x + threat.way.x * time - x;
                const float gap = std::hypot(side, height) - threat.radius - partyRadius;
                const bool comes = height >= 0 && (threat.way.y < 0 || threat.isWaiting);
                if (comes && std::abs(side) < threat.radius + partyRadius + margin)
                    sum += 0.05f * threat.danger;
                // Touching or nearly touching costs 30 times the danger. From a gap of 6 up to the
                // margin of 22 the cost falls evenly to 0: a gap of 14 costs 4 times the danger.
                if (gap < margin) sum += threat.danger * (gap < 6 ? 30 : 8 * (margin - gap) / (margin - 6));
                // Weak enemies are worth shooting.
                if (threat.danger < 0.2f && std::abs(side) < threat.radius / 2) sum -= 0.02f;
            }
            for (const Gift& gift : gifts) {
                const float height = gift.at.y - ground * time - leader.y;
                if (std::hypot(gift.at.x - x, height) < 45) sum -= gift.worth / 4;
            }
            price[moment][column] = sum;
        }
    }
    static float best[moments + 1][columns];
    static int next[moments][columns];
    for (int column = 0; column < columns; ++column) {
        // A slight pull to the middle, at most 270 * 0.0005 = 0.135, decides between paths that
        // are otherwise about equal.
        best[moments][column] = std::abs(placeOf(column) - 320) * 0.0005f;
    }
    // Goes backward, so that the best cost of the following moment is known. Each entry holds the
    // least cost from that moment to the end, and next holds the column to go to. A step reaches
    // only the neighboring columns, and changing column costs a little, which prevents needless
    // swerving.
    for (int moment = moments - 1; moment >= 0; --moment) {
        for (int column = 0; column < columns; ++column) {
            best[moment][column] = 1e9f;
            for (int to = std::max(column - 1, 0); to <= std::min(column + 1, columns - 1); ++to) {
                const float sum =
                    best[moment + 1][to] + price[moment][to] + 0.01f * float(std::abs(to - column));
                if (sum >= best[moment][column]) continue;
                best[moment][column] = sum;
                next[moment][column] = to;
            }
        }
    }
    int column = std::clamp(int(std::lround((leader.x - left) / columnWidth)), 0, columns - 1);
    // Even the cheapest path is bad: a single moment of contact already costs 6 at a danger of
    // 0.2.
    isCornered = best[0][column] > 6;
    // Follows the plan only until the next look: 0.14 s gives 3 steps. With at most 4 steps, the
    // goal is no more than 90 points from the starting column.
    const int steps = std::clamp(int(std::lround((nextLook - clock) / momentLength)), 1, 4);
    for (int moment = 0; moment < steps; ++moment) column = next[moment][column];
    return placeOf(column);
}

}
