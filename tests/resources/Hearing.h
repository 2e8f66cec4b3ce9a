#pragma once

#include <cstdint>
#include <vector>

// What a listener hears of a sound above some frequency; a phone's speaker plays hardly anything below 600
// Hz. Loudness is in LUFS, weighted like the ear.
class Hearing {
public:
    static constexpr double everything = 0, phone = 600, hiss = 6000;    // Hz

    explicit Hearing(double from = everything);
    void listen(const int16_t* samples, int frames);    // left and right in turn, 44100 of each a second

    double loudness() const;    // of the loudest 50 ms
    double overall() const;     // of a long piece, without its pauses
    double power() const;       // of everything heard, to compare with others
    struct Span {
        double from, to;    // s
    };
    Span near(double dB) const;    // the first and last moments this close to the loudest

private:
    struct Filter {
        double b0, b1, b2, a1, a2;
        double before[2][2] = {};    // the state of each side
        double pass(double value, int side);
    };
    static Filter highPass(double frequency, double sharpness);

    std::vector<Filter> filters;
    std::vector<double> moments = {0};    // power of each 10 ms
    int inMoment = 0;                     // frames in the last one so far
};
