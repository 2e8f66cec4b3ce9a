/*
 * Carries a ground object down with the course and marks it as passed once its y is negative.
 */
#include "game/stage/items/CarryObject.h"

#include "game/stage/GameObjectManager.h"

namespace kirzo {

constexpr float scrollFactor = 1.5;    // the ground's speed compared with the course's

bool CarryObject::pass(float dt) {
    if (gameObjectManager)
        setPositionY(getPositionY() - gameObjectManager->getScrollSpeed() * scrollFactor * dt);
    // Keeps an earlier true, such as an item's own mark on arrival.
    isPassed = isPassed || getPositionY() < 0;
    return isPassed;
}

}
