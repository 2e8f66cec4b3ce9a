/*
 * Fills printf-like patterns by taking them apart and building a new one for each number, so that
 * the letter passed to snprintf fits the value's type. formatList copies plain text and hands out
 * the arguments in order; fill goes by the argument's kind first and the letter second. Widths and
 * precisions are limited while they are read, and the fixed buffer in print relies on that.
 */
#include "engine/Format.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

namespace engine {

namespace {

constexpr int widest = 200;    // so that no pattern can fill the memory

// One place to fill: "%-08.2f" has flags "-0", width 8, precision 2 and the letter f.
struct Place {
    std::string flags;
    int width = 0, precision = -1;
    char letter = 0;    // 0: the pattern ends too early
};

int readNumber(std::string_view pattern, size_t& at) {
    int number = 0;
    for (; at < pattern.size() && pattern[at] >= '0' && pattern[at] <= '9'; ++at) {
        // Limited after each digit, so that long numbers can't overflow: 999 goes 9, 99, 200.
        number = std::min(number * 10 + pattern[at] - '0', widest);
    }
    return number;
}

Place readPlace(std::string_view pattern, size_t& at) {
    Place place;
    for (; at < pattern.size() && std::string_view("-+ 0#").find(pattern[at]) != std::string_view::npos;
         ++at) {
        if (place.flags.find(pattern[at]) == std::string::npos) place.flags += pattern[at];
    }
    place.width = readNumber(pattern, at);
    // A dot without digits means precision 0, as in printf.
    if (at < pattern.size() && pattern[at] == '.') place.precision = readNumber(pattern, ++at);
    while (at < pattern.size() && std::string_view("hlqjzt").find(pattern[at]) != std::string_view::npos)
        ++at;
    if (at < pattern.size()) place.letter = pattern[at++];
    return place;
}

template <class T> std::string print(const Place& place, const char* letter, T value) {
    // For %05d this gives "%0*.*lld", with width 5 and precision -1, which snprintf treats as none
    // given.
    const std::string pattern = "%" + place.flags + "*.*" + letter;
    char text[2 * widest + 400];    // the longest double has 309 digits before the point
    std::snprintf(text, sizeof(text), pattern.c_str(), place.width, place.precision, value);
    return text;
}

std::string fill(Place place, const FormatArgument& argument) {
    using Kind = FormatArgument::Kind;
    if (argument.kind == Kind::text) {
        std::string text(
            argument.text.substr(0, place.precision < 0 ? std::string_view::npos : place.precision));
        const size_t missing = size_t(place.width) > text.size() ? place.width - text.size() : 0;
        return place.flags.find('-') == std::string::npos ? std::string(missing, ' ') + text
                                                          : text + std::string(missing, ' ');
    }
    if (place.letter == 'f' || (argument.kind == Kind::real && place.letter == 's'))
        return print(place, "f", argument.real);
    // For whole numbers a precision is the least count of digits, so %.3s would turn 7 into 007.
    if (place.letter == 's') place.precision = -1;
    return print(place, "lld", static_cast<long long>(argument.integer));
}

}

int64_t toWhole(double value) {
    // Just below 2^63; converting a double beyond the range of int64_t is undefined.
    constexpr double limit = 9.2e18;
    return std::isnan(value) ? 0 : int64_t(std::clamp(value, -limit, limit));
}

std::string formatList(std::string_view pattern, const std::vector<FormatArgument>& arguments) {
    std::string result;
    size_t used = 0;
    for (size_t at = 0; at < pattern.size();) {
        if (pattern[at] != '%') {
            const size_t next = std::min(pattern.find('%', at), pattern.size());
            result += pattern.substr(at, next - at);
            at = next;
            continue;
        }
        const Place place = readPlace(pattern, ++at);
        // An unknown letter, or the 0 of a pattern that ends too early, prints nothing and uses up
        // no argument.
        if (place.letter == '%') result += '%';
        else if (std::string_view("diusf").find(place.letter) == std::string_view::npos) continue;
        else if (used < arguments.size()) result += fill(place, arguments[used++]);
    }
    return result;
}

}
