#pragma once

namespace engine {

[[noreturn]] void fail(const char* expected, const char* file, int line);

// What must hold for the next lines to make sense. Where it does not, tests and debug builds say so and stop; a game in
// a player's hands trusts it.
inline void expect(bool holds, const char* expected, const char* file = __builtin_FILE(),
                   int line = __builtin_LINE()) {
#ifndef NDEBUG
    if (!holds) [[unlikely]]
        fail(expected, file, line);
#endif
}

}
