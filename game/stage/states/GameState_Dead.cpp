/*
 * Stops the music, pauses all but the player and shakes the stage from side to side for a fixed
 * time before the continue offer. The pause outlasts this state: GameState_LastRun and
 * GameState_GameOver lift it.
 */
#include "game/stage/states/GameState_Dead.h"

#include "game/phone/SoundManager.h"
#include "game/stage/CourseShape.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/course/BGManager.h"
#include "game/stage/states/GameState_Continue.h"

namespace kirzo {

namespace {

constexpr float length = 1.5f;    // seconds
constexpr float shake = 10;

// Widens the ground, so that no edge shows while the stage shakes.
void widenGround(float margin) {
    ScrollBG* ground = gameObjectManager->bgManager->getStageSet()->mainScroll;
    ground->setPositionX(-margin);
    // A margin of 10 starts the ground 10 further left and makes it 20 wider. A margin of 0
    // restores it.
    ground->setScaleX((courseWidth + 2 * margin) / courseWidth);
}

}

void GameState_Dead::begin() {
    gameObjectManager->playSound_Bg(BGM_State::silence);
    playSoundEffect(g_SEName_player_death);
    gameObjectManager->pause_ofExceptingPlayer();
    widenGround(shake);
}

Ptr<GameStateAbstract> GameState_Dead::excute(float dt) {
    if (elapsed >= length) return make<GameState_Continue>();
    const double now = Director::shared().getTime();    // the same for all steps of a drawn frame
    // Changes sides only when the time is new, so several steps within one drawn frame don't
    // cancel out.
    if (std::exchange(shakenAt, now) != now) shakeLeft = !shakeLeft;
    gameObjectManager->setPositionX(shakeLeft ? -shake : shake);
    elapsed += dt;
    return nullptr;
}

void GameState_Dead::end() {
    gameObjectManager->setPositionX(0);
    widenGround(0);
}

}
