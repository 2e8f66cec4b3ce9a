#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// The fusion of companions. With -1 nobody lies on the base yet.
class GouseiMenu : public PlainScreen {
public:
    static Ptr<Scene> scene(int base = -1) { return plainScene<GouseiMenu>("Fusion"); }
};

}
