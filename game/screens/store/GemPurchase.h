#pragma once

#include "game/Engine.h"
#include "game/screens/store/HeadFrom.h"

namespace kirzo {

// Buys gems for money, one pack at a time: log-in, confirmation, the platform's own shop, a notice to the
// game server, and the new balance. The pack is copied at the start, because the store may change meanwhile.
class GemPurchase : public Node {
public:
    // `counted` is called when the number of gems has changed.
    GemPurchase(HeadFrom from, const Callback& counted) : from(from), counted(counted) {}
    void buy(int row);    // in User's list of packs

private:
    struct Pack {
        std::string id, picture;
        int gems, gemsOnSale, price, cents;    // cents: -1 if the currency has none
        int brings() const { return gemsOnSale > 0 ? gemsOnSale : gems; }
    };

    void ask();
    void giveUp();
    void sendPurchaseRequest();
    void didPurchase(Integer* result);
    void tellFailure();
    void sendGemNoticeRequest();
    void recvGemNoticeSuccess(Dictionary* reply);
    void askForBalance();
    void didTotalBalance(Integer* balance);
    void leaveFailure();
    void askQuietly();
    void takeBalance(Integer* balance);
    void end() { isBusy = false; }

    const HeadFrom from;
    const Callback counted;
    Pack pack;
    bool isBusy = false;
    Ptr<Layer> blocker;    // blocks touches until the platform's log-in
};

}
