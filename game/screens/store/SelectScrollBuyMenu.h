#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class HeaderLayer;

// The store that sells scrolls, which let a run continue.
class SelectScrollBuyMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene();
    SelectScrollBuyMenu();

private:
    void pushBuy(const Ptr<Dictionary>& pack);
    void sendBuy();
    void didSendBuy(Dictionary* reply);
    void pushBack();

    Ptr<Dictionary> pack;    // the chosen one
    HeaderLayer* header;
};

}
