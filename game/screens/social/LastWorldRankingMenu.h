#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// Last period's world ranking.
class LastWorldRankingMenu : public ZTRootLayer {
public:
    LastWorldRankingMenu() : ZTRootLayer(true, "KT_kirzobgm002.m4a") {}
    static Ptr<Scene> scene() { return plainScene<LastWorldRankingMenu>("Last world ranking"); }
};

}
