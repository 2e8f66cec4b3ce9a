/*
 * Makes coins from a table and spins them by moving a window along a strip of frames. A catch adds
 * the score at once and starts the flight; the gold is added only on arrival at the gauge.
 */
#include "game/stage/items/Coin.h"

#include "game/phone/SoundManager.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"

namespace kirzo {

namespace {

constexpr int frameCount = 7;
constexpr float frameTime = 0.05f;    // seconds

// Indexed by ItemKind in create, so the rows must keep the order of the enum.
constexpr struct {
    const char* picture;
    int value;
    float frameSize;    // 0: the coin doesn't spin
} coins[] = {
    {"coin01.png", 1, 60},
    {"coin11.png", 10, 90},
    {"coin21.png", 50, 0},
};

}

Ptr<Coin> Coin::create(ItemKind kind) {
    if (kind > ItemKind::largeCoin) return nullptr;
    const auto& look = coins[int(kind)];
    auto coin = make<Coin>();
    coin->initWithPicture(look.picture);
    coin->kind = kind;
    coin->value = look.value;
    coin->frameSize = look.frameSize;
    coin->showFrame();
    return coin;
}

Ptr<Coin> Coin::createMegaBug() {
    auto coin = create(ItemKind::largeCoin);
    // Changed only after create, which accepts nothing beyond largeCoin.
    coin->kind = ItemKind::special;
    coin->value = 500;
    return coin;
}

void Coin::update(float dt) {
    ItemBase::update(dt);
    frameTimer += dt;
    if (frameTimer < frameTime) return;
    frameTimer = 0;
    frameIndex = (frameIndex + 1) % frameCount;
    showFrame();
}

void Coin::showFrame() {
    // Frame 3 of the smallest coin starts at x = 3 * 60 = 180.
    if (frameSize) setTextureRect({float(frameIndex) * frameSize, 0, frameSize, frameSize});
}

void Coin::catchItem() {
    flyToGauge(gameObjectManager->getCoinGaugePos(), 0.15f, 20);
    gameObjectManager->addScore(value, getPosition());
    playSoundEffect(g_SEName_get_coin);
}

void Coin::arrivalGuage() {
    isPassed = true;
    gameObjectManager->addCoin(value);
}

}
