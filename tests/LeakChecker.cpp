#ifdef BRIGHTMERE_SANITIZE
// Graphics drivers leak memory that only their own variables point to. The leak checker runs at exit, when they would
// already be unloaded, so never unload libraries in its builds.
extern "C" int dlclose(void*) { return 0; }

// The leak checker guesses where a loaded library's thread-local variables are. If they start 16 bytes into a page, it
// guesses wrong and crashes. `intercept_tls_get_addr=0` disables this.
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0:allow_addr2line=1:allocator_release_to_os_interval_ms=-1";
}

extern "C" const char* __ubsan_default_options() { return "halt_on_error=1:print_stacktrace=1"; }
#endif
