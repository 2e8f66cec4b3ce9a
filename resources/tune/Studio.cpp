/*
 * Synthesizes a score's notes and mixes them into one stereo recording. For each note, play takes
 * a mono rendering from sound, which sums partials and hiss shaped by envelopes, and adds it to a
 * dry mix and to an echo mix that feeds the two rooms. Only when the echo is in the mix is the
 * whole brought to the wanted loudness and its peaks rounded off. One random generator serves the
 * hiss and the strays, so the order of the notes affects the result.
 */
#include "resources/tune/Studio.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <random>
#include <tuple>

namespace tune {

namespace {

constexpr double silence = 0.0005;     // where a fading note ends
constexpr double strayTime = 0.006;    // s; how far players are off the beat
constexpr double strayLevel = 0.1;     // how much their loudness varies
constexpr double fadeOut = 0.25;       // share of a sound that doesn't loop
constexpr double clipFrom = 0.7;       // louder peaks are rounded off

double frequencyOf(double pitch) { return 440 * std::exp2((pitch - 69) / 12); }

// A sine from a table; the phase is in turns.
float sine(double phase) {
    constexpr int size = 4096;
    static const auto table = [] {
        std::array<float, size + 1> values;
        for (int i = 0; i <= size; ++i) values[i] = float(std::sin(2 * M_PI * i / size));
        return values;
    }();
    // Only the fraction of a turn counts: 2.25 turns give 0.25 * 4096 = 1024, the top of the wave.
    // The table's extra last entry is the right-hand neighbour of entry 4095.
    double at = (phase - std::floor(phase)) * size;
    int i = int(at);
    return table[i] + (table[i + 1] - table[i]) * float(at - i);
}

// Rise, fading to the level that is held, and release after the note's end.
class Envelope {
public:
    // decay and release become factors per sample. With a fading of 1, the ring is down to exp(-1
    // / 0.3), about 0.036, after the instrument's decay time; a fading of 0 gives the factor 1, so
    // nothing fades.
    Envelope(const Instrument& instrument, double length, double fading)
        : attack(instrument.attack), length(std::max(length, attack)), sustain(instrument.sustain),
          decay(std::exp(-fading / (instrument.decay * 0.3 * sampleRate))),
          release(std::exp(-1 / (instrument.release * 0.3 * sampleRate))) {}

    // Each call moves on by one sample. With a sustain of 0.6 and a ring of 0.5 the level is 0.6 +
    // 0.4 * 0.5 = 0.8, and after the note's end held pulls all of it down to zero.
    float next() {
        double t = time;
        time += 1.0 / sampleRate;
        if (t < attack) return float(t / attack);
        if (t < length || sustain == 0) ring *= decay;    // what isn't held rings on
        else held *= release;
        return float((sustain + (1 - sustain) * ring) * held);
    }

private:
    double attack, length, sustain, decay, release;
    double time = 0, ring = 1, held = 1;
};

// A band of noise whose centre moves.
class Hiss {
public:
    Hiss(const Instrument& instrument, double length, std::minstd_rand& random)
        : instrument(instrument), length(length), random(random) {}

