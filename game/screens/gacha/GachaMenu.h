#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// The lottery of companions.
class GachaMenu : public PlainScreen {
public:
    static Ptr<Scene> scene(int kind = 0) { return plainScene<GachaMenu>("Lottery"); }
};

}
