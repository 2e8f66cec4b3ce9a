/*
 * Picks the bonus or the normal landscape, updates it unless paused, and supplies the scroll speed
 * that the ground and the decoration are derived from.
 */
#include "game/stage/course/BGManager.h"

#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/course/BonusStageSet.h"
#include "game/stage/course/NormalStageSet.h"

namespace kirzo {

namespace {

constexpr float speedOfOtherScreens = 342;

}

BGManager::BGManager(GameBGSet set) {
    if (set == GameBGSet::bonus) stageSet = BonusStageSet::create();
    else stageSet = NormalStageSet::create(User::getInstance()->isTreasureAppear);
}

void BGManager::update(float dt) {
    if (!isPaused()) stageSet->update(dt);
}

float BGManager::getScrollSpeed() {
    // Without a run the base is 342, which gives 513 for the ground and 684 for the decoration.
    return gameObjectManager ? gameObjectManager->getScrollSpeed() : speedOfOtherScreens;
}

}
