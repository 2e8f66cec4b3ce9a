#include "resources/tune/Score.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace tune {

namespace {

constexpr double accent = 1.35, soft = 0.55;    // of X and o, against x
constexpr int stringPartials = 14;
constexpr int middleC = 60;

struct Track {
    std::string instrument;
    double level = 1;
    std::vector<std::string> steps;
};
struct Section {
    std::vector<Track> tracks;
    size_t steps = 0;
};

double number(const std::string& word) {
    size_t end = 0;
    double value = 0;
    try {
        value = std::stod(word, &end);
    } catch (const std::exception&) {
    }
    if (end == 0 || end != word.size()) throw std::runtime_error("not a number: " + word);
    return value;
}

double nextNumber(std::istream& words) {
    std::string word;
    words >> word;
    return number(word);
}

// "f#5", or "f#" in the octave that is nearest to the note before. `_` is a flat.
int pitchOf(const std::string& note, int before) {
    constexpr int halfTones[] = {9, 11, 0, 2, 4, 5, 7};    // a to g
    if (note.empty() || note[0] < 'a' || note[0] > 'g') throw std::runtime_error("not a note: " + note);
    int pitch = halfTones[note[0] - 'a'];
    size_t at = 1;
    if (at < note.size() && (note[at] == '#' || note[at] == '_')) pitch += note[at++] == '#' ? 1 : -1;
    if (at < note.size()) return pitch + 12 * (int(number(note.substr(at))) + 1);
    while (pitch < before - 6) pitch += 12;
    return pitch;
}

// A plucked string: partials by the place where it is plucked, the high ones fading first.
void addString(Instrument& instrument, double place) {
    for (int n = 1; n <= stringPartials; ++n)
        instrument.partials.push_back(
            {n * std::sqrt(1 + 0.0003 * n * n), std::abs(std::sin(M_PI * n * place)) / n, std::pow(n, 0.8)});
}

Instrument readInstrument(std::istringstream& words) {
    Instrument instrument;
    const std::map<std::string, std::vector<double Instrument::*>> members = {
        {"attack", {&Instrument::attack}},
        {"decay", {&Instrument::decay}},
        {"sustain", {&Instrument::sustain}},
        {"release", {&Instrument::release}},
        {"glide", {&Instrument::glide, &Instrument::glideTime}},
        {"vibrato", {&Instrument::vibratoRate, &Instrument::vibratoDepth}},
        {"noise", {&Instrument::noise, &Instrument::noiseDecay}},
        {"band", {&Instrument::noiseFrom, &Instrument::noiseTo, &Instrument::noiseWidth}},
        {"level", {&Instrument::level}},
        {"pan", {&Instrument::pan}},
        {"room", {&Instrument::room}},
    };
    for (std::string word; words >> word;) {
        if (word.find(':') != std::string::npos) {    // a partial: ratio:level, or ratio:level:fading
            std::replace(word.begin(), word.end(), ':', ' ');
            std::istringstream parts(word);
            Partial partial{nextNumber(parts), nextNumber(parts), 1};
            if (parts >> std::ws && !parts.eof()) partial.fading = nextNumber(parts);
            instrument.partials.push_back(partial);
        } else if (word == "string") {
            addString(instrument, nextNumber(words));
        } else if (word == "pitch") {
            words >> word;
            instrument.pitch = pitchOf(word, middleC);
        } else {
            auto found = members.find(word);
            if (found == members.end()) throw std::runtime_error("unknown word " + word);
            for (double Instrument::*member : found->second) instrument.*member = nextNumber(words);
        }
    }
    return instrument;
}

class Reader {
public:
    explicit Reader(Score& score) : score(score) {}

    void read(const std::filesystem::path& file) {
        std::ifstream in(file);
        if (!in) throw std::runtime_error("cannot read " + file.string());
        int lineNumber = 0;
        for (std::string line; std::getline(in, line);) {
            ++lineNumber;
            try {
                readLine(line);
            } catch (const std::exception& error) {
                throw std::runtime_error(file.string() + ":" + std::to_string(lineNumber) + ": " +
                                         error.what());
            }
        }
    }

private:
    Score& score;
    double secondsPerStep = 0.25, stepsPerBeat = 2;
    std::map<std::string, Section> sections;
    Section* open = nullptr;

