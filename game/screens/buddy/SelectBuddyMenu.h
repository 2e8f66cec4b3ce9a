#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// Who runs with the player.
class SelectBuddyMenu : public PlainScreen {
public:
    static Ptr<Scene> scene() { return plainScene<SelectBuddyMenu>("Companions"); }
};

}
