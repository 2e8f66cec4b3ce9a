#pragma once

#include "game/server/user/UserHeroes.h"

#include <functional>

namespace kirzo {

class HeroPayment;

// Sells heroes, and attack upgrades for those that the player owns. It asks the player, sends the request and
// reports what has changed.
class HeroTrade : public Node {
public:
    using Changed = std::function<void(int kind, bool hasEvolved)>;
    HeroTrade(HeroPayment* payment, const Changed& changed);

    void buy(int kind);
    void buyShot(int kind);

private:
    void askHowToPay(const CharaInfo& price);
    void buyByCoin();
    void buyByGem();
    void confirm(bool inGems);
    void buyChara();
    void sendBuyCharaRequest();
    void recvBuyCharaSuccess(const Dictionary* reply);

    void buyShotByCoin();
    void recvBuyShotSuccess(const Dictionary* reply);

    void send(const Ptr<Dictionary>& parameters, const Answer<Dictionary>& success);
    bool store(const Dictionary* reply);    // false if the server refused
    void end() { isBusy = false; }

    WeakPtr<HeroPayment> payment;
    Changed changed;
    int kind = 0;    // the hero being bought or upgraded
    bool isGem = false, isBusy = false;
};

}
