// How the sanitizers get along with the Java machine and with libraries that keep memory to their end. Part of every
// test program, so that it also runs by hand.

#include <cstring>
#include <pthread.h>

// Only with the sanitizers
extern "C" [[gnu::weak]] void __sanitizer_symbolize_pc(void*, const char*, char*, size_t);

extern "C" const char* __asan_default_options() {
    // The machine handles its own segment faults. The leak checker can crash on what it believes to know of the memory
    // that libraries keep for each thread; it finds the leaks without. Hundreds of processes would each search for them.
    return "handle_segv=0:allocator_may_return_null=1:intercept_tls_get_addr=0:detect_leaks=0:"
           "strip_path_prefix=../../";
}

// Both name files as failing tests do, from the project's folder on.
extern "C" const char* __ubsan_default_options() { return "strip_path_prefix=../../"; }

extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }

extern "C" const char* __lsan_default_suppressions() {
    return "leak:libjvm.so\n"
           "leak:libjava.so\n"
           "leak:libfontconfig\n"
           "leak:libpango\n"
           "leak:libEGL_mesa\n"
           "leak:libgallium\n"
           "leak:_dri.so\n";
}

// To name the places in a report, and to learn that what is left belongs to the Java machine, the sanitizers first read
// the debug information of every library, then most of their own, where a copied text comes from. Once is enough for all
// processes that a program becomes.
static void readDebugInformation() {
    char name[32];
    if (__sanitizer_symbolize_pc)
        __sanitizer_symbolize_pc(reinterpret_cast<char*>(strdup) + 1, "%f", name, sizeof name);
}
[[maybe_unused]] static const int before = pthread_atfork(readDebugInformation, nullptr, nullptr);

// At its end a program takes leave of hundreds of thousands of globals, one by one. No test needs that.
extern "C" void __asan_unregister_globals(void*, long) {}
