#pragma once

#include "game/Engine.h"

namespace kirzo {

enum class Currency { gems, gold };

// How the player's gems or gold are made up: paid for, or given. It stands in place of a store until it is closed.
class BalanceMenu : public Layer {
public:
    static void show(Node* store, Currency currency, const Callback& closed = {});
    BalanceMenu(Node* store, Currency currency, const Callback& closed);

private:
    void didFinishLoadBalance(Dictionary* reply);
    void pushClose();

    const Ptr<Node> store;
    const Currency currency;
    const Callback closed;
};

}
