/*
 * Draws the result of a roulette spin and turns it into an angle for the wheel. The multiplier is
 * drawn first, by the percentages of the reward rules, and then a pocket showing it is picked, so
 * the number of equal pockets does not change the odds.
 */
#include "game/screens/result/RouletteWheel.h"

#include "game/Engine.h"
#include "rules/RunRewards.h"

#include <algorithm>
#include <span>

namespace kirzo {

namespace {

// A pocket is at the pointer when the wheel has turned by these angles. The first extends past a full turn.
struct Pocket {
    float times;
    int from, to;
};
constexpr Pocket pockets[2][10] = {
    {{5, 351, 370},
     {0.5f, 11, 90},
     {2, 91, 110},
     {1, 111, 150},
     {3, 151, 190},
     {2, 191, 210},
     {1, 211, 250},
     {3, 251, 270},
     {2, 271, 310},
     {1, 311, 350}},
    {{5, 351, 370},
     {2, 11, 90},
     {3, 91, 110},
     {2, 111, 170},
     {3, 171, 190},
     {2, 191, 230},
     {3, 231, 250},
     {2, 251, 290},
     {3, 291, 310},
     {2, 311, 350}},
};
constexpr int wholeTurns = 4 * 360;
constexpr double rim = 0.3;    // share of a pocket, at either edge, where the wheel never stops

float drawTimes(int spin) {
    using Wheel = std::span<const RouletteChance>;
    // Each entry takes as many of the values 0 to 99 as its percent: if the first has 30, it wins
    // with 0 to 29.
    int left = randomInt(100);
    for (const RouletteChance& chance : spin == 0 ? Wheel(firstWheel) : Wheel(secondWheel)) {
        left -= chance.percent;
        if (left < 0) return chance.times;
    }
    return 1;
}

}

RouletteStop drawRouletteStop(int spin) {
    const float times = drawTimes(spin);
    std::vector<Pocket> fitting;
    std::ranges::copy_if(pockets[spin], std::back_inserter(fitting),
                         [=](const Pocket& pocket) { return pocket.times == times; });
    const Pocket& pocket = fitting[randomInt(int(fitting.size()))];
    // For the pocket from 351 to 370, width is 19 and edge 5, so the wheel stops 356 to 365
    // degrees past its whole turns.
    const int width = pocket.to - pocket.from, edge = int(width * rim);
    return {times, float(wholeTurns + pocket.from + edge + randomInt(width - 2 * edge + 1))};
}

// Compares floats exactly, so the multiplier of the first stop must be passed on unchanged; 0
// means that no entry matches.
int getSecondSpinItem(float firstTimes) {
    for (const RouletteChance& chance : firstWheel) {
        if (chance.times == firstTimes) return chance.nextSpin;
    }
    return 0;
}

}
