// How the sanitizers get along with the Java machine and with libraries that keep memory to their end. Part of every
// test program, so that it also runs by hand.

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
