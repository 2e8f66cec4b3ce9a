/*
 * Shows the offers before a run and, once they are closed, picks the next state: the tutorial, the
 * introduction to a bonus stage, or the run itself.
 */
#include "game/stage/states/GameState_Recommend.h"

#include "game/server/User.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/course/BGManager.h"
#include "game/stage/dialogs/GameRecommendDialog.h"
#include "game/stage/states/GameState_BonusStartInfo.h"
#include "game/stage/states/GameState_Run.h"
#include "game/stage/states/GameState_Tutorial.h"

namespace kirzo {

void GameState_Recommend::begin() {
    auto offers = GameRecommendDialog::create();
    // Leaves the dialog empty, so excute() moves on in its first frame.
    if (!offers) return;
    gameObjectManager->noticeLayer->addChild(offers);
    dialog = offers;
}

Ptr<GameStateAbstract> GameState_Recommend::excute(float dt) {
    gameObjectManager->bgManager->update(dt);
    if (dialog && !dialog->isFinished()) return nullptr;
    // g_d_loopGame skips the tutorial even for a user who is due for it.
    if (User::getInstance()->getIsTutorial() && !g_d_loopGame) return make<GameState_Tutorial>();
    return afterTutorial();
}

void GameState_Recommend::end() {
    if (dialog) dialog->removeFromParent();
}

Ptr<GameStateAbstract> GameState_Recommend::afterTutorial() {
    if (GameScene::isBonusStage()) return make<GameState_BonusStartInfo>();
    return make<GameState_Run>();
}

}
