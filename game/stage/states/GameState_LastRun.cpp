/*
 * Lets the dead party run on to a target distance and then ends the game. begin sets the target
 * and the marks for slowing down; each step updates the stage, checks hits, lowers the speed at
 * the marks passed and compares the distance.
 */
#include "game/stage/states/GameState_LastRun.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/course/DistanceManager.h"
#include "game/stage/items/ItemUseController.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/states/GameState_GameOver.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr double share = 1.1;                                          // of the distance so far
constexpr float fullSpeed = 4, lowestSpeed = 1.5f, slowdown = 0.9f;    // rates
constexpr int slowdowns = 10;

}

void GameState_LastRun::begin() {
    GameObjectManager& hub = *gameObjectManager;
    hub.resetKiller();
    hub.itemUseController->setItemAnimation(SKILL_NAME::lastRun);
    const float distance = hub.getDistance();
    targetDistance = int(distance * share);
    // At 1000 metres the target is 1100, the step 10 and the first mark 1010.
    slowdownStep = int(float(targetDistance) - distance) / slowdowns;
    nextSlowdown = int(distance) + slowdownStep;
    hub.distanceManager->setPlayerMoveSpeedRate(fullSpeed);
    hub.distanceManager->setAccel(false);
    hub.setRaygunBtnEnabled(false);
    hub.resume();
}

Ptr<GameStateAbstract> GameState_LastRun::excute(float dt) {
    GameObjectManager& hub = *gameObjectManager;
    hub.allObjectsUpdate(dt);
    hub.UIUpdate(dt);
    hub.hitCheckWhenDeadWalk();
    slowDown();
    if (int(hub.getDistance()) < targetDistance) return nullptr;
    return make<GameState_GameOver>();
}

// A very short last run doesn't slow down.
void GameState_LastRun::slowDown() {
    // Less than 10 extra metres give a step of 0, with which the loop below would never end.
    if (slowdownStep == 0) return;
    DistanceManager& course = *gameObjectManager->distanceManager;
    // A frame that passes several marks slows down once for each.
    for (; course.getDistance() >= float(nextSlowdown); nextSlowdown += slowdownStep)
        course.setPlayerMoveSpeedRate(std::max(course.getPlayerMoveSpeedRate() * slowdown, lowestSpeed));
}

void GameState_LastRun::end() { gameObjectManager->playerController->deadWalkEnd(); }

}
