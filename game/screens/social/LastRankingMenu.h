#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// Last week's friend ranking.
class LastRankingMenu : public ZTRootLayer {
public:
    LastRankingMenu() : ZTRootLayer(true, "KT_kirzobgm002.m4a") {}
    static Ptr<Scene> scene() { return plainScene<LastRankingMenu>("Last week's ranking"); }
};

}
