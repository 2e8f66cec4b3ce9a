/*
 * Shows the bonus stage's introduction and moves on to GameState_Run when it has finished. Until
 * then only the party and the background are updated. It needs a bonusStageUI, so it fits bonus
 * stages only.
 */
#include "game/stage/states/GameState_BonusStartInfo.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/course/BGManager.h"
#include "game/stage/hud/GameBonusStageUI.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/states/GameState_Run.h"

namespace kirzo {

void GameState_BonusStartInfo::begin() { gameObjectManager->showBonusStageInfo(); }

Ptr<GameStateAbstract> GameState_BonusStartInfo::excute(float dt) {
    if (gameObjectManager->bonusStageUI->isStartInfoFinished()) return make<GameState_Run>();
    gameObjectManager->playerController->update(dt);
    gameObjectManager->bgManager->update(dt);
    return nullptr;
}

}
