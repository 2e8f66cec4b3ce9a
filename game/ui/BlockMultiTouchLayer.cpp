/*
 * Sorts touches by finger: the one with id 0 is declined and left to others, while any further one
 * is claimed and reported to the root layer.
 */
#include "game/ui/BlockMultiTouchLayer.h"

#include "game/ui/TouchPriority.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

Ptr<BlockMultiTouchLayer> BlockMultiTouchLayer::create(ZTRootLayer* rootLayer) {
    auto layer = make<BlockMultiTouchLayer>();
    layer->rootLayer = rootLayer;
    layer->setTouchEnabled(true);
    return layer;
}

void BlockMultiTouchLayer::registerWithTouchDispatcher() {
    TouchDispatcher::shared().add(this, secondFingerPriority, true);
}

bool BlockMultiTouchLayer::onTouchBegan(Touch* touch, TouchEvent* event) {
    if (touch->getId() == 0) return false;
    // The Ptr keeps the screen alive during the call. Without a screen the touch is still claimed.
    if (Ptr<ZTRootLayer> screen = rootLayer.get()) screen->onMultiTouchGesture(touch);
    return true;
}

}
