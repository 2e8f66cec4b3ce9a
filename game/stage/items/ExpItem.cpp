/*
 * Makes experience pick-ups and pays them out in two steps. Once the leader has one, catchItem
 * adds its score and sends it flying to the warp gauge; on arrival it pays the party through fill,
 * plays a sound and removes itself. MegaExpItem overrides fill alone, so it shares the flight but
 * starts a warp instead.
 */
#include "game/stage/items/ExpItem.h"

#include "game/phone/SoundManager.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/party/PlayerController.h"

namespace kirzo {

namespace {

constexpr struct {
    const char* picture;
    int value;
} sizes[] = {
    {"exp01.png", 1},
    {"exp02.png", 3},
    {"exp03.png", 5},
};

}

Ptr<ExpItem> ExpItem::create(ItemKind kind) {
    if (kind < ItemKind::smallExp || kind > ItemKind::largeExp) return nullptr;
    // Indexed from smallExp, so the rows must keep the order of ItemKind: middleExp gives 1, hence
    // exp02.png and 3.
    const auto& [picture, value] = sizes[int(kind) - int(ItemKind::smallExp)];
    auto item = make<ExpItem>();
    item->initWithPicture(picture);
    item->kind = kind;
    item->value = value;
    return item;
}

void ExpItem::catchItem() {
    flyToGauge(gameObjectManager->getWarpGaugePos(), 0.1f, 5);
    gameObjectManager->addScore(value, getPosition());
}

void ExpItem::arrivalGuage() {
    fill(gameObjectManager->playerController);
    playSoundEffect(g_SEName_get_gleen);
    removeFromParent();
}

void ExpItem::fill(PlayerController* party) const { party->addExp(value); }

Ptr<MegaExpItem> MegaExpItem::create() {
    auto item = make<MegaExpItem>();
    item->initWithPicture("exp03.png");
    return item;
}

void MegaExpItem::fill(PlayerController* party) const { party->startThousandWarp(); }

}
