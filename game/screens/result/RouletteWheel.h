#pragma once

namespace kirzo {

// Where a wheel of the bonus roulette stops. The first spin is free, the second one has a wheel of its own.
struct RouletteStop {
    float times = 0;    // what the stake is multiplied by
    float angle = 0;    // degrees of the whole spin
};
RouletteStop drawRouletteStop(int spin);    // 0 or 1

// The second spin costs as many gems as this item, which depends on the first result.
int getSecondSpinItem(float firstTimes);

}
