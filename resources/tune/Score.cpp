/*
 * Reads a sound that is written as text and turns it into a list of notes timed in seconds.
 * readScore() lets one Reader after the other fill the same Score, first with the instruments and
 * then with the piece. Lines inside a section become Tracks, whose notes are timed in steps; only
 * play() converts them to seconds and appends them at the present end of the sound. Single notes
 * skip the sections and have their times in seconds already. Errors are thrown without a place,
 * and Reader::read() adds the file and line.
 */
#include "resources/tune/Score.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace tune {

namespace {

constexpr double accent = 1.35, soft = 0.55;    // level of X and o, relative to x
constexpr int stringPartials = 14;
// This is c4 as pitchOf() counts, 12 * (4 + 1).
constexpr int middleC = 60;

// A line of a section. Its notes are timed in steps.
struct Track {
    const Instrument* instrument;
    int line;    // of the file
    // A line can change this between its notes, and it then applies to the steps that follow.
    double level = 1;
    int steps = 0;
    std::vector<Note> notes = {};
};

double number(const std::string& word) {
    size_t end = 0;
    double value = 0;
    // stod() throws if there is no number or if it is out of range. `end` is then still 0, and the
    // test below reports both. It also refuses leftovers, as in "12x".
    try {
        value = std::stod(word, &end);
    } catch (const std::exception&) {
    }
    if (end == 0 || end != word.size()) throw std::runtime_error("not a number: " + word);
    return value;
}

double nextNumber(std::istream& words) {
    // At the end of the line this stays empty, and number() throws. That is how a missing value is
    // noticed.
    std::string word;
    words >> word;
    return number(word);
}

double nextPositive(std::istream& words) {
    const double value = nextNumber(words);
    // Put this way round, the test also refuses "nan", which stod() accepts.
    if (!(value > 0)) throw std::runtime_error("must be more than 0");
    return value;
}

// "f#5", or "f#" in the octave nearest to the note before. `_` is a flat.
int pitchOf(const std::string& note, int before) {
    constexpr int halfTones[] = {9, 11, 0, 2, 4, 5, 7};    // a to g
    if (note.empty() || note[0] < 'a' || note[0] > 'g') throw std::runtime_error("not a note: " + note);
    int pitch = halfTones[note[0] - 'a'];
    size_t at = 1;
    if (at < note.size() && (note[at] == '#' || note[at] == '_')) pitch += note[at++] == '#' ? 1 : -1;
    // With a digit the pitch is absolute: f#5 is 5 + 1 + 12 * 6 = 78.
    if (at + 1 == note.size() && std::isdigit(note[at])) return pitch + 12 * (note[at] - '0' + 1);
    if (at < note.size()) throw std::runtime_error("not a note: " + note);
    while (pitch < before - 6) pitch += 12;
    // The loop stops at the first octave that is no more than 6 below the note before. After c4,
    // which is 60, g gives 55 and not 67; f# is equally far both ways and gives the lower one, 54.
    return pitch;
}

// A plucked string: partials by the place where it is plucked, the high ones fading first.
void addString(Instrument& instrument, double place) {
    // The ratios lie slightly above whole numbers, as on a stiff string: 2.0012 for the second.
    // Partials that would have to move where the string is held still by the sine are silent, so a
    // place of 0.5 leaves practically only the odd ones.
    for (int n = 1; n <= stringPartials; ++n)
        instrument.partials.push_back(
            {n * std::sqrt(1 + 0.0003 * n * n), std::abs(std::sin(M_PI * n * place)) / n, std::pow(n, 0.8)});
}

Instrument readInstrument(std::istringstream& words) {
    Instrument instrument;
    // A word is followed by one number for each member, in this order: "glide" takes glide and
    // then glideTime.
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
    const auto positive = {&Instrument::decay,     &Instrument::glideTime, &Instrument::noiseDecay,
                           &Instrument::noiseFrom, &Instrument::noiseTo,   &Instrument::noiseWidth};
    for (std::string word; words >> word;) {
        if (word.find(':') != std::string::npos) {    // a partial: ratio:level, or ratio:level:fading
            std::replace(word.begin(), word.end(), ':', ' ');
            std::istringstream parts(word);
            // Values in braces are evaluated from left to right, so the ratio is read before the
            // level. As arguments of a function they could be read in any order.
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
            for (double Instrument::*member : found->second) {
                const bool isPositive = std::ranges::count(positive, member) > 0;
                instrument.*member = isPositive ? nextPositive(words) : nextNumber(words);
            }
        }
    }
    return instrument;
}

// Reads one file. Tempo, sections and the list of single notes are its own and start afresh, while
// instruments, notes and length gather in the shared Score. lineNumber is the line that an error
// names, so some methods set it back to an earlier line.
class Reader {
public:
    explicit Reader(Score& score) : score(score) {}

