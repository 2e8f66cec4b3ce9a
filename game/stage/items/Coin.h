#pragma once

#include "game/stage/items/ItemBase.h"

namespace kirzo {

// Gold. It spins.
class Coin : public ItemBase {
public:
    static Ptr<Coin> create(ItemKind kind);    // null if it isn't a coin
    static Ptr<Coin> createMegaBug();          // 500 gold

    void update(float dt) override;
    void catchItem() override;
    void arrivalGuage() override;

protected:
    Ptr<ItemBase> copy() const override { return create(kind); }

private:
    void showFrame();

    float frameSize = 0, frameTimer = 0;
    int frameIndex = 0;
};

}
