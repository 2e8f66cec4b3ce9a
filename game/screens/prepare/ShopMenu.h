#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// Where a run is prepared.
class ShopMenu : public PlainScreen {
public:
    static Ptr<Scene> scene() { return plainScene<ShopMenu>("Get ready"); }
};

}
