/*
 * Runs the stage and links its parts: one call per frame moves enemies, party, burning rocks,
 * items and course, another checks hits and refreshes the counters. Pauses are counted, and single
 * parts can be woken on top of a pause to play their own scene. What the player uses in a run is
 * gathered in `tally`, from which the gem costs and the length of the dash are worked out.
 * Reviving and changing the leader both end in rerivePlayer(), which clears the way and returns to
 * the run.
 */
#include "game/stage/GameObjectManager.h"

#include "game/phone/SoundManager.h"
#include "game/server/QuestManager.h"
#include "game/server/User.h"
#include "game/stage/CourseShape.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameScene.h"
#include "game/stage/GameStateManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/course/BGManager.h"
#include "game/stage/course/DistanceManager.h"
#include "game/stage/dialogs/GameProloge.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/effects/Notices.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/enemies/Killer.h"
#include "game/stage/hud/GameBonusStageUI.h"
#include "game/stage/hud/GameCoinCounter.h"
#include "game/stage/hud/GameCollectionBox.h"
#include "game/stage/hud/GameHaveRollInfo.h"
#include "game/stage/hud/GameWarpGauge.h"
#include "game/stage/hud/KirzoPowerCounter.h"
#include "game/stage/items/GroundObjectController.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/items/ItemUseController.h"
#include "game/stage/party/Player.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/states/GameState_Entry.h"
#include "game/stage/states/GameState_Run.h"
#include "game/stage/weapons/Raygun.h"
#include "game/ui/Add.h"
#include "rules/ShopItems.h"

#include <algorithm>
#include <cmath>

