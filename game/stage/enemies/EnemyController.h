#pragma once

#include "game/stage/enemies/EnemyAppearData.h"
#include "game/stage/enemies/FormationArrayGenerator.h"
#include "game/stage/enemies/NuisanceGroup.h"

namespace kirzo {

class BossGroup;
class EnemyGroup;

// Sends the waves, the bosses and the falling rocks as the distance grows. Hits, thunder and punches reach all
// enemies through it.
class EnemyController : public ZTSpriteCluster {
public:
    static Ptr<EnemyController> create() { return make<EnemyController>(); }
    EnemyController();

    void start();    // of a run
    void update(float dt) override;
    void pause() override;
    void resume() override;

    bool checkCollision(Object* other);       // up to the first hit
    void checkCollisionAll(Object* other);    // every enemy
    bool attackThunder(Thunderbolt* bolt);    // true when it struck somebody
    bool checkHitMecha(MechaBuddy* mecha);    // true when a fist has set out

    void deathAllNormalEnemies(bool lowerOnly);    // or only those who have come some way down
    void deathWarpAfter();                         // keeps the course clear for a moment

    bool isNearBoss() const;
    bool isBossMode() const { return bossMode; }    // a boss is on the stage
    bool isDropItem() const { return dropItem; }
    void setDropItem(bool drop) { dropItem = drop; }
    const EnemyAppearData& getCurrentRow() const { return current; }

    // The record of a boss: 1 killed, 2 got away, 3 was still to be beaten.
    void setResultBossArray(int bossId, int result, int bgStage);
    void resultNextBoss();    // at the end of the run

    void addEnemyGroup(const Ptr<NuisanceGroup>& group);

private:
    enum class Mode { stopped, waves, bossTurn };

    // The walk along the course
    void changeAppearIndex(float distance);
    void incrementAppearIndex();
    void wacthingEnemyAppear(float distance);
    void lotteryAndCreateEnemy5();
    void lotteryMeteo(float distance);
    void watchingMurder(float dt);

    // Boss turns
    void lotteryBossTurn();
    void watchingBoss(float distance);
    void createBoss(float distance);
    int getBossNo(int turn) const;
    void bossModeEnd();
    void saveLastMissBoss();

    WeakPtr<ZTSpriteCluster> enemyLayer;
    Mode mode = Mode::stopped;
    bool dropItem = false;

    EnemyAppearData current;
    int appearIndex = 0;
    float nextBorder = 0, nextWaveDistance = 0;
    bool wavePrepared = false, looping = false;
    FormationArrayGenerator generator;

    bool clearing = false;
    float clearingTime = 0;

    WeakPtr<BossGroup> bossGroup;
    bool bossMode = false;
    float bossDistance = 0;    // where the boss leaves
    bool raidPending = false;
    int raidTurn = 0;
    int bossOfTurn[3] = {1, 2, 3};
};

}
