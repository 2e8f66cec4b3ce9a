#pragma once

#include "game/screens/PlainScreen.h"
#include "game/screens/store/HeadFrom.h"

namespace kirzo {

// The store of gems.
class GemMenu : public PlainScreen {
public:
    static Ptr<Scene> scene(HeadFrom from) {
        return plainScene<GemMenu>("Gems", [=] { leaveStore(from); });
    }
};

}
