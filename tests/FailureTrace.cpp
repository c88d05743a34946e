// Shows the way to the line that failed where the message of a test doesn't: after a crash, after an exception, if a
// function failed that several tests share, and if somebody ends a test that hangs. Sanitizer builds have traces of
// their own.
#ifndef BRIGHTMERE_SANITIZE
#include <csignal>
#include <cstdint>
#include <cstdio>
#include <cstring>
#include <initializer_list>
#include <iterator>
#include <typeinfo>

#include <dlfcn.h>
#include <execinfo.h>
#include <gtest/gtest.h>
#include <link.h>
#include <sys/wait.h>
#include <unistd.h>

extern "C" const char __executable_start, etext; // set by the linker: the bounds of the program's code

namespace {

struct Trace {
    void Take() { count = backtrace(calls, static_cast<int>(std::size(calls))); }

    void* calls[64];
    int count = 0;
};

Trace lastThrow, lastThrowElsewhere; // the second one is of all threads but the main one

// Returns the offset between addresses in the program's file and in memory.
std::uintptr_t GetLoadOffset() {
    std::uintptr_t offset = 0;
    dl_iterate_phdr(
        [](dl_phdr_info* program, std::size_t, void* found) { // the first one is the program itself
            *static_cast<std::uintptr_t*>(found) = program->dlpi_addr;
            return 1;
        },
        &offset);
    return offset;
}

// Prints the title, and the project's functions with the code of their lines, innermost first. Allocates no memory, as
// the heap can be damaged after a crash.
void Print(const char* title, const Trace& trace) {
    static char command[4096];
    int length = 0;
    const auto add = [&](const char* format, auto value) {
        length += std::snprintf(command + length, sizeof command - static_cast<std::size_t>(length), format, value);
    };
    add("echo '%s'; cd " BRIGHTMERE_SOURCE "; ", title);
    add("addr2line -Cfpie /proc/%d/exe", getpid());
    const std::uintptr_t offset = GetLoadOffset();
    for (int i = 0; i < trace.count; ++i)
        if (const char* const call = static_cast<const char*>(trace.calls[i]);
            call > &__executable_start && call < &etext)
            add(" %#zx", reinterpret_cast<std::uintptr_t>(call) - 1 - offset); // within the call
    add("%s", R"( | sed -n '/FailureTrace\|RunningGame::Fail/d; s/(anonymous namespace):://g
        s,^\( (inlined by) \)*\([^(<]*\).* at \./\([^ ]*/\.\.*/\)*\(\(src\|server\|tests\|world\)/[^ ]*\).*,\4 \2,p' |
        head -n 12 | while read -r line function; do
            echo "  $line: $function"
            case $function in *TestBody) before=3;; *) before=0;; esac
            awk -v "line=${line#*:}" -v "before=$before" 'NR >= line - before { print "    " $0 }
                NR >= line && /;/ || NR > line + 3 { exit }' "${line%:*}"
        done)");
    std::fflush(stdout);
    const pid_t shell = vfork(); // fork would wait for the heap's lock, which a crash may have left behind
    if (shell == 0) {
        execl("/bin/sh", "sh", "-c", command, nullptr);
        _exit(1);
    }
    waitpid(shell, nullptr, 0);
}

void ShowSignal(int signal) {
    std::signal(signal, SIG_DFL);
    alarm(120); // ends the program if the heap or the output is locked
    Trace trace;
    trace.Take();
    std::printf("The test was ended by a signal: %s\n", strsignal(signal));
    Print("It was here, innermost function first:", trace);
    std::raise(signal);
}

class TraceListener final : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { _count = lastThrowElsewhere.count = 0; }
    void OnTestPartResult(const testing::TestPartResult& result) override {
        if (!result.failed() || ++_count > 3)
            return;
        Trace trace;
        trace.Take();
        if (result.file_name())
            Print("It failed here, innermost function first:", trace);
        else
            Print("It was thrown here, innermost function first:", lastThrow);
        if (lastThrowElsewhere.count && _count == 1)
            Print("Before that, another thread threw an exception here:", lastThrowElsewhere);
    }
    int _count = 0;
};

[[maybe_unused]] const bool isWatching = [] {
    Trace().Take(); // the first call loads a library, which may fail after a crash
    for (const int signal : {SIGSEGV, SIGBUS, SIGILL, SIGFPE, SIGABRT, SIGINT, SIGTERM}) // the last two: it hangs
        std::signal(signal, ShowSignal);
    testing::UnitTest::GetInstance()->listeners().Append(new TraceListener);
    return true;
}();

} // namespace

// Replaces the function of the C++ library that each `throw` calls, to remember where it was. Compilers know that one
// with different parameters, so that it needs a name of its own here.
extern "C" {
[[noreturn]] void RememberThrow(void* exception, std::type_info* type, void (*destroy)(void*)) __asm__("__cxa_throw");
void RememberThrow(void* exception, std::type_info* type, void (*destroy)(void*)) {
    static const auto next = reinterpret_cast<decltype(&RememberThrow)>(dlsym(RTLD_NEXT, "__cxa_throw"));
    (gettid() == getpid() ? lastThrow : lastThrowElsewhere).Take();
    next(exception, type, destroy);
    __builtin_unreachable();
}
}
#endif
