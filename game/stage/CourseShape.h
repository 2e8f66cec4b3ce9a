#pragma once

namespace kirzo {

// What is seen of the course, also on a taller screen, and its lanes from left to right.
constexpr float courseWidth = 640, courseHeight = 960;
constexpr int laneCount = 5;
constexpr float laneX[laneCount] = {64, 192, 320, 448, 576};

}
