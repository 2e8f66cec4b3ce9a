#pragma once

namespace engine {

[[noreturn]] void fail(const char* expected, const char* file, int line);

// For conditions that the next lines rely on. If one is false, tests and debug builds say so and stop;
// release builds don't check.
inline void expect(bool holds, const char* expected, const char* file = __builtin_FILE(),
                   int line = __builtin_LINE()) {
#ifndef NDEBUG
    if (!holds) [[unlikely]]
        fail(expected, file, line);
#endif
}

}
