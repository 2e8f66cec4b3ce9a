#pragma once

#include "game/screens/PlainScreen.h"
#include "game/screens/store/HeadFrom.h"

namespace kirzo {

// The store of gold.
class PurchaseGoldMenu : public PlainScreen {
public:
    static Ptr<Scene> scene(HeadFrom from) {
        const HeadFrom next = from == HeadFrom::gold ? HeadFrom::home : from;
        return plainScene<PurchaseGoldMenu>("Gold", [=] { leaveStore(next); });
    }
};

}