    float next(double time) {
        double way = std::min(time / length, 1.0);
        double middle = instrument.noiseFrom * std::pow(instrument.noiseTo / instrument.noiseFrom, way);
        // The centre moves evenly in pitch: halfway from 2000 to 8000 Hz it is at 4000. The cap at
        // 8000 Hz limits f to about 1.08, as this kind of filter becomes unstable when f grows too
        // large.
        double f = 2 * std::sin(M_PI * std::min(middle, 8000.0) / sampleRate);
        double white = std::uniform_real_distribution(-1.0, 1.0)(random);
        low += f * band;
        band += f * (white - low - instrument.noiseWidth * band);
        return float(band * std::exp(-time / instrument.noiseDecay));
    }

private:
    const Instrument& instrument;
    double length;
    std::minstd_rand& random;
    double low = 0, band = 0;
};

std::vector<float> sound(const Note& note, std::minstd_rand& random) {
    const Instrument& instrument = *note.instrument;
    // After 2.5 times its release or decay, a level is at exp(-2.5 / 0.3), about 0.00024, which is
    // below silence.
    double tail = instrument.sustain > 0 ? instrument.release * 2.5
                                         : std::max(instrument.decay * 2.5, instrument.noiseDecay * 5);
    size_t count = size_t((note.length + tail) * sampleRate);
    std::vector<float> samples(count);
    std::vector<double> turns(count);
    double phase = 0;
    for (size_t i = 0; i < count; ++i) {
        double t = double(i) / sampleRate;
        double vibrato = instrument.vibratoDepth * std::min(t / 0.4, 1.0) * sine(instrument.vibratoRate * t);
        double pitch = note.pitch + instrument.glide * std::exp(-t / instrument.glideTime) + vibrato;
        // Adding up the phase lets the pitch move without jumps. It isn't wrapped at whole turns,
        // because a partial with a ratio of 1.5 would jump there.
        turns[i] = phase += frequencyOf(pitch) / sampleRate;
    }
    for (const Partial& partial : instrument.partials) {
        // Partials above 17640 Hz are left out: beyond half the sample rate they would fold back
        // as false tones, and glide and vibrato need some margin.
        if (frequencyOf(note.pitch) * partial.ratio > sampleRate * 0.4) continue;
        Envelope envelope(instrument, note.length, partial.fading);
        for (size_t i = 0; i < count; ++i) {
            float level = envelope.next() * float(partial.level);
            // During the attack the level rises from zero, so a low level means the end only after
            // that.
            if (double(i) / sampleRate > instrument.attack && level < silence) break;
            samples[i] += level * sine(turns[i] * partial.ratio);
        }
    }
    if (instrument.noise > 0) {
        Hiss hiss(instrument, note.length, random);
        Envelope envelope(instrument, note.length, 0);
        for (size_t i = 0; i < count; ++i)
            samples[i] += float(instrument.noise) * envelope.next() * hiss.next(double(i) / sampleRate);
    }
    // The end fades out, even if something still sounds.
    size_t fade = std::min<size_t>(count, size_t(0.01 * sampleRate));
    for (size_t i = 0; i < fade; ++i) samples[count - 1 - i] *= float(i) / float(fade);
    return samples;
}

// A small wooden hall, the same for all sounds: four combs and two all-passes for each side.
class Room {
public:
    explicit Room(int side) {
        constexpr int combs[] = {1557, 1617, 1491, 1422}, passes[] = {225, 556};
        for (int i = 0; i < 4; ++i) lines[i].assign(combs[i] + side * 23, 0);
        for (int i = 0; i < 2; ++i) lines[4 + i].assign(passes[i] + side * 23, 0);
    }

