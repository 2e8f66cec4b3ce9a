#pragma once

#include "game/Engine.h"

namespace kirzo {

enum class Currency { gems, gold };

// The player's gems or gold, split into paid and free. Replaces a store until it is closed.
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
