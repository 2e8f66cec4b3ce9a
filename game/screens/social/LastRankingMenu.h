#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// Last week's friend ranking.
class LastRankingMenu : public PlainScreen {
public:
    static Ptr<Scene> scene() { return plainScene<LastRankingMenu>("Last week's ranking"); }
};

}