namespace kirzo {

namespace {

constexpr int dashDistance = 3000;    // metres
// Turns metres of the run into points on the screen: 30 metres a second scroll 300 points.
constexpr float pointsPerMetre = 10;
constexpr float callY = 816;        // upper edge of a call for help
constexpr float frogReach = 100;    // between the middles of the frog and a companion beneath it
constexpr uint8_t paleFrog = 120;

const char* trackOf(BGM_State state) {
    switch (state) {
    case BGM_State::run: return runMusic;
    case BGM_State::bonusStage: return bonusStageMusic;
    case BGM_State::boss: return "KT_kirzobgm005.m4a";
    case BGM_State::gameOver: return "KT_kirzobgm008.m4a";
    default: return nullptr;
    }
}

// A sleeping layer keeps its place in the touch order, but loses any touch that it was following.
void setTouchesAsleep(Node* node, bool asleep) {
    if (auto* layer = dynamic_cast<Layer*>(node)) {
        if (asleep) TouchDispatcher::shared().sleep(layer);
        else TouchDispatcher::shared().wake(layer, false);
    }
    // Nested layers are put to sleep one by one, whatever kind of node lies between them.
    for (const Ptr<Node>& child : node->getChildren()) setTouchesAsleep(child, asleep);
}

}

// ---- A frame

void GameObjectManager::allObjectsUpdate(float dt) {
    enemyController->update(dt);
    playerController->update(dt);
    for (const Ptr<Node>& killer : killerLayer->childrenNow()) killer->update(dt);
    itemController->update(dt);
    groundObjectController->update(dt);
    bgManager->update(dt);
}

// During a run, hits have already been checked once in this frame. Nothing has moved since, but each check
// lets a member touch one more of the things that it overlaps: two coins a frame.
void GameObjectManager::UIUpdate(float dt) {
    hitCheckAllObjects();
    coinCounter->updateCount();
    kirzoPowerCounter->updateCount();
    distanceManager->updateDistance(dt);
    if (pauseCount == 0) updateNotices(dt);    // while paused, hidden notices don't come back
    updateRaygunButton();
}

// ---- Touches

void GameObjectManager::touchBegin(Point point) { playerController->informTouchedBegin(point); }

void GameObjectManager::touchMove(Point point) { playerController->informTouchedMoves(point); }

// A tap skips the opening scene.
void GameObjectManager::touchEnd(Point point) {
    playerController->informTouchedEnd(point);
    if (!isRunning || GameStateManager::getState() != StateId::prologe || !GameProloge::getInstance()) return;
    GameProloge::remove();
    GameStateManager::instance->replaseState(make<GameState_Entry>());
}

// ---- Pauses

void GameObjectManager::pause() {
    // Each reason to pause adds one and needs its own resume(). Two pauses and one resume leave 1,
    // and the stage stays still.
    ++pauseCount;
    pauseParts(true);
}

void GameObjectManager::resume() {
    // Stops at 0: from -1, a pause and its resume would end at -1 again, and the parts would not
    // wake.
    if (pauseCount > 0) --pauseCount;
    if (pauseCount == 0) pauseParts(false);
}

// Reaches only direct children that are a ZTSpriteCluster; a part of another class or deeper in
// the tree isn't touched here.
void GameObjectManager::pauseParts(bool on) {
    for (const Ptr<Node>& child : getChildren()) {
        if (auto* part = dynamic_cast<ZTSpriteCluster*>(child.get())) on ? part->pause() : part->resume();
    }
    buttonMenu->setEnabled(!on);
}

// Counts as a full pause, then wakes the party alone. The matching resume() wakes the rest.
void GameObjectManager::pause_ofExceptingPlayer() {
    pause();
    playerController->resume();
}

void GameObjectManager::pause_UseItem() {
    pause();
    itemUseController->resume();
}

void GameObjectManager::dispPauseLayer() {
    // The scene may refuse; then the count and the touches must stay as they are.
    if (!GameScene::sharedInstance()->pause()) return;
    isRunning = false;
    setTouchesAsleep(this, true);
    pause();
    playerController->pauseRelay(true);
}

// The stage may have been paused for another reason, too. Then only the parts that were moving resume.
void GameObjectManager::endPauseLayer() {
    isRunning = true;
    setTouchesAsleep(this, false);
    resume();
    playerController->pauseRelay(false);
    // Say an item's scene had paused the stage: the count went from 1 to 2 and is now 1 again. The
    // dialog's pause also stopped the parts that were moving on their own, so these are woken one
    // by one.
    if (pauseCount == 0) return;
    const StateId state = GameStateManager::getState();
    if (itemUseController->isUsing()) itemUseController->resume();
    if (raygun && playerController->isRaygunAppearing()) raygun->resume();
    if (state == StateId::dead) playerController->resume();
    if (bonusStageUI && (state == StateId::bonusStartInfo || state == StateId::timeOut))
        bonusStageUI->resume();
}

// ---- Score, coins and offers

void GameObjectManager::addScore(int points, Point point) {
    // Added in 64 bits, so a score near the top of int stops there instead of overflowing.
    tally.score = clampToInt(int64_t(tally.score) + points);
    if (g_isDispParams) EffectFactory::createAddScore(points, effectLayer, point, 0);
}

void GameObjectManager::addBonusScore(int points, bool inWarp) {
    tally.score = clampToInt(int64_t(tally.score) + points);
    EffectFactory::createAddBonusScore(points, inWarp, effectLayer, 0);
}

void GameObjectManager::addCoin(int coins) { coinCounter->addCoin(coins); }
int GameObjectManager::getCoinNum() const { return coinCounter->getCoinNum(); }
Point GameObjectManager::getCoinGaugePos() const { return coinCounter->getCoinGaugePos(); }
Point GameObjectManager::getWarpGaugePos() const { return warpGauge->getWarpGaugePos(); }
void GameObjectManager::startIncrementFvGAnime() { warpGauge->startFvGuageIncrement(); }

void GameObjectManager::dispBuddyBonus(Point point) {
    EffectFactory::createBuddyBonus(effectLayer, point, 0);
}

void GameObjectManager::metalBossKill() {
    ++tally.metalBossKillCount;
    QuestManager::addCount(QuestConditionType::metalBoss, 1);
}

void GameObjectManager::useMultiGold(bool bought) {
    itemController->isMultiGold = true;
    // Only a bought gold rush is counted, because calcUseGem() charges for the count.
    if (bought) ++tally.multiGoldCount;
    haveRollInfo->setIcon(int(SKILL_NAME::multiGold));
}

void GameObjectManager::useSushiDash(bool withGems) {
    // Both kinds lengthen the dash, but only the one for gems is charged in calcUseGem().
    ++(withGems ? tally.gemDashCount : tally.sushiDashCount);
    haveRollInfo->setIcon(int(SKILL_NAME::startDash));
}

// An item that came with the run's `args` makes its offer free, and open even if the shop has no
// gem price for it.
bool GameObjectManager::isPaid(int item) const {
    return (item == changeItem && args.kawarimi) || (item == lastRunItem && args.lastSpurt);
}

bool GameObjectManager::canOffer(int item) const {
    return isPaid(item) || User::getInstance()->isItemSoldForGems(item);
}

int GameObjectManager::getOfferGemCost(int item) const {
    return isPaid(item) ? 0 : User::getInstance()->getItemGemCost(item);
}

// Each offer is charged once, however often the player took it.
int GameObjectManager::calcUseGem() const {
    // Read at the time of the call, not of the revive: if the number of scrolls changes in
    // between, the sum may change too. While at least one is held, reviving costs no gems.
    const bool isReviveFree = User::getInstance()->get_continue_item_cnt() > 0;
    int64_t gems = 0;
    if (tally.reviveCount && !isReviveFree) gems += getOfferGemCost(reviveItem);
    if (tally.changeLeaderCount) gems += getOfferGemCost(changeItem);
    if (tally.lastRunCount) gems += getOfferGemCost(lastRunItem);
    if (tally.multiGoldCount) gems += getOfferGemCost(goldRushItem);
    if (tally.gemDashCount) gems += getOfferGemCost(gemDashItem);
    return clampToInt(gems);
}

int GameObjectManager::calcStartDashDistance() const {
    // The sources of the second dash don't add up: with args.startDash and both tallies set, the
    // result is 3000 * (1 + 1) = 6000 metres, not 9000.
    const bool hasSecond = args.isExtraDash || tally.gemDashCount || tally.sushiDashCount;
    return dashDistance * (int(args.startDash) + int(hasSecond));
}

void GameObjectManager::startItemUse() {
    if (!startItemsPending) return;
    startItemsPending = false;
    if (isRental) itemUseController->setItemAnimation(SKILL_NAME::rentalInfo);
    if (args.multiGold || tally.multiGoldCount) itemUseController->setItemAnimation(SKILL_NAME::multiGold);
    if (playerController->getLeader()->hasAbility(PlayerAbilityType::flyingDash))
        itemUseController->setItemAnimation(SKILL_NAME::abilityDash);
    if (calcStartDashDistance() > 0) itemUseController->setItemAnimation(SKILL_NAME::startDash);
}

void GameObjectManager::showBonusStageInfo() {
    // Kept, because endPauseLayer() has to wake it if the stage was already paused before the
    // dialog.
    bonusStageUI =
        add(noticeLayer, GameBonusStageUI::create(float(args.limitTime), args.bonusTitle, args.bonusSubTitle),
            {0, 0});
}

GameCollectionBox* GameObjectManager::getCollectionBox() {
    // Each call adds a new box, so the caller should keep the one it gets.
    return add(noticeLayer, GameCollectionBox::create(args.collectionTargets), {0, 0});
}

// ---- Raygun

bool GameObjectManager::hasRaygunShot() const { return raygunStock > 0 || g_d_RaygunFlg; }

// The shot in the tutorial is free.
void GameObjectManager::fireRaygun() {
    const StateId state = GameStateManager::getState();
    if (state != StateId::tutorial && state != StateId::run) return;
    if (!hasRaygunShot() || !playerController->canRaygun()) return;
    itemUseController->setItemAnimation(SKILL_NAME::raygun);
    // Off during the shot; successRaygun() turns it on again if there is another one.
    setRaygunBtnEnabled(false);
    // With g_d_RaygunFlg a shot can be fired at a stock of 0, which must not become -1.
    if (state == StateId::run && raygunStock > 0) setFlogNum(raygunStock - 1);
}

void GameObjectManager::setRaygunBtnEnabled(bool on) {
    raygunButton->setEnabled(on);
    raygunButtonEffect->setVisible(on && !isFrogPale);
    raygunButtonEffectLayer->setVisible(on && !isFrogPale);
}

// The frog fades, so that companions who run beneath it stay visible.
void GameObjectManager::updateRaygunButton() {
    const auto isBeneath = [this](const Cannon* runner) {
        const Point way = runner->getPosition() - raygunButton->getPosition();
        return std::hypot(way.x, way.y) < frogReach;
    };
    // A member's clone has a position of its own and counts as well.
    const bool covers = std::ranges::any_of(playerController->getPlayers(), [&](const Ptr<Cannon>& member) {
        return isBeneath(member.get()) || (member->getClone() && isBeneath(member->getClone()));
    });
    // Acts only on a change, or the fade would start anew in every frame.
    if (covers == isFrogPale) return;
    isFrogPale = covers;
    // The button keeps its state; the call is for the glow, which also depends on isFrogPale.
    setRaygunBtnEnabled(raygunButton->isEnabled());
    for (Node* part : std::initializer_list<Node*>{raygunButton, raygunStockNumber}) {
        part->endAllActions();
        part->runAction(fadeTo(0.15, covers ? paleFrog : 255));
    }
}

void GameObjectManager::successRaygun() {
    raygun = nullptr;
    if (hasRaygunShot()) setRaygunBtnEnabled(true);
}

void GameObjectManager::setFlogNum(int shots) {
    raygunStock = shots;
    raygunStockNumber->setNum(shots);
}

void GameObjectManager::addRaygun(const Ptr<Raygun>& raygun) {
    // While an earlier raygun is still on the stage, the new one is dropped. The parent is checked
    // because the pointer can outlast the node's removal from the stage.
    if (this->raygun && this->raygun->getParent() == this) return;
    this->raygun = put(raygun, raygunDepth);
}

// ---- For actors

float GameObjectManager::getDistance() const { return distanceManager->getDistance(); }
float GameObjectManager::getPlayerMoveSpeed() const { return distanceManager->getPlayerMoveSpeed(); }
float GameObjectManager::getScrollSpeed() const { return getPlayerMoveSpeed() * pointsPerMetre; }

void GameObjectManager::addKiller(const Ptr<Killer>& killer) { killerLayer->addChild(killer); }

void GameObjectManager::resetKiller() {
    // The cast is unchecked, so killerLayer may hold nothing but Killer nodes.
    for (const Ptr<Node>& killer : killerLayer->childrenNow())
        static_cast<Killer*>(killer.get())->explosion();
}

// Removes shots and rocks but leaves the enemies alone; resetWarp() deals with those at the end.
void GameObjectManager::startWarp() {
    distanceManager->startWarp();
    shotLayer->removeAllChildren();
    warpGauge->startFever();
    resetKiller();
}

void GameObjectManager::resetWarp() {
    warpGauge->finishFever();
    distanceManager->resetWarp();
    enemyController->deathWarpAfter();
    resetKiller();
}

// Doesn't look at canRevive itself, so the caller must. One use closes the offer.
void GameObjectManager::useRerive() {
    playerController->revival();
    canRevive = false;
    ++tally.reviveCount;
    rerivePlayer();
}

void GameObjectManager::useChangePlayer() {
    // A failed change isn't counted and so costs no gems, but the offer closes all the same.
    if (playerController->changeLeader()) ++tally.changeLeaderCount;
    canChangeLeader = false;
    rerivePlayer();
}

void GameObjectManager::rerivePlayer() {
    enemyController->deathAllNormalEnemies(false);
    resetKiller();
    // Only normal enemies were killed above, so a boss fight goes on, and its music with it.
    playSound_Bg(enemyController->isBossMode() ? BGM_State::boss : BGM_State::run);
    GameStateManager::instance->replaseState(make<GameState_Run>());
}

ColorLayer* GameObjectManager::createAndAddDarken() {
    return put(ColorLayer::create({0, 0, 0, 100}, courseWidth, courseHeight), darkDepth);
}

void GameObjectManager::createTreasureGetIcon() {
    Sprite* icon = addSprite(hudLayer, "item02_icon.png", {258, 924});
    EffectFactory::createShine(hudLayer, icon->getPosition() + EffectFactory::getRandomInterval({80, 80}), 0);
}

void GameObjectManager::createLastRunGetIcon() {
    EffectFactory::createShine(addSprite(hudLayer, "ykk_s03.png", {258, 888}), {28, 28}, 0);
}

void GameObjectManager::setBuddyNotice(float x) {
    EffectFactory::createCallForHelp(noticeLayer, {x, callY}, 0);
}

// How far the party gets in two seconds, without the extra speed of a warp.
float GameObjectManager::calcBuddyNoticeIntervalDistance() const {
    // In a warp the speed already contains the rate, so dividing takes it out again: 90 metres a
    // second at a rate of 3 give 90 * 2 / 3 = 60 metres.
    const float rate = playerController->isWarp() ? distanceManager->getPlayerMoveSpeedRate() : 1;
    return getPlayerMoveSpeed() * 2 / rate;
}

float GameObjectManager::calcBuddyNoticeIntervalPxcel() const {
    return calcBuddyNoticeIntervalDistance() * pointsPerMetre;
}

void GameObjectManager::reserveTargetAndShotBlock(Point point) {
    EffectFactory::createFallBlockTargetAnim(point, groundObjectController, 0);
    groundObjectController->reserveTarget(point);
}

void GameObjectManager::showWhiteOutWipe() {
    // The layer fades and removes itself, while the pointer is dropped at once, so a second call
    // does nothing.
    if (whiteOut) whiteOut->runAction(sequence(fadeOut(0.5), removeSelf()));
    whiteOut = nullptr;
}

// A state without music doesn't stop the boss's music.
void GameObjectManager::playSound_Bg(BGM_State state) {
    // Replaced before the comparison, so that asking for the run's music twice in a bonus stage
    // doesn't restart the track.
    if (state == BGM_State::run && args.isBonusStage) state = BGM_State::bonusStage;
    if (state == bgmState) return;
    if (isBgmPlaying) stopBackgroundMusic();
    bgmState = state;
    // False for the boss, so the next change skips the stop. From the boss to a silent state, his
    // track plays on and the flag turns true, so the change after that stops it.
    isBgmPlaying = state != BGM_State::boss;
    if (const char* track = trackOf(state)) playBackgroundMusicLoop(track);
}

}
