#pragma once

#include "game/Engine.h"

namespace kirzo {

// Where the leader runs until the player moves him. Things on the course reach the party at this height.
inline constexpr Point leaderHome{320, 230};

}
