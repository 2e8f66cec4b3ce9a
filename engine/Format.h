#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

int64_t toWhole(double value);    // limited to what fits into 64 bits

// One argument of format(): a whole number, a fraction or a text.
struct FormatArgument {
    enum class Kind { integer, real, text } kind;
    int64_t integer = 0;
    double real = 0;
    std::string_view text;

    template <std::integral T>
    FormatArgument(T value) : kind(Kind::integer), integer(int64_t(value)), real(double(value)) {}
    FormatArgument(double value) : kind(Kind::real), integer(toWhole(value)), real(value) {}
    FormatArgument(const char* value) : kind(Kind::text), text(value ? value : "") {}
    FormatArgument(std::string_view value) : kind(Kind::text), text(value) {}
    FormatArgument(const std::string& value) : kind(Kind::text), text(value) {}
};

// Fills %d, %s, %lld, %f with their usual flags (%02d, %+d, %.2f) and %%, in order. Patterns come from
// translators and from the server, so mistakes in them are harmless: a missing argument prints nothing, and
// one of another kind prints in its own form.
std::string formatList(std::string_view pattern, const std::vector<FormatArgument>& arguments);

template <class... Args> std::string format(std::string_view pattern, const Args&... args) {
    return formatList(pattern, {FormatArgument(args)...});
}

}
