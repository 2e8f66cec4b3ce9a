#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// The choice of the first companion.
class TutorialBuddySelectMenu : public ZTRootLayer {
public:
    TutorialBuddySelectMenu() : ZTRootLayer(true, "KT_kirzobgm002.m4a") {}
    static Ptr<Scene> scene() { return plainScene<TutorialBuddySelectMenu>("Choose a companion"); }
};

}
