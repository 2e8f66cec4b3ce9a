#pragma once

namespace kirzo {

// What lists of people have in common: names are cut to fit, faces show through a window in the plate, and
// the first places have a medal.
inline constexpr float nameWidth = 180, photoSize = 88;
inline constexpr int behindPlate = -1, medals = 3;

}
