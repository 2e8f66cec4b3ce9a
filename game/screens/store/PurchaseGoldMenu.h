/*
 * Holds the state of the gold store between a tap on a pack, the confirmation and the server's
 * reply.
 */
#pragma once

#include "game/screens/store/HeadFrom.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class HeaderLayer;
class StoreTable;

// The store that sells gold for gems.
class PurchaseGoldMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene(HeadFrom from);
    explicit PurchaseGoldMenu(HeadFrom from);

private:
    void showPacks();
    void pushBuy(int row);
    void sendPurchaseGoldRequest();
    void recvPurchaseGoldSuccess(Dictionary* reply);
    void rewriteGem();
    void updateHeader();
    void pushClose();

    const HeadFrom from;
    // The pack last chosen for purchase; 0 until the first one passes the checks in pushBuy().
    int purchaseId = 0;
    HeaderLayer* header;
    StoreTable* table;
};

}
