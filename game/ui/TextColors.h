#pragma once

#include "game/Engine.h"

namespace kirzo {

// Of texts on paper: what is said, and names and notes beside it. On dark plates they are white.
inline constexpr Color3 darkText{82, 67, 55}, softText{122, 101, 74};

}
