/*
 * Measures how loud a sound is to a listener. The samples pass through three filters in a row, and
 * their squares are summed into moments of 10 ms. Every result is worked out from these moments
 * alone, so it can be asked for at any time. Filters and moments carry over from one call of
 * listen to the next: a long sound can come in pieces, but another sound needs another Hearing.
 */
#include "tests/resources/Hearing.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>

namespace {

constexpr double rate = 44100;
constexpr int momentFrames = 441, loudestMoments = 5;
constexpr int blockMoments = 40, blockStep = 10;    // 400 ms, starting every 100 ms
constexpr double silence = -70, pauses = -10;       // LUFS; dB below the mean of what isn't silence

// The tiny addend keeps the logarithm finite in complete silence, which comes out near -121.
double toLoudness(double power) { return 10 * std::log10(power + 1e-12) - 0.691; }

// Mean powers of `length` moments in a row.
std::vector<double> blocksOf(const std::vector<double>& moments, size_t length, size_t step) {
    std::vector<double> blocks;
    // There is at least one block, even for a sound shorter than a block. It is still divided by
    // the full length, as if silence followed.
    for (size_t at = 0; at == 0 || at + length <= moments.size(); at += step) {
        const auto first = moments.begin() + long(at);
        const auto end = first + long(std::min(length, moments.size() - at));
        blocks.push_back(std::accumulate(first, end, 0.0) / double(length));
    }
    return blocks;
}

double meanAbove(const std::vector<double>& powers, double loudness) {
    double sum = 0;
    int count = 0;
    for (double power : powers) {
        if (toLoudness(power) > loudness) sum += power, ++count;
    }
    // The mean is taken of powers, not of decibels, and is 0 if nothing is loud enough.
    return count ? sum / count : 0;
}

}

// To the ear, high sounds count 4 dB more, and very low ones don't count.
Hearing::Hearing(double from)
    : filters{{1.53084, -2.65098, 1.16908, -1.66366, 0.71260},
              highPass(38.135, 0.50033),
              highPass(from, 0.70711)} {}

Hearing::Filter Hearing::highPass(double frequency, double sharpness) {
    // At frequency 0, k is 0 and the filter becomes {1, -2, 1, -2, 1}, which returns its input
    // unchanged. That is how `everything` cuts nothing off.
    const double k = std::tan(std::numbers::pi * frequency / rate), whole = 1 + k / sharpness + k * k;
    return {1 / whole, -2 / whole, 1 / whole, 2 * (k * k - 1) / whole, (1 - k / sharpness + k * k) / whole};
}

double Hearing::Filter::pass(double value, int side) {
    auto& [one, two] = before[side];
    const double out = b0 * value + one;
    // The state holds what this sample adds to the next two outputs. `one` takes in the old `two`,
    // so it must be updated first.
    one = b1 * value - a1 * out + two;
    two = b2 * value - a2 * out;
    return out;
}

void Hearing::listen(const int16_t* samples, int frames) {
    for (int i = 0; i < 2 * frames; ++i) {
        double value = samples[i] / 32768.0;
        for (Filter& filter : filters) value = filter.pass(value, i % 2);
        moments.back() += value * value / momentFrames;
        // Only a right sample completes a frame, so inMoment counts frames and not samples.
        if (i % 2 == 0 || ++inMoment < momentFrames) continue;
        // The next moment opens at once, so the list is never empty, though its last moment may be
        // incomplete.
        moments.push_back(0);
        inMoment = 0;
    }
}

double Hearing::loudness() const {
    return toLoudness(std::ranges::max(blocksOf(moments, loudestMoments, 1)));
}

double Hearing::overall() const {
    const std::vector<double> blocks = blocksOf(moments, blockMoments, blockStep);
    // The first mean leaves out silence. If it is -20, the second takes only the blocks above -30.
    return toLoudness(meanAbove(blocks, toLoudness(meanAbove(blocks, silence)) + pauses));
}

double Hearing::power() const { return std::accumulate(moments.begin(), moments.end(), 0.0); }

Hearing::Span Hearing::near(double dB) const {
    // 10 dB below the loudest moment is a tenth of its power.
    const double least = std::ranges::max(moments) * std::pow(10, -dB / 10);
    const auto isNear = [=](double power) { return power >= least; };
    const auto first = std::find_if(moments.begin(), moments.end(), isNear);
    // base() points just behind the last such moment, so the span includes it: moments 3 to 7 give
    // 0.03 to 0.08 s.
    const auto last = std::find_if(moments.rbegin(), moments.rend(), isNear).base();
    constexpr double seconds = momentFrames / rate;
    return {double(first - moments.begin()) * seconds, double(last - moments.begin()) * seconds};
}
