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
    gold = 14,     // the gold store itself, which then leads home
    stage = 16,    // has the store on itself, and takes it away
};

void openGemStore(HeadFrom from);
void openGoldStore(HeadFrom from);
void leaveStore(HeadFrom from);

}
