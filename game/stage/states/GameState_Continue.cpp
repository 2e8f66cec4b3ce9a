/*
 * Opens the continue dialog and waits for its callback to choose what follows. A last run or
 * giving up sets nextState, which the next excute returns.
 */
#include "game/stage/states/GameState_Continue.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/dialogs/GameContinueDialog.h"
#include "game/stage/hud/GameBonusStageUI.h"
#include "game/stage/items/ItemUseController.h"
#include "game/stage/states/GameState_GameOver.h"
#include "game/stage/states/GameState_LastRun.h"

namespace kirzo {

void GameState_Continue::begin() {
    const GameBonusStageUI* bonus = gameObjectManager->bonusStageUI;
    // Outside a bonus stage bonusStageUI is null, which selects the normal mode.
    const GCD_STATE_NO mode = !bonus              ? GCD_STATE_NO::normal
                              : bonus->isTimeUp() ? GCD_STATE_NO::bonusTimeUp
                                                  : GCD_STATE_NO::bonusStage;
    GameContinueDialog::show({this, &GameState_Continue::checkUseContinueItem}, mode);
}

void GameState_Continue::checkUseContinueItem(GameContinueDialog* dialog) {
    switch (dialog->getChoice()) {
    case ContinueChoice::revive:
        // nextState stays null here, so this state goes on while the item's animation plays.
        return gameObjectManager->itemUseController->setItemAnimation(SKILL_NAME::revive);
    case ContinueChoice::changeLeader:
        return gameObjectManager->itemUseController->setItemAnimation(SKILL_NAME::changeLeader);
    case ContinueChoice::lastRun:
        ++gameObjectManager->tally.lastRunCount;
        nextState = make<GameState_LastRun>();
        break;
    default: nextState = make<GameState_GameOver>();
    }
    // Only the last run and game over get here; a revive or a new leader returns earlier and keeps
    // the countdown.
    if (gameObjectManager->bonusStageUI) gameObjectManager->bonusStageUI->removeCountDown();
}

}
