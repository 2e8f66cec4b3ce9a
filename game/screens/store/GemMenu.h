#pragma once

#include "game/screens/store/HeadFrom.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class GemPurchase;
class HeaderLayer;
class StoreTable;
class ZTMenuItemSprite;

// The store of gems, for money. It is a screen of its own, or lies over the one that wants gems in the middle of
// something: a run, the roulette.
class GemMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene(HeadFrom from);
    // With `closed`, which gets the store, it stands over another screen.
    explicit GemMenu(HeadFrom from, const Callback& closed = {});

private:
    void addButtons();
    ZTMenuItemSprite* addButton(const std::string& picture, Point place, void (GemMenu::*push)());
    void showPacks();
    void showGems();
    int64_t gemsLeft() const;    // a run's offers are paid when it is settled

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
