/*
 * Reports a broken condition in the log and then aborts the program.
 */
#include "engine/Expect.h"

#include "engine/Format.h"
#include "engine/Log.h"

#include <cstdlib>

extern "C" [[gnu::weak]] void __sanitizer_print_stack_trace();    // only tests have it

namespace engine {

void fail(const char* expected, const char* file, int line) {
    log(format("%s:%d: expected %s", file, line, expected));
    // A weak function that nothing defines has a null address, hence the test.
    if (__sanitizer_print_stack_trace) __sanitizer_print_stack_trace();
    std::abort();
}

}
