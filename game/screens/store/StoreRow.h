#pragma once

#include "game/Engine.h"

namespace kirzo {

// A row of a store: so much of something, for a price. What a sale has changed is crossed out.
struct StoreOffer {
    std::string picture;
    const char* icon;    // of what is sold
    int amount;
    std::string bonus;
    const char* currency;    // its sign
    int price;
    int cents = -1;    // of money that has them
    struct Regular {
        const char* icon;
        int amount = 0;    // 0: there is no sale
        std::string bonus;
    } regular = {};
};

inline constexpr Size storeRowSize{532, 168};
Ptr<TableViewCell> createStoreRow(const StoreOffer& offer, const Callback& buy, bool isOverStage);

}
