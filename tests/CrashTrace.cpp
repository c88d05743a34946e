// Prints a stack trace when a test crashes; addr2line converts its addresses to source lines. Sanitizer builds do that
// themselves.
#ifndef BRIGHTMERE_SANITIZE
#include <csignal>
#include <initializer_list>

#include <execinfo.h>
#include <unistd.h>

namespace {

void ShowTrace(int signal) {
    void* calls[64];
    backtrace_symbols_fd(calls, backtrace(calls, 64), STDERR_FILENO);
    std::signal(signal, SIG_DFL);
    std::raise(signal);
}

[[maybe_unused]] const bool isWatching = [] {
    for (const int signal : {SIGSEGV, SIGBUS, SIGILL, SIGFPE, SIGABRT})
        std::signal(signal, ShowTrace);
    return true;
}();

} // namespace
#endif
