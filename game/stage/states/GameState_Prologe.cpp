/*
 * Plays the opening scene with the party paused and hidden, then hands over to GameState_Entry;
 * end() brings back the party and the pause button but leaves the HUD layer hidden for a later
 * state to show.
 */
#include "game/stage/states/GameState_Prologe.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/course/BGManager.h"
#include "game/stage/dialogs/GameProloge.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/states/GameState_Entry.h"
#include "game/ui/ZTMenuItemSprite.h"

namespace kirzo {

void GameState_Prologe::begin() {
    GameObjectManager& hub = *gameObjectManager;
    hub.addChild(GameProloge::create());
    hub.playerController->pause();
    hub.playerController->setVisible(false);
    hub.hudLayer->setVisible(false);
    hub.pauseButton->setEnabled(false);
    hub.showWhiteOutWipe();
    hub.bgManager->loadingBGTexture();
}

Ptr<GameStateAbstract> GameState_Prologe::excute(float dt) {
    const GameProloge* scene = GameProloge::getInstance();
    // A missing scene counts as finished, so the game moves on.
    if (scene && !scene->isFinished()) return nullptr;
    return make<GameState_Entry>();
}

void GameState_Prologe::end() {
    gameObjectManager->playerController->setVisible(true);
    gameObjectManager->pauseButton->setEnabled(true);
}

}
