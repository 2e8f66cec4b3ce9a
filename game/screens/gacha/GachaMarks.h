#pragma once

#include "game/Engine.h"

namespace kirzo {

// The marks of the lottery screen beat once a second.
inline Action pulse() {
    return forever(sequence(scaleTo(6 / 30.0, 1.3f), scaleTo(8 / 30.0, 1), delay(16 / 30.0)));
}

}
