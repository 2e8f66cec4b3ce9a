// How the sanitizers get along with the Java machine and with libraries that keep memory to their end. Part of every
// test program, so that it also runs by hand.

#include <algorithm>
#include <cstdint>
#include <cstdio>
#include <cstring>

extern "C" const char* __asan_default_options() {
    // The machine handles its own segment faults. The leak checker can crash on what it believes to know of the memory
    // that libraries keep for each thread; it finds the leaks without.
    return "handle_segv=0:allocator_may_return_null=1:intercept_tls_get_addr=0";
}

extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }

extern "C" const char* __lsan_default_suppressions() {
    return "leak:libjvm.so\n"
           "leak:libjava.so\n"
           "leak:libfontconfig\n"
           "leak:libpango\n"
           "leak:libgallium\n"
           "leak:_dri.so\n";
}

// Names for the places in a report. The sanitizers' own way reads the debug information of every library at the end of
// each test, only to learn that what is left belongs to the Java machine. `names` is memory that they let nobody else
// write to, hence the copy.
extern "C" [[gnu::no_sanitize("address", "undefined")]] bool
__sanitizer_symbolize_code(const char* library, uint64_t offset, volatile char* names, int size) {
    if (std::strstr(library, "/libasan.so")) return false;    // where all memory comes from
    char text[4096];
    std::snprintf(text, sizeof text, "addr2line -Cfie '%s' %llx", library, (unsigned long long)offset);
    FILE* lines = popen(text, "r");
    if (!lines) return false;
    const size_t length = std::fread(text, 1, std::min(sizeof text, size_t(size)) - 1, lines);
    for (size_t i = 0; i < length; ++i) names[i] = text[i];
    names[length] = 0;
    return pclose(lines) == 0 && length > 0;
}
extern "C" bool __sanitizer_symbolize_data(const char*, uint64_t, char*, int) { return false; }

// At its end a program takes leave of hundreds of thousands of globals, one by one. No test needs that.
extern "C" void __asan_unregister_globals(void*, size_t) {}
