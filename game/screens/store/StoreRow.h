#pragma once

#include "game/Engine.h"

namespace kirzo {

// A row of a store: so much of something, for a price. What a sale has changed is crossed out.
struct StoreOffer {
    std::string picture;
    const char* icon;    // of what is sold
    int amount;
    int bonus;                  // 0: the row doesn't speak of it
    bool isForMoney = false;    // else for gems
    int price;
    int cents = -1;    // of money that has them
    const char* bonusUnit = "%";
    struct Regular {
        const char* icon;
        int amount = 0;    // 0: there is no sale
        int bonus = 0;
    } regular = {};
};

inline constexpr Point coinAnchor{0.55f, 0.45f};    // coins stand a little higher and further left than gems
inline constexpr Size storeRowSize{532, 168};
Ptr<TableViewCell> createStoreRow(const StoreOffer& offer, const Callback& buy, bool isOverStage);

}
