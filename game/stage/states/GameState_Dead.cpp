#include "game/stage/states/GameState_Dead.h"

#include "game/phone/SoundManager.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/states/GameState_Continue.h"

namespace kirzo {

namespace {

constexpr float length = 1.5f;    // seconds
constexpr float shake = 10;

}

void GameState_Dead::begin() {
    gameObjectManager->playSound_Bg(BGM_State::silence);
    playSoundEffect(g_SEName_player_death);
    gameObjectManager->pause_ofExceptingPlayer();
}

Ptr<GameStateAbstract> GameState_Dead::excute(float dt) {
    if (elapsed >= length) return make<GameState_Continue>();
    gameObjectManager->setPositionX(shakeLeft ? -shake : shake);
    shakeLeft = !shakeLeft;
    elapsed += dt;
    return nullptr;
}

void GameState_Dead::end() { gameObjectManager->setPositionX(0); }

}
