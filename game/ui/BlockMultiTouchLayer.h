#pragma once

#include "game/Engine.h"

namespace kirzo {

class ZTRootLayer;

// Lets only one finger at a time through to a menu screen, and reports every further one to the screen.
class BlockMultiTouchLayer : public Layer {
public:
    static Ptr<BlockMultiTouchLayer> create(ZTRootLayer* rootLayer);
    void registerWithTouchDispatcher() override;
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;

private:
    WeakPtr<ZTRootLayer> rootLayer;
};

}
