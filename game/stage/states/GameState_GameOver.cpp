/*
 * Confirms the party's death and keeps the stage moving until the leader has finished dying.
 * GameState_Wait follows, and leaving this state tells the scene that the game is over.
 */
#include "game/stage/states/GameState_GameOver.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/states/GameState_Wait.h"
#include "game/ui/ZTMenuItemSprite.h"

namespace kirzo {

void GameState_GameOver::begin() {
    GameObjectManager& hub = *gameObjectManager;
    hub.playerController->deadConfirm();
    hub.playSound_Bg(BGM_State::gameOver);
    // Lifts the pause set in GameState_Dead; the fall needs a moving stage.
    hub.resume();
    hub.pauseButton->setEnabled(false);
}

Ptr<GameStateAbstract> GameState_GameOver::excute(float dt) {
    GameObjectManager& hub = *gameObjectManager;
    if (hub.playerController->isLeaderDeadFinish()) return make<GameState_Wait>();
    hub.allObjectsUpdate(dt);
    hub.UIUpdate(dt);
    return nullptr;
}

void GameState_GameOver::end() { GameScene::sharedInstance()->gameover(); }

}
