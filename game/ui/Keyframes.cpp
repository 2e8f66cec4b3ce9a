/*
 * Reads track text into lists of steps, with one pointer that moves forward through the text.
 * tracks() splits at semicolons and has readMotion() take the motion and readSteps() the rest.
 * readSteps() and readRepeat() call each other, so brackets can be nested, and repeats are written
 * out here into one flat list. At the first thing that can't be read, the place is logged and only
 * the tracks before it are returned.
 */
#include "game/ui/Keyframes.h"

#include <cstdlib>
#include <string_view>

namespace kirzo::keyframes {

namespace {

// A word's index here is cast to Motion, so the order must be that of the enum.
constexpr std::string_view motions[] = {"move", "go", "scale", "turn", "fade", "then"};

struct Event {
    std::string_view word;
    Step::Kind kind;
};
// Tried before the letters d, j and t, which none of these words begins with.
constexpr Event events[] = {{"add", Step::Kind::add},   {"normal", Step::Kind::normal},
                            {"show", Step::Kind::show}, {"hide", Step::Kind::hide},
                            {"call", Step::Kind::call}, {"remove", Step::Kind::remove}};

class Reader {
public:
    explicit Reader(const char* text) : text(text), at(text) {}

    std::vector<Track> tracks() {
        std::vector<Track> tracks;
        for (; skip(' '), *at; skip(';')) {
            Track track;
            // A stray ')' ends readSteps() without an error, so the last condition has to catch
            // it.
            if (!readMotion(track.motion) || !readSteps(track.steps) || (*at && *at != ';')) {
                log(format("Track not understood at '%s' of '%s'", at, text));
                break;
            }
            tracks.push_back(std::move(track));
        }
        return tracks;
    }

private:
    bool skip(char c) {
        const char* from = at;
        while (*at == c) ++at;
        return at != from;
    }

    bool readMotion(Motion& motion) {
        for (size_t i = 0; i < std::size(motions); ++i) {
            if (!std::string_view(at).starts_with(motions[i])) continue;
            at += motions[i].size();
            motion = Motion(i);
            return true;
        }
        return false;
    }

    // Up to the end of the track or of the brackets.
    bool readSteps(std::vector<Step>& steps) {
        while (skip(' '), *at && *at != ';' && *at != ')') {
            if (*at == '(' ? !readRepeat(steps) : !readStep(steps)) return false;
        }
        return true;
    }

    bool readRepeat(std::vector<Step>& steps) {
        ++at;
        const size_t from = steps.size();
        if (!readSteps(steps) || *at != ')') return false;
        ++at;
        const size_t to = steps.size();
        steps.reserve(to + (to - from) * 8);
        // Without a number after the bracket, number() gives 0 and the steps stay in the list
        // once. "(j1 0,-2 j1 0,2)4" copies its two steps three times, which makes eight.
        for (int times = int(number()); times > 1; --times) {
            for (size_t i = from; i < to; ++i) steps.push_back(steps[i]);
        }
        return true;
    }

    bool readStep(std::vector<Step>& steps) {
        for (const Event& event : events) {
            if (!std::string_view(at).starts_with(event.word)) continue;
            at += event.word.size();
            steps.push_back({event.kind, 0, 0, 0});
            return true;
        }
        const char letter = *at++;
        if (letter != 'd' && letter != 'j' && letter != 't') return false;
        Step step{letter == 'd'   ? Step::Kind::hold
                  : letter == 'j' ? Step::Kind::jump
                                  : Step::Kind::tween,
                  number(), 0, 0};
        if (letter != 'd') {
            if (!skip(' ')) return false;
            if (*at == 'f') {
                step.x = full;
                ++at;
            } else {
                // One value counts for both axes: "t3 1.2" gives x = y = 1.2, but "t3 1,2" gives x
                // = 1 and y = 2.
                step.x = step.y = float(number());
                if (*at == ',') {
                    ++at;
                    step.y = float(number());
                }
            }
        }
        steps.push_back(step);
        return true;
    }

    double number() {
        char* end;
        const double value = std::strtod(at, &end);
        at = end;
        return value;
    }

    const char *text, *at;
};

}

// Events take 0 frames, so "then d12 add d4 normal d8 call d1 remove" lasts 12 + 4 + 8 + 1 = 25.
double Track::frames() const {
    double sum = 0;
    for (const Step& step : steps) sum += step.frames;
    return sum;
}

std::vector<Track> readTracks(const char* text) { return Reader(text).tracks(); }

}