    void readLine(const std::string& line) {
        std::istringstream words(line);
        std::string word;
        if (!(words >> word) || word.starts_with("//")) return;
        if (word == "instrument") {
            words >> word;
            score.instruments[word] = readInstrument(words);
        } else if (word == "tempo") secondsPerStep = 60 / nextNumber(words) / stepsPerBeat;
        else if (word == "steps") {
            double steps = nextNumber(words);
            secondsPerStep *= stepsPerBeat / steps;
            stepsPerBeat = steps;
        } else if (word == "loudness") score.loudness = nextNumber(words);
        else if (word == "seconds") score.seconds = nextNumber(words);
        else if (word == "loop") score.loops = true;
        else if (word == "section") {
            words >> word;
            open = &sections[word];
        } else if (word == "play") {
            while (words >> word) play(word);
        } else if (word == "at") readSingle(words);
        else readTrack(word, words);
    }

    const Instrument* find(const std::string& name) {
        auto found = score.instruments.find(name);
        if (found == score.instruments.end()) throw std::runtime_error("no instrument " + name);
        return &found->second;
    }

    // at SECONDS INSTRUMENT NOTE LENGTH [LEVEL]
    void readSingle(std::istringstream& words) {
        double start = nextNumber(words);
        std::string name, pitch;
        words >> name >> pitch;
        double length = nextNumber(words), level = 1;
        if (words >> std::ws && !words.eof()) level = nextNumber(words);
        score.notes.push_back({find(name), start, length, double(pitchOf(pitch, middleC)), level});
    }

    void readTrack(const std::string& name, std::istringstream& words) {
        if (!open) throw std::runtime_error("unknown word " + name);
        find(name);
        Track track{name, 1, {}};
        for (std::string word; words >> word;) {
            if (word == "|") continue;
            if (word.ends_with('%')) track.level = number(word.substr(0, word.size() - 1)) / 100;
            else track.steps.push_back(word);
        }
        if (track.steps.empty()) throw std::runtime_error("no notes");
        open->steps = std::max(open->steps, track.steps.size());
        open->tracks.push_back(track);
    }

    // Tracks that are shorter than the section start again.
    void play(const std::string& name) {
        auto found = sections.find(name);
        if (found == sections.end()) throw std::runtime_error("no section " + name);
        const Section& section = found->second;
        for (const Track& track : section.tracks) {
            int before = middleC;
            size_t first = score.notes.size();
            for (size_t step = 0; step < section.steps; ++step)
                playStep(track, track.steps[step % track.steps.size()],
                         score.seconds + double(step) * secondsPerStep, before, first);
        }
        score.seconds += double(section.steps) * secondsPerStep;
    }

    // "." rest, "-" holds what sounds, "a,b" one after the other in one step, "a+c" together, x X o a hit.
    void playStep(const Track& track, const std::string& step, double start, int& before, size_t first) {
        const Instrument* instrument = find(track.instrument);
        std::istringstream turns(step);
        double length = secondsPerStep / double(std::count(step.begin(), step.end(), ',') + 1);
        for (std::string turn; std::getline(turns, turn, ','); start += length) {
            if (turn == ".") continue;
            if (turn == "-") {
                double latest = score.notes.size() > first ? score.notes.back().start : start;
                for (size_t i = score.notes.size(); i-- > first && score.notes[i].start == latest;)
                    score.notes[i].length += length;
                continue;
            }
            std::istringstream chord(turn);
            int lowest = 0;    // of the chord: the others lie above it
            for (std::string note; std::getline(chord, note, '+');) {
                bool isHit = note == "x" || note == "X" || note == "o";
                double level = track.level * (note == "X" ? accent : note == "o" ? soft : 1);
                int pitch = isHit ? instrument->pitch : pitchOf(note, lowest ? lowest + 6 : before);
                if (!lowest && !isHit) before = lowest = pitch;
                score.notes.push_back({instrument, start, length, double(pitch), level});
            }
        }
    }
};

}

Score readScore(const std::filesystem::path& instruments, const std::filesystem::path& file) {
    Score score;
    Reader(score).read(instruments);
    Reader(score).read(file);
    if (score.notes.empty() || score.seconds <= 0)
        throw std::runtime_error(file.string() + ": no notes or no length");
    return score;
}

}
