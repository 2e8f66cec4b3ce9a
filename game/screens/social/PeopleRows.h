#pragma once

namespace kirzo {

// What lists of people have in common: names are cut to their room, faces show through the window of their plate, and
// the first places wear a medal.
inline constexpr float nameWidth = 180, photoSize = 88;
inline constexpr int behindPlate = -1, medals = 3;

}
