#pragma once

#include "engine/Types.h"

namespace kirzo {

// Which point of a node is at its position.
inline constexpr engine::Point lowerLeft{0, 0}, lowerCenter{0.5f, 0}, lowerRight{1, 0};
inline constexpr engine::Point centerLeft{0, 0.5f}, center{0.5f, 0.5f}, centerRight{1, 0.5f};
inline constexpr engine::Point upperLeft{0, 1}, upperCenter{0.5f, 1}, upperRight{1, 1};

}
