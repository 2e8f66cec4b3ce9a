#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

// A friend's team for the next run.
class FriendBuddyRentalMenu : public PlainScreen {
public:
    enum class From { home, preparation };    // where it returns to
    static Ptr<Scene> scene(From from) { return plainScene<FriendBuddyRentalMenu>("Friends' teams"); }
};

}
