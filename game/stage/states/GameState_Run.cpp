/*
 * Drives the run frame by frame: moves everything, checks the hits, refreshes the UI, and then
 * looks for a reason to stop.
 */
#include "game/stage/states/GameState_Run.h"

#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/hud/GameBonusStageUI.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/states/GameState_Dead.h"
#include "game/stage/states/GameState_TimeOut.h"

namespace kirzo {

// Special stages and a newcomer's first run stay with the server until they are finished.
void GameState_Run::begin() {
    User& user = *User::getInstance();
    // Both must hold: with the flag set or a single buddy, the run counts as an ordinary one.
    const bool isFirstRun = !user.menuTutorialFlg && user.getBuddyCount() == 0;
    user.isRunUnsettled = !GameScene::isBonusStage() && !isFirstRun;
    gameObjectManager->resume();
    gameObjectManager->startItemUse();
    gameObjectManager->hudLayer->setVisible(true);
}

Ptr<GameStateAbstract> GameState_Run::excute(float dt) {
    GameObjectManager& hub = *gameObjectManager;
    hub.allObjectsUpdate(dt);
    hub.hitCheckAllObjects();
    hub.UIUpdate(dt);    // checks the hits again
    // Death goes first: a leader who falls as the time runs out ends up in GameState_Dead.
    if (hub.playerController->isLeaderDead()) return make<GameState_Dead>();
    if (!hub.bonusStageUI) return nullptr;
    hub.bonusStageUI->update(dt);
    if (!hub.bonusStageUI->isTimeUp()) return nullptr;
    return make<GameState_TimeOut>();
}

}
