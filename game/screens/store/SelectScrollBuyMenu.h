#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// The store of scrolls, which let a run go on.
class SelectScrollBuyMenu : public PlainScreen {
public:
    static Ptr<Scene> scene() { return plainScene<SelectScrollBuyMenu>("Scrolls"); }
};

}