    void read(const std::filesystem::path& file) {
        std::ifstream in(file);
        if (!in) throw std::runtime_error("cannot read " + file.string());
        try {
            for (std::string line; std::getline(in, line);) {
                ++lineNumber;
                readLine(line);
            }
            checkSingles();
        } catch (const std::exception& error) {
            throw std::runtime_error(file.string() + ":" + std::to_string(lineNumber) + ": " + error.what());
        }
    }

private:
    Score& score;
    // This is a tempo of 120 with two steps in a beat: 60 / 120 / 2.
    double secondsPerStep = 0.25, stepsPerBeat = 2;
    std::map<std::string, std::vector<Track>> sections;
    // Null until the first section. A std::map doesn't move its elements, so this stays valid when
    // sections are added.
    std::vector<Track>* open = nullptr;
    std::map<int, double> singles;    // start in seconds, by line
    int lineNumber = 0;

    void readLine(const std::string& line) {
        std::istringstream words(line);
        std::string word;
        if (!(words >> word) || word.starts_with("//")) return;
        if (word == "instrument") {
            words >> word;
            score.instruments[word] = readInstrument(words);
        } else if (word == "tempo") secondsPerStep = 60 / nextPositive(words) / stepsPerBeat;
        else if (word == "steps") {
            double steps = nextPositive(words);
            // The beat keeps its length: going from 2 to 4 steps turns 0.25 seconds into 0.125. So
            // tempo and steps can come in either order. Both only affect what is played after
            // them.
            secondsPerStep *= stepsPerBeat / steps;
            stepsPerBeat = steps;
        } else if (word == "loudness") score.loudness = nextNumber(words);
        else if (word == "seconds") score.seconds = nextNumber(words);
        else if (word == "loop") score.loops = true;
        else if (word == "section") {
            words >> word;
            if (sections.contains(word))
                throw std::runtime_error("there is already a section called " + word);
            open = &sections[word];
        } else if (word == "play") {
            while (words >> word) play(word);
        } else if (word == "at") readSingle(words);
        else readTrack(word, words);
    }

    // Tracks and notes keep this pointer, so the instruments must stay where they are.
    const Instrument* find(const std::string& name) {
        auto found = score.instruments.find(name);
        if (found == score.instruments.end()) throw std::runtime_error("no instrument " + name);
        return &found->second;
    }

    // at SECONDS INSTRUMENT NOTE LENGTH [LEVEL]
    void readSingle(std::istringstream& words) {
        // Counted from the beginning of the sound, not from what has been played so far.
        double start = singles[lineNumber] = nextNumber(words);
        std::string name, pitch;
        words >> name >> pitch;
        double length = nextPositive(words), level = 1;
        if (words >> std::ws && !words.eof()) level = nextNumber(words);
        score.notes.push_back({find(name), start, length, double(pitchOf(pitch, middleC)), level});
    }

    // Done last, as the sound's length may come after them.
    void checkSingles() {
        for (const auto& [line, start] : singles) {
            lineNumber = line;
            if (start < 0 || start >= score.seconds)
                throw std::runtime_error("starts before the sound begins or after it ends");
        }
    }

