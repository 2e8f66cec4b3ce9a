// Makes the sanitizers get along with the Java VM, and with libraries that never free some memory. Part
// of every test program, so that one also works when started by hand.

#include <cstring>
#include <pthread.h>

// Only with the sanitizers
extern "C" [[gnu::weak]] void __sanitizer_symbolize_pc(void*, const char*, char*, size_t);

extern "C" const char* __asan_default_options() {
    // The Java VM handles its own segmentation faults. Tracking the libraries' thread-local memory can crash
    // the leak checker, which works without it. It is off by default, as hundreds of processes would run it.
    return "handle_segv=0:allocator_may_return_null=1:intercept_tls_get_addr=0:detect_leaks=0";
}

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

// To name the places in a report, and to recognise the Java VM's leaks, the sanitizers read the debug
// information of every library, and of their own for strdup. Looking up strdup before the first fork makes
// them do so once for all processes.
static void readDebugInformation() {
    char name[32];
    if (__sanitizer_symbolize_pc)
        __sanitizer_symbolize_pc(reinterpret_cast<char*>(strdup) + 1, "%f", name, sizeof name);
}
[[maybe_unused]] static const int before = pthread_atfork(readDebugInformation, nullptr, nullptr);

// On exit, a program unregisters hundreds of thousands of globals, one by one. No test needs that.
extern "C" void __asan_unregister_globals(void*, long) {}
