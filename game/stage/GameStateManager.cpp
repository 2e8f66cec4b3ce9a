/*
 * Calls the present state once a frame and changes to the state that it hands back, if any.
 * replaseState() ends the old state before the next one begins. The manager is reached through a
 * static pointer, which launch() sets and which finish() or the destructor clears.
 */
#include "game/stage/GameStateManager.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/states/GameState_Entry.h"
#include "game/stage/states/GameState_Prologe.h"

#include <algorithm>

namespace kirzo {

GameStateManager* GameStateManager::instance = nullptr;

void GameStateManager::launch() {
    auto manager = make<GameStateManager>();
    instance = manager;
    GameScene::sharedInstance()->addChild(manager);
    manager->scheduleUpdate();
    if (GameScene::isBonusStage()) manager->replaseState(make<GameState_Entry>());
    else manager->replaseState(make<GameState_Prologe>());
}

void GameStateManager::finish() {
    instance = nullptr;
    removeFromParent();
}

GameStateManager::~GameStateManager() {
    if (instance == this) instance = nullptr;
}

void GameStateManager::update(float dt) {
    if (!state || !gameObjectManager || !gameObjectManager->isRunning) return;
    // This second reference keeps the state alive until excute() returns, even if that call
    // replaces it.
    const Ptr<GameStateAbstract> present = state;
    if (auto next = present->excute(std::min(dt, longestStep))) replaseState(next);
}

void GameStateManager::replaseState(const Ptr<GameStateAbstract>& next) {
    if (state) state->end();
    state = next;
    if (state) state->begin();
}

StateId GameStateManager::getState() {
    return instance && instance->state ? instance->state->id : StateId::wait;
}

}
