#pragma once

#include "game/stage/enemies/EnemyAppearData.h"
#include "game/stage/enemies/FormationArrayGenerator.h"
#include "game/stage/enemies/NuisanceGroup.h"

#include <array>

namespace kirzo {

class BossGroup;
enum class BossResult;

// Sends the waves, the bosses and the falling rocks as the distance grows. Hits, thunder and punches reach
// all enemies through it.
class EnemyController : public ZTSpriteCluster {
public:
    static Ptr<EnemyController> create(bool isBonusStage) { return make<EnemyController>(isBonusStage); }
    explicit EnemyController(bool isBonusStage);

    void start();
    void update(float dt) override;

    bool checkCollision(Object* other);       // stops at the first hit
    void checkCollisionAll(Object* other);    // every enemy
    bool attackThunder(Thunderbolt* bolt);    // true if it struck somebody
    bool checkHitMecha(MechaBuddy* mecha);    // true if a fist was launched

    void deathAllNormalEnemies(bool lowerOnly);    // lowerOnly: only those some way down the screen
    void deathWarpAfter();                         // keeps the course clear for a moment

    static float calcProbability();    // 1 to 100, at random; an event happens if its chance is at least this

    bool isNearBoss() const;
    float getBossAppearDistance(int turn) const;    // of the first boss, whatever the turn; -1: none
    bool isBossMode() const { return bossMode; }    // a boss is on the stage
    bool isDropItem() const { return dropItem; }
    void setDropItem(bool drop) { dropItem = drop; }
    const EnemyAppearData& getCurrentRow() const { return current; }

    void setResultBossArray(int bossId, BossResult result, int bgStage);    // records it for the result
    void resultNextBoss();                                                  // at the end of the run

    void addEnemyGroup(const Ptr<NuisanceGroup>& group) { enemyLayer->addChild(group); }

private:
    void watchingMurder(float dt);

    // Moving along the course
    void changeAppearIndex(float distance);
    void incrementAppearIndex();
    void setRow(int index);
    void wacthingEnemyAppear(float distance);
    void lotteryAndCreateEnemy5();
    void lotteryMeteo(float distance);

    // Boss turns
    void lotteryBossTurn();
    void watchingBoss(float distance);
    void createBoss(float distance);
    int getBossNo(int turn) const;
    void bossModeEnd();
    void saveLastMissBoss();

    EnemyAppearDataExecutive* const executive = EnemyAppearDataExecutive::getInstance();
    ZTSpriteCluster* enemyLayer;
    bool dropItem = false;

    int appearIndex = -1;       // the current row
    EnemyAppearData current;    // that row
    float nextBorder = 0;       // where the next one takes over
    float nextWaveDistance = 0;
    bool wavePrepared = false;
    FormationArrayGenerator generator;

    bool clearing = false;
    float clearingTime = 0;

    bool bossTurn = false;    // the row's boss is due or present; no waves come
    bool bossMode = false;
    WeakPtr<BossGroup> bossGroup;
    float bossDistance = 0;                       // where he leaves
    std::array<int, 3> bossOfTurn = {1, 2, 3};    // BossTypes
    bool raidPending = false;
    int raidTurn = 0;
};

}
