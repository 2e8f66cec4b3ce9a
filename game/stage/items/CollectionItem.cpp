/*
 * A caught pearl moves from the course into the collection box and flies to the frame for its
 * color. On arrival it hides, the box is told, and the quest count goes up by one.
 */
#include "game/stage/items/CollectionItem.h"

#include "game/phone/SoundManager.h"
#include "game/server/QuestManager.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/hud/GameCollectionBox.h"

namespace kirzo {

Ptr<CollectionItem> CollectionItem::create(int color) {
    if (!isColor(color)) return nullptr;
    auto item = make<CollectionItem>();
    item->initWithPicture(format("ei_a0%d.png", color));
    item->color = color;
    return item;
}

void CollectionItem::catchItem() {
    if (!isCollisionOn) return;
    box = gameObjectManager->getCollectionBox();
    box->show();
    ignoreParentStatus = true;    // the box fades in, the pearl doesn't
    // addFlyingObj changes the parent and with it the coordinate system, so the place is carried
    // over in world space; otherwise the pearl would jump.
    const Point place = getParent()->convertToWorldSpace(getPosition());
    box->addFlyingObj(this);
    setPosition(getParent()->convertToNodeSpace(place));
    flyOff(box->getFramePos(color));
}

// It stays in the box, hidden: the box now shows the pearl itself.
void CollectionItem::arrivalGuage() {
    playSoundEffect(g_SEName_get_coin);
    unscheduleAll();
    setVisible(false);
    if (box) box->arrivalCollectionItem(color);
    // Color 1 maps to collectionItem1 and color 5 to the value four further on, so the enum must
    // keep these five in a row.
    QuestManager::addCount(QuestConditionType(int(QuestConditionType::collectionItem1) + color - 1), 1);
}

}
