#pragma once

#include "game/Engine.h"

namespace kirzo {

// The marks of the lotteries beat, on their own screen once a second.
inline Action pulse(double pause = 16 / 30.0) {
    return forever(sequence(scaleTo(6 / 30.0, 1.3f), scaleTo(8 / 30.0, 1), delay(pause)));
}

// For the number of free draws on a button that leads there: a wider one would cover the button's picture.
constexpr float freeDrawsRoom = 44;

// What a button that leads there tells beside its free draws: that one of them is new, or that the player has never
// tried those for gems.
enum class GachaMark { none, event, untried };
GachaMark getGachaMark();

}
