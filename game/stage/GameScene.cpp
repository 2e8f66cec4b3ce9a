/*
 * Holds one stage from its opening to its result. The scene builds the hub, starts it and launches
 * the states; from then on it passes touches, the back key and suspension to the hub and carries
 * the pause dialog. A run ends in one of two ways: gameover() copies the hub's tally, completes it
 * and hands it to the result screen, while closeGame() drops the run without a result. The hub and
 * the state manager are reached through global pointers, so the code tests them wherever no run
 * may be open.
 */
#include "game/stage/GameScene.h"

#include "engine/Sound.h"
#include "game/phone/SoundManager.h"
#include "game/server/User.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameStateManager.h"
#include "game/stage/StageExits.h"
#include "game/stage/StageSounds.h"
#include "game/stage/course/BGStageSet.h"
#include "game/stage/dialogs/GamePauseDialog.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/hud/GameComboCounter.h"
#include "game/ui/SceneOf.h"
#include "game/ui/ZTDialog.h"

#include <ctime>

namespace kirzo {

namespace {

constexpr int stageDepth = 10, pauseDepth = 20;
constexpr float restartDelay = 0.5f;    // seconds

}

GameScene* GameScene::instance = nullptr;

Ptr<Scene> GameScene::scene(const GameStartArgs& start) { return sceneOf<GameScene>(start); }

GameScene::GameScene(const GameStartArgs& start)
    : ZTRootLayer(false, start.isBonusStage ? bonusStageMusic : runMusic), startArgs(start) {
    instance = this;
    // The user's record decides about the ticket, whatever the caller passed. It is set before
    // startGame(), because the hub gets these arguments when it is created.
    startArgs.isGoldTicket = User::getInstance()->isGoldTicketRun;
    Director::shared().allowTouchesBeside(true);    // a wide window has room to steer there
}

// Cleans up, unless the next run is already open.
GameScene::~GameScene() {
    // The constructor of the next scene has then already taken over instance. closeGame() works on
    // the global pointers and would end that new run.
    if (instance != this) return;
    closeGame();
    instance = nullptr;
    Director::shared().allowTouchesBeside(false);
    BGStageSet::removeBGTexture();
}

bool GameScene::init() {
    setTouchEnabled(true);
    // Must come before startGame(), which already draws the metal boss lottery.
    seedRandom(std::time(nullptr));
    preloadStageSounds();
    startGame();
    return ZTRootLayer::init();
}

void GameScene::startGame() {
    auto stage = GameObjectManager::create(startArgs);
    addChild(stage, stageDepth);
    stage->start();
    // The states are launched last, when the hub is complete and its parts have been started.
    GameStateManager::launch();
}

void GameScene::closeGame() {
    // Can be called with no run open, as when the scene closes during the delay of restart(). The
    // states are finished before the hub is removed.
    if (GameStateManager::instance) {
        User::getInstance()->isRunUnsettled = false;    // it ends without a result
        GameStateManager::instance->finish();
    }
    if (gameObjectManager) gameObjectManager->removeFromParent();
}

void GameScene::restart() {
    closeGame();
    scheduleOnce({this, &GameScene::startGame}, restartDelay);
}

void GameScene::gameover() {
    if (g_d_loopGame) return restart();
    User::getInstance()->isRunUnsettled = true;    // also a special stage, now that it is over
    const GameObjectManager& stage = *gameObjectManager;
    stage.enemyController->resultNextBoss();    // only now: the last shots could still hit him
    // Copied after resultNextBoss(), so that what this call adds to the tally is included. The
    // fields below aren't kept in the tally during the run and are filled in here.
    GameResultArgs result = stage.tally;
    result.distance = int(stage.getDistance());
    // A gold ticket doubles the coins: 120 collected become 240, both on the result screen and in
    // the user's account.
    result.coin = stage.getCoinNum() * (startArgs.isGoldTicket ? 2 : 1);
    result.maxCombo = stage.comboCounter->getMaxCombo();
    result.isGoldTicket = startArgs.isGoldTicket;
    result.usedGems = stage.calcUseGem();

    User::getInstance()->addCoin(result.coin);
    GameStateManager::instance->finish();
    ZTDialog::cleanRetryDialogQueue();
    stageExits.result(result);
}

// ---- The pause dialog

bool GameScene::pause() {
    // False tells the caller that a dialog is already open and no second one was added.
    if (pauseDialog) return false;
    auto dialog = GamePauseDialog::create();
    addChild(dialog, pauseDepth);
    pauseDialog = dialog;
    return true;
}

void GameScene::resume() {
    if (!pauseDialog) return;
    pauseDialog->removeFromParent();
    // Cleared before the hub is told, so that pause() could open a new dialog from then on.
    pauseDialog = nullptr;
    gameObjectManager->endPauseLayer();
    if (!Sound::shared().isMusicPlaying()) resumeBackgroundMusic();    // it stopped when the player left
}

void GameScene::addPauseLayer(const Ptr<Node>& node, int z) {
    if (pauseDialog) pauseDialog->addChild(node, z);
}

void GameScene::keyBackClicked() {
    if (GameStateManager::getState() == StateId::gameOver) return;    // the result is on its way
    // With the dialog open the base class handles the key; during play the key pauses, just as
    // leaving the app does.
    if (pauseDialog) ZTRootLayer::keyBackClicked();
    else onSuspend();
}

void GameScene::onSuspend() {
    if (gameObjectManager) gameObjectManager->dispPauseLayer();
}

// ---- Touches: the first finger on the course steers. Others can tap the frog meanwhile

bool GameScene::onTouchBegan(Touch* touch, TouchEvent* event) {
    // Turning a further finger down leaves its touch to others, such as the buttons.
    if (steering) return false;
    steering = touch;
    if (gameObjectManager) gameObjectManager->touchBegin(touch->getLocation());
    return true;
}

void GameScene::onTouchMoved(Touch* touch, TouchEvent* event) {
    if (gameObjectManager) gameObjectManager->touchMove(touch->getLocation());
}

void GameScene::onTouchEnded(Touch* touch, TouchEvent* event) {
    if (gameObjectManager) gameObjectManager->touchEnd(touch->getLocation());
}

}
