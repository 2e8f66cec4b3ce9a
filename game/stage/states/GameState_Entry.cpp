/*
 * Lifts the party from below to height 0 with the pause button disabled, then passes on to
 * GameState_Recommend. The climb goes by calls of excute, not by dt.
 */
#include "game/stage/states/GameState_Entry.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/states/GameState_Recommend.h"
#include "game/ui/ZTMenuItemSprite.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr float climb = 8;    // points a frame

}

void GameState_Entry::begin() {
    GameObjectManager& hub = *gameObjectManager;
    hub.playerController->resume();
    hub.pauseButton->setEnabled(false);
    hub.showWhiteOutWipe();
    hub.playSound_Bg(BGM_State::silence);
    hub.playSound_Bg(BGM_State::run);
}

Ptr<GameStateAbstract> GameState_Entry::excute(float dt) {
    PlayerController& party = *gameObjectManager->playerController;
    // The cap stops the party exactly at 0: from -3 it goes to 0, not 5.
    party.setPositionY(std::min(party.getPositionY() + climb, 0.0f));
    if (party.getPositionY() < 0) return nullptr;
    return make<GameState_Recommend>();
}

void GameState_Entry::end() {
    // Sets the final height even if the state ends before the climb does.
    gameObjectManager->playerController->setPositionY(0);
    gameObjectManager->pauseButton->setEnabled(true);
}

}