    float next(float in) {
        float out = 0;
        for (int i = 0; i < 4; ++i) {
            float& cell = lines[i][at[i]];
            out += cell;
            // What goes round a comb is smoothed first, so high tones die away sooner, and the
            // factor 0.78 makes each pass weaker than the one before.
            damped[i] += (cell - damped[i]) * 0.6f;
            cell = in + damped[i] * 0.78f;
            at[i] = (at[i] + 1) % lines[i].size();
        }
        for (int i = 4; i < 6; ++i) {
            float& cell = lines[i][at[i]];
            float delayed = cell;
            cell = out + delayed * 0.5f;
            out = delayed - out * 0.5f;
            at[i] = (at[i] + 1) % lines[i].size();
        }
        return out * 0.25f;
    }

private:
    std::array<std::vector<float>, 6> lines;
    std::array<size_t, 6> at{};
    std::array<float, 4> damped{};
};

// Mean level of the moments that are at least half as loud as the loudest, in dB.
double loudnessOf(const Samples& samples) {
    constexpr size_t moment = sampleRate / 20;
    std::vector<double> powers;
    for (size_t start = 0; start < samples.left.size(); start += moment) {
        double sum = 0;
        for (size_t i = start; i < std::min(start + moment, samples.left.size()); ++i)
            sum += samples.left[i] * samples.left[i] + samples.right[i] * samples.right[i];
        powers.push_back(sum / 2 / moment);
    }
    // Powers are squares, so a quarter of the loudest power is half its level. Quiet stretches and
    // pauses thus don't lower the mean.
    double loudest = *std::max_element(powers.begin(), powers.end()), sum = 0;
    int count = 0;
    for (double power : powers)
        if (power >= loudest / 4) {    // also if all is silent
            sum += power;
            ++count;
        }
    return 10 * std::log10(sum / count + 1e-12);
}

// Up to 0.7 nothing changes; above, tanh squeezes the rest into the 0.27 below 0.97. A value of
// 1.0 becomes about 0.92.
float roundOff(float value) {
    float size = std::abs(value), over = size - float(clipFrom), room = float(0.97 - clipFrom);
    return over <= 0 ? value : std::copysign(float(clipFrom) + room * std::tanh(over / room), value);
}

}

Samples play(const Score& score) {
    double frames = score.seconds * sampleRate / codecFrame;
    // Ten seconds are 430.7 codec frames. Both ways of rounding give 431 here, or 441344 samples,
    // and a loop's notes then start 1.00078 times as late.
    size_t count = size_t(std::max(1.0, score.loops ? std::round(frames) : std::ceil(frames))) * codecFrame;
    // A loop's length is rounded to whole frames; the notes stretch with it to keep the beat even.
    double stretch = score.loops ? double(count) / sampleRate / score.seconds : 1;

    Samples dry{std::vector<float>(count), std::vector<float>(count)}, echo = dry;
    std::minstd_rand random(7);    // the same file always sounds the same
    std::uniform_real_distribution<double> stray(-1, 1);
    std::map<std::tuple<const Instrument*, double, double>, std::vector<float>>
        played;    // tunes repeat their notes
    for (const Note& note : score.notes) {
        const Instrument& instrument = *note.instrument;
        // Level and pan are left out of the key as they are applied while mixing. Lengths are
        // compared in milliseconds: 0.2501 and 0.2504 s share one rendering.
        std::vector<float>& samples = played[{note.instrument, note.pitch, std::round(note.length * 1000)}];
        if (samples.empty()) samples = sound(note, random);
        // Notes stray only to the late side, by 0 to 6 ms, so that one at 0 can't get a negative
        // start, which the unsigned index couldn't hold.
        double start = note.start * stretch + (score.loops ? strayTime * (1 + stray(random)) / 2 : 0);
        double level = note.level * instrument.level * (score.loops ? 1 + strayLevel * stray(random) : 1);
        // The squares of both factors add up to the squared level, so a sound keeps its power
        // wherever it is placed; in the middle each side gets 0.707.
        float left = float(level * std::sqrt((1 - instrument.pan) / 2));
        float right = float(level * std::sqrt((1 + instrument.pan) / 2)), room = float(instrument.room);
        size_t at = size_t(start * sampleRate);
        for (float sample : samples) {
            if (at >= count) {
                if (!score.loops) break;
                at %= count;
            }
            dry.left[at] += sample * left;
            dry.right[at] += sample * right;
            echo.left[at] += sample * left * room;
            echo.right[at] += sample * right * room;
            ++at;
        }
    }

    Room left(0), right(1);
    for (int round = score.loops ? 0 : 1; round < 2; ++round)    // a loop starts with the echo of its end
        for (size_t i = 0; i < count; ++i) {
            float l = left.next(echo.left[i]), r = right.next(echo.right[i]);
            if (round == 0) continue;
            dry.left[i] += l;
            dry.right[i] += r;
        }

    // A mix measured at -26 dB with -20 wanted is raised by 6 dB, a factor of about 2.
    float gain = float(std::pow(10, (score.loudness - loudnessOf(dry)) / 20));
    for (auto* side : {&dry.left, &dry.right})
        for (float& sample : *side) sample = roundOff(sample * gain);
    if (!score.loops) {
        // For one second, end is 44100 of 45056 samples: the last 956 are silenced, and the 11025
        // before them fade along a quarter sine down to 0.
        size_t end = std::min(count, size_t(score.seconds * sampleRate)),
               fade = size_t(fadeOut * double(end));
        for (auto* side : {&dry.left, &dry.right}) {
            std::fill(side->begin() + long(end), side->end(), 0.0f);
            for (size_t i = 0; i < std::min(fade, end); ++i)
                (*side)[end - 1 - i] *= std::sin(float(M_PI_2) * float(i) / float(fade));
        }
    }
    return dry;
}

}
