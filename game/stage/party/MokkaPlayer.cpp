/*
 * Adds two things to the shared hero: a shot picture that can change from throw to throw, and a
 * burst of items at the moment of death. Player::createShot() still builds the shot and asks back
 * for its size through getShotScale().
 */
#include "game/stage/party/MokkaPlayer.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/items/ItemController.h"
#include "game/stage/items/Treasure.h"

#include <cmath>

namespace kirzo {

namespace {

constexpr float shotScales[] = {0.6f, 1, 1.3f, 1.6f, 2, 0.6f, 1, 1.3f, 1.8f, 1.3f};    // by shot type
constexpr int bonusItems = 20;

// To either side, but more towards the middle of the screen.
float drawHopWidth(float x) {
    const int width = randomInt(400) + 1;
    const float toCentre = 320 - x;
    const float lean = std::abs(toCentre) < 50 ? 0 : toCentre + std::copysign(100.0f, toCentre);
    // Odd widths count to the left. At x = 100 the lean is 220 + 100 = 320, so a width of 40 gives
    // 36 and one of 41 gives 27.9.
    return 0.1f * ((width % 2 ? -width : width) + lean);
}

}

bool MokkaPlayer::createShot() {
    if (shotType <= 5) shotFile = format("bld_100_%02d.png", randomInt(3) + 1);
    return Player::createShot();
}

float MokkaPlayer::getShotScale() const { return shotScales[shotType - 1]; }

void MokkaPlayer::hitToEnemy(Object* enemy) {
    const bool wasDead = isDead();
    Player::hitToEnemy(enemy);
    // Death is compared before and after the base call, so the burst comes with the fatal contact
    // and not with later ones.
    if (wasDead || !isDead()) return;
    for (int i = 0; i < bonusItems; ++i) createBonusItem();
}

void MokkaPlayer::createBonusItem() {
    ItemController& items = *gameObjectManager->itemController;
    const ItemKind kind = items.selectMokkaItem();
    Ptr<ItemBase> item;
    if (kind == ItemKind::special) {
        item = Treasure::create();
        gameObjectManager->isTreasureAppear = true;
    } else {
        item = items.createItem(kind, true);
    }
    item->setHopSpeed(1.5f * item->getHopSpeed());
    item->setHopHeiht(4.12f);
    item->setHopWidth(drawHopWidth(getPositionX()));
    item->setPosition(getPositionX(), getPositionY() + randomInt(200));
    items.addItemLayer(item);
}

}
