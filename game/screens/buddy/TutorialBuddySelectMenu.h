#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// The choice of the first companion.
class TutorialBuddySelectMenu : public PlainScreen {
public:
    static Ptr<Scene> scene() { return plainScene<TutorialBuddySelectMenu>("Choose a companion"); }
};

}
