// What the shop sells for gems, by its "itemid": the offers in a run and the bonus roulette's second spin.
#pragma once

enum ShopItem {
    reviveItem = 2,
    changeItem = 3,    // another leader
    goldRushItem = 5,
    lastRunItem = 6,
    gemDashItem = 8,
    spinAfterSame = 9,    // the second spin, by the result of the first
    spinAfterDouble = 10,
    spinAfterTriple = 11,
    spinAfterFivefold = 12,
    spinAfterHalf = 13
};
