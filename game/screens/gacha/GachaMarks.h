#pragma once

#include "game/Engine.h"

namespace kirzo {

// Makes a mark pulse, by default once a second.
inline Action pulse(double pause = 16 / 30.0) {
    return forever(sequence(scaleTo(6 / 30.0, 1.3f), scaleTo(8 / 30.0, 1), delay(pause)));
}

// Maximum width of the free draws' number on a button to the lotteries. A wider one would cover its picture.
constexpr float freeDrawsRoom = 44;

// What a button to the lotteries shows besides the free draws: that one lottery is new, or that the player
// has never tried one for gems.
enum class GachaMark { none, event, untried };
GachaMark getGachaMark();

}
