#pragma once

#include "game/Engine.h"

namespace kirzo {

// Here the leader runs until a finger draws him aside. What comes down the course reaches the party at this height.
inline constexpr Point leaderHome{320, 230};

}
