// The bosses and soldiers of the viewer.
#include "game/debug/AnotherWorld.h"
#include "game/stage/bosses/Boss.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/enemies/StayEnemy.h"
#include "game/stage/party/ThunderBuddy.h"
#include "game/stage/weapons/Thunderbolt.h"
#include "game/stage/weapons/WaterBeam.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr Point typeAt{520, 672};
constexpr float raidBossHeight = 770;
constexpr int bulletZ = 100;
constexpr float flashSeconds = 0.1f;

// Keeps kind on the two runs the viewer steps through, 1 to 8 and 101 to 110. Stepping on from 8
// gives 9, which becomes 101, and stepping on from 110 gives 111, which becomes 1. A kind already
// inside a run comes back unchanged, so b_create() can also use this for a plain reset.
int nextRaidBoss(int kind) { return kind > 110 ? 1 : kind > 8 && kind < 101 ? 101 : kind; }

}

// ---- Bosses

NormalEnemy* AnotherWorld::getEnemy() const { return dynamic_cast<NormalEnemy*>(actor.get()); }

void AnotherWorld::bossMode() {
    kind = 107;
    begin(Mode::boss, {
                          {"damage!", &AnotherWorld::b_damage, {0, 0}},
                          {"attack!", &AnotherWorld::b_attack, {0, -120}},
                          {"back!", &AnotherWorld::b_back, {0, -240}},
                          {"wait.", &AnotherWorld::b_wait, {0, -360}},
                          {"next", &AnotherWorld::b_next, {-200, 0}},
                          {"Death...", &AnotherWorld::b_death, {-200, -100}},
                          {"freeze!", &AnotherWorld::e_freeze, {200, 0}},
                          {"spark!", &AnotherWorld::e_thunder, {200, -100}},
                          {"bom!", &AnotherWorld::e_fire, {200, -200}},
                          {"Reset.", &AnotherWorld::b_create, {-200, 200}},
                          {"shot!!!", &AnotherWorld::b_shot, {-200, -200}},
                          {"Action!!", &AnotherWorld::b_action, {200, 200}},
                          {"Exit.", &AnotherWorld::b_exit, {200, 300}},
                      });
    // The layer has to exist before b_create(), which hands it to the boss as the parent of its
    // shots.
    addShotLayer();
    shotLayer->setZOrder(bulletZ);
    b_create();
}

void AnotherWorld::b_create() {
    kind = nextRaidBoss(kind);
    raid = {.isPresent = true,
            .raidBossId = kind,
            .lv = 1,
            .attr = THUNDER,
            .lastHp = 500,
            .maxHp = 500,
            .bulletHp = 10,
            .score = 5,
            .dropCnt = 20,
            .weakBuddyType = SWEETS,
            .weakAtk = 50};
    // Kinds up to 8 are ordinary bosses made from the number alone and put at basePoint. Those
    // above are built from the raid record and keep basePoint's x, but take raidBossHeight as y.
    const Ptr<Boss> boss = kind <= 8 ? Boss::create(kind) : Boss::createRaidBoss(raid);
    boss->setPosition(kind <= 8 ? basePoint : Point{basePoint.x, raidBossHeight});
    showActor(boss);
    boss->setShotParent(shotLayer);
    kindDisplay->setNum(kind);
}

void AnotherWorld::b_damage() { getEnemy()->getAnimation()->setAnimation(ENEMY_ANIME_STATE::damage); }
void AnotherWorld::b_attack() { getEnemy()->getAnimation()->setAnimation(ENEMY_ANIME_STATE::attack); }
void AnotherWorld::b_back() { getEnemy()->getAnimation()->setAnimation(ENEMY_ANIME_STATE::back); }
void AnotherWorld::b_wait() { getEnemy()->getAnimation()->setAnimation(ENEMY_ANIME_STATE::wait); }
void AnotherWorld::b_next() {
    // May leave the valid runs for a moment; b_create() brings kind back through nextRaidBoss()
    // before using it.
    ++kind;
    b_create();
}
void AnotherWorld::b_death() {
    // A boss that is already dead is replaced first. getEnemy() then looks the figure up again, so
    // the new boss is the one that explodes.
    if (getEnemy()->isDead()) b_create();
    getEnemy()->explosion();
}
void AnotherWorld::b_shot() { getEnemy()->getAnimation()->setAnimation(ENEMY_ANIME_STATE::shot); }
// Starts the boss's own per-frame update, which none of the other buttons here do.
void AnotherWorld::b_action() { getEnemy()->scheduleUpdate(); }
// The cast relies on bossMode() being the one that lists this button, since b_create() always
// shows a Boss.
void AnotherWorld::b_exit() { static_cast<Boss*>(getEnemy())->doExit(); }