    void readTrack(const std::string& name, std::istringstream& words) {
        // All keywords have been tried by now, so this should be an instrument. Inside a section,
        // find() reports a wrong name.
        if (!open) throw std::runtime_error("unknown word " + name);
        Track track{find(name), lineNumber};
        std::vector<int> bars = {0};    // steps in each
        int before = middleC;
        for (std::string word; words >> word;) {
            if (word == "|") bars.push_back(0);
            else if (word.ends_with('%')) track.level = number(word.substr(0, word.size() - 1)) / 100;
            else {
                addStep(track, word, before);
                ++bars.back();
            }
        }
        // play() divides by the number of steps and advances by it, so it relies on there being at
        // least one.
        if (track.steps == 0) throw std::runtime_error("no notes");
        std::erase(bars, 0);    // a line may begin and end with |
        // If no two neighbours differ, all bars are equal. "| c d | e f |" counts 0, 2, 2, 0, and
        // without the zeros it passes.
        const auto odd = std::ranges::adjacent_find(bars, std::not_equal_to());
        if (odd != bars.end())
            throw std::runtime_error("bars must be equally long, not " + std::to_string(odd[0]) + " and " +
                                     std::to_string(odd[1]) + " steps");
        open->push_back(track);
    }

    // Shorter lines are repeated until the longest one ends.
    void play(const std::string& name) {
        const auto found = sections.find(name);
        if (found == sections.end() || found->second.empty()) throw std::runtime_error("no section " + name);
        const Track& longest = *std::ranges::max_element(found->second, {}, &Track::steps);
        for (const Track& track : found->second) {
            // With a longest line of 16 steps, one of 4 is played four times, but one of 6 would
            // be cut off.
            if (longest.steps % track.steps != 0) {
                lineNumber = track.line;    // the message names this line
                throw std::runtime_error(
                    std::to_string(track.steps) + " steps can't be repeated to fill the " +
                    std::to_string(longest.steps) + " of line " + std::to_string(longest.line));
            }
            for (int from = 0; from < longest.steps; from += track.steps) {
                // A copy, because the section may be played again, perhaps at another tempo.
                for (Note note : track.notes) {
                    // The section begins at score.seconds. In a line of 4 steps of 0.25 seconds,
                    // step 3 of the second round comes (4 + 3) * 0.25 = 1.75 seconds later,
                    // counting steps from 0.
                    note.start = score.seconds + (from + note.start) * secondsPerStep;
                    note.length *= secondsPerStep;
                    score.notes.push_back(note);
                }
            }
        }
        score.seconds += longest.steps * secondsPerStep;
    }

    // "." rest, "-" holds what sounds, "a,b" one after the other in one step, "a+c" together, x X o a hit.
    void addStep(Track& track, const std::string& step, int& before) {
        std::vector<Note>& notes = track.notes;
        std::istringstream turns(step);
        // Each turn gets an equal share of the step: "a,b" as step 4 gives notes at 4 and 4.5,
        // both 0.5 long.
        double start = track.steps++, length = 1 / double(std::count(step.begin(), step.end(), ',') + 1);
        for (std::string turn; std::getline(turns, turn, ','); start += length) {
            if (turn == ".") continue;
            if (turn == "-") {
                const double latest = notes.empty() ? start : notes.back().start;
                // The notes of a chord were given the very same start, so comparing exactly finds
                // them all from the end backwards. At the beginning of a line there is nothing to
                // hold, and nothing happens.
                for (size_t i = notes.size(); i-- > 0 && notes[i].start == latest;) notes[i].length += length;
                continue;
            }
            std::istringstream chord(turn);
            int lowest = 0;    // of the chord; the others are above it
            for (std::string note; std::getline(chord, note, '+');) {
                bool isHit = note == "x" || note == "X" || note == "o";
                double level = track.level * (note == "X" ? accent : note == "o" ? soft : 1);
                // With lowest + 6, pitchOf() finds the first octave that isn't below the lowest
                // note: c4+e+g gives 60, 64 and 67.
                int pitch = isHit ? track.instrument->pitch : pitchOf(note, lowest ? lowest + 6 : before);
                // The next step is measured from this first note of the chord, not from its last.
                // Hits have no influence on it.
                if (!lowest && !isHit) before = lowest = pitch;
                notes.push_back({track.instrument, start, length, double(pitch), level});
            }
        }
    }
};

}

// The instruments are read first because find() needs them as soon as a line uses one. The notes
// stay in the order in which they were read, which need not be the order of their starts.
Score readScore(const std::filesystem::path& instruments, const std::filesystem::path& file) {
    Score score;
    Reader(score).read(instruments);
    Reader(score).read(file);
    if (score.notes.empty() || score.seconds <= 0)
        throw std::runtime_error(file.string() + ": no notes or no length");
    return score;
}

}
