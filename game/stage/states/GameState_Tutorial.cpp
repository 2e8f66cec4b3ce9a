/*
 * Shows the tutorial pages while only the party and the background move, then clears away what the
 * player tried out and goes on to the run or the bonus stage's introduction.
 */
#include "game/stage/states/GameState_Tutorial.h"

#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameTutorialManager.h"
#include "game/stage/course/BGManager.h"
#include "game/stage/items/ItemUseController.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/states/GameState_Recommend.h"
#include "game/ui/ZTMenuItemSprite.h"

namespace kirzo {

namespace {

constexpr int aboveStage = 9;
constexpr int raygunShots = 3;

}

void GameState_Tutorial::begin() {
    GameObjectManager& hub = *gameObjectManager;
    User::getInstance()->tutorialFlg = false;
    auto manager = make<GameTutorialManager>();
    hub.addChild(manager, aboveStage);
    pages = manager;
    hub.pauseButton->setEnabled(false);
    // Just one during the tutorial; end() sets the number for the run.
    hub.setFlogNum(1);
    hub.hudLayer->setVisible(true);
}

Ptr<GameStateAbstract> GameState_Tutorial::excute(float dt) {
    // The pages have to exist for as long as this state lasts; end() is what removes them.
    if (pages->isEnd()) return GameState_Recommend::afterTutorial();
    gameObjectManager->playerController->update(dt);
    gameObjectManager->bgManager->update(dt);
    return nullptr;
}

// The run begins fresh, whatever the player has tried out.
void GameState_Tutorial::end() {
    GameObjectManager& hub = *gameObjectManager;
    pages->removeFromParent();
    hub.setFlogNum(raygunShots);
    hub.playerController->raygunEnd();
    hub.itemUseController->cansel();
    // Shots from the tutorial would otherwise fly on into the run.
    hub.shotLayer->removeAllChildren();
    hub.pauseButton->setEnabled(true);
    hub.resume();
    hub.playerController->start();
}

}