// ---- Soldiers

void AnotherWorld::enemyMode() {
    kind = enemyType = 1;
    begin(Mode::enemy, {
                           {"damage!", &AnotherWorld::e_damage, {0, 0}},
                           {"freeze!", &AnotherWorld::e_freeze, {0, -120}},
                           {"spark!", &AnotherWorld::e_thunder, {0, -240}},
                           {"bom!", &AnotherWorld::e_fire, {0, -360}},
                           {"next", &AnotherWorld::e_next, {-100, -100}},
                           {"Death...", &AnotherWorld::e_death, {-100, -200}},
                           {"Reset.", &AnotherWorld::e_create, {-200, 200}},
                           {"Cange Type", &AnotherWorld::e_cangeType, {200, 0}},
                       });
    // Must come before e_create(), which writes enemyType into this display.
    secondDisplay = addDisplay(typeAt);
    e_create();
}

void AnotherWorld::e_create() {
    Ptr<NormalEnemy> enemy;
    // Type 2 is the StayEnemy variant of the same kind; type 1 is the plain NormalEnemy.
    if (enemyType == 2) enemy = StayEnemy::create(kind, basePoint);
    else enemy = NormalEnemy::create(kind, basePoint);
    showActor(enemy);
    kindDisplay->setNum(kind);
    secondDisplay->setNum(enemyType);
}

void AnotherWorld::e_damage() { getEnemy()->getAnimation()->setAnimation(ENEMY_ANIME_STATE::damage); }
void AnotherWorld::e_next() {
    // Runs through 1 to 9: 8 % 9 + 1 is 9, and 9 % 9 + 1 is 1 again.
    kind = kind % 9 + 1;
    e_create();
}
void AnotherWorld::e_cangeType() {
    // Swaps 1 and 2, as 3 - 1 is 2 and 3 - 2 is 1. The kind stays, so both types of one soldier
    // can be compared.
    enemyType = 3 - enemyType;
    e_create();
}
void AnotherWorld::e_death() {
    if (getEnemy()->isDead()) e_create();
    getEnemy()->explosion();
}

// ---- Hits on bosses and soldiers

void AnotherWorld::e_freeze() {
    // The beam is never added to a layer. It exists just for this call, which delivers the hit
    // directly, without flight or collision test.
    const Ptr<WaterBeam> shot = WaterBeam::create("bld_frc01.png", 0, 2, false);
    getEnemy()->hasHit(shot);
    scheduleOnce({this, &AnotherWorld::endFlash}, flashSeconds);
}
void AnotherWorld::e_thunder() {
    // The bolt needs a buddy as its source, so one is made for the hit, kept in actorLayer while
    // the enemy is struck, and taken out again straight after.
    const Ptr<ThunderBuddy> buddy = ThunderBuddy::create({basePoint.x, 0}, 1, 1, PLAIN);
    actorLayer->addChild(buddy);
    const Ptr<Thunderbolt> bolt = Thunderbolt::create(buddy, 10, PLAIN, 1);
    getEnemy()->attackFromThunder(bolt);
    buddy->removeFromParent();
    scheduleOnce({this, &AnotherWorld::endFlash}, flashSeconds);
}
void AnotherWorld::endFlash() {    // nothing else ends it while the enemy isn't updated
    if (!getEnemy()) return;       // another kind of figure is shown by now
    // The two calls together end the flash that e_freeze() or e_thunder() began. They act on the
    // enemy shown now, which may have replaced the one that was hit.
    getEnemy()->pause();
    getEnemy()->resume();
}
void AnotherWorld::e_fire() {
    EffectFactory::createExplosionAnimation(effectLayer, {this, &AnotherWorld::e_explode});
}
void AnotherWorld::e_explode() {
    // Runs as the explosion's callback, so mode is read now and not at the press. If the viewer
    // has moved on to heroes or companions by then, nothing happens.
    if (mode == Mode::boss) b_death();
    if (mode == Mode::enemy) e_death();
}

}
