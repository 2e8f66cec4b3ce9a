#pragma once

#include "game/Engine.h"

namespace kirzo {

// For texts on paper: the main text, and the names and notes next to it. On dark plates, texts are white.
inline constexpr Color3 darkText{82, 67, 55}, softText{122, 101, 74};

}
