#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class HeaderLayer;

// The store of scrolls, which let a run go on.
class SelectScrollBuyMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene();
    SelectScrollBuyMenu();

private:
    void pushBuy(const Ptr<Dictionary>& pack);
    void sendBuy();
    void didSendBuy(Dictionary* reply);
    void pushBack();

    Ptr<Dictionary> pack;    // the one asked for
    HeaderLayer* header;
};

}
