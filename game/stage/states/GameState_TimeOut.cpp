/*
 * Freezes a bonus stage when its time is up, waits for the UI to finish its display, and goes on
 * to GameState_Continue.
 */
#include "game/stage/states/GameState_TimeOut.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/hud/GameBonusStageUI.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/states/GameState_Continue.h"

namespace kirzo {

void GameState_TimeOut::begin() {
    gameObjectManager->pause();
    // Must follow the general pause, as excute() waits for this UI.
    gameObjectManager->bonusStageUI->resume();
}

Ptr<GameStateAbstract> GameState_TimeOut::excute(float dt) {
    if (!gameObjectManager->bonusStageUI->isTimeUpFinished()) return nullptr;
    return make<GameState_Continue>();
}

void GameState_TimeOut::end() {
    gameObjectManager->playerController->warpEnd();
    gameObjectManager->playerController->raygunEnd();
}

}
