// Plays a score into samples.
#pragma once

#include "resources/tune/Score.h"

namespace tune {

constexpr int sampleRate = 44100;
constexpr int codecFrame = 1024;    // samples that the sound format stores as a unit

// Left and right, equally long, a whole number of codec frames. In a loop, whatever still rings at the end
// continues at the start.
struct Samples {
    std::vector<float> left, right;
};

Samples play(const Score& score);

}
