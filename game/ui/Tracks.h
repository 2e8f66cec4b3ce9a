#pragma once

#include "game/Engine.h"

#include <string_view>
#include <type_traits>
#include <vector>

// Reads what a part of a figure does: "move (j1 0,-2 j1 0,2)4; fade j2 76 j6 f". Keyframes.h explains it.
namespace kirzo::keyframes {

constexpr float full = 255;    // opacity; a faded Figure draws it fainter

// What a track changes.
enum class Motion { move, go, scale, turn, fade, then };
constexpr std::string_view motionNames[] = {"move", "go", "scale", "turn", "fade", "then"};

struct Step {
    enum class Kind { hold, jump, tween, add, normal, show, hide, call, remove } kind;
    double frames;
    float x, y;
};
constexpr std::string_view stepNames[] = {"d", "j", "t", "add", "normal", "show", "hide", "call", "remove"};

struct Track {
    Motion motion;
    std::vector<Step> steps;

    constexpr double frames() const {
        double sum = 0;
        for (const Step& step : steps) sum += step.frames;
        return sum;
    }
};

void trackNotUnderstood(const char* at, const char* text);    // logs it; the compiler stops here

// Moves `at` past the name. Not a member of TrackReader: Clang would then define it too late for the tables,
// and editors that use Clang would mark their rows as errors.
template <class Meaning, size_t count>
constexpr bool readName(const char*& at, const std::string_view (&names)[count], Meaning& meaning) {
    for (size_t i = 0; i < count; ++i) {
        if (!std::string_view(at).starts_with(names[i])) continue;
        at += names[i].size();
        meaning = Meaning(i);
        return true;
    }
    return false;
}

class TrackReader {
public:
    constexpr explicit TrackReader(const char* text) : text(text), at(text) {}

    // Stops at the first track that can't be read.
    constexpr std::vector<Track> tracks() {
        std::vector<Track> tracks;
        for (; skip(' '), *at; skip(';')) {
            Track track;
            if (!readName(at, motionNames, track.motion) || !readSteps(track.steps) || (*at && *at != ';')) {
                trackNotUnderstood(at, text);
                break;
            }
            tracks.push_back(std::move(track));
        }
        return tracks;
    }

private:
    constexpr bool skip(char c) {
        const char* from = at;
        while (*at == c) ++at;
        return at != from;
    }

    // Reads to the end of the track or to the closing bracket.
    constexpr bool readSteps(std::vector<Step>& steps) {
        while (skip(' '), *at && *at != ';' && *at != ')') {
            if (*at == '(' ? !readRepeat(steps) : !readStep(steps)) return false;
        }
        return true;
    }

    constexpr bool readRepeat(std::vector<Step>& steps) {
        ++at;
        const size_t from = steps.size();
        double times;
        if (!readSteps(steps) || *at != ')' || (++at, !readNumber(times))) return false;
        const size_t to = steps.size();
        steps.reserve(from + (to - from) * size_t(times));
        for (; times > 1; --times) {
            for (size_t i = from; i < to; ++i) steps.push_back(steps[i]);
        }
        return true;
    }

    constexpr bool readStep(std::vector<Step>& steps) {
        Step step{};
        if (!readName(at, stepNames, step.kind)) return false;
        if (step.kind <= Step::Kind::tween && !readNumber(step.frames)) return false;
        if (step.kind == Step::Kind::jump || step.kind == Step::Kind::tween) {
            if (!skip(' ') || !readValue(step)) return false;
        }
        if (!std::is_constant_evaluated()) steps.push_back(step);    // the compiler only looks for typos
        return true;
    }

    constexpr bool readValue(Step& step) {
        double x = full;
        if (*at == 'f') ++at;
        else if (!readNumber(x)) return false;
        double y = x;
        if (*at == ',' && (++at, !readNumber(y))) return false;
        step.x = float(x);
        step.y = float(y);
        return true;
    }

    constexpr bool readNumber(double& number) {
        const bool negative = *at == '-';
        if (negative) ++at;
        const char* from = at;
        double parts = 1;
        number = 0;
        for (bool broken = false; (*at >= '0' && *at <= '9') || (*at == '.' && !broken); ++at) {
            if (*at == '.') {
                broken = true;
                continue;
            }
            number = number * 10 + (*at - '0');
            if (broken) parts *= 10;
        }
        number /= negative ? -parts : parts;
        return at != from;
    }

    const char *text, *at;
};

constexpr std::vector<Track> readTracks(const char* text) { return TrackReader(text).tracks(); }

// The tracks of a row. If they can't be read, the row doesn't compile.
struct Tracks {
    consteval Tracks(const char* text) : text(text) { readTracks(text); }
    const char* text;
};

}
