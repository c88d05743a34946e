#ifdef BRIGHTMERE_SANITIZE
// Graphics drivers leave memory behind that only their own variables point at. The leak checker looks at the end, when
// they would long be unloaded; so under it, nothing is.
extern "C" int dlclose(void*) { return 0; }

// It guesses where the variables lie that each thread has of a loaded library. Where they begin 16 bytes into a page,
// it guesses wrong, and crashes.
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0:allow_addr2line=1:allocator_release_to_os_interval_ms=-1";
}

extern "C" const char* __ubsan_default_options() { return "halt_on_error=1:print_stacktrace=1"; }
#endif
