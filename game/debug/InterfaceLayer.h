#pragma once

#include "game/Engine.h"

namespace kirzo {

// Takes every touch that no button wants and ignores it, to show how a screen behaves without touches.
class InterfaceLayer : public Layer {
public:
    static Ptr<InterfaceLayer> create() { return make<InterfaceLayer>(); }
    static Ptr<InterfaceLayer> node() { return create(); }
    InterfaceLayer() { setTouchEnabled(true); }
    bool onTouchBegan(Touch* touch, TouchEvent* event) override { return true; }
};

}
