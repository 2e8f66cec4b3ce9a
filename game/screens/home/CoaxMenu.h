#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// Asks friends for play tickets.
class CoaxMenu : public PlainScreen {
public:
    static Ptr<Scene> scene() { return plainScene<CoaxMenu>("Ask for tickets"); }
};

}
