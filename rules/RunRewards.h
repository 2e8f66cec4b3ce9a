// What a run is worth beyond its points and coins. The game shows it, the game server pays it.
#pragma once

#include <algorithm>
#include <climits>

// Percent on top of the score, by the user's level.
constexpr int getLevelUpBonus(int level) {
    if (level < 1 || level > 40) return 0;
    return level <= 20 ? (level + 1) / 2 : level <= 30 ? 10 : level - 20;
}

// The bonus roulette makes this of its stake.
constexpr int winAtRoulette(int stake, float times) {
    return int(std::min(double(stake) * times, double(INT_MAX)));
}
