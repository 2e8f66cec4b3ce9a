#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// Last period's world ranking.
class LastWorldRankingMenu : public PlainScreen {
public:
    static Ptr<Scene> scene() { return plainScene<LastWorldRankingMenu>("Last world ranking"); }
};

}
