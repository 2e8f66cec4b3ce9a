#pragma once

#include <source_location>

namespace engine {

[[noreturn]] void fail(const char* expected, const std::source_location& where);

// What must hold for the next lines to make sense. Where it does not, tests and debug builds say so and stop; a game in
// a player's hands trusts it.
inline void expect(bool holds, const char* expected,
                   const std::source_location& where = std::source_location::current()) {
#ifndef NDEBUG
    if (!holds) [[unlikely]]
        fail(expected, where);
#endif
}

}
