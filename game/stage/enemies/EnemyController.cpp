/*
 * Walks the party along the rows of the course and decides what comes at it: a wave every 60
 * metres, a boss in the rows that have one, and falling rocks. update is the hub, and its steps
 * share a few marks: nextWaveDistance is where the next wave is due, nextBorder is where the
 * current row ends, and current is a copy of that row. bossTurn says that a boss is due or
 * present, bossGroup holds him, and bossMode keeps ordinary waves away while he is on stage. The
 * hit methods pass a weapon on to the waves, blocks and boss. start sets these marks from the
 * party's distance.
 */
#include "game/stage/enemies/EnemyController.h"

#include "game/server/User.h"
#include "game/stage/CourseShape.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/GameStateManager.h"
#include "game/stage/bosses/PhantomBoss.h"
#include "game/stage/bosses/RaidBossGroup.h"
#include "game/stage/course/BGManager.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/enemies/Course.h"
#include "game/stage/enemies/EnemyGroup.h"
#include "game/stage/enemies/Killer.h"
#include "game/stage/items/GroundObjectController.h"
#include "game/stage/party/MechaBuddy.h"
#include "game/stage/party/Player.h"
#include "game/stage/party/PlayerController.h"

#include <algorithm>
#include <ranges>

namespace kirzo {

namespace {

constexpr float waveInterval = 60;    // metres, like all distances here
constexpr float lastRowLength = 500;
constexpr int repeatedRows = 20;    // at the end of the course
constexpr float nearBossDistance = 300;
constexpr int rockInterval = 30;
constexpr Point rockFrom{0, courseHeight};
constexpr float clearingSeconds = 0.5f;
constexpr int z = -5;

constexpr int noBoss = 0;

// Valid only for the children of layers that hold nothing but groups.
NuisanceGroup* groupOf(const Ptr<Node>& child) { return static_cast<NuisanceGroup*>(child.get()); }

const std::vector<Ptr<Node>>& blockGroups() {
    return gameObjectManager->groundObjectController->getBlockCluster()->getChildren();
}

// Nothing can stop a dashing party, so its way is kept clear.
bool isPartyDashing() {
    return gameObjectManager->playerController->isWarp() || GameStateManager::getState() == StateId::lastRun;
}

// The latest wave first.
bool checkHitThunder(Thunderbolt* bolt, const std::vector<Ptr<Node>>& groups) {
    // Stops at the first group that takes the bolt, so one call strikes one group at most.
    return std::ranges::any_of(groups | std::views::reverse, [&](const Ptr<Node>& group) {
        return !groupOf(group)->isCleared() && groupOf(group)->attackThunder(bolt);
    });
}

}

EnemyController::EnemyController(bool isBonusStage) {
    const auto layer = ZTSpriteCluster::create();
    addChild(layer, z);
    enemyLayer = layer;
    // The formations are drawn here and not in start, so a new start on the same controller keeps
    // them.
    executive->decideEnemyFormation(isBonusStage);
}

void EnemyController::start() {
    enemyLayer->removeAllChildren();
    // Takes away a boss left from before, while bossGroup still points to him.
    bossModeEnd();
    bossMode = wavePrepared = clearing = false;
    dropItem = true;
    PhantomBoss::m_killedCnt = 0;
    lotteryBossTurn();
    changeAppearIndex(gameObjectManager->getDistance());
    // The first record of a run names no boss; it marks the beginning and the background.
    setResultBossArray(noBoss, BossResult::runBegins, gameObjectManager->bgManager->getBgNumber());

    const RaidInfo* raid = User::getInstance()->getRaidInfo();
    raidPending = raid->isPresent;
    raidTurn = raid->encountPos;
}

void EnemyController::update(float dt) {
    if (isPaused()) return;
    watchingMurder(dt);

    const float distance = gameObjectManager->getDistance();
    // Comes before the wave is prepared, so that a wave on the border belongs to the new row: with
    // a border at 600, the wave at 540 is the old row's and the one at 600 the new one's.
    if (nextWaveDistance >= nextBorder) incrementAppearIndex();
    if (bossTurn) {
        // Must run before wacthingEnemyAppear. The boss is made when the party reaches
        // nextWaveDistance, and that method moves the mark on by 60 metres in the same update.
        watchingBoss(distance);
        if (bossGroup) bossGroup->update(dt);
    }
    wacthingEnemyAppear(distance);
    lotteryMeteo(distance);

    // Backwards, because removing a group shifts those after it. The Ptr keeps the group alive
    // while it is being removed.
    for (int i = enemyLayer->getChildrenCount() - 1; i >= 0; --i) {
        const Ptr<NuisanceGroup> group(groupOf(enemyLayer->getChildren()[i]));
        group->update(dt);
        if (group->isFinished()) group->removeFromParent();
    }
}

// Clears the way for a party that warps or has just stopped warping.
void EnemyController::watchingMurder(float dt) {
    if (clearing) {
        // Runs before the time is checked, so groups that turn up within the half second after a
        // warp are cleared as well.
        deathAllNormalEnemies(false);
        clearingTime += dt;
        clearing = clearingTime <= clearingSeconds;
    } else if (isPartyDashing()) {
        deathAllNormalEnemies(true);
    }
}

// ---- Moving along the course

void EnemyController::changeAppearIndex(float distance) {
    // Finds the row that the next wave falls in. At distance 0 with borders at 0 and 300 the wave
    // is due at 60, so row 0 becomes current and 300 its end. If even the first border lies
    // further ahead, the index is -1 and the row is empty.
    nextWaveDistance = distance + waveInterval;
    const int count = executive->getEneApperMaxDataNum();
    int next = 0;
    while (next < count && float(executive->appearDataAtIndex(next).bordermeter) <= nextWaveDistance) ++next;
    // With no row ahead the border equals the next wave, so the next update moves on through
    // incrementAppearIndex.
    nextBorder = next < count ? float(executive->appearDataAtIndex(next).bordermeter) : nextWaveDistance;
    setRow(next - 1);
}

// After the last row, the end of the course repeats for ever.
void EnemyController::incrementAppearIndex() {
    const int count = executive->getEneApperMaxDataNum();
    if (count == 0) return;
    // With 90 rows, row 89 is followed by row 70, and the last 20 go round; with fewer than 20 it
    // starts again at row 0.
    setRow(appearIndex + 1 < count ? appearIndex + 1 : std::max(count - repeatedRows, 0));
    const EnemyAppearData next = executive->appearDataAtIndex(appearIndex + 1);
    const bool isLast = appearIndex + 1 == count;
    // Only the length of the new row counts, since in the repeated part its own border lies far
    // behind the party. A row from 4000 to 4300 adds 300 to nextBorder wherever the party is. The
    // last row has no successor to measure against and gets a fixed 500.
    const float length = float(next.bordermeter) - float(current.bordermeter);
    nextBorder += isLast ? lastRowLength : std::max(length, 0.0f);
}

void EnemyController::setRow(int index) {
    appearIndex = index;
    current = index < 0 ? EnemyAppearData() : executive->appearDataAtIndex(index);
    // The generator must follow the row, as waves are built from its formation.
    generator.setFormationId(current.formationid);
}

void EnemyController::wacthingEnemyAppear(float distance) {
    const float noticeDistance = gameObjectManager->calcBuddyNoticeIntervalDistance();
    // The wave is made ahead of its mark by the notice distance, and wavePrepared keeps it from
    // being made again until the party gets there.
    if (!wavePrepared && nextWaveDistance <= distance + noticeDistance) {
        gameObjectManager->groundObjectController->settingGround(current);
        // Items and blocks still come while a boss is on stage, ordinary enemies don't.
        if (!bossMode) lotteryAndCreateEnemy5();
        wavePrepared = true;
    }
    if (nextWaveDistance <= distance) {
        wavePrepared = false;
        nextWaveDistance += waveInterval;
    }
}

void EnemyController::lotteryAndCreateEnemy5() {
    // Only announces him; watchingBoss makes him when the party reaches the mark.
    if (current.bossTurn) bossTurn = true;
    else if (generator.getFormationId()) {
        generator.genarate();
        if (const Ptr<EnemyGroup> group = EnemyGroup::create(current, generator)) addEnemyGroup(group);
    }
}

// From 1 to 100, so that a chance of 0 fails every time and one of 100 succeeds every time.
float EnemyController::calcProbability() { return float(randomInt(100) + 1); }

void EnemyController::lotteryMeteo(float distance) {
    const PlayerController* party = gameObjectManager->playerController;
    // Draws only while the whole metres are 1, 31, 61 and so on, with no other rock about and a
    // living leader who is neither dashing nor using the raygun.
    if (g_d_KillerAbsenceFlg || gameObjectManager->isExistKiller() || isPartyDashing() ||
        party->doShootRaygun() || party->getLeader()->isDead() || int(distance) % rockInterval != 1)
        return;
    const float chance = g_d_killerAlwaysFlg ? 100 : current.meteoprovab;
    if (calcProbability() > chance) return;
    // The rock starts at the top of the course, in the column where the leader is now.
    gameObjectManager->addKiller(Killer::create({party->getLeaderPosition().x, rockFrom.y}));
}

// ---- Hits

bool EnemyController::checkCollision(Object* other) {
    // The first group that is hit ends the search, unlike checkCollisionAll, which asks them all.
    for (const Ptr<Node>& group : enemyLayer->getChildren()) {
        if (groupOf(group)->checkCollision(other)) return true;
    }
    return bossGroup && bossGroup->checkCollision(other);
}

void EnemyController::checkCollisionAll(Object* other) {
    for (const Ptr<Node>& group : enemyLayer->getChildren()) groupOf(group)->checkCollisionAll(other);
    if (bossGroup) bossGroup->checkCollisionAll(other);
}

bool EnemyController::attackThunder(Thunderbolt* bolt) {
    // Waves come first, then blocks, then the boss; whoever takes the bolt keeps it from the rest.
    return checkHitThunder(bolt, enemyLayer->getChildren()) || checkHitThunder(bolt, blockGroups()) ||
           (bossGroup && !bossGroup->isCleared() && bossGroup->attackThunder(bolt));
}

bool EnemyController::checkHitMecha(MechaBuddy* mecha) {
    for (const Ptr<Node>& group : enemyLayer->getChildren() | std::views::reverse) {
        if (!groupOf(group)->isCleared() && groupOf(group)->attackPunch(mecha)) return true;
    }
    if (bossGroup && bossGroup->attackPunch(mecha)) return true;
    // Bullets are the last choice, after waves and boss. Whatever in this layer isn't an Enemy is
    // passed over.
    for (const Ptr<Node>& bullet : gameObjectManager->bossBulletLayer->getChildren() | std::views::reverse) {
        auto* enemy = dynamic_cast<Enemy*>(bullet.get());
        if (!enemy || !NuisanceGroup::isInReach(enemy, mecha)) continue;
        mecha->startAttack(enemy);
        return true;
    }
    return false;
}

void EnemyController::deathAllNormalEnemies(bool lowerOnly) {
    for (const Ptr<Node>& group : enemyLayer->getChildren()) groupOf(group)->death(lowerOnly);
    for (const Ptr<Node>& group : blockGroups()) groupOf(group)->death(lowerOnly);
    // The boss himself is spared, only his bullets go.
    if (bossGroup) bossGroup->removeBullets();
}

void EnemyController::deathWarpAfter() {
    // Besides the clearing below, this makes watchingMurder repeat it for half a second.
    clearing = true;
    clearingTime = 0;
    deathAllNormalEnemies(false);
}

// ---- Boss turns

// The first three bosses swap turns; none keeps his own.
void EnemyController::lotteryBossTurn() {
    constexpr std::array<int, 3> orders[] = {{BOSS_WARRIOR, BOSS_DHARMA, BOSS_TORNADO},
                                             {BOSS_TORNADO, BOSS_WARRIOR, BOSS_DHARMA}};
    bossOfTurn = orders[randomInt(2)];
}

bool EnemyController::isNearBoss() const {
    if (appearIndex + 1 >= executive->getEneApperMaxDataNum()) return false;
    if (executive->appearDataAtIndex(appearIndex + 1).bossTurn) {
        // With the boss's border at 1500 this becomes true at 1200.
        return nextBorder <= gameObjectManager->getDistance() + nearBossDistance;
    }
    return current.bossTurn || bossMode;
}

float EnemyController::getBossAppearDistance(int turn) const {
    if (turn < 0 || turn > 9) return -1;
    const auto rows = course().first(std::min<size_t>(executive->getEneApperMaxDataNum(), course().size()));
    const auto first = std::ranges::find_if(rows, &Stretch::boss);
    return first == rows.end() ? -1 : float(first->metre);
}

void EnemyController::watchingBoss(float distance) {
    if (!bossGroup) {
        // Until the run is over, a fallen party may come back.
        if (distance < nextWaveDistance || GameStateManager::getState() == StateId::gameOver) return;
        if (!gameObjectManager->playerController->getLeader()->isDeadWalk()) return createBoss(distance);
        incrementAppearIndex();    // the last run passes him by
        return bossModeEnd();
    }
    if (!bossGroup->isDead()) {
        if (bossGroup->canExit(distance)) bossGroup->exit();
    } else if (bossDistance == nextBorder) {    // beaten early: the coins after him start here
        // Skips what is left of his row. Once the new row has a length, nextBorder differs from
        // bossDistance and this branch isn't taken again. If he outlived his row, they already
        // differ and nothing is skipped.
        incrementAppearIndex();
        nextWaveDistance = distance + waveInterval;
    }
    // Waves and the usual music return as soon as he is off the stage, though his group stays
    // until hasLeftStage.
    if (bossMode && !bossGroup->isStaged()) {
        gameObjectManager->playSound_Bg(BGM_State::run);
        bossMode = false;
    }
    if (bossGroup->hasLeftStage()) bossModeEnd();
}

void EnemyController::createBoss(float distance) {
    PlayerController* party = gameObjectManager->playerController;
    const bool isDashing = party->isLongDash();
    if (!isDashing) party->warpEnd();

    // Remembered so that watchingBoss and saveLastMissBoss can tell whether the current row's boss
    // has come.
    bossDistance = nextBorder;
    // The time until the party reaches the end of the row at its present speed: 300 metres at 20
    // take 15 seconds.
    const float seconds = (bossDistance - distance) / gameObjectManager->getPlayerMoveSpeed();
    Ptr<BossGroup> group;
    if (raidPending && current.bossTurn == raidTurn) {
        if (isDashing) {
            // A long dash puts the raid boss off to the next turn, and an ordinary boss takes this
            // one.
            ++raidTurn;
        } else {
            group = RaidBossGroup::create(seconds, bossDistance);
            // Cleared even if the group couldn't be made, so it is tried once per run; the
            // ordinary boss below then fills in.
            raidPending = false;
        }
    }
    if (!group) {
        const int boss = getBossNo(current.bossTurn);
        group = BossGroup::create(boss, seconds, bossDistance);
        if (group) EffectFactory::createNearBossInfo(boss, gameObjectManager->noticeLayer, 0);
    }
    // Ends the turn, or bossTurn would stay set with no boss behind it.
    if (!group) return bossModeEnd();
    addChild(group, z);
    bossGroup = group;
    bossMode = true;
    gameObjectManager->playSound_Bg(BGM_State::boss);
}

int EnemyController::getBossNo(int turn) const {
    if (turn == BOSS_OGRE) {
        // Until the final boss is killed this turn brings the ogre. After that it brings the final
        // ogre, and the phantom once he is beaten too.
        if (!gameObjectManager->tally.isFinalBossKilled)
            return g_d_flg_phantomAppear ? BOSS_PHANTOM : BOSS_OGRE;
        return gameObjectManager->finalOgreKilled ? BOSS_PHANTOM : BOSS_FINAL_OGRE;
    }
    // Compared with the turn before the swap, so the metal boss replaces whoever was drawn for it.
    if (turn == gameObjectManager->metalBossNumber || g_d_flg_metalBossAppear) return BOSS_METAL;
    // Only the first three turns go through the drawn order; turn 4 gives boss 4.
    return turn <= int(bossOfTurn.size()) ? bossOfTurn[turn - 1] : turn;
}

void EnemyController::bossModeEnd() {
    // Leaves bossMode alone; start and watchingBoss reset it themselves.
    bossTurn = false;
    if (bossGroup) bossGroup->removeFromParent();
    bossGroup = nullptr;
}

void EnemyController::setResultBossArray(int bossId, BossResult result, int bgStage) {
    const auto record =
        Dictionary::create({{"bossId", bossId}, {"result", int(result)}, {"bg_stage", bgStage}});
    if (GameScene::isBonusStage()) record->set("bg_bs_stg", bgStage);
    gameObjectManager->tally.bossResults->append(record);
}

void EnemyController::resultNextBoss() {
    // A boss who is present may report himself; otherwise the next one on the course is recorded.
    if (!bossGroup || !bossGroup->reportMissResult()) saveLastMissBoss();
}

void EnemyController::saveLastMissBoss() {
    int boss = gameObjectManager->tally.isFinalBossKilled ? BOSS_PHANTOM : BOSS_OGRE;
    if (GameScene::isBonusStage()) {
        boss = BOSS_METAL;
    } else if (!gameObjectManager->tally.isFinalBossKilled) {
        const int count = executive->getEneApperMaxDataNum();
        const bool hasCome = bossDistance == nextBorder;    // the boss of the current row, if it has one
        // Looks for the first boss still ahead, leaving out the current row if its boss has come.
        // If no row ahead has one, the ogre chosen above stands. An index of -1 gives an empty
        // row, which is skipped.
        for (int i = hasCome ? appearIndex + 1 : appearIndex; i < count; ++i) {
            const int turn = executive->appearDataAtIndex(i).bossTurn;
            if (!turn) continue;
            boss = turn <= int(bossOfTurn.size()) ? bossOfTurn[turn - 1] : turn;
            break;
        }
    }
    setResultBossArray(boss, BossResult::stillThere, gameObjectManager->bgManager->getBgNumber());
}

}
