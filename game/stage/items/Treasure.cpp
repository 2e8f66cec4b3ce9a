/*
 * Lets a chest or a Last Spurt fly to its icon instead of vanishing on contact. The touch arrives
 * through Prison's hasHit, which calls the overridden catchItem; that moves the item to the front
 * effect layer and starts the flight, the sparkles and the fanfare. arrivalGuage then swaps the
 * flying item for the icon on the display.
 */
#include "game/stage/items/Treasure.h"

#include "game/phone/SoundManager.h"
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/effects/EffectFactory.h"

namespace kirzo {

constexpr Point treasureIcon{258, 924}, lastRunIcon{258, 888};    // on the head-up display
constexpr Size glitterArea{80, 80};

Ptr<Treasure> Treasure::create() {
    auto treasure = make<Treasure>();
    treasure->initWithPicture("item02.png");
    return treasure;
}

void Treasure::catchItem() {
    if (!isCollisionOn) return;
    User::getInstance()->isTreasureCaught = true;
    // Comes before flyOff, because makeParticle puts its sparkles into whatever parent the item
    // has by then.
    gameObjectManager->frontEffectLayer->addChild(this);
    flyOff(treasureIcon);
}

void Treasure::flyOff(Point target) {
    flyToGauge(target, 0.23f, 5);
    schedule({this, &Treasure::makeParticle}, 0.1f);
    playSoundEffect(fanfare);
}

// The sparkles belong to the parent, not to the item, so they stay behind as a trail.
void Treasure::makeParticle() {
    EffectFactory::createShine(getParent(), getPosition() + EffectFactory::getRandomInterval(glitterArea),
                               getZOrder() - 1);
}

void Treasure::arrivalGuage() {
    playSoundEffect(g_SEName_get_coin);
    gameObjectManager->createTreasureGetIcon();
    removeFromParent();
}

Ptr<LastRunItem> LastRunItem::create() {
    auto item = make<LastRunItem>();
    item->initWithPicture("img_add_score_s_02.png");
    return item;
}

// Unlike the chest, this leaves the user's isTreasureCaught alone.
void LastRunItem::catchItem() {
    if (!isCollisionOn) return;
    gameObjectManager->frontEffectLayer->addChild(this);
    flyOff(lastRunIcon);
}

void LastRunItem::arrivalGuage() {
    playSoundEffect(g_SEName_get_coin);
    gameObjectManager->createLastRunGetIcon();
    removeFromParent();
}

}
