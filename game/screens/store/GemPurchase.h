#pragma once

#include "game/Engine.h"

namespace kirzo {

// Buys gems for money, one pack at a time: log-in, question, the platform's own shop, word to the game server, and the
// new balance. What is bought is one record from the press on, whatever the store shows meanwhile.
class GemPurchase : public Node {
public:
    // `counted` is called when the player has other gems than before.
    GemPurchase(bool isOverStage, const Callback& counted) : isOverStage(isOverStage), counted(counted) {}
    void buy(int row);    // of the packs that the player knows

private:
    struct Pack {
        std::string id, picture;
        int gems, gemsOnSale, price, cents;    // cents: -1 where money has none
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
    void takeBalance(Integer* balance);
    void end() { isBusy = false; }

    const bool isOverStage;
    const Callback counted;
    Pack pack;
    bool isBusy = false;
    Ptr<Layer> blocker;    // until the platform's log-in
};

}
