#pragma once

#include "game/screens/store/HeadFrom.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class GemPurchase;
class HeaderLayer;
class StoreTable;
class ZTMenuItemSprite;

// The store that sells gems for money: a screen of its own, or opened over a run.
class GemMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene(HeadFrom from);
    // With `closed`, the store opens over another screen. `closed` gets the store when it closes.
    explicit GemMenu(HeadFrom from, const Callback& closed = {});

private:
    void addButtons();
    ZTMenuItemSprite* addButton(const std::string& picture, Point place, void (GemMenu::*push)());
    void showPacks();
    void showGems();
    int64_t gemsLeft() const;    // without those spent in the current run

    void pushClose();
    void pushBalance();
    void showSettlement();
    void showTrading();

    const HeadFrom from;
    const Callback closed;
    HeaderLayer* header;
    StoreTable* table;
    GemPurchase* purchase;
};

}
