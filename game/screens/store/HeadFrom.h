#pragma once

namespace kirzo {

// The screen that a store was opened from and returns to.
enum class HeadFrom {
    preparation = 0,
    home = 1,
    scrolls = 4,
    gacha = 5,
    buddies = 6,
    fusion = 7,
    heroes = 8,
    result = 9,    // stays open below the store
    rentalFromHome = 10,
    rentalFromPreparation = 11,
    gold = 14,     // the gold store, which then returns home
    stage = 16,    // opens the store over itself and removes it
};

void openGemStore(HeadFrom from);
void openGoldStore(HeadFrom from);
void leaveStore(HeadFrom from);

}
