/*
 * Gives the code that handles a closed app three plain calls, each passed on to the user, the run
 * or the dialogs.
 */
#include "game/app/ClosedApp.h"

#include "game/screens/result/BonusRoulettDialog.h"
#include "game/server/User.h"
#include "game/stage/GameScene.h"
#include "game/stage/GameStateManager.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

bool ClosedApp::isRunUnsettled() { return User::getInstance()->isRunUnsettled; }

void ClosedApp::endRun() {
    // Without a run there is nothing to end, and the scene is left alone.
    if (GameStateManager::instance) GameScene::sharedInstance()->gameover();
}

bool ClosedApp::pressButtons() {
    BonusRoulettDialog::takeWin();
    return ZTDialog::retryAll();
}

}
