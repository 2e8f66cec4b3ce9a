#pragma once

#include "game/Engine.h"

namespace kirzo {

// A row of a store: an amount of something, for a price. During a sale, the regular values are crossed out.
struct StoreOffer {
    std::string picture;
    const char* icon;    // of what is sold
    int amount;
    int bonus;                  // 0: not shown
    bool isForMoney = false;    // otherwise for gems
    int price;
    int cents = -1;    // -1: the currency has none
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
