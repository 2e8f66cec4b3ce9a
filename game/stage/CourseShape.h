#pragma once

namespace kirzo {

// The visible part of the course (the same on taller screens) and its lanes, from left to right.
constexpr float courseWidth = 640, courseHeight = 960;
constexpr int laneCount = 5;
constexpr float laneX[laneCount] = {64, 192, 320, 448, 576};

}
