// What a sound's text file says: instruments, and notes in time. docs/art.md explains how such a file is
// written.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace tune {

struct Partial {
    double ratio;    // of the note's frequency
    double level;
    double fading;    // how much faster than the first one it fades
};

// Most words in an instrument's line set the member of the same name.
struct Instrument {
    std::vector<Partial> partials;
    int pitch = 60;                              // of the hits x, X and o; 60 is middle C, 12 an octave
    double attack = 0.003, decay = 1;            // s
    double sustain = 0, release = 0.08;          // level after the decay; s
    double glide = 0, glideTime = 0.05;          // semitones off at the start; s
    double vibratoRate = 0, vibratoDepth = 0;    // Hz, semitones
    double noise = 0, noiseDecay = 0.05;         // hiss: level, s
    double noiseFrom = 2000, noiseTo = 2000;     // Hz; moves over the note's length
    double noiseWidth = 1;                       // roughly in octaves
    double level = 1, pan = 0, room = 0.2;       // pan: -1 left, 1 right; room: share of the echo
};

struct Note {
    const Instrument* instrument;
    double start, length;    // s
    double pitch, level;
};

struct Score {
    std::map<std::string, Instrument> instruments;
    std::vector<Note> notes;
    double seconds = 0;
    double loudness = -20;    // dB, mean of the loud moments
    bool loops = false;
};

// `instruments` is the file that all sounds share.
Score readScore(const std::filesystem::path& instruments, const std::filesystem::path& file);

}
