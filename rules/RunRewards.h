// What a run is worth beyond its points and coins. The game shows it, the game server pays it.
#pragma once

#include "rules/ShopItems.h"

#include <algorithm>
#include <climits>

// Percent on top of the score, by the user's level.
constexpr int getLevelUpBonus(int level) {
    if (level < 1 || level > 40) return 0;
    return level <= 20 ? (level + 1) / 2 : level <= 30 ? 10 : level - 20;
}

// The bonus roulette: by how much a wheel can multiply the stake. The first spin is free; the second costs
// the shop's price for an item, in gems.
struct RouletteChance {
    float times;
    int percent;
    int nextSpin = 0;    // the item to pay for
};
constexpr RouletteChance firstWheel[] = {{5, 1, spinAfterFivefold},
                                         {3, 10, spinAfterTriple},
                                         {2, 50, spinAfterDouble},
                                         {1, 30, spinAfterSame},
                                         {0.5f, 9, spinAfterHalf}};
constexpr RouletteChance secondWheel[] = {{5, 2}, {3, 23}, {2, 75}};

constexpr int winAtRoulette(int stake, float times) {
    return int(std::min(double(stake) * times, double(INT_MAX)));
}
