/*
 * Gives power-ups their shared pickup: a sound, then the subclass's own takeEffect, then removal
 * from the stage.
 */
#include "game/stage/items/SimpleItem.h"

#include "game/phone/SoundManager.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/items/ItemUseController.h"
#include "game/stage/party/PlayerController.h"

namespace kirzo {

bool SimpleItem::init() { return initWithPicture(picture); }

void SimpleItem::catchItem() {
    playSoundEffect(g_SEName_get_item);
    takeEffect();
    removeFromParent();
}

// Goes through the item queue, so it may have to wait, whereas SmallItem calls the party directly.
void CloneItem::takeEffect() { gameObjectManager->itemUseController->setItemAnimation(SKILL_NAME::clone); }

void SmallItem::takeEffect() { gameObjectManager->playerController->callSmall(); }

}
