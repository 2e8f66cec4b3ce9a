/*
 * Runs a boss encounter from the darkening of the course to the next landscape. begin() sets up
 * the darkness, the sky and the boss; update() then drives him while he is in play. On the first
 * update after that it reports an escape if he is still alive, and beginLeftStage() starts a chain
 * of fades that ends in finishLeftStage(). For a beaten boss, createBonus() drops the items,
 * counts the quests and reports the kill. A group sends at most one result to the enemy
 * controller, which isResultPending guards, even if a second boss takes the first one's place.
 */
#include "game/stage/bosses/BossGroup.h"

#include "game/phone/SoundManager.h"
#include "game/server/QuestManager.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/bosses/Boss.h"
#include "game/stage/course/BGManager.h"
#include "game/stage/course/ScrollBG.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/effects/Notices.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/party/MechaBuddy.h"
#include "game/stage/weapons/Thunderbolt.h"
#include "game/ui/Add.h"

#include <cmath>
#include <numbers>
#include <ranges>

namespace kirzo {

namespace {

constexpr float exitWarning = 60;    // metres before his exit distance
constexpr float secondsOfFinalOgre = 2;
constexpr float strikeSpacing = 80;

constexpr QuestConditionType metalBossQuest = QuestConditionType::metalBoss;    // the hub counts it
constexpr QuestConditionType bossQuests[] = {
    {},
    QuestConditionType::boss1,
    QuestConditionType::boss2,
    QuestConditionType::boss3,
    QuestConditionType::boss4,
    QuestConditionType::boss5,
    QuestConditionType::boss6,
    metalBossQuest,
    QuestConditionType::finalOgre,
};

// Bonus items lie on rings around the fallen boss, each twice as wide as the last.
constexpr int firstAngle = 150, lastAngle = 510;
constexpr float firstRadius = 60, firstHopWidth = 5, sideThreshold = 10;
constexpr int fewestItems = 11, mostDrops = 100;    // the server says how many a raid boss drops

// Beaten within this share of the reference time, he drops one more item.
constexpr struct {
    float share;
    ItemKind item;
} quickKills[] = {{0.4, ItemKind::largeExp}, {0.8, ItemKind::middleExp}};

}

Ptr<BossGroup> BossGroup::create(int type, float referenceSeconds, float exitDistance) {
    // The boss comes first, so that an unknown type leaves no darkness and plays no jingle.
    const auto boss = Boss::create(type);
    if (!boss) return nullptr;
    auto group = make<BossGroup>();
    group->begin(boss, referenceSeconds, exitDistance);
    return group;
}

void BossGroup::begin(const Ptr<Boss>& boss, float referenceSeconds, float exitDistance) {
    this->referenceSeconds = referenceSeconds;
    this->exitDistance = exitDistance;
    // Needed before createDarkenEffect(), which puts the sky at the same z order.
    darkness = gameObjectManager->createAndAddDarken();
    createDarkenEffect(boss->getEnemyNo());
    setBoss(boss);
    playJingle(g_JinName_boss_in.name, g_JinName_boss_in.duration);
}

void BossGroup::setBoss(const Ptr<Boss>& boss) {
    // His bullets go to the layer that attackThunder() searches.
    boss->setShotParent(gameObjectManager->bossBulletLayer);
    addEnemy(boss);
    this->boss = boss.get();
}

void BossGroup::createDarkenEffect(int type) {
    darkSky = add(gameObjectManager, ZTSpriteCluster::create(), {0, 0}, center, darkness->getZOrder());
    auto addSky = [&](const std::string& picture, float speed, const Action& appear) {
        auto* sky = add(darkSky.get(), ScrollBG::create({picture, picture}, speed), {0, 0}, lowerLeft);
        sky->setScale(4);
        sky->setOpacity(0);
        sky->runAction(appear);
        sky->scheduleUpdate();
    };
    if (type == BOSS_METAL) {
        return addSky("bbg_wht01.png", BGManager::getScrollSpeedBGEffect() * 0.09f,
                      sequence(delay(14 / 30.0), fadeTo(0.5, 255)));
    }
    // The strip grows from a fifth of its picture's height to twelve times that height while it
    // fades in; its width stays doubled.
    Sprite* strip = addSprite(darkSky, "bbg_blk01.png", {320, 610});
    strip->setScale(2, 0.2);
    strip->setOpacity(0);
    strip->runAction(sequence(delay(14 / 30.0), group(scaleTo(0.5, 2, 12), fadeTo(0.5, 255))));
    if (type == BOSS_OGRE) {
        // The ogre's sky appears at once when the strip has finished: 14/30 of a second of delay
        // plus half a second of growth make 29/30.
        addSky("bbg_blk02.png", BGManager::getScrollSpeedBG() * 0.12f,
               sequence(delay(29 / 30.0), setOpacityTo(255)));
    }
}

// --- the fight

bool BossGroup::isStaged() const { return boss && boss->isActive; }
bool BossGroup::isDead() const { return !boss || boss->isDead(); }
// With an exit distance of 1000 metres this holds from 940 metres on.
bool BossGroup::canExit(float distance) const { return exitDistance <= distance + exitWarning; }

void BossGroup::exit() {
    if (boss) boss->doExit();
}

void BossGroup::removeBullets() {
    if (boss) boss->removeBullets();
}

void BossGroup::update(float dt) {
    // The clock starts with the group, so the time he takes to come into play counts towards the
    // quick-kill bonus.
    elapsed += dt;
    if (!isOnStage) return;
    if (isStaged()) {
        boss->update(dt);
        const bool wasKilled = inspectionEnemy(boss);
        // The final ogre takes over in this same update. The next one then finds him in play, and
        // the fallen ogre doesn't set off the change of landscape.
        if (wasKilled && boss->getEnemyNo() == BOSS_OGRE) callFinalOgre();
        return;
    }
    // The boss is held weakly and may be gone already; setResultBossArray() needs him, so it is
    // called only while he exists.
    if (boss && !boss->isDead()) setResultBossArray(BossResult::escaped);
    beginLeftStage();
}

// Where the ogre falls, the final ogre rises from the blast. Everything else is paused meanwhile.
void BossGroup::callFinalOgre() {
    // setBoss() overwrites the group's weak pointer. This one, and its copy in goOn, keep the
    // fallen ogre until the pause is over.
    const Ptr<Boss> fallen(boss);
    fallen->removeBullets();
    gameObjectManager->pause();
    fallen->resume();
    setBoss(Boss::create(BOSS_FINAL_OGRE));
    boss->setPositionX(fallen->getPositionX());
    EffectFactory::createNearBossInfo(BOSS_FINAL_OGRE, gameObjectManager->noticeLayer, 0);
    const auto goOn = [fallen] {
        fallen->removeFromParent();
        gameObjectManager->resume();
    };
    // The timer must be exempt from the pause, since it is what ends it.
    scheduleOnce({this, goOn}, secondsOfFinalOgre, Pausing::exempt);
}

// --- his end

void BossGroup::addScore(Enemy* enemy) {
    gameObjectManager->addBonusScore(enemy->getScore(), false);
    endNotice(Notice::praise);    // left over from the last tape
}

void BossGroup::createBonus(Enemy* enemy) {
    enemy->setItemDropped();
    splitCreateBonus();
    // Comes after splitCreateBonus(), whose ring it continues. If that dropped nothing, the ring
    // is all zeros and the extra item appears right where he fell.
    checkQuickKillBonus();
    countQuests();
    gameObjectManager->resetKiller();
    setResultBossArray(BossResult::killed);
}

void BossGroup::splitCreateBonus() {
    // The limit also keeps the step between items at 3 degrees or more. Above 360 the division
    // would give 0, and the angle would never advance.
    const int count = std::min(boss->getBonusItemCount(), mostDrops);
    if (count <= 0) return;    // a raid boss may drop nothing
    ring = {firstAngle, 360 / count, firstRadius, firstHopWidth};
    // Twice the boss's count is dropped. A count of 10 gives 20 items in steps of 36 degrees: 11
    // on the first ring, as both 150 and 510 are used, and 9 on the second, at radius 120.
    for (int left = std::max(2 * count, fewestItems); left > 0; --left) {
        ItemController& items = *gameObjectManager->itemController;
        createBonusItem(boss->getEnemyNo() == BOSS_METAL ? items.selectItem(3, 1)
                                                         : items.selectItem(boss.get()));
    }
}

void BossGroup::createBonusItem(ItemKind kind) {
    ItemController& items = *gameObjectManager->itemController;
    const auto item = items.createItem(kind, true);
    // The ring hasn't moved on yet, so the next item takes the free place.
    if (!item) return;
    const double angle = ring.angle * std::numbers::pi / 180;
    // Angles run clockwise from straight up: 150 degrees at radius 60 is about 30 to the right and
    // 52 down.
    const Point way{float(ring.radius * std::sin(angle)), float(ring.radius * std::cos(angle))};
    // Items hop away from him to their own side; those within 10 points of his middle get no
    // sideways hop.
    const float hopWidth = std::abs(way.x) <= sideThreshold ? 0 : std::copysign(ring.hopWidth, way.x);
    item->setPosition(boss->getPosition() + way);
    item->setHopWidth(hopWidth);
    item->setHopHeiht(3);
    item->setHopSpeed(item->getHopSpeed() * 1.3f);
    item->setCanLanding(false);
    items.addItemLayer(item);
    ring.angle += ring.step;
    if (ring.angle <= lastAngle) return;
    ring.angle = firstAngle;
    ring.radius *= 2;
    ring.hopWidth *= ring.hopWidth;
}

void BossGroup::checkQuickKillBonus() {
    // The first match wins, so the shares must stay in rising order. With a reference time of 50
    // seconds, a kill within 20 gives the large item, within 40 the middle one, and later none.
    for (const auto& kill : quickKills) {
        if (elapsed <= kill.share * referenceSeconds) return createBonusItem(kill.item);
    }
}

// The boss number is the index into bossQuests, so the table must keep that order. Numbers beyond
// its end count only for anyBoss.
void BossGroup::countQuests() {
    GameObjectManager& hub = *gameObjectManager;
    const int boss = this->boss->getEnemyNo();
    if (boss == BOSS_OGRE) hub.finalBossKill();
    if (boss == BOSS_FINAL_OGRE) hub.finalOgreKilled = true;
    if (boss == BOSS_METAL) hub.metalBossKill();    // also counts the quest
    else if (boss < int(std::size(bossQuests))) QuestManager::addCount(bossQuests[boss], 1);
    QuestManager::addCount(QuestConditionType::anyBoss, 1);
}

void BossGroup::setResultBossArray(BossResult result) {
    // Stands before the pending check because the final ogre may follow an ogre whose result has
    // been sent already. If he leaves with 40000 hit points, createFinalOgre() starts the next one
    // with 40000.
    if (boss->getEnemyNo() == BOSS_FINAL_OGRE)
        gameObjectManager->finalOgreHp = boss->isDead() ? 0 : boss->getHp();
    if (!isResultPending) return;
    isResultPending = false;
    gameObjectManager->enemyController->setResultBossArray(boss->getEnemyNo(), result,
                                                           gameObjectManager->bgManager->getBgNumber());
}

// Also false if a result was already sent or the boss object is gone, so a finished fight isn't
// reported again.
bool BossGroup::reportMissResult() {
    if (!isResultPending || !boss) return false;
    const bool isMissed = !boss->isDead();
    setResultBossArray(isMissed ? BossResult::stillThere : BossResult::killed);
    return isMissed;
}

// The landscape changes while the course is dark.
void BossGroup::beginLeftStage() {
    // From now on update() returns early, so the fades are started only once.
    isOnStage = false;
    if (boss) boss->setVisible(false);
    const Ptr<BGManager> backgrounds = gameObjectManager->bgManager;
    // The landscape is swapped at 0.3 seconds, when the darkness is complete. It starts to lift at
    // 1.8, which is also the delay of the sky below, and both are gone at 2.8.
    darkness->runAction(sequence(fadeTo(0.3, 255), call(Callback(backgrounds, &BGManager::changeNextBG)),
                                 delay(1.5), fadeTo(1, 0), call(this, &BossGroup::finishLeftStage)));
    darkSky->stopAction();
    darkSky->runAction(sequence(delay(1.8), fadeTo(1, 0)));
}

void BossGroup::finishLeftStage() {
    leftStage = true;
    darkness->removeFromParent();
    darkSky->removeFromParent();
}

// --- thunder and punches

bool BossGroup::attackThunder(Thunderbolt* bolt) {
    const int strikes = bolt->getStrikesPerVolley();
    if (boss && canAttackThunder(boss, bolt->getAttackRange())) {
        const Point first = boss->getPosition() - Point{strikes / 2 * strikeSpacing, 0};
        for (int i = 1; i <= strikes; ++i) makeThunder(boss, bolt, first + Point{i * strikeSpacing, 0});
        return true;
    }
    // Otherwise it strikes his bullets once each, the latest first; any strikes left over hit the last one.
    int left = strikes;
    // A strong pointer, so that the last bullet struck can still take the leftover strikes after
    // the loop. With 5 strikes and 3 bullets in range, the oldest of the three takes 3.
    Ptr<Enemy> struck;
    const auto bullets = gameObjectManager->bossBulletLayer->childrenByAge();
    for (const Ptr<Node>& child : bullets | std::views::reverse) {
        if (left == 0) break;
        // Children of the layer that aren't enemies are passed over without using up a strike.
        auto* bullet = dynamic_cast<Enemy*>(child.get());
        if (!bullet || !canAttackThunder(bullet, bolt->getAttackRange())) continue;
        struck = bullet;
        makeThunder(struck, bolt, struck->getPosition());
        --left;
    }
    for (; struck && left > 0; --left) makeThunder(struck, bolt, struck->getPosition());
    return bool(struck);
}

bool BossGroup::attackPunch(MechaBuddy* mecha) {
    if (isDead()) return false;
    // Only a boss level with the mecha or above it can be punched: with the mecha at 200 and a
    // reach of 300, one between 200 and 500.
    const float above = boss->getPositionY() - mecha->getPositionY();
    if (above < 0 || above > mecha->getReach()) return false;
    mecha->startAttack(boss);
    return true;
}

}
