// Plays a score into samples.
#pragma once

#include "resources/tune/Score.h"

namespace tune {

constexpr int sampleRate = 44100;
constexpr int codecFrame = 1024;    // samples that the sound format stores together

// Left and right, equally long, a whole number of codec frames. In a loop what rings at the end goes on at
// the start.
struct Samples {
    std::vector<float> left, right;
};

Samples play(const Score& score);

}
