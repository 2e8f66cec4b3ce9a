#pragma once

#include "game/Engine.h"

namespace kirzo {

// The screen from which a store was opened, and to which it leads back.
enum class HeadFrom {
    preparation = 0,
    home = 1,
    scrolls = 4,
    gacha = 5,
    buddies = 6,
    fusion = 7,
    heroes = 8,
    result = 9,    // stays below the store as it was
    rentalFromHome = 10,
    rentalFromPreparation = 11,
    gold = 14,        // the gold store itself, which then leads home
    stage = 16,       // stays below the store, too
    roulette = 17,    // has the store on itself
};

void openGemStore(HeadFrom from);
void openGoldStore(HeadFrom from);
// The call is for whoever has the store on his own screen; it gets the store.
void leaveStore(HeadFrom from, const Callback& closed = {}, Ref* store = nullptr);

}
